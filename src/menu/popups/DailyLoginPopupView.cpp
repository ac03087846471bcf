#include "menu/popups/DailyLoginPopupView.h"

#include "base/Text.h"
#include "model/GameMetaData.h"
#include "model/Rewards.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
constexpr double cellWidth = 110, cellHeight = 180, gridTop = 350;
constexpr int daysInRow = 5;

struct Amount {
    Texture* picture;
    int number;
};

/// What a gift without a card holds.
Amount amountIn(const Gift& gift)
{
    if (gift.coin) return {Bigasset::icon_gift_gold, gift.coin};
    if (gift.gems) return {Bigasset::icon_buy1gems, gift.gems};
    if (gift.lifeBottle) return {Bigasset::icon_lifebottle, gift.lifeBottle};
    if (gift.energyBottle) return {Bigasset::icon_energybottle, gift.energyBottle};
    return {Bigasset::icon_exp, gift.exp};
}
}

UIView* DailyLoginPopupView::initWithFrame(CGRect frame)
{
    PopupBaseView::initWithFrame(frame);
    addBg(730, frame.width, make<Image>(Bigasset::icon_gift_bag), BG9Slide::WITH_JEWEL_DOWN, false, 150);
    addChild(imageSprite);
    addChild(textSprite);
    const auto& words = WordDataManager::WordCode;
    addText(words.dailyloginreward, 32, {frame.width / 2, 200}, {500, 60});
    addText(words.entergame15day, 22, {frame.width / 2, 270}, {500, 90});

    const int days = int(rewards::daily().size()), reached = UserData::getInstance()->day;
    for (int index = 0; index < days; ++index) addDay(index);
    for (int index = 0; index < std::min(reached, days); ++index) addRewardChecker(index, index + 1 == reached);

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
    const Gift& reward = rewards::daily()[index];
    const Amount amount = amountIn(reward);
    const Point corner = cell(index);
    const double middle = corner.x + cellWidth / 2;
    const auto add = [&](Texture* picture, double scale = 1) {
        const auto image = imageSprite->addChild(make<Image>(picture));
        image->scale(scale);
        image->x(middle - image->width() / 2);
        return image;
    };
    add(Bigasset::battledeck_leaderbg)->moveTo(corner.x + 2, corner.y - 3);
    const auto picture = add(reward.card ? Cardasset::getTextureByID(reward.card) : amount.picture);
    picture->y(corner.y + (100 - picture->height()) / 2);
    const auto bar = add(Bigasset::white_bar, 0.8);
    bar->y(corner.y + 90);

    addText(str(WordDataManager::WordCode.day, " ", index + 1), 22, {middle, corner.y - 23}, {cellWidth, 40});
    const CGRect room{bar->width(), 40};
    if (const CardData* const card = GameMetaData::getCardDataByID(reward.card)) {
        const auto name = addText(card->name, 18, {middle, corner.y + 85 + 20}, room);
        name->font("Kozuka");
        name->autoScale(true);
    }
    else
        addText(std::to_string(amount.number), 22, {middle, corner.y + 84 + 20}, room)->font("FuturaX");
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
