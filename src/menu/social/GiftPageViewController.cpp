#include "menu/social/GiftPageViewController.h"

#include "api/GiftListAPI.h"
#include "api/GiftRedeemAPI.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/rewards/AnimationCall.h"
#include "menu/social/GiftContent.h"
#include "menu/social/SocialPageViewController.h"
#include "model/ArdentGameNotification.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/PopupConfirmWithOKViewController.h"

void GiftPageViewController::loadView()
{
    _list = make<SocialPageView>();
    showBelowTitle(_list);
}

void GiftPageViewController::viewDidLoad()
{
    const auto request = make<GiftListAPI>();
    request->onComplete(this, [this, request = request.get()] { show(request->giftDatas); });
    request->load();
}

void GiftPageViewController::show(const std::vector<GiftData>& gifts)
{
    oldLv = UserData::getInstance()->level();
    for (const auto& gift : gifts)
        _list->addButtonWithIcon(ArdentideUtil::getGiftIconTextureByIconType(gift.gifticon), gift.giftname)
            ->clickNext(this, [this, gift] { open(gift); });
}

void GiftPageViewController::open(const GiftData& gift)
{
    const auto request = make<GiftRedeemAPI>(gift.giftid);
    request->onComplete(this, [this, gift] {
        ArdentGameNotification::getInstance().giftNotic = UserData::getInstance()->gifts_number;
        navigation->uiController()->bottomMenuViewController->updateNumberOnSocialByData();
        const auto panel = GiftContent(gift).panel(gift);
        panel->moveTo(40, 262);
        calloutViewController()->slideUp(
            make<PopupConfirmWithOKViewController>("", panel, Callback<>(this, [this, gift] { celebrate(gift); })));
    });
    request->load();
}

void GiftPageViewController::celebrate(const GiftData& gift)
{
    view()->touchable(false);
    freezBackButton();
    const GiftContent content(gift);
    const Callback<> refresh(this, [this] { replaceWith(make<GiftPageViewController>()); });
    const int level = UserData::getInstance()->level();
    const auto next = [=, this] { AnimationCall::getInstance()->playLevelUp(oldLv, level, refresh); };
    AnimationCall::getInstance()->playAnimation(content.isCard ? AnimationCall::GETCARD : AnimationCall::GETITEM,
                                                content.giftText, {content.animateType}, {content.value},
                                                content.isExp && level > oldLv ? Callback<>(this, next) : refresh);
}

std::string GiftPageViewController::title() const
{
    return WordDataManager::WordCode.gift;
}

void GiftPageViewController::back()
{
    goTo(make<SocialPageViewController>());
}
