#include "menu/popups/DailyLoginPopupView.h"

#include "base/Text.h"
#include "model/GameMetaData.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
constexpr double cellWidth = 110, cellHeight = 180, gridTop = 350;
constexpr int daysInRow = 5;
}

/// A card, or an amount of something.
struct DailyLoginPopupView::Reward {
    const Ref<Texture>* picture;
    int amount = 0;
    int cardID = 0;
};

const std::array<DailyLoginPopupView::Reward, 15> DailyLoginPopupView::rewards{{
    {&Bigasset::icon_gift_gold, 4000},
    {&Bigasset::icon_buy1gems, 1},
    {&Bigasset::icon_exp, 1000},
    {&Bigasset::icon_buy1gems, 2},
    {&Bigasset::icon_buy1gems, 2},
    {&Bigasset::icon_gift_gold, 4000},
    {&Bigasset::icon_buy1gems, 2},
    {nullptr, 0, 243},
    {nullptr, 0, 213},
    {&Bigasset::icon_exp, 2000},
    {&Bigasset::icon_gift_gold, 4000},
    {&Bigasset::icon_lifebottle, 1},
    {&Bigasset::icon_energybottle, 1},
    {&Bigasset::icon_exp, 3000},
    {&Bigasset::icon_buy1gems, 5},
}};

UIView* DailyLoginPopupView::initWithFrame(CGRect frame)
{
    PopupBaseView::initWithFrame(frame);
    addBg(730, frame.width, make<Image>(Bigasset::icon_gift_bag), BG9Slide::WITH_JEWEL_DOWN, false, 150);
    addChild(imageSprite);
    addChild(textSprite);
    const auto& words = WordDataManager::WordCode;
    addText(words.dailyloginreward, 32, {frame.width / 2, 200}, {500, 60});
    addText(words.entergame15day, 22, {frame.width / 2, 270}, {500, 90});

    const int reached = UserData::getInstance()->day;
    for (int index = 0; index < int(rewards.size()); ++index) {
        addDay(index);
        if (index < reached) addRewardChecker(index, index + 1 == reached);
    }

    const auto ok = redButton(words.ok);
    add1Button(ok, frame.width, 840);
    touch = make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound();
    return this;
}

Point DailyLoginPopupView::cell(int index) const
{
    return {bg->x() + 6 + cellWidth * (index % daysInRow), gridTop + cellHeight * (index / daysInRow)};
}

void DailyLoginPopupView::addDay(int index)
{
    const Reward& reward = rewards[index];
    const Point corner = cell(index);
    const double middle = corner.x + cellWidth / 2;
    const auto add = [&](Texture* picture, double scale = 1) {
        const auto image = imageSprite->addChild(make<Image>(picture));
        image->scale(scale);
        image->x(middle - image->width() / 2);
        return image;
    };
    add(Bigasset::battledeck_leaderbg)->moveTo(corner.x + 2, corner.y - 3);
    const auto picture = add(reward.picture ? reward.picture->get() : Cardasset::getTextureByID(reward.cardID));
    picture->y(corner.y + (100 - picture->height()) / 2);
    const auto bar = add(Bigasset::white_bar, 0.8);
    bar->y(corner.y + 90);

    addText(str(WordDataManager::WordCode.day, " ", index + 1), 22, {middle, corner.y - 23}, {cellWidth, 40});
    const CGRect room{bar->width(), 40};
    if (const CardData* const card = GameMetaData::getCardDataByID(reward.cardID)) {
        const auto name = addText(card->name, 18, {middle, corner.y + 85 + 20}, room);
        name->font("Kozuka");
        name->autoScale(true);
    }
    else
        addText(std::to_string(reward.amount), 22, {middle, corner.y + 84 + 20}, room)->font("FuturaX");
}

void DailyLoginPopupView::addRewardChecker(int index, bool falls)
{
    const auto stamp = imageSprite->addChild(make<Image>(Bigasset::checker));
    stamp->pivot(stamp->width() / 2, stamp->height() / 2);
    stamp->moveTo(bg->x() + 65 + cellWidth * (index % daysInRow), 395 + cellHeight * (index / daysInRow));
    if (!falls) return;
    stamp->scale(5);
    stamp->alpha(0);
    tween(stamp, 0.5s).delay(0.8s).to(prop::scale, 1).to(prop::alpha, 1).ease(ease::quadIn);
}

TextField* DailyLoginPopupView::addText(const std::string& text, double size, Point middle, CGRect room)
{
    const auto field = textSprite->addChild(
        make<TextField>(room.width, room.height, text, WordDataManager::CorrectFont("Kozuka"), size, darkBrown));
    field->moveTo(middle.x - room.width / 2, middle.y - room.height / 2);
    return field;
}
