#include "server/House.h"

#include "model/GameMetaData.h"
#include "model/WorldMapData.h"
#include "server/rules/Accounts.h"
#include "server/rules/Duels.h"
#include "server/rules/Schema.h"

House::House(Setup given) : setup(std::move(given)), db(setup.store), captchas(setup.captcha), pace(setup.pace)
{
    GameMetaData::initialize();
    WorldMapData::Init();
    prepare(db);
    if (!setup.gameMaster.empty()) accounts::promote(db, setup.gameMaster);
    Transaction transaction(db);
    seal = Seal(db.value<std::string>("SELECT value FROM secret"));
    duels::forgiveSilence(db);
    transaction.commit();
}
