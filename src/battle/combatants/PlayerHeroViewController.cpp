#include "battle/combatants/PlayerHeroViewController.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/combatants/BuffController.h"
#include "battle/combatants/MonsterHeroViewController.h"
#include "battle/combatants/PlayerHeroView.h"
#include "battle/screen/CardStatusSprite.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "battle/turn/AttackOpponentData.h"
#include "kit/TouchComposer.h"
#include "model/ActiveSkillType.h"
#include "model/GameInitialData.h"
#include "model/ResumeManager.h"
#include "model/UserData.h"
#include "presentation/Cardasset.h"
#include "rules/TroopFighter.h"

#include <set>

struct PlayerHeroViewController::Parts {
    explicit Parts(PlayerHeroViewController* hero) :
        player(UserData::getInstance()), buffs(make<ActiveSkillPlayerArchiveController>(hero)),
        icons(make<BuffController>(*view->statusBarView))
    {
    }

    const Ref<UserData> player; ///< may be logged out while the battle still runs
    const Ref<PlayerHeroView> view = make<PlayerHeroView>();
    const Ref<ActiveSkillPlayerArchiveController> buffs;
    const Ref<BuffController> icons;
    std::optional<TroopFighter> troop;
    Ref<CardStatusSprite> info;
    TimerId longPress = 0;
    bool isMute = false;
    bool canClick = true;
};

PlayerHeroViewController::PlayerHeroViewController() : _parts(std::make_unique<Parts>(this)) {}
PlayerHeroViewController::~PlayerHeroViewController() = default;

namespace {
std::optional<SkillScreenData> splash(const ISkillInfo* skill)
{
    if (!skill) return std::nullopt;
    return SkillScreenData{skill->name(), skill->skillID(), skill->skillType()};
}
}

void PlayerHeroViewController::initialize()
{
    const auto& deck = GameInitialData::battleDeck;
    _parts->troop.emplace(deck, element(), _parts->buffs->slots, GameModel::getInstance().isDuel());
    _parts->icons->addPassives(passiveSkillController().passiveCard);
    if (GameModel::getInstance().isDuel()) _parts->view->addProfileInfo(GameInitialData::name);
    for (int slot = 0; slot < std::ssize(deck.cards); ++slot)
        if (deck.cards[slot]) addCard(slot, deck.cards[slot]);

    _parts->view->statusBarView->initWithMaxParameter(maxHP(), baseRCR());
    updateRCR();
    if (ResumeManager::core().IsResume) {
        hp(ResumeManager::core().state().playerhp);
        updateHPStatus();
    }
    updateTurn();
}

void PlayerHeroViewController::addCard(int slot, UserCard* card)
{
    const auto& data = *card->cardData();
    const auto picture = make<Image>(Cardasset::getTextureByID(data.cardDataID));
    picture->width(100);
    picture->height(100);
    cards[slot] = _parts->view->addCards(picture, slot, data.element);
    cards[slot]->Root_Card->name("card" + std::to_string(slot));

    const auto skill = make<ActiveSkillPlayerBuff>(this, _parts->buffs, passiveSkillController());
    skill->initWithCardIndex(slot, card);
    skill->playerCard = cards[slot].get();
    activeSkillBuffs[slot] = skill;
    if (ResumeManager::core().IsResume) {
        const auto& left = ResumeManager::core().state().playercardturnLists[slot];
        skill->remainTurn(left.isready ? 0 : left.turn);
        skill->checkActivate();
    }

    // A tap asks whether to use the skill; a finger that rests reads the card.
    const auto composer = make<TouchComposer>(cards[slot]->Root_Card);
    composer->initAsAlphaButton();
    composer->mouseDown(this, [this, slot] {
        cancel(_parts->longPress);
        _parts->longPress = after(
            200ms, this, [this, slot] { info().updateUserCard(*activeSkillBuffs[slot], getAttackByCardIndex(slot)); });
    });
    composer->mouseUp(this, [this] { hideCardInfo(); });
    composer->click(this, [this, slot] {
        if (_parts->canClick) activeSkillBuffs[slot]->clickActiveSkill(true);
    });

    const bool isLeader = slot == 0 || slot == std::ssize(cards) - 1;
    const SkillScreenInfo screen{data.monsterID,
                                 slot,
                                 data.element,
                                 splash(data.activeSkill),
                                 splash(data.passiveSkill),
                                 isLeader ? splash(data.leaderPassiveSkill) : std::nullopt};
    if (screen.active || screen.passive || screen.leader) skillScreenList.push_back(screen);
}

// Numbers.

std::string PlayerHeroViewController::element() const
{
    return _parts->player ? _parts->player->element : "";
}

double PlayerHeroViewController::hp() const
{
    return _parts->troop ? _parts->troop->hp() : 0;
}

void PlayerHeroViewController::hp(double value)
{
    _parts->troop->hp(value);
}

double PlayerHeroViewController::maxHP() const
{
    return _parts->troop->maxHP();
}

double PlayerHeroViewController::baseRCR() const
{
    return _parts->troop->baseRCR();
}

double PlayerHeroViewController::getAttackByCardIndex(int slot) const
{
    return _parts->troop->getAttackByCardIndex(slot);
}

ActiveSkillPlayerArchiveController& PlayerHeroViewController::buffs() const
{
    return *_parts->buffs;
}

