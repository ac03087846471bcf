#include "menu/quests/AllianceDetailViewController.h"

#include "api/StartLevel.h"
#include "api/UseEnergyAPI.h"
#include "base/Text.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/pages/PageMeasures.h"
#include "menu/pages/PageModel.h"
#include "menu/quests/AllianceDetailView.h"
#include "menu/quests/PartnerList.h"
#include "model/ApplicationCommands.h"
#include "model/GameInitialData.h"
#include "model/Module.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ChargeParticle.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"

namespace {
constexpr auto notEnoughEnergy = "Not enough energy."; ///< the server's word for it

/// Somebody from the tavern, for a partner without a card.
Ref<UserCard> hiredCompanion()
{
    const auto card = make<UserCard>();
    card->cardDataID(20);
    card->level = 1;
    card->skillLevel = 1;
    card->userCardID = 10347;
    return card;
}
}

AllianceDetailViewController::AllianceDetailViewController(CQuestLevelData qleveldata, FightingPartnerData myPartner) :
    _level(std::move(qleveldata)), _partner(std::move(myPartner))
{
    if (!_partner.card) _partner.card = hiredCompanion();
}

void AllianceDetailViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar(WordDataManager::WordCode.alliancedetail, true, {this, [this] { popView(); }});
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void AllianceDetailViewController::loadView()
{
    _page = make<UIView>();
    view(_page->initWithFrame(PageMeasures::PAGE_RECT));
    _scene = make<ImageLoader>(str("map/cropscene/crop_scene_", _level.backgroundID, ".jpg"), this,
                               [this](Bitmap& picture) { build(Texture::fromBitmap(std::move(picture))); });
}

void AllianceDetailViewController::build(Ref<Texture> scene)
{
    const auto alliance = _page->addChild(make<AllianceDetailView>(std::move(scene), _partner.card, *this));
    alliance->initWithFrame(PageMeasures::PAGE_RECT_WITHNAV);
    alliance->y(PageMeasures::HEAD_WITH_NAV_HEIGHT);
    alliance->questStartTouch->clickNext(this, [this] { startQuest(); });
}

void AllianceDetailViewController::startQuest()
{
    const Troop& troop = UserData::getInstance()->troop();
    GameInitialData::battleDeck =
        BattleDeck().initWithCards(troop[0], troop[1], troop[2], troop[3], troop[4], _partner.card);
    const auto request = make<StartLevel>(_level, _partner.card->userCardID);
    request->onComplete(this, [this] { begin(); });
    request->onError(this, [this](const APIErrorEvent& error) { refuse(error.errorMessage); });
    request->load();
}

void AllianceDetailViewController::begin()
{
    PartnerList::battleBegun(_partner);
    make<ChangeModuleCommand>(Module::MODULE_GAME)->exec();
}

void AllianceDetailViewController::refuse(const std::string& reason)
{
    if (reason == notEnoughEnergy)
        ask(WordDataManager::WordCode.notenoughenergyuseenergybottle, [this] { drinkEnergy(); });
    else
        calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(reason));
}

void AllianceDetailViewController::ask(const std::string& question, std::function<void()> yes)
{
    calloutViewController()->slideUp(
        make<PopupOkAndCancelViewController>(540, 150, question, Callback<>(this, std::move(yes))));
}

void AllianceDetailViewController::drinkEnergy()
{
    if (UserData::getInstance()->energyBottle() < 1)
        return ask(WordDataManager::WordCode.notenoughenergybottlegotoshop,
                   [] { PageModel::getInstance().changePage(PageModel::PAGE_SHOP); });
    const auto request = make<UseEnergyAPI>();
    request->onComplete(this, [this] {
        if (auto* const frame = navigation ? navigation->uiController() : nullptr) {
            const auto sparks = frame->view()->addChild(make<ChargeParticle>("light", 1));
            sparks->moveTo(640 - Bigasset::status_energy->width() / 2 - 10, Bigasset::status_energy->height() / 2 + 20);
            sparks->shack();
        }
        calloutViewController()->slideUp(
            make<PopupConfirmWithOKViewController>(WordDataManager::WordCode.yourenergyrestore));
    });
    request->load();
}
