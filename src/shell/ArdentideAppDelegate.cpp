#include "shell/ArdentideAppDelegate.h"

#include "api/RequestHost.h"
#include "base/Trace.h"
#include "display/Device.h"
#include "kit/InputHold.h"
#include "kit/MainScreen.h"
#include "kit/Theme.h"
#include "model/ApplicationCommands.h"
#include "model/GameMetaData.h"
#include "model/Module.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/GameSoundManager.h"
#include "presentation/SocialNetwork.h"
#include "shell/MainAppViewController.h"
#include "shell/PushService.h"

#include <map>
#include <set>

namespace {
/// Requests that keep the player waiting.
std::set<const Object*> waitedFor;
std::map<const Object*, InputHold> frozenFor;

/// Lets requests to the server show what they do.
void fillRequestHost()
{
    const auto& words = WordDataManager::WordCode;
    requestHost.showSpinner = [](const Object* request) {
        waitedFor.insert(request);
        ArdentideUtil::showSpinner(words.loading);
    };
    requestHost.hideSpinner = [](const Object* request) {
        if (waitedFor.erase(request) && waitedFor.empty()) ArdentideUtil::hideSpinner();
    };
    requestHost.freeze = [](const Object* request) {
        frozenFor.try_emplace(request, "request", InputHold::everything);
    };
    requestHost.unFreeze = [](const Object* request) { frozenFor.erase(request); };
    requestHost.alert = [](const std::string& text) { ArdentideUtil::alert(text); };
    requestHost.alertWord = [](const std::string& wordCode) { ArdentideUtil::alert(WordDataManager::word(wordCode)); };
    requestHost.language = [] { return WordDataManager::core().language(); };
    requestHost.notifyLater = [](const std::string& title, const std::string& message, std::int64_t time) {
        if (PushService::instance) PushService::instance->notifyLater(title, message, time);
    };
}

/// What requests of an ended login still wait for keeps nobody waiting.
void stopWaiting()
{
    waitedFor.clear();
    frozenFor.clear();
    ArdentideUtil::hideSpinner();
}
}

void ArdentideAppDelegate::initAsyncTask(AsyncTaskManager& async)
{
    PlexorFramework::theme = std::make_shared<BootstrapTheme>(UIScreen::scale() > 0.5);
    ArdentideUtil::InitFonts();
    ArdentideUtil::InitBitMapFont();
    Device::instance().keepAwake();
    fillRequestHost();
    GameMetaData::initialize(); // the card atlas is cut by the catalogue
    async.addBitmapDataLoaderAsTask("spritesheet/bigasset.png", this,
                                    [](Bitmap& picture) { Bigasset::initWithBitmapData(picture); });
    async.addBitmapDataLoaderAsTask("spritesheet/cardasset.jpg", this,
                                    [](Bitmap& picture) { Cardasset::initWithBitmapData(picture); });
    AppDelegate::initAsyncTask(async);
}

// The language and its words come later, so it speaks both.
void ArdentideAppDelegate::startFailed(AsyncTaskManager& async, const std::string& message)
{
    trace("The game can't start yet: ", message);
    ArdentideUtil::alert("The game's pictures can't be read.\nอ่านภาพของเกมไม่ได้", {&async, [&async] { async.run(); }},
                         "Try Again");
}

void ArdentideAppDelegate::initApplication()
{
    GameSoundManager::getInstance().startLoadAsset();
    MainScreen::fit(UIScreen::applicationFrame());
    Stage::game()->resized().add(this, [this] { followWindow(); });
    window()->rootViewController(make<MainAppViewController>());
    bind<LogoutCommand>(this, stopWaiting);
    Device::instance().graphicsRestored.add(this, [this] { onContextCreated(); });
}

// Screens are laid out once, for the window as it was; later they grow and shrink with it as a whole.
void ArdentideAppDelegate::followWindow()
{
    const CGRect frame = UIScreen::applicationFrame();
    const double width = frame.width * UIScreen::scale(), height = frame.height * UIScreen::scale();
    const Rect& window = Stage::game()->size();
    const double growth = MainScreen::growth(window);
    scale(growth);
    moveTo((window.width - width * growth) / 2, (window.height - height * growth) / 2);
}

void ArdentideAppDelegate::onContextCreated()
{
    // What was under way belonged to screens that go now.
    stopWaiting();
    ArdentideUtil::unFreeze();
    ArdentideUtil::processFacebookLogout();
    make<ChangeModuleCommand>(Module::MODULE_LOGIN, Value::Map{{"isLostContext", true}})->exec();
    ArdentideUtil::alert("reinitialized graphics");
}
