#include "shell/MainAppViewController.h"

#include "display/Device.h"
#include "kit/MainScreen.h"
#include "model/ArdentideSetting.h"
#include "model/Module.h"
#include "model/ResumeManager.h"
#include "model/TutorialProgressStore.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundController.h"
#include "presentation/GameSoundManager.h"
#include "presentation/SelectLanguagePopupViewController.h"
#include "presentation/SettingCalloutViewController.h"
#include "presentation/SocialNetwork.h"
#include "shell/LoginModuleViewController.h"
#include "shell/LoginStore.h"
#include "shell/NewPlayerViewController.h"
#include "shell/PushService.h"

#include <cmath>
#include <stdexcept>

namespace {
/// The game as it looked when the login ended, while an alert tells why.
struct LastSight final : MainModuleViewController {
    explicit LastSight(const Node& place)
    {
        const auto picture = make<Image>(Texture::fromBitmap(Device::instance().picture()));
        const Point corner = place.stageToLocal({});
        picture->moveTo(corner.x, corner.y);
        picture->scale(1 / place.toStage().a);
        const auto screen = make<UIView>();
        screen->addChild(picture);
        view(screen->initWithFrame(MainScreen::FRAME_FIX));
    }
};

/// The whole window. What lies outside the game's rectangle is hidden, and so takes no touches.
struct Root final : UIView {
    Node* hit(Point point) override
    {
        const Rect game = MainScreen::gameRectangle();
        if (game.contains(point)) return UIView::hit(point);

        // The World button reaches over the lower edge, and works there as long as nothing covers it at the edge.
        const Rect overhang{game.x, game.bottom(), game.width, 32 * MainScreen::scale()};
        Node* const found = overhang.contains(point) ? UIView::hit(point) : nullptr;
        return found && found == UIView::hit({point.x, game.bottom() - 1}) ? found : nullptr;
    }
};

/// The pattern behind the game's screens, and beyond its frame in a large window.
Ref<Container> pattern(double width, double height)
{
    const double size = Bigasset::bg_app->width();
    const auto pattern = make<Container>();
    pattern->clip(Rect{0, 0, width, height});
    for (double y = 0; y < height; y += size)
        for (double x = 0; x < width; x += size) pattern->addChild(make<Image>(Bigasset::bg_app))->moveTo(x, y);
    pattern->flatten();
    pattern->touchable(false);
    return pattern;
}

/// A game that nobody sees is silent and keeps no screen awake.
void rest()
{
    GameSoundController::getInstance().stopBGM();
    GameSoundManager::getInstance().muteSFX();
    Device::instance().keepAwake(false);
}

void wakeUp()
{
    GameSoundController::getInstance().resumeBGM();
    GameSoundManager::getInstance().unmuteSFX();
    Device::instance().keepAwake();
}
}

std::map<std::string, MainAppViewController::ModuleEntry, std::less<>>& MainAppViewController::modules()
{
    static std::map<std::string, ModuleEntry, std::less<>> modules{
        {std::string(Module::MODULE_LOGIN), {[](auto&) { return make<LoginModuleViewController>(); }, false}},
        {std::string(Module::MODULE_NEWUSER), {[](auto&) { return make<NewPlayerViewController>(); }, false}},
    };
    return modules;
}

void MainAppViewController::addModule(std::string_view name, Factory factory, bool hidesBackground)
{
    modules().insert_or_assign(std::string(name), ModuleEntry{std::move(factory), hidesBackground});
}

MainAppViewController::MainAppViewController()
{
    instance = this;
}

void MainAppViewController::ShowBackground(bool value)
{
    if (instance) instance->bg->visible(value);
}

void MainAppViewController::loadView()
{
    const auto screen = make<Root>();
    screen->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    view(screen->initWithFrame(MainScreen::FRAME_FIX));

    bind<LogoutCommand>(this, [this](LogoutCommand& command) { handleLogout(command); });
    bind<LoginCompletedCommand>(this, [this](LoginCompletedCommand& command) { handleLoginCompleted(command); });
    bind<ChangeModuleCommand>(this, [this](ChangeModuleCommand& command) { handleChangeModule(command); });

    Device& device = Device::instance();
    device.keyPressed.add(this, [](KeyPress& key) {
        for (const auto phoneKey : {KeyPress::back, KeyPress::menu, KeyPress::search})
            key.handled |= key.key == phoneKey;
    });
    device.deactivated.add(this, rest);
    device.activated.add(this, wakeUp);
    if (!device.active) rest(); // the player has looked at something else while the game was loading
    registerForPush();
    buildBackground();
}

