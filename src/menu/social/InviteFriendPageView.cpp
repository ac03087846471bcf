#include "menu/social/InviteFriendPageView.h"

#include "api/FBShareIDAPI.h"
#include "base/Text.h"
#include "display/TextField.h"
#include "menu/social/ShareButton.h"
#include "model/Rewards.h"
#include "model/WordDataManager.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
constexpr int inRow = 5;
constexpr double _WIDTH = 110, _HEIGHT = 160;

/// The place of a step, counted from 0.
Point cell(int index, double x, double y)
{
    return {x + index % inRow * _WIDTH, y + index / inRow * _HEIGHT};
}
}

void InviteFriendPageView::addBG(Ref<Texture> picture, UIViewController& page)
{
    const auto head = addContent(make<Container>());
    const auto panel = head->addChild(make<BG9Slide>(310));
    panel->initWithQuad(295, 5);
    panel->moveTo((640 - panel->bg_width()) / 2, 40);
    const auto image = head->addChild(make<Image>(std::move(picture)));
    image->width(534);
    image->height(271);
    image->moveTo((640 - image->width()) / 2, 57);
    const auto ribbon = head->addChild(make<Image>(Bigasset::topbar_head_down));
    ribbon->moveTo(panel->x(), panel->y() - 30);
    const auto bag = head->addChild(make<Image>(Bigasset::icon_gift_bag));
    bag->moveTo((640 - bag->width()) / 2, ribbon->y() - 10);
    const auto id =
        head->addChild(make<TextField>(300, 40, "ID: " + UserData::getInstance()->id(), "FuturaX", 28, 0x212121));
    id->moveTo(215 - 150, 265 - 20);

    const auto share = addContent(make<ShareButton>(page, []() -> Ref<WallPost> { return make<FBShareIDAPI>(); }));
    share->moveTo(panel->x() + panel->bg_width() - 80 - share->width(), 230);
    for (int step = 1; step <= rewards::mostInvitations; ++step) addReward(step);
}

void InviteFriendPageView::addReward(int step)
{
    const auto place = addContent(make<Container>());
    const Point origin = cell(step - 1, 35, 380);
    place->moveTo(origin.x, origin.y);
    const Gift reward = rewards::ofInvitation(step);
    const bool isGems = reward.gems > 0;
    if (isGems) {
        addGems(*place, reward.gems);
    }
    else {
        const auto card = place->addChild(make<Image>(Cardasset::getTextureByID(reward.card)));
        card->moveTo((_WIDTH - card->width()) / 2, (100 - card->height()) / 2);
    }
    const auto label =
        place->addChild(make<TextField>(100, 30, str(WordDataManager::WordCode.friends, ' ', step),
                                        WordDataManager::CorrectFont("Futura"), 22, isGems ? 0xFF5555 : 0xFFFFFF));
    label->autoScale(true);
    label->moveTo((_WIDTH - 100) / 2, 103);
    place->touchable(false);
    place->flatten();
}

void InviteFriendPageView::addGems(Container& cell, int amount)
{
    const auto flag = cell.addChild(make<Image>(Bigasset::iconbg_flag));
    flag->x((_WIDTH - flag->width()) / 2);
    const auto gems = cell.addChild(make<Image>(Bigasset::icon_buy6gems));
    gems->moveTo(flag->x() + (flag->width() - gems->width()) / 2, 7);
    const auto text = cell.addChild(make<TextField>(89, 40, str("+", amount), "Futura", 28, 0xFFFFFF));
    text->moveTo(flag->x(), gems->y() + (gems->height() - 40) / 2);
}

void InviteFriendPageView::addChecker(int value)
{
    for (int i = 0; i < value; ++i) {
        const auto mark = addContent(make<Image>(Bigasset::icon_selected));
        const Point place = cell(i, 102, 372);
        mark->moveTo(place.x, place.y);
    }
}
