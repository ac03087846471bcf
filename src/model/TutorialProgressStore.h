#pragma once

#include <initializer_list>
#include <string>

/// Which parts of the tutorial have been seen on this device, 1 to 19. All its accounts share them.
namespace TutorialProgressStore {

bool seen(int part);
void setSeen(std::initializer_list<int> parts, bool seen = true);

/// True once every part was seen; there is no part 3.
bool complete();

/// The login screen starts a tutorial that was never begun from its first part.
void prepareLogin();

/// A new player starts from the first part.
void restart();

/// A player who has come this far knows some parts already. Ask this before dropping an unfinished first battle:
/// another account may have restarted the tutorial since.
void skipByLevel(int level);

/// Each cleared quest level ends one lesson of the battle. A battle whose victory is played again, since the game was
/// killed before its report, has ended its own.
void levelCleared(const std::string& serial);
}
