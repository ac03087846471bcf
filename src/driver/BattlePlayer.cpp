#include "driver/BattlePlayer.h"

#include "battle/MainGameViewController.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "driver/BattleWatch.h"
#include "model/ActiveSkillType.h"
#include "model/Elements.h"
#include "model/GameInitialData.h"
#include "model/GameValue.h"
#include "presentation/TutorialManager.h"
#include "rules/PuzzlePlayer.h"

#include <map>
#include <set>

namespace {
constexpr Seconds defeat = 10s; ///< until its scene asks for an answer
constexpr Seconds perCell = 0.12s;

/// The middle of a cell, on the screen.
Point placeOf(Cell cell)
{
    using namespace PuzzleUtil;
    return GameModel::getInstance().puzzleViewController->view()->localToStage(
        {getXByColumn(cell.column) + ITEM_WIDTH / 2, getYByRow(cell.row) + ITEM_HEIGHT / 2});
}

/// What a stage's rule asks for; else hearts for who is hurt, and a blow in any case.
MoveLiking liking()
{
    const auto& battle = GameModel::getInstance();
    const auto& troop = *battle.playerHeroViewController.get();
    std::set<std::string_view> own;
    for (const auto& card : GameInitialData::battleDeck.cards)
        if (card) own.insert(card->cardData()->element);
    const bool isHurt = troop.hp() < 0.6 * troop.maxHP();
    return [own, isHurt, condition = battle.battleCondition](const std::vector<Boom>& booms) {
        std::map<std::string_view, int> combos;
        std::size_t largest = 0;
        for (const auto& boom : booms) {
            const std::string_view element = boom.cells.front().type;
            ++combos[element];
            if (own.contains(element)) largest = std::max(largest, boom.cells.size());
        }
        if (condition == GameValue::CONDITION_BREAK_5_GEM) return std::min(1.0, double(largest) / 5);
        if (condition == GameValue::CONDITION_2_COMBO_PER_ELEMENT) {
            int most = 0;
            for (const auto& [element, count] : combos)
                if (own.contains(element)) most = std::max(most, count);
            return std::min(1.0, most / 2.0);
        }
        return (largest > 0 ? 0.5 : 0) + (!isHurt || combos.contains(Elements::HEART) ? 0.5 : 0);
    };
}

/// Whether a skill that is ready helps now. Those for which a player needs a plan are left alone.
bool helps(const ActiveSkillPlayerBuff& skill)
{
    using namespace ActiveSkillType;
    const auto& battle = GameModel::getInstance();
    const auto& troop = *battle.playerHeroViewController.get();
    const auto& buffs = troop.buffs().slots;
    const bool isHurt = troop.hp() < 0.55 * troop.maxHP();
    // It is kept for the boss if it wouldn't be ready again by then.
    const auto stagesLeft =
        battle.isDuel() ? 0 : std::ssize(GameInitialData::levelData->battleStage) - 1 - battle.gameStage;
    const bool isTime = stagesLeft == 0 || 2 * stagesLeft > skill.activeSkillRound;
    switch (skill.skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XDAMAGE_ALL:
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_SINGLE:
    case ATTACK_XPERCENT_SINGLE:
    case JEWEL_CHANGE_FIRE_TO_LIGHT:
    case JEWEL_CHANGE_WATER_TO_DARK:
    case JEWEL_CHANGE_LIGHT_TO_DARK:
    case JEWEL_CHANGE_DARK_TO_LIGHT:
    case JEWEL_CHANGE_MOST_TO_LIGHT: return isTime;
    case BUFF_ATTACK_XPERCENT_ALL_7ROUNDS:
    case BUFF_ATTACK_XPERCENT_ALL_10ROUNDS: return isTime && !buffs.hasSkill(skill.activeSkill);
    case ADD_XCOMBO: return isTime && buffs.getAddCombo() == 0;
    case DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND: return isTime && !buffs.hasBuffProtectPercent();
    case HEAL_XHP:
    case JEWEL_CHANGE_FIRE_TO_HEART:
    case JEWEL_CHANGE_WATER_TO_HEART:
    case JEWEL_CHANGE_LIGHT_TO_HEART:
    case JEWEL_CHANGE_MOST_TO_HEART: return isHurt;
    case HEAL_9ROUND_XPOWER: return isHurt && buffs.getHealFor9Turn() == 0;
    case FULLHP_XROUND: return isHurt && !buffs.hasHealFullHP();
    case DOUBLE_RCR_XROUND: return isHurt && !buffs.hasDoubleRCR();
    default: return false;
    }
}
}

