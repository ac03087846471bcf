#include "model/GameInitialData.h"

void GameInitialData::reset()
{
    lastEpisodeID = lastSeriesID = 0;
    most_combo = most_attack = most_heal = play_turn = 0;
    wasLost = false;
    summarycard_list.clear();
    newFriendData.reset();
    fbuid.clear();
    name.clear();
}
