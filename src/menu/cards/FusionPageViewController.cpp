#include "menu/cards/FusionPageViewController.h"

#include "base/Text.h"
#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/LongPress.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/pages/PageModel.h"
#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Cardasset.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/TutorialManager.h"

void FusionPageViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar(title(), true, {this, [this] { popViewAndReload(); }});
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void FusionPageViewController::viewDidAppear(bool animated)
{
    if (!std::exchange(_isHere, true)) {
        if (_isLoad)
            teach();
        else
            ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    }
    SettingPageViewController::viewDidAppear(animated);
}

void FusionPageViewController::viewDidLoad()
{
    for (const CardData* card : shownCards()) _pictures->enqueue(ArdentideSetting::pictureURL + card->imageMediumURI());
    _pictures->enqueue("map/star_bg.png");
    _pictures->load(this, [this](double progress) {
        if (progress == 1) loaded();
    });
}

void FusionPageViewController::loaded()
{
    _isLoad = true;
    fill();
    fusionView()->showView(_pictures->texture("star_bg"));
    if (!_isHere) return;
    ArdentideUtil::hideSpinner();
    teach();
}

void FusionPageViewController::teach()
{
    if (TutorialProgressStore::seen(lesson())) return;
    TutorialManager* const guide = TutorialManager::getInstance();
    navigation->uiController()->view()->addChild(guide);
    guide->play(lesson(), {this, [this] { TutorialProgressStore::setSeen({lesson()}); }});
}

Ref<Texture> FusionPageViewController::picture(const CardData& card) const
{
    const auto medium = _pictures->texture(str(card.cardDataID));
    return medium ? medium : Ref<Texture>(Cardasset::getTextureByID(card.cardDataID));
}

void FusionPageViewController::showDetailOnHold(Node* picture, Ref<UserCard> card, Seconds delay)
{
    make<LongPress>(make<TouchComposerWithSound>(picture).get(), delay)->held(this, [this, card] {
        CardDetailViewController::showOver(this, card);
    });
}

void FusionPageViewController::freeze(bool value)
{
    view()->touchable(!value);
    if (navigationBar) navigationBar->touchable(!value);
}

void FusionPageViewController::tell(const std::string& message)
{
    calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(message));
}

void FusionPageViewController::popViewAndReload()
{
    PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY);
}

void FusionPageViewController::destroy()
{
    if (ended()) return;
    if (_isHere && !_isLoad) ArdentideUtil::hideSpinner();
    _pictures->destroy();
    SettingPageViewController::destroy();
}
