#include "api/AnsweringServer.h"
#include "base/Json.h"
#include "base/Random.h"
#include "base/Text.h"
#include "battle/BattleTest.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/screen/ActiveSkillPopup.h"
#include "battle/screen/DummyCard.h"
#include "battle/screen/MessagePopup.h"
#include "model/ArdentideSetting.h"
#include "model/UserStatus.h"

#include <atomic>

namespace {
constexpr int attackAll200 = 136, healing = 9; // active skills
constexpr int healing300 = 31;                 // a passive one
constexpr Seconds tick = 0.05s, timeOfTurn = 20s;

/// A server that has only one thing to pass on: the last turn that was sent.
class DuelServer {
public:
    std::atomic<bool> isReceiver = false; ///< whoever asks has not played that turn, but gets it
    std::atomic<bool> isOtherGone = false;
    std::atomic<bool> isEnergyUnknown = false;
    std::atomic<bool> isLeft = false; ///< somebody has told that they go

    std::string address() const { return _server.address; }

    std::size_t turns()
    {
        const auto lock = _server.hold();
        return _turns.size();
    }
    void forget()
    {
        const auto lock = _server.hold();
        _turns.clear();
    }

private:
    std::string answer(const AnsweringServer::Request& request)
    {
        if (request.path == "api/user/syncenergy" && isEnergyUnknown) return R"({"error": "Unknown."})";
        if (request.path == "api/duel/leave") isLeft = true;
        Value data = Value::Map{};
        if (request.path == "api/duel/turn") data = duel(request);
        return toJson(Value::Map{{"success", 1}, {"data", data}});
    }

    Value duel(const AnsweringServer::Request& request)
    {
        if (request["action"] == "post") _turns.push_back(request);
        if (isOtherGone) return Value::Map{{"status", "discon"}, {"description", "Gone."}};
        if (_turns.empty()) return Value::Map{{"status", "start"}, {"myturn", false}, {"turn", Value::List{}}};
        const auto& last = _turns.back();
        const bool goesOn = last["turn_status"] == "norm";
        return Value::Map{{"status", goesOn ? "start" : "end"},
                          {"myturn", isReceiver && goesOn},
                          {"duel_result_win", last["turn_status"] == (isReceiver ? "lose" : "win")},
                          {"turn", Value::List{Value::Map{{"data", last["data"]}}}}};
    }

    std::vector<AnsweringServer::Request> _turns;
    AnsweringServer _server{[this](const AnsweringServer::Request& request) { return answer(request); }};
};

/// Two players, one after the other.
struct DuelOfTwo : BattleTest {
    DuelOfTwo()
    {
        ArdentideSetting::baseURL = duel.address();
        GameInitialData::show_skill_fullscreen = true;
    }

    template <class Question>
    static Question* shown()
    {
        for (const auto& layer : battle().mainGameViewController->view()->children())
            if (auto* const question = dynamic_cast<Question*>(layer.get())) return question;
        return nullptr;
    }

    void tapOK(Container* popup)
    {
        if (!popup) return;
        const Rect button = named(*popup, "ok")->bounds(nullptr);
        tap(button.x + button.width / 2, button.y + button.height / 2);
    }

    /// A hurried player uses a card's skill, and chooses another's if it copies one. While it works, they try the next
    /// card, then they use that, and drag a gem.
    void act(int ticks)
    {
        switch (ticks) {
        case 0: return tapCard(0);
        case 6: return tapOK(shown<ActiveSkillPopup>());
        case 12: return tapCard(1);
        case 13: return tap(PuzzleUtil::getCenterXCardOf(1), 130); // the opponent's
        case 40: return tapCard(1);
        case 46: return tapOK(shown<ActiveSkillPopup>());
        case 72: return touch(Touch::began, 320, 700);
        case 74: return touch(Touch::moved, 430, 700);
        case 78: return touch(Touch::moved, 430, 800);
        case 84: return touch(Touch::ended, 430, 800);
        }
    }
    static constexpr int length = 88;

    /// Begins to act so many ticks before the time is over.
    void play(int early, int acts = length)
    {
        chance::seed(early);
        duel.forget();
        duel.isReceiver = false;
        startDuel(deck);
        troop().hp(std::max(1.0, troop().maxHP() - 100)); // the next heal makes it whole
        for (const int slot : {0, 1}) troop().activeSkillBuffs[slot]->instantTurn();
        pass(timeOfTurn - early * tick);
        for (int i = 0; i < acts; ++i) {
            act(i);
            pass(tick);
        }
    }

    static std::string stateOf(const TroopHeroViewController& hero)
    {
        std::string state = str("life ", hero.hp());
        for (const auto& skill : hero.activeSkillBuffs)
            if (skill && skill->activeSkill)
                state += skill->isReadyToUse() ? ", ready" : str(", ready in ", skill->remainTurn());
        if (battle().checkPlayerAndMonsterHPKO()) return state; // what still runs doesn't matter
        for (const auto& buff : hero.activeSkillController()->allBuffs())
            state += str(", skill ", buff->skillType(), " for ", buff->aliveActiveRound);
        return state;
    }

