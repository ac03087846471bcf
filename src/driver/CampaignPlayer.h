#pragma once

#include "driver/BattlePlayer.h"
#include "driver/CardKeeper.h"
#include "model/CQuestLevelData.h"

/// Plays the campaign as the signed-in player: level after level, with the cards that it wins on the way. A level that
/// was lost is tried again, after some training. Prints how each went, so that the tables can be tuned.
class CampaignPlayer {
public:
    using Step = BattlePlayer::Step;
    using AskServer = std::function<void(const std::string& path)>;

    /// How well somebody plays. Who is sensible does all of it.
    struct Habits {
        int combos = 3;          ///< that a move should bring
        bool growsCards = true;  ///< otherwise only to get past a level where nothing else has helped
        bool mindsTribes = true; ///< lines up those whom a boss fears, otherwise the strongest
        bool takesHelp = true;   ///< of companions and of the cards' skills

        /// The sensible player has no name, the others one for what they leave out: "unchanged", "tribeless", "alone".
        static Habits named(int combos, std::string_view name);
    };

    /// The server must allow trials: they let the hours pass in which energy comes back.
    CampaignPlayer(Application& application, const Habits& habits, const Step& step, AskServer askServer);

    /// Plays the next levels that the player hasn't cleared. Gives up when one can't be won.
    void play(int levels);

private:
    struct Attempt {
        bool won = false;
        int turns = 0;
        double lowestLife = 1;
        CardKeeper::Strength troop; ///< and companion
    };
    struct Level {
        const CQuestLevelData* quest;
        bool isBoss; ///< the last of its series
        int tries = 0;
        Attempt first, last;
        int energy = 0;
        double minutes = 0;
        bool hadToGrow = false; ///< cards, for a player who otherwise doesn't
    };

    Level conquer(const CQuestLevelData& quest);
    Attempt fight(const CQuestLevelData& quest, std::string_view boss = {}, int lost = 0);
    void takeReward();
    bool agree();
    void train();
    static int hardestStars();

    void payFor(const CQuestLevelData& quest);
    void rest(Seconds time);
    void beginDay();
    void summon();
    Ref<UserCard> chooseCompanion() const;

    static void print(const Level& level);
    void sumUp(const std::vector<Level>& levels) const;

    Application& _application;
    const Habits _habits;
    const AskServer _askServer;
    Seconds _played{}; ///< on the game's clock
    Seconds _slept{};  ///< until there was energy again
    Seconds _untold{}; ///< has passed here but not yet on the server
    int _energy = 0;   ///< spent
    int _moves = 0;
    int _trainings = 0;
    bool _growsCards = true; ///< at this level
    int _day = 0;
    const Step _step;
    const Requests _requests;
    CardKeeper _cards;
};
