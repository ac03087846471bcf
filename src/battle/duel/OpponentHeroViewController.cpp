#include "battle/duel/OpponentHeroViewController.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/combatants/BuffController.h"
#include "battle/combatants/PlayerHeroView.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/ActiveSkillOpponentArchiveController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/screen/CardStatusSprite.h"
#include "kit/TouchComposer.h"
#include "model/ActiveSkillType.h"
#include "model/GameDualData.h"

struct OpponentHeroViewController::Parts {
    explicit Parts(OpponentHeroViewController* hero) : buffs(make<ActiveSkillOpponentArchiveController>(hero)) {}

    const Ref<ActiveSkillOpponentArchiveController> buffs;
    Ref<CardStatusSprite> info;
    TimerId longPress = 0;
};

OpponentHeroViewController::OpponentHeroViewController() :
    TroopHeroViewController(make<PlayerHeroView>(PlayerHeroView::Side::opponent)), _parts(std::make_unique<Parts>(this))
{
}
OpponentHeroViewController::~OpponentHeroViewController() = default;

void OpponentHeroViewController::initialize()
{
    const BattleDeck& deck = GameDualData::opponentBattleDeck;
    _troop.emplace(deck, element(), _parts->buffs->slots, true);
    _icons->addPassives(passiveSkillController().passiveCard);
    _view->addProfileInfo(GameDualData::name);
    for (int slot = 0; slot < std::ssize(deck.cards); ++slot)
        if (deck.cards[slot]) addCard(slot, deck.cards[slot]);
    _view->statusBarView->initWithMaxParameter(maxHP(), _troop->baseRCR());
    updateRCR();
    updateTurn();
}

void OpponentHeroViewController::addCard(int slot, UserCard* card)
{
    showCard(slot, *card);

    // Without a playerCard it never gets ready by counting: the other device tells.
    const auto skill = make<ActiveSkillPlayerBuff>(this, _parts->buffs, passiveSkillController());
    skill->initWithCardIndex(slot, card);
    activeSkillBuffs[slot] = skill;

    const auto composer = make<TouchComposer>(cards[slot]->Root_Card);
    composer->initAsAlphaButton();
    composer->mouseDown(this, [this, slot] {
        cancel(_parts->longPress);
        _parts->longPress = after(100ms, this, [this, slot] {
            if (!_parts->info) _parts->info = make<CardStatusSprite>();
            _view->parent()->addChild(_parts->info); // above the player's side, too
            _parts->info->updateUserCard(*activeSkillBuffs[slot], _troop->getAttackByCardIndex(slot));
        });
    });
    composer->mouseUp(this, [this] {
        cancelAndClear(_parts->longPress);
        if (_parts->info) _parts->info->hide();
    });
}

// Numbers.

std::string OpponentHeroViewController::element() const
{
    return GameDualData::opponentElement;
}

ActiveSkillOpponentArchiveController& OpponentHeroViewController::buffs() const
{
    return *_parts->buffs;
}

ActiveSkillMonsterArchiveController* OpponentHeroViewController::activeSkillController() const
{
    return _parts->buffs;
}

// Blows.

IHeroViewController::Hit OpponentHeroViewController::attack(AttackOpponentData& blow)
{
    const auto hit = _troop->attack(blow.attack, blow.myElement);
    blow.attack = hit.damage;
    return {double(hit.damage), double(hit.reflected)};
}

void OpponentHeroViewController::lostLife(double power, double percent, Done onComplete)
{
    const double left = lifeAfterLoss(hp(), power, percent);
    if (left == hp()) return onComplete();
    auto& battle = GameModel::getInstance();
    hp(left);
    battle.duelAllPackageData.hpAfterPassiveLostLife = toInt(hp());
    battle.gameAnimateViewController->showLostLifeEffect(getPositionForParticleToAttack());
    updateHPStatus(std::move(onComplete));
}

void OpponentHeroViewController::updateRCR()
{
    if (_troop) _view->statusBarView->updateRCR(_troop->baseRCR());
}

// Turns.

void OpponentHeroViewController::updateActiveTurnStatusAllCard(const SkillCounters& counters)
{
    using namespace GameTimePossitionEnum;
    const auto& [turns, ready] = counters;
    for (std::size_t slot = 0; slot < std::min({cards.size(), turns.size(), ready.size()}); ++slot) {
        const auto& skill = activeSkillBuffs[slot];
        if (!skill || !skill->activeSkill) continue;
        skill->remainTurn(turns[slot]);
        skill->isReadyToUse(ready[slot]);
        PlayerCard& card = *cards[slot];
        stopTweens(&card);
        if (ready[slot])
            tween(&card, 0.5s).to(prop::cardY, ACTIVATE_OPPONENT_CARD_Y).ease(ease::elasticOut);
        else
            card.y(INITAL_OPPONENT_CARD_Y);
        card.activeTurn(turns[slot], ready[slot]);
    }
}

void OpponentHeroViewController::fall(std::string_view passiveType)
{
    for (const int slot : slotsWithPassive(passiveType)) cards[slot]->fall();
}

void OpponentHeroViewController::destroy()
{
    cancelAndClear(_parts->longPress);
    TroopHeroViewController::destroy();
}

// The side.

std::vector<AttackOpponentData> OpponentGroupViewController::attackByPuzzle(const AttackOpponentData& blow, bool)
{
    AttackOpponentData aimed = blow;
    aimed.opponentHeroViewController = opponentHeroController;
    return {aimed};
}

std::vector<AttackOpponentData> OpponentGroupViewController::attackByActive(ActiveSkillPlayerBuff& skill)
{
    auto& player = *GameModel::getInstance().playerHeroViewController.get();
    const int type = skill.skillType(), power = skill.activeSkill->power();
    const bool percent =
        type == ActiveSkillType::ATTACK_XPERCENT_ALL || type == ActiveSkillType::ATTACK_XPERCENT_SINGLE;
    AttackOpponentData blow{skill.cardIndex,
                            skill.element,
                            percent ? toInt(player.getAttackByCardIndex(skill.cardIndex) * power / 100) : power,
                            0,
                            &player,
                            opponentHeroController.get()};
    opponentHeroController->attack(blow);
    return {blow};
}

void OpponentGroupViewController::lostLife(double power, double percent, Done onComplete, IHeroViewController*)
{
    opponentHeroController->lostLife(power, percent, std::move(onComplete));
}

void OpponentGroupViewController::destroy()
{
    opponentHeroController->destroy();
    IEnemyGroupViewController::destroy();
}
