#include "api/BeginingAPI.h"

#include "model/ApplicationCommands.h"

void BeginingAPI::succeed()
{
    player().firstLoggin = false;
    make<LoginCompletedCommand>(&player())->exec();
    endSilently();
}

void BeginingAPI::errorHandler(const std::string& description, int code)
{
    constexpr int hasCharacter = 303; // an earlier try has got through after all
    if (code == hasCharacter) return succeed();
    BaseCheckXTokenAPI::errorHandler(description, code);
}
