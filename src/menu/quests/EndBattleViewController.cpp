#include "menu/quests/EndBattleViewController.h"

#include "base/Text.h"
#include "menu/cards/InventoryPageViewControll.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/pages/PageMeasures.h"
#include "menu/pages/WorldMapCommands.h"
#include "menu/popups/PopupCardMaxViewController.h"
#include "menu/popups/PopupInviteFriendViewController.h"
#include "menu/rewards/AnimationCall.h"
#include "model/ApplicationCommands.h"
#include "model/GameCalculations.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"
#include "model/ResumeManager.h"
#include "model/TutorialProgressStore.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Cardasset.h"
#include "presentation/TutorialManager.h"
#include "shell/LoginStore.h"

void EndBattleViewController::loadView()
{
    view(make<EndBattleView>()->initWithFrame(PageMeasures::PAGE_RECT));
}

void EndBattleViewController::viewDidAppear(bool animated)
{
    if (!std::exchange(isLoaded, true)) {
        showNavigationBar(WordDataManager::WordCode.battleresult, false);
        report();
    }
    SettingPageViewController::viewDidAppear(animated);
}

UIView* EndBattleViewController::frameView()
{
    return navigation->uiController()->view();
}

void EndBattleViewController::report()
{
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    freezeMenu(true);

    const UserData& player = *UserData::getInstance();
    _expBar = frameView()->addChild(EndBattleView::addExpBar(player.exp(), player.nextLevelExp(), player.level()));
    _expBar->signalLvUP.add(this, [this](int before) { animateLvup(before); });
    _exp = frameView()->addChild(make<UiParticle>("exp"));
    _exp->moveTo(365, 390);
    _coins = make<UiParticle>("coin");
    _coins->moveTo(90, 390);

    const auto& level = GameInitialData::levelData;
    _report = make<EndBattleAPI>(level ? level->serial : "");
    _report->onComplete(this, [this] { reported(); });
    // The battle is still stored: the menu offers to go on with it after the next login, unless that leads nowhere.
    _report->onError(this, [this](const APIErrorEvent& error) {
        if (error.code == APIErrorCode::BATTLE_OVER) ResumeManager::core().Stop();
        ArdentideUtil::hideSpinner();
        const Ref<UserData> player = UserData::getInstance();
        make<LogoutCommand>(this, error.errorMessage)->exec();
        LoginStore::save(*player); // the server still knows the login, and the player needn't type it
    });
    _report->load();
}

void EndBattleViewController::reported()
{
    endBattleData = *_report->endLevelData;
    const auto& level = GameInitialData::levelData;
    _scene = make<ImageLoader>(str("map/cropscene/crop_scene_", level ? level->backgroundID : 1, ".jpg"), this,
                               [this](Bitmap& picture) { showResult(Texture::fromBitmap(std::move(picture))); });
}

void EndBattleViewController::showResult(Ref<Texture> scene)
{
    ArdentideUtil::hideSpinner();
    result()->addSceneBG(std::move(scene));
    result()->addEndBattleResultData(endBattleData);
    for (const auto& particle : {_exp, _coins}) frameView()->addChild(particle);
    turnCards(endBattleData.rewardCard);
    _ok = result()->addButton();
    _ok->visible(false);
    make<TouchComposerWithSound>(_ok)->initAsAlphaButtonWithSound()->click(this, [this] { checkStep(); });
    GameInitialData::most_combo = GameInitialData::most_attack = GameInitialData::most_heal = 0;
    GameInitialData::play_turn = 0;
    GameInitialData::summarycard_list.clear();
    flyCoins();
}

void EndBattleViewController::flyCoins()
{
    _exp->hold();
    _coins->to(284, 105, this, [this] {
        UserData::getInstance()->coin(_report->currentCoin);
        flyExp();
    });
}

void EndBattleViewController::flyExp()
{
    _exp->go(30, 135, this, [this] { fillExpBar(); });
}

void EndBattleViewController::fillExpBar()
{
    const UserData& player = *UserData::getInstance();
    const bool levelUp = _report->lvUpto > 0;
    // The menu may have asked for the player meanwhile.
    const int level = levelUp ? std::min(player.level() + 1, _report->lvUpto) : player.level();
    _expBar->setExpRecive(
        player.exp(),
        levelUp ? GameCalculations::getPlayerEXPRequiredForNextLevel(_report->lvUpto) : player.nextLevelExp(),
        level, {this, [this, levelUp] {
                    if (!levelUp) checkClearBonusButNotShowAnimate();
                }});
}

void EndBattleViewController::animateLvup(int before)
{
    if (std::exchange(isAlreadyPlayLvUP, true)) return;
    const int level = _report->lvUpto;
    UserData::getInstance()->level(level);
    AnimationCall::getInstance()->playLevelUp(before, level, {this, [this] { checkClearBonusButNotShowAnimate(); }});
}

