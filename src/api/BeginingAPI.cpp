#include "api/BeginingAPI.h"

#include "model/ApplicationCommands.h"

void BeginingAPI::succeed()
{
    forgetListeners();
    player().firstLoggin = false;
    make<LoginCompletedCommand>(&player())->exec();
}
