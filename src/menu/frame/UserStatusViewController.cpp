#include "menu/frame/UserStatusViewController.h"

#include "kit/MainScreen.h"
#include "model/UserData.h"
#include "model/UserUpdateCommands.h"

void UserStatusViewController::loadView()
{
    view(make<UserStatusView>()->initWithFrame(MainScreen::FRAME_FIX));
}

void UserStatusViewController::viewDidLoad()
{
    auto* const status = statusView();
    // Draws an item now, and again with each command that announces a change of it.
    const auto follow = [this]<class Update>(std::type_identity<Update>, auto draw) {
        const auto redraw = [draw] {
            if (const auto* player = UserData::getInstance()) draw(*player);
        };
        redraw();
        bind<Update>(this, redraw);
    };
    follow(std::type_identity<UpdateEnergyCommand>(), [status](const UserData& player) {
        status->setEnergy(player.energy(), player.maxEnergy(), player.energyTime());
    });
    follow(std::type_identity<UpdateNameCommand>(),
           [status](const UserData& player) { status->setName(player.name()); });
    follow(std::type_identity<UpdateCoinCommand>(),
           [status](const UserData& player) { status->setCoin(player.coin()); });
    follow(std::type_identity<UpdateGemCommand>(),
           [status](const UserData& player) { status->setGems(player.gems()); });
    follow(std::type_identity<UpdateEXPCommand>(),
           [status](const UserData& player) { status->setEXP(player.exp(), player.nextLevelExp()); });
    follow(std::type_identity<UpdateLevelCommand>(),
           [status](const UserData& player) { status->setLevel(player.level()); });
    follow(std::type_identity<UpdateGameTimeCommand>(),
           [status](const UserData& player) { status->gameTimeUpdate(player.gameDate(), player.gameTime()); });
}