void MainAppViewController::registerForPush()
{
    const auto keepToken = [](std::string token) {
        std::erase_if(token, [](char c) { return c == '<' || c == '>'; });
        ArdentideSetting::NotificationToken = token;
    };
    if (PushService::instance) PushService::instance->registerDevice(ArdentideSetting::appID, {this, keepToken});
}

void MainAppViewController::buildBackground()
{
    const Rect game = MainScreen::gameRectangle();
    bg = view()->addChild(pattern(game.width, game.height));
    bg->moveTo(game.x, game.y);
}

void MainAppViewController::viewDidLoad()
{
    navigation = make<UINavigationController>();
    placeOnGameRectangle(*navigation->view());
    navigation->view()->clipsToBounds(true);
    addChildViewController(navigation);

    const auto presenter = make<SettingCalloutViewController>(navigation->view());
    placeOnGameRectangle(*presenter->view());
    calloutViewController(presenter);
    addChildViewController(presenter);
    buildFrame();

    // The login screen is made of words.
    WordDataManager::core().loaded().addOnce(this, [] { make<ChangeModuleCommand>(Module::MODULE_LOGIN)->exec(); });
    WordDataManager::core().InitLanguage();
}

void MainAppViewController::placeOnGameRectangle(UIView& layer)
{
    layer.autoresizingMask = UIViewAutoresizing::NONE;
    layer.frame(MainScreen::FRAME_FIX);
    layer.scale(MainScreen::scale());
    layer.moveTo(MainScreen::gameRectangle().x, MainScreen::gameRectangle().y);
}

// Covers what slides in from outside the game's rectangle, on all sides, since a window may change its shape later.
void MainAppViewController::buildFrame()
{
    const Rect& game = MainScreen::gameRectangle();
    const auto add = [this](Texture* picture, double x, double y, double scaleX, double scaleY) {
        const auto bar = view()->addChild(make<Image>(picture));
        bar->scaleX(scaleX);
        bar->scaleY(scaleY);
        bar->moveTo(x, y);
        bar->touchable(false);
    };
    const double height = Bigasset::frame_top->height();
    add(Bigasset::frame_top, 0, game.y - height, 1, 1);
    add(Bigasset::frame_top, 0, game.bottom() + height, 1, -1);
    const double width = Bigasset::frame_left->width(), y = game.bottom() - Bigasset::frame_left->height();
    add(Bigasset::frame_left, game.x - width, y, 1, 1);
    add(Bigasset::frame_left, game.right() + width, y, -1, 1);
    _beyond = view()->addChild(make<Container>());
    Stage::game()->resized().add(this, [this] { fillWindow(); });
    fillWindow();
}

// Where a monitor reaches beyond the carved bars, hangs the pattern of the background.
void MainAppViewController::fillWindow()
{
    const Rect& game = MainScreen::gameRectangle();
    const Point corner = view()->stageToLocal({});
    const double tile = Bigasset::bg_app->width();
    const double across = Bigasset::frame_left->width(), down = Bigasset::frame_top->height();
    const double width = std::ceil((game.x - across - corner.x) / tile) * tile;
    const double height = std::ceil((game.y - down - corner.y) / tile) * tile;
    _beyond->destroyChildren();
    if (width > 0)
        for (const double x : {game.x - across - width, game.right() + across})
            _beyond->addChild(pattern(width, game.height))->moveTo(x, game.y);
    if (height > 0)
        for (const double y : {game.y - down - height, game.bottom() + down})
            _beyond->addChild(pattern(game.width, height))->moveTo(game.x, y);
}

