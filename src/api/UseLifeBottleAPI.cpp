#include "api/UseLifeBottleAPI.h"

#include "model/GameInitialData.h"

UseLifeBottleAPI::UseLifeBottleAPI() :
    BaseCheckXTokenAPI("api/user/uselifebottle", {{"playingid", std::to_string(GameInitialData::levelData->playingid)}})
{
}
