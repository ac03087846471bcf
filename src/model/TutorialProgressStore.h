#pragma once

#include <initializer_list>
#include <string>

/// The lessons of the tutorial, by number and name as in data/words/en/tutorial.txt.
enum class Lesson {
    welcome = 1,
    intro1, ///< in the first battle: how to move gems
    endbattle = 4,
    selectfriend,
    statusbar,
    skill,
    outro, ///< in the fourth battle: the fairy's last words about gems
    enhance,
    selectepisode,
    selectseries,
    selectlevel,
    skill_now, ///< all skills are ready: try them
    boss_condition_over5gem,
    boss_condition_over6combo,
    boss_condition_over2gemset,
    boss_condition_respawn_to_defence,
    boss_condition_sharelife,
    evolve,
};

/// Which lessons have been seen on this device. All its accounts share them.
namespace TutorialProgressStore {

bool seen(Lesson lesson);
void setSeen(std::initializer_list<Lesson> lessons, bool seen = true);

/// True once every lesson was seen.
bool complete();

/// The login screen starts a tutorial that was never begun from its first lesson.
void prepareLogin();

/// A new player starts from the first lesson.
void restart();

/// A player who has come this far knows some lessons already. Ask this before dropping an unfinished first battle:
/// another account may have restarted the tutorial since.
void skipByLevel(int level);

/// Each cleared quest level ends one lesson of the battle. A battle whose victory is played again, since the game was
/// killed before its report, has ended its own.
void levelCleared(const std::string& serial);
}
