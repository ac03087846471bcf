#include "api/StartLevel.h"

#include "api/EnergyNotice.h"
#include "api/LevelReader.h"
#include "model/GameInitialData.h"

void StartLevel::successHandler(const XmlNode& reply)
{
    const int energy = reply.childInt("player_energy");
    player().tuneEnergy(energy, player().maxEnergy(), reply.childInt("player_energytime"));
    announceFullEnergy(player(), energy);
    GameInitialData::levelData = std::make_shared<const LevelData>(readLevel(reply.child("playing")));
    GameInitialData::most_combo = 0;
    GameInitialData::most_attack = 0;
    GameInitialData::most_heal = 0;
    GameInitialData::play_turn = 0;
    GameInitialData::summarycard_list.clear();
}