    void expectOneTurn()
    {
        for (Seconds waited{}; waited < 15s && duel.turns() == 0; waited += 1s) pass(1s);
        const auto own = stateOf(troop()), others = stateOf(battle().opponent());
        pass(4s);
        ASSERT_EQ(duel.turns(), 1u);
        EXPECT_EQ(stateOf(troop()), own) << "after the turn has gone out";
        EXPECT_FALSE(shown<ActiveSkillPopup>() || shown<DummyCard>());

        duel.isReceiver = true;
        startDuel(deck, false);
        EXPECT_EQ(stateOf(troop()), others);
        EXPECT_EQ(stateOf(battle().opponent()), own);
    }

    Deck deck;
    DuelServer duel;
};

TEST_F(DuelOfTwo, GivesWhoMovesSecondTheWholeTurn)
{
    deck = {{.active = healing, .passive = healing300, .leader = healing300}, {.passive = healing300}};
    play(0);
    duel.isEnergyUnknown = true; // which is no matter for a duel
    expectOneTurn();
    troop().activeSkillBuffs[0]->instantTurn();
    pass(timeOfTurn - 1s);
    tapCard(0);
    EXPECT_TRUE(shown<ActiveSkillPopup>());
}

TEST_F(DuelOfTwo, ShowsHowItHasEndedWhateverIsOpen)
{
    deck = {{}};
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"victory", [] { battle().duelEnd(true); }},
        {"defeat", [] { battle().duelEnd(false); }},
        {"the other one has gone",
         [this] {
             duel.isOtherGone = true;
             pass(timeOfTurn + 5s);
         }},
    };
    for (const auto& [name, end] : ends) {
        SCOPED_TRACE(name);
        startDuel(deck);
        auto& screen = *battle().mainGameViewController->view();
        MessagePopup::show("Not now");
        battle().mainGameViewController->showMenu();
        EXPECT_TRUE(Stage::tap(*named(screen, "setting")));
        pass(1s);
        end();
        pass(1s);
        for (const char* gone : {"continue", "music"}) EXPECT_FALSE(named(screen, gone)) << gone;
        EXPECT_FALSE(find(screen, "Not now"));
    }
}

TEST_F(DuelOfTwo, IsOverForWhoeverGivesItUpDuringAMove)
{
    player->status = UserStatus::GM;
    startDuel({{}});
    beginMove({{"light"}});
    battle().mainGameViewController->showMenu();
    EXPECT_TRUE(Stage::tap(*named(*battle().mainGameViewController->view(), "quickend")));
    pass(timeOfTurn + 5s);
    EXPECT_EQ(duel.turns(), 0u);
    EXPECT_TRUE(duel.isLeft);
    EXPECT_EQ(left, "modulesetting");
}

/// The end of a duel's turn falls into whatever the player does at that moment.
struct TwoClocks : DuelOfTwo, testing::WithParamInterface<std::pair<std::string, int>> {
    static inline const std::vector<ParamType> skills{
        {"Blows", 136},     {"Poison", 17},        {"Heals", 9},        {"Buffs", 43},   {"Curses", 87},
        {"Silence", 180},   {"NewGems", 68},       {"FreeMoves", 11},   {"Delays", 107}, {"InstantSkills", 108},
        {"OwnCopies", 119}, {"StolenCopies", 120}, {"StoppedTurns", 45}};
};

TEST_P(TwoClocks, AgreeOnTheTurn)
{
    for (const int life : {1, 100'000}) {
        deck = {{.active = GetParam().second, .passive = healing300, .life = life},
                {.element = "fire", .active = attackAll200, .life = life, .round = 9}};
        for (int early = 0; early < length && !HasFailure(); early += 2) {
            SCOPED_TRACE(str("cards of life ", life, ", ", early * tick.count(), " s before the end of the turn"));
            play(early);
            expectOneTurn();
        }
    }
}

TEST_P(TwoClocks, LetThePlayerOutAtAnyMoment)
{
    deck = {{.active = GetParam().second}, {.element = "fire", .active = attackAll200, .round = 9}};
    for (int acts = 0; acts < length; acts += 6) {
        play(length, acts);
        end(); // the login has ended, or the program is closed
    }

    duel.isOtherGone = true;
    for (int early = 0; early < length; early += 6) {
        play(early);
        for (Seconds waited{}; waited < 15s && !shown<MessagePopup>(); waited += 1s) pass(1s);
        EXPECT_EQ(duel.turns(), 1u);
        tapOK(shown<MessagePopup>());
        pass(1s);
        EXPECT_EQ(left, "modulesetting");
    }
}

INSTANTIATE_TEST_SUITE_P(With, TwoClocks, testing::ValuesIn(TwoClocks::skills),
                         [](const auto& skill) { return skill.param.first; });
}