/// The next bonus that the player hasn't seen; after the last one the way on.
void EndBattleViewController::checkClearBonusButNotShowAnimate()
{
    if (std::exchange(endBattleData.isSeriesClear, false))
        after(500ms, this, [this] { playBonus(AnimationCall::SERIES_CLEAR, *_report->endSeriesData); });
    else if (std::exchange(endBattleData.isEpisodeClear, false))
        after(500ms, this, [this] { playBonus(AnimationCall::EPISODE_CLEAR, *_report->endEpisodeData); });
    else if (!TutorialProgressStore::seen(Lesson::endbattle))
        after(500ms, this, [this] { teachResult(); });
    else
        _ok->visible(true);
}

void EndBattleViewController::playBonus(std::string_view type, const SpacialFinishBattleData& bonus)
{
    view()->touchable(false);
    _expBar->visible(false);
    AnimationCall::Kinds kinds;
    AnimationCall::Amounts amounts;
    for (const auto& [kind, amount] : {std::pair{AnimationCall::COIN, bonus.coin},
                                       {AnimationCall::EXP, bonus.exp},
                                       {AnimationCall::LIFEBOTTLE, bonus.lifebottle},
                                       {AnimationCall::ENERGYBOTTLE, bonus.energybottle},
                                       {AnimationCall::GEM, bonus.gems},
                                       {AnimationCall::CARD, int(bonus.rewardCard.size())}})
    {
        if (amount <= 0) continue;
        kinds.emplace_back(kind);
        amounts.push_back(amount);
    }
    AnimationCall::getInstance()->playAnimation(type, "", kinds, amounts,
                                                {this, [this, &bonus] { showBonus(bonus); }});
}

void EndBattleViewController::showBonus(const SpacialFinishBattleData& bonus)
{
    result()->setEndBattleData(bonus);
    view()->touchable(true);
    turnCards(bonus.rewardCard);
    if (cardRewardCount == maxCardRewardCount)
        checkClearBonusButNotShowAnimate();
    else
        _bonusWaits = true;
}

void EndBattleViewController::turnCards(const std::vector<Ref<UserCard>>& cards)
{
    for (const auto& card : cards) {
        ++maxCardRewardCount;
        result()->addCard(Cardasset::getTextureByID(card->cardDataID()), card->cardData()->star,
                          {this, [this] { cardTurned(); }});
    }
}

void EndBattleViewController::cardTurned()
{
    if (++cardRewardCount == maxCardRewardCount && std::exchange(_bonusWaits, false))
        checkClearBonusButNotShowAnimate();
}

void EndBattleViewController::teachResult()
{
    auto* const guide = TutorialManager::getInstance();
    frameView()->addChild(guide);
    guide->part04_EndBattle({this, [this] {
                                 TutorialProgressStore::setSeen({Lesson::intro1, Lesson::endbattle});
                                 _ok->visible(true);
                             }});
}

void EndBattleViewController::checkStep()
{
    _expBar->visible(false);
    const auto& companion = GameInitialData::newFriendData;
    if (!companion) return checkBag();
    const Callback<> goOn(this, [this] { checkBag(); });
    calloutViewController()->slideUp(make<PopupInviteFriendViewController>(
        WordDataManager::WordCode.youwanttosendinvite, goOn, goOn, *companion));
}

void EndBattleViewController::checkBag()
{
    const UserData& player = *UserData::getInstance();
    if (int(player.cards().size()) <= player.bagslot()) return goToWorld();
    freezeMenu(false);
    const auto& words = WordDataManager::WordCode;
    calloutViewController()->slideUp(
        make<PopupCardMaxViewController>(words.yourbagarefull, words.usegemtoexpandslotorgoinventory,
                                         Callback<>(this, [this] { goToWorld(); }),
                                         Callback<>(this, [this] { goToInventory(); })));
}

void EndBattleViewController::goToWorld()
{
    freezeMenu(false);
    popToWorldView();
}

void EndBattleViewController::goToInventory()
{
    freezeMenu(false);
    make<ShowWorldMapCommand>(false)->exec();
    navigation->clearNavigationBar();
    navigationController()->changeViewController(make<InventoryPageViewControll>());
}

/// Coins and level come into the record with their animations, which the player need not wait for.
void EndBattleViewController::settleRecord()
{
    UserData* const player = UserData::getInstance();
    if (!player || !_report || !_report->endLevelData) return;
    player->coin(_report->currentCoin);
    if (_report->lvUpto > player->level()) player->level(_report->lvUpto);
}

void EndBattleViewController::destroy()
{
    if (ended()) return;
    settleRecord();
    for (const Ref<Node>& guest : std::initializer_list<Ref<Node>>{_expBar, _exp, _coins})
        if (guest) guest->destroy();
    SettingPageViewController::destroy();
}
