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
#include "presentation/Cardasset.h"
#include "rules/TroopFighter.h"

#include <set>

struct OpponentHeroViewController::Parts {
    explicit Parts(OpponentHeroViewController* hero) :
        buffs(make<ActiveSkillOpponentArchiveController>(hero)), icons(make<BuffController>(*view->statusBarView))
    {
    }

    const Ref<PlayerHeroView> view = make<PlayerHeroView>(PlayerHeroView::Side::opponent);
    const Ref<ActiveSkillOpponentArchiveController> buffs;
    const Ref<BuffController> icons;
    std::optional<TroopFighter> troop;
    Ref<CardStatusSprite> info;
    TimerId longPress = 0;
    bool isMute = false;
};

OpponentHeroViewController::OpponentHeroViewController() : _parts(std::make_unique<Parts>(this)) {}
OpponentHeroViewController::~OpponentHeroViewController() = default;

void OpponentHeroViewController::initialize()
{
    const BattleDeck& deck = GameDualData::opponentBattleDeck;
    _parts->troop.emplace(deck, element(), _parts->buffs->slots, true);
    _parts->icons->addPassives(passiveSkillController().passiveCard);
    _parts->view->addProfileInfo(GameDualData::name);
    for (int slot = 0; slot < std::ssize(deck.cards); ++slot)
        if (deck.cards[slot]) addCard(slot, deck.cards[slot]);
    _parts->view->statusBarView->initWithMaxParameter(maxHP(), _parts->troop->baseRCR());
    updateRCR();
    updateTurn();
}

void OpponentHeroViewController::addCard(int slot, UserCard* card)
{
    const auto picture = make<Image>(Cardasset::getTextureByID(card->cardDataID()));
    picture->width(100);
    picture->height(100);
    cards[slot] = _parts->view->addCards(picture, slot, card->cardData()->element);

    // Without a card on the screen it never gets ready by counting.
    const auto skill = make<ActiveSkillPlayerBuff>(this, _parts->buffs, passiveSkillController());
    skill->initWithCardIndex(slot, card);
    activeSkillBuffs[slot] = skill;

    const auto composer = make<TouchComposer>(cards[slot]->Root_Card);
    composer->initAsAlphaButton();
    composer->mouseDown(this, [this, slot] {
        cancel(_parts->longPress);
        _parts->longPress = after(100ms, this, [this, slot] {
            if (!_parts->info) _parts->info = make<CardStatusSprite>();
            _parts->view->addChild(_parts->info);
            _parts->info->updateUserCard(*activeSkillBuffs[slot], _parts->troop->getAttackByCardIndex(slot));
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

double OpponentHeroViewController::hp() const
{
    return _parts->troop ? _parts->troop->hp() : 0;
}

void OpponentHeroViewController::hp(double value)
{
    _parts->troop->hp(value);
}

double OpponentHeroViewController::maxHP() const
{
    return _parts->troop->maxHP();
}

ActiveSkillOpponentArchiveController& OpponentHeroViewController::buffs() const
{
    return *_parts->buffs;
}

ActiveSkillMonsterArchiveController* OpponentHeroViewController::activeSkillController() const
{
    return _parts->buffs;
}

const PassiveSkillArchiveController& OpponentHeroViewController::passiveSkillController() const
{
    return _parts->troop->passives;
}

BuffController& OpponentHeroViewController::buffController() const
{
    return *_parts->icons;
}

Node* OpponentHeroViewController::view() const
{
    return _parts->view;
}

// Blows.

IHeroViewController::Hit OpponentHeroViewController::attack(AttackOpponentData& blow)
{
    const auto hit = _parts->troop->attack(blow.attack, blow.myElement);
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

void OpponentHeroViewController::updateHPStatus(Done onComplete)
{
    _parts->view->statusBarView->setHp(hp(), maxHP(), std::move(onComplete));
}

void OpponentHeroViewController::updateRCR()
{
    if (_parts->troop) _parts->view->statusBarView->updateRCR(_parts->troop->baseRCR());
}

// Turns.

void OpponentHeroViewController::addTurn()
{
    for (const auto& skill : activeSkillBuffs)
        if (skill) skill->decreaseTurnCountDown();
    _parts->buffs->decreaseTurnAliveToBuffs();
}

void OpponentHeroViewController::updateTurn()
{
    for (std::size_t slot = 0; slot < cards.size(); ++slot)
        if (const auto& skill = activeSkillBuffs[slot]; skill && skill->activeSkill)
            cards[slot]->activeTurn(skill->remainTurn(), skill->isReadyToUse());
}

void OpponentHeroViewController::checkSkillAlive()
{
    _parts->buffs->checkBuffAlive();
    for (const auto& buff : _parts->buffs->allBuffs())
        if (auto* const icon = _parts->icons->getSkillIconByCurseType(buff->activeSkill->base().skillCurseType))
            icon->updateActiveBuffAliveRound(*buff->activeSkill, buff->aliveActiveRound);
}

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
    std::set<int> slots;
    for (const auto& passive : passiveSkillController().passiveCard)
        if (passive.passiveType == passiveType) slots.insert(passive.cardIndex);
    for (const int slot : slots) cards[slot]->fall();
}

bool OpponentHeroViewController::isMute() const
{
    return _parts->isMute;
}

void OpponentHeroViewController::isMute(bool value)
{
    _parts->isMute = value;
    for (const auto& card : cards)
        if (card) card->isMute(value);
}

void OpponentHeroViewController::destroy()
{
    cancelAndClear(_parts->longPress);
    for (const auto& card : cards)
        if (card) card->destroy();
    for (const auto& skill : activeSkillBuffs)
        if (skill) skill->destroy();
    _parts->buffs->destroy();
    _parts->view->destroy();
    IHeroViewController::destroy();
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
