#include "battle/combatants/PlayerHeroViewController.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/combatants/BuffController.h"
#include "battle/combatants/MonsterHeroViewController.h"
#include "battle/combatants/PlayerHeroView.h"
#include "battle/screen/CardStatusSprite.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "battle/turn/AttackOpponentData.h"
#include "model/ActiveSkillType.h"
#include "model/GameInitialData.h"
#include "model/ResumeManager.h"
#include "model/UserData.h"
#include "presentation/TouchComposerWithSound.h"

struct PlayerHeroViewController::Parts {
    explicit Parts(PlayerHeroViewController* hero) :
        player(UserData::getInstance()), buffs(make<ActiveSkillPlayerArchiveController>(hero))
    {
    }

    const Ref<UserData> player;
    const Ref<ActiveSkillPlayerArchiveController> buffs;
    Ref<CardStatusSprite> info;
    TimerId longPress = 0;
    bool canClick = true;
};

PlayerHeroViewController::PlayerHeroViewController() :
    TroopHeroViewController(make<PlayerHeroView>()), _parts(std::make_unique<Parts>(this))
{
}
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
    _troop.emplace(deck, element(), _parts->buffs->slots, GameModel::getInstance().isDuel());
    _icons->addPassives(passiveSkillController().passiveCard);
    if (GameModel::getInstance().isDuel()) _view->addProfileInfo(GameInitialData::name);
    for (int slot = 0; slot < std::ssize(deck.cards); ++slot)
        if (deck.cards[slot]) addCard(slot, deck.cards[slot]);

    _view->statusBarView->initWithMaxParameter(maxHP(), baseRCR());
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
    showCard(slot, *card);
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

    // A tap asks whether to use the skill; a finger that rests only reads the card.
    const auto composer = make<TouchComposerWithSound>(cards[slot]->Root_Card);
    composer->initAsAlphaButton();
    composer->mouseDown(this, [this, slot, composer = composer.get()] {
        cancel(_parts->longPress);
        _parts->longPress = after(200ms, this, [this, slot, composer] {
            info().updateUserCard(*activeSkillBuffs[slot], getAttackByCardIndex(slot));
            _parts->longPress = after(100ms, this, [composer] { // a slow tap is still one
                composer->touchResponder()->tabCancel = true;
                composer->callTouchCancelFunction();
            });
        });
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

double PlayerHeroViewController::baseRCR() const
{
    return _troop->baseRCR();
}

double PlayerHeroViewController::getAttackByCardIndex(int slot) const
{
    return _troop->getAttackByCardIndex(slot);
}

ActiveSkillPlayerArchiveController& PlayerHeroViewController::buffs() const
{
    return *_parts->buffs;
}

ActiveSkillMonsterArchiveController* PlayerHeroViewController::activeSkillController() const
{
    return _parts->buffs;
}

// Blows and heals.

IHeroViewController::Hit PlayerHeroViewController::attack(AttackOpponentData& blow)
{
    const auto hit = _troop->attack(blow.attack, blow.myElement);
    if (hit.revived) jump(PassiveTypeEnum::REVIVE);
    return {double(hit.damage), double(hit.reflected)};
}

void PlayerHeroViewController::jump(std::string_view passiveType)
{
    for (const int slot : slotsWithPassive(passiveType)) cards[slot]->jump();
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

void PlayerHeroViewController::updateRCR()
{
    auto& bar = *_view->statusBarView;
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
    TroopHeroViewController::addTurn();
    updateTurn();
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

// What a finger that rests reads.

CardStatusSprite& PlayerHeroViewController::info()
{
    if (!_parts->info) _parts->info = make<CardStatusSprite>();
    _view->addChild(_parts->info);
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