void MainAppViewController::handleChangeModule(const ChangeModuleCommand& command)
{
    const auto entry = modules().find(command.module);
    if (entry == modules().end()) throw std::invalid_argument("No module name " + command.module + " registered");

    // What a screen of an ended login still asks for must not take the login screen away.
    const bool isLogin = command.module == Module::MODULE_LOGIN;
    if (!isLogin && !UserData::getInstance()) return;
    if (!isLogin && dynamic_cast<LoginModuleViewController*>(navigation->waitingRootViewController())) return;

    if (isLogin) dropComingModule();
    const bool atOnce = isLogin && command.variable["isLostContext"].toBool();
    if (isLogin) clearPopups();
    ShowBackground(!entry->second.hidesBackground);
    const auto module = entry->second.create(command.variable);
    _currentModule = module.get();
    atOnce ? showAtOnce(module) : navigation->swapRootViewControllerAnimated(module);
}

void MainAppViewController::showAtOnce(const Ref<MainModuleViewController>& module)
{
    navigation->swapRootViewControllerAnimated(module, false);
    navigation->forceTransitionComplete(); // while screens move it only waits
}

void MainAppViewController::dropComingModule()
{
    if (_currentModule && !_currentModule->isViewLoaded()) _currentModule->destroy();
}

// The popups of a login that has ended, and what lies over the whole screen like them.
void MainAppViewController::clearPopups()
{
    UICalloutViewController* const presenter = calloutViewController();
    for (const auto& child : std::vector(presenter->childViewControllers())) {
        if (presenter->isSheet(child)) continue;
        child->removeFromParentViewController();
        child->destroy();
    }
    presenter->slideOffAll();
}

void MainAppViewController::handleLoginCompleted(const LoginCompletedCommand& command)
{
    UserData::setUser(command.user);
    if (!command.user->firstLoggin) return loadPlayer();
    ArdentideUtil::hideSpinner();
    calloutViewController()->slideUp(make<SelectLanguagePopupViewController>(
        Callback<>(this, [] { make<ChangeModuleCommand>(Module::MODULE_NEWUSER)->exec(); })));
}

void MainAppViewController::loadPlayer()
{
    ArdentideUtil::freeze();
    infoApi = make<PlayerInfoAPI>();
    infoApi->onComplete(this, [this] { playerLoaded(); });
    infoApi->onError(this, [this](const APIErrorEvent& error) { loginFailed(error); });
    infoApi->load();
}

void MainAppViewController::playerLoaded()
{
    LoginStore::save(*UserData::getInstance());
    TutorialProgressStore::skipByLevel(UserData::getInstance()->level());
    if (!TutorialProgressStore::seen(Lesson::welcome)) ResumeManager::core().Stop();
    if (ResumeManager::core().CheckResume()) ResumeManager::core().CanShowResume = true;

    cardApi = make<PlayerCardAPI>();
    cardApi->onComplete(this, [this] { cardsLoaded(); });
    cardApi->onError(this, [this](const APIErrorEvent& error) { loginFailed(error); });
    cardApi->load();
}

void MainAppViewController::cardsLoaded()
{
    dropLogin();
    make<ChangeModuleCommand>(Module::MODULE_SETTING)->exec();
}

void MainAppViewController::loginFailed(const APIErrorEvent& error)
{
    dropLogin();
    ArdentideUtil::alert(error.errorMessage, {this, [] { make<ChangeModuleCommand>(Module::MODULE_LOGIN)->exec(); }});
}

// Ends what a login in progress still waits for.
void MainAppViewController::dropLogin()
{
    if (const auto request = std::exchange(infoApi, nullptr)) request->destroy();
    if (const auto request = std::exchange(cardApi, nullptr)) request->destroy();
    ArdentideUtil::unFreeze();
}

void MainAppViewController::endScreens()
{
    const auto sight = make<LastSight>(*navigation->view());
    dropComingModule();
    clearPopups();
    showAtOnce(sight);
}

void MainAppViewController::handleLogout(const LogoutCommand& command)
{
    const bool isAtLogin = dynamic_cast<LoginModuleViewController*>(command.sender.get());
    dropLogin();
    if (!isAtLogin) endScreens(); // as long as they still find their player
    ArdentideUtil::processFacebookLogout();
    if (isAtLogin) return;
    ArdentideUtil::alert(command.reason, {this, [] { make<ChangeModuleCommand>(Module::MODULE_LOGIN)->exec(); }});
}
