#include "menu/duel/DualRankingView.h"

#include "base/Text.h"
#include "base/WallClock.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/Cardasset.h"

#include <algorithm>

namespace {
constexpr double titleY = 10, sceneY = 160, sceneHeight = 130, rowsY = 308, rowHeight = 90, rowGap = 10;

/// For the round's number: 21ST, but 11TH.
std::string suffix(int round)
{
    const int last = round % 10;
    if (round >= 11 && round <= 13) return "TH";
    return last == 1 ? "ST" : last == 2 ? "ND" : last == 3 ? "RD" : "TH";
}
}

void DualRankingView::showItemOnView(Ref<Texture> title, Ref<Texture> bg, int duel_energy)
{
    const auto& words = WordDataManager::WordCode;
    const auto art = addContent(make<Image>(std::move(title)));
    art->moveTo((640 - art->width()) / 2, titleY);

    const auto scene = addContent(make<Image>(std::move(bg)));
    scene->width(560);
    scene->height(sceneHeight);
    scene->moveTo(40, sceneY);
    addContent(make<Image>(Bigasset::topbar_down))->moveTo(40, sceneY - 12);

    const auto ranking = addContent(make<ButtonLabel>(make<Image>(Bigasset::btn_red_withborder), words.weeklyranking,
                                                      WordDataManager::CorrectFont("Kozuka"), 20));
    ranking->moveTo(600 - ranking->width() + 8, sceneY + (sceneHeight - ranking->height()) / 2);
    rankingTouch = make<TouchComposerWithSound>(ranking)->initAsAlphaButtonWithSound();

    double y = rowsY;
    const auto next = [&y] { return std::exchange(y, y + rowHeight + rowGap); };
    battleTouch = addRow(Bigasset::list_menu_A, Bigasset::icon_helmet, words.joinbattle, next(), duel_energy);
    fightWithFrinedTouch = addRow(Bigasset::list_menu_B, Bigasset::icon_friend, words.fightwithfriend, next());
    halloffameTouch = addRow(Bigasset::list_menu_B, Bigasset::icon_worldrank, words.halloffame, next());
}

Ref<TouchComposerWithSound> DualRankingView::addRow(Ref<Texture> bar, Ref<Texture> icon, const std::string& label,
                                                    double y, int energy)
{
    const auto row = addContent(make<Container>());
    row->moveTo(40, y);
    row->addChild(make<Image>(std::move(bar)));
    const auto flag = row->addChild(make<Image>(Bigasset::iconbg_flag));
    flag->moveTo(-3, -3);
    const auto sign = row->addChild(make<Image>(std::move(icon)));
    sign->moveTo(flag->x() + (flag->width() - sign->width()) / 2, 2);
    const auto text =
        row->addChild(make<TextField>(400, rowHeight - 8, label, WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF));
    text->hAlign(HAlign::left);
    text->autoScale(true);
    text->moveTo(104, 0);
    if (energy > 0) {
        const auto jewel = row->addChild(make<Image>(Bigasset::level_energy));
        jewel->moveTo(560 - jewel->width() - 10, 2);
        const auto number =
            row->addChild(make<TextField>(jewel->width(), jewel->height(), str(energy), "FuturaX", 28, 0x212121));
        number->moveTo(jewel->x(), jewel->y());
    }
    row->flatten();
    return make<TouchComposerWithSound>(row)->initAsAlphaButtonWithSound();
}

void DualRankingView::addDuelDetail(const DuelRewardData& round)
{
    const auto number = addContent(
        make<TextField>(0, 0, ArdentideUtil::addCommaOnText(str(round.duel_round)), "FuturaX", 52, 0xFFFFFF));
    number->autoSize(AutoSize::both);
    const auto ending = addContent(make<TextField>(0, 0, suffix(round.duel_round), "FuturaX", 26, 0xFFFFFF));
    ending->autoSize(AutoSize::both);
    const double x = 475 - (number->width() + ending->width()) / 2;
    number->moveTo(x, titleY + 28);
    ending->moveTo(x + number->width(), titleY + 36);

    _countdown = addContent(make<TextField>(188, 34, "", WordDataManager::CorrectFont("Kozuka"), 20, 0xFFFFFF));
    _countdown->autoScale(true);
    _countdown->moveTo(475 - 94, titleY + 88);
    _end = wallClock::seconds() + round.hour * 3600 + round.min * 60 + round.second;
    _clock.start();
    showTime();
}

void DualRankingView::showTime()
{
    const auto left = std::max<std::int64_t>(_end - wallClock::seconds(), 0);
    const auto hour = left / 3600, min = left / 60 % 60, sec = left % 60;
    const bool thai = WordDataManager::core().language() == WordDataManager::THAI;
    _countdown->text(thai ? str(hour, "ชม. ", min, "นาที ", sec, "วินาที") : str(hour, "h ", min, "m ", sec, "s"));
    if (left > 0) return;
    _clock.stop();
    roundEnded();
}

void DualRankingView::addCardReWard(int cardId1, int cardId2, int cardId3)
{
    double x = 56;
    for (const int id : {cardId1, cardId2, cardId3}) {
        if (Texture* const picture = Cardasset::getTextureByID(id))
            addContent(make<Image>(picture))->moveTo(x, sceneY + (sceneHeight - 100) / 2 + 4);
        x += 110;
    }
}
