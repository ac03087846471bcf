#include "menu/duel/RankingPages.h"

#include "api/PlayerStatAPI.h"
#include "api/WorldRankkingAPI.h"
#include "base/Number.h"
#include "base/Text.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/StyledLabel.h"

#include <algorithm>

namespace {
void tellFailure(const APIErrorEvent&)
{
    ArdentideUtil::alert(WordDataManager::WordCode.failtoloaddata);
}
}

void RankingPage::load(Ref<RankingAPI> request)
{
    request->onComplete(this, [this, request = request.get()] { show(request->rankDatas); });
    request->onError(this, tellFailure);
    request->load();
}

void RankingPage::show(const std::vector<RankingData>& ranks)
{
    const auto isPlayer = [](const RankingData& rank) { return rank.player_id == UserData::getInstance()->id(); };
    for (const auto& rank : ranks) isPlayer(rank) ? _list->addSelfRankData(rank) : _list->addRankData(rank);
    if (std::ranges::none_of(ranks, isPlayer)) askForOwnRecord();
}

void RankingPage::askForOwnRecord()
{
    const auto request = make<PlayerStatAPI>();
    request->onComplete(this, [this, request = request.get()] {
        // 3/2, perhaps in quotes
        std::string record = request->data.children("section").at(1).children("item").at(0).attribute("value");
        std::erase(record, '"');
        const auto parts = split(record, '/');
        addMissingPlayer(toInt(parts.at(0)), parts.size() > 1 ? toInt(parts[1]) : 0);
    });
    request->onError(this, tellFailure);
    request->load();
}

// The week.

std::string RankingPageView::ordinal(int number)
{
    const int last = number % 10;
    const bool isTeen = number >= 11 && number <= 13;
    return str(number, isTeen ? "Th" : last == 1 ? "St" : last == 2 ? "Nd" : last == 3 ? "Rd" : "Th");
}

void RankingPageView::addTitleBG(const Bitmap& picture, int duelRound)
{
    _title = addContent(make<Container>());
    const auto image = _title->addChild(make<Image>(Texture::fromBitmap(picture)));
    image->moveTo((640 - image->width()) / 2, 64);
    const auto cap = _title->addChild(make<Image>(Bigasset::topbar_head_down));
    cap->moveTo(image->x(), image->y() - 34);
    _title->addChild(make<Image>(Bigasset::bottombar_up))->moveTo(image->x(), image->y() + image->height() - 10);
    const auto helmet = _title->addChild(make<Image>(Bigasset::icon_helmet));
    helmet->moveTo((640 - helmet->width()) / 2, cap->y() - 24);
    const auto title = _title->addChild(make<StyledLabel>(str("Duel ", ordinal(duelRound), " - Winner Prizes!"), 1,
                                                          StyledLabel::STYLE_TRAJANPRO_BROWN, 0, 0, 285));
    title->setAlignToCenter();
    title->moveTo(320, image->y() + image->height() / 2 - title->height() / 2);
    addColumns(342);
}

void RankingPageView::addReward(int card1_id, int card2_id, int card3_id)
{
    struct Prize {
        int card;
        const char* caption;
    };
    double x = 100;
    for (const auto& [card, caption] : {Prize{card1_id, "1st-3rd"}, {card2_id, "4th-10th"}, {card3_id, "Lucky Draw"}}) {
        if (Texture* const picture = Cardasset::getTextureByID(card))
            _title->addChild(make<Image>(picture))->moveTo(x, 202);
        const auto text = _title->addChild(make<StyledLabel>(caption, 0.8, StyledLabel::STYLE_TROJANPRO_WHITE));
        text->setAlignToCenter();
        text->moveTo(x + 50, 325 - text->height() / 2);
        x += 170;
    }
}

void RankingPageViewController::viewDidAppear(bool animated)
{
    RankingPage::viewDidAppear(animated);
    if (_picture) return;
    _picture = make<ImageLoader>("map/lionBG.png", this, [this](Bitmap& picture) {
        _ranking->addTitleBG(picture, _reward.duel_round);
        _ranking->addReward(_reward.card_1_id, _reward.card_2_id, _reward.card_3_id);
        load(make<RankingAPI>("open"));
    });
}

void RankingPageViewController::addMissingPlayer(int wins, int losses)
{
    if (wins + losses > 0) list().addSelfNotInRank();
}

std::string RankingPageViewController::title() const
{
    return WordDataManager::WordCode.weeklyranking;
}

void RankingPageViewController::destroy()
{
    if (_picture) _picture->destroy();
    RankingPage::destroy();
}

// All times.

void HallOfFamePageViewController::viewDidAppear(bool animated)
{
    RankingPage::viewDidAppear(animated);
    if (!std::exchange(_isLoaded, true)) load(make<WorldRankkingAPI>());
}

void HallOfFamePageViewController::addMissingPlayer(int wins, int losses)
{
    const UserData& player = *UserData::getInstance();
    list().addSelfRankData({
        .element = player.element,
        .fbu_id = player.fbuid,
        .fragment = player.fragment(),
        .level = player.level(),
        .win = wins,
        .lose = losses,
        .name = player.name(),
        .player_id = player.id(),
        .rankid = player.worldrank(),
    });
}

std::string HallOfFamePageViewController::title() const
{
    return WordDataManager::WordCode.halloffame;
}