ActiveSkillMonsterArchiveController* PlayerHeroViewController::activeSkillController() const
{
    return _parts->buffs;
}

const PassiveSkillArchiveController& PlayerHeroViewController::passiveSkillController() const
{
    return _parts->troop->passives;
}

BuffController& PlayerHeroViewController::buffController() const
{
    return *_parts->icons;
}

Node* PlayerHeroViewController::view() const
{
    return _parts->view;
}

// Blows and heals.

IHeroViewController::Hit PlayerHeroViewController::attack(AttackOpponentData& blow)
{
    const auto hit = _parts->troop->attack(blow.attack, blow.myElement);
    if (hit.revived) jump(PassiveTypeEnum::REVIVE);
    return {double(hit.damage), double(hit.reflected)};
}

void PlayerHeroViewController::jump(std::string_view passiveType)
{
    std::set<int> slots; // a card whose leader and passive skill both work hops once
    for (const auto& passive : passiveSkillController().passiveCard)
        if (passive.passiveType == passiveType) slots.insert(passive.cardIndex);
    for (const int slot : slots) cards[slot]->jump();
}

AttackOpponentData PlayerHeroViewController::attackByActive(ActiveSkillMonsterBuff& skill)
{
    using namespace ActiveSkillType;
    auto* const monster = static_cast<MonsterHeroViewController*>(skill.heroOwnerViewController.get());
    const int power = skill.activeSkill->power();
    const bool percent = skill.skillType() == ATTACK_XPERCENT_ALL || skill.skillType() == ATTACK_XPERCENT_SINGLE;
    AttackOpponentData blow{-1, skill.element, percent ? toInt(monster->attackValue() * power / 100) : power,
                            0,  monster,       this};
    blow.attack = toInt(attack(blow).damage);
    return blow;
}

void PlayerHeroViewController::attackNoDeffence(double amount)
{
    hp(hp() - amount);
}

void PlayerHeroViewController::lostLife(double power, double percent, Done onComplete)
{
    const double left = lifeAfterLoss(hp(), power, percent);
    if (left == hp()) return onComplete();
    hp(left);
    updateHPStatus(std::move(onComplete));
}

void PlayerHeroViewController::heal(double amount)
{
    GameInitialData::most_heal = std::max(GameInitialData::most_heal, toInt(amount));
    hp(hp() + amount);
}

void PlayerHeroViewController::updateHPStatus(Done onComplete)
{
    _parts->view->statusBarView->setHp(hp(), maxHP(), std::move(onComplete));
}

void PlayerHeroViewController::hideRCR(bool value)
{
    _parts->view->statusBarView->giveWay(value);
}

void PlayerHeroViewController::updateRCR()
{
    auto& bar = *_parts->view->statusBarView;
    const auto& buffs = _parts->buffs->slots;
    bar.updateRCR(baseRCR());
    if (buffs.hasDoubleRCR() && !buffs.hasCurseZeroRCR())
        bar.activeDoubleRCRParticle();
    else
        bar.deactiveDoubleRCRParticle();
}

// Turns.

void PlayerHeroViewController::addTurn()
{
    for (const auto& skill : activeSkillBuffs)
        if (skill) skill->decreaseTurnCountDown();
    _parts->buffs->decreaseTurnAliveToBuffs();
    updateTurn();
}

void PlayerHeroViewController::updateTurn()
{
    for (std::size_t slot = 0; slot < cards.size(); ++slot)
        if (const auto& skill = activeSkillBuffs[slot]; skill && skill->activeSkill)
            cards[slot]->activeTurn(skill->remainTurn(), skill->isReadyToUse());
}

void PlayerHeroViewController::checkSkillAlive()
{
    _parts->buffs->checkBuffAlive();
    for (const auto& buff : _parts->buffs->allBuffs())
        if (auto* const icon = _parts->icons->getSkillIconByCurseType(buff->activeSkill->base().skillCurseType))
            icon->updateActiveBuffAliveRound(*buff->activeSkill, buff->aliveActiveRound);
}

void PlayerHeroViewController::checkExtraSkill(int combo)
{
    for (const auto& skill : activeSkillBuffs)
        if (skill) skill->checkExtraSkill(combo);
}

void PlayerHeroViewController::CanClickActive(bool value)
{
    _parts->canClick = value;
}

bool PlayerHeroViewController::isMute() const
{
    return _parts->isMute;
}

void PlayerHeroViewController::isMute(bool value)
{
    _parts->isMute = value;
    for (const auto& card : cards)
        if (card) card->isMute(value);
}

// What a finger that rests reads.

CardStatusSprite& PlayerHeroViewController::info()
{
    if (!_parts->info) _parts->info = make<CardStatusSprite>();
    _parts->view->addChild(_parts->info);
    return *_parts->info;
}

void PlayerHeroViewController::showSkillInfo(const BuffIcon& icon)
{
    info().updateSkillInfo(icon);
}

void PlayerHeroViewController::hideCardInfo()
{
    cancelAndClear(_parts->longPress);
    if (_parts->info) _parts->info->hide();
}

void PlayerHeroViewController::destroy()
{
    for (const auto& card : cards)
        if (card) card->destroy();
    for (const auto& skill : activeSkillBuffs)
        if (skill) skill->destroy();
    _parts->buffs->destroy();
    _parts->view->destroy();
    IHeroViewController::destroy();
}
