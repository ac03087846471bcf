#pragma once

#include "api/PlayerCardAPI.h"
#include "api/PlayerInfoAPI.h"
#include "kit/UINavigationController.h"
#include "model/ApplicationCommands.h"
#include "shell/MainModuleViewController.h"

/// The root of all screens: switches between the modules, and sees every login through and every logout.
///
///     make<ChangeModuleCommand>(Module::MODULE_SETTING, "pageshop")->exec();
class MainAppViewController final : public UIViewController {
public:
    /// Makes a module, given what the command that asked for it has brought along.
    using Factory = std::function<Ref<MainModuleViewController>(const Value& variable)>;

    /// Makes a module known, before the first screen. The program's main file does it, so that the modules needn't know
    /// each other. One that fills the whole screen by itself hides the application's background.
    static void addModule(std::string_view name, Factory factory, bool hidesBackground = false);

    MainAppViewController();

    static inline Weak<MainAppViewController> instance;

    /// The application's background, behind all modules.
    static void ShowBackground(bool value = true);

    /// The module created last. It may still be waiting for its turn.
    MainModuleViewController* currentModule() const { return _currentModule.get(); }

protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    struct ModuleEntry {
        Factory create;
        bool hidesBackground;
    };
    static std::map<std::string, ModuleEntry, std::less<>>& modules();

    void buildBackground();
    void buildFrame();
    void fillWindow();
    void placeOnGameRectangle(UIView& layer);
    void registerForPush();

    /// Ends a module that hasn't shown yet, since it was meant for a login that ends.
    void dropComingModule();

    void handleChangeModule(const ChangeModuleCommand& command);
    void showAtOnce(const Ref<MainModuleViewController>& module);
    void clearPopups();
    void handleLoginCompleted(const LoginCompletedCommand& command);
    void handleLogout(const LogoutCommand& command);

    /// Ends the module and the popups of a login. The player goes on seeing them, in a picture.
    void endScreens();

    void loadPlayer();
    void playerLoaded();
    void cardsLoaded();
    void loginFailed(const APIErrorEvent& error);
    void dropLogin();

    Weak<MainModuleViewController> _currentModule;
    Ref<UINavigationController> navigation;
    Ref<Container> bg;
    Ref<Container> _beyond; ///< the carved bars
    Ref<PlayerInfoAPI> infoApi;
    Ref<PlayerCardAPI> cardApi;
};