const Node* BattlePlayer::under(Point point) const
{
    return Stage::game()->gate().open() ? Stage::game()->hit(point) : nullptr;
}

bool BattlePlayer::canMove() const
{
    const auto& battle = GameModel::getInstance();
    if (!battle.puzzleViewController || !battle.puzzleViewController->view()->stage()) return false;
    const auto* node = under(placeOf({2, 2}));
    return node && node->name() == "board";
}

void BattlePlayer::move()
{
    const auto& battle = GameModel::getInstance();
    if (!battle.isDuel() && std::ranges::any_of(battle.monsters()->monsterStageController().monsters(),
                                                [](const auto& monster) { return monster->monsterIsGuarded(); }))
        aim();
    const bool stretches = battle.battleCondition == GameValue::CONDITION_COMBO_6;
    const auto move =
        findMove(battle.puzzleViewController->getPuzzle(), stretches ? std::min(6, 2 * _combos) : _combos, liking());
    Point at = placeOf(move.gem);
    _application.touch(Touch::began, at);
    _step(perCell);
    for (const Cell next : move.way) {
        const Point to = placeOf(next);
        constexpr int parts = 4;
        for (int i = 1; i <= parts; ++i) {
            _application.touch(Touch::moved,
                               {std::lerp(at.x, to.x, double(i) / parts), std::lerp(at.y, to.y, double(i) / parts)});
            _step(perCell / parts);
        }
        at = to;
    }
    _application.touch(Touch::ended, at);
    ++_result.turns;
}

void BattlePlayer::tap(Point point)
{
    _application.touch(Touch::began, point);
    _step(0.05s);
    _application.touch(Touch::ended, point);
    _step(0.05s);
}

void BattlePlayer::aim()
{
    auto& stage = GameModel::getInstance().monsters()->monsterStageController();
    if (stage.aimMonster()) return;
    const auto strongest = std::ranges::max_element(stage.monsters(), std::less(),
                                                    [](const auto& m) { return m->monsterIsGuarded() ? -1 : m->hp(); });
    const Point place = (*strongest)->getPositionForParticleToAttack();
    tap(GameModel::getInstance().mainGameViewController->view()->localToStage(place));
}

bool BattlePlayer::useSkill()
{
    const auto& battle = GameModel::getInstance();
    const auto& troop = *battle.playerHeroViewController.get();
    if (troop.buffs().slots.hasMuteSkill()) return false;
    for (const auto& skill : troop.activeSkillBuffs) {
        if (!skill || !skill->isReadyToUse() || !helps(*skill)) continue;
        if (skill->isRequireAimMonster() && !battle.isDuel()) {
            aim();
            if (!battle.monsters()->monsterStageController().aimMonster()) continue;
        }
        skill->clickActiveSkill();
        _step(0.3s);
        return true;
    }
    return false;
}

void BattlePlayer::listen()
{
    const Point middle{Stage::game()->size().width / 2, Stage::game()->size().height / 2};
    if (const auto* node = under(middle); node && node->isInside(TutorialManager::getInstance())) tap(middle);
}

BattlePlayer::Result BattlePlayer::play(int moves)
{
    constexpr Seconds glance = 0.1s;
    BattleWatch watch;
    Seconds down{};
    bool begun = false;
    while (_result.turns < moves) {
        if (canMove()) {
            watch.end();
            if (!_usesSkills || !useSkill()) move();
            continue;
        }
        const auto& battle = GameModel::getInstance();
        if (!battle.mainGameViewController && begun) {
            _result.won = true;
            break;
        }
        begun = begun || battle.mainGameViewController;
        if (const auto* troop = battle.playerHeroViewController.get(); troop && troop->maxHP() > 0) {
            _result.lowestLife = std::min(_result.lowestLife, troop->hp() / troop->maxHP());
            down = troop->isDeath() ? down + glance : 0s;
            if (down > defeat) break;
        }
        listen();
        _step(glance);
        watch.pass(glance);
        _result.time += glance;
    }
    return _result;
}
