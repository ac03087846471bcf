#include "shell/SelectElementViewController.h"

#include "api/BeginingAPI.h"
#include "base/Text.h"
#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "model/TutorialProgressStore.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/PopupOkAndCancelViewController.h"

namespace {
constexpr std::array tribes{"fire", "water", "forest"};

/// The pictures come in four kinds, each for the three tribes.
enum Kind { profile, goddess, profileText, goddessText };

std::string pictureOf(Kind kind, const std::string& tribe)
{
    const auto& language = WordDataManager::core().language();
    switch (kind) {
    case profile: return str("newplayer/choose_", tribe, ".png");
    case goddess: return str("newplayer/elementpage_", tribe, ".png");
    case profileText: return str("newplayer/", language, "/choose_", tribe, "_txt.png");
    default: return str("newplayer/", language, "/elementpage_", tribe, "_txt.png");
    }
}
}

void SelectElementViewController::loadView()
{
    _screen = make<SelectElementView>();
    _screen->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    view(_screen->initWithFrame(MainScreen::FRAME_FIX));
    _screen->cancelTouch->click(this, [this] { _screen->goBack({this, [this] { profilesTouchable(true); }}); });
    _screen->okTouch->click(this, [this] { askToConfirm(); });

    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    imageLoader->signalCompleteAll().addOnce(this, [this] {
        ArdentideUtil::hideSpinner();
        after(500ms, this, [this] { imageTouchStart(); });
    });
    for (std::size_t number = 0; number < 12; ++number)
        imageLoader->loadByUrl(pictureOf(Kind(number / 3), tribes[number % 3]), this,
                               [this, number](Bitmap& picture) { loadElementImage(number, picture); });
}

void SelectElementViewController::loadElementImage(std::size_t number, const Bitmap& picture)
{
    const auto texture = textures.emplace_back(Texture::fromBitmap(picture));
    const int tribe = int(number % 3);
    switch (Kind(number / 3)) {
    case profile: _profileTouch[tribe] = _screen->addTouchComposer(texture, tribe); return;
    case goddess: return _screen->addElementImage(texture, tribe);
    case profileText: return _screen->addTextTexture(texture, tribe, false);
    case goddessText: return _screen->addTextTexture(texture, tribe, true);
    }
}

void SelectElementViewController::imageTouchStart()
{
    _screen->addElementProfile();
    for (int tribe = 0; tribe < int(_profileTouch.size()); ++tribe)
        _profileTouch[tribe]->click(this, [this, tribe] {
            profilesTouchable(false);
            _screen->selectedElement(tribe);
        });
}

void SelectElementViewController::profilesTouchable(bool value)
{
    for (const auto& touch : _profileTouch) touch->touchObject()->touchable(value);
}

void SelectElementViewController::askToConfirm()
{
    calloutViewController()->slideUp(make<PopupOkAndCancelViewController>(
        560, 155, WordDataManager::WordCode.confirmselectelement, Callback<>(this, [this] { confirmSelect(); })));
}

void SelectElementViewController::confirmSelect()
{
    TutorialProgressStore::restart();
    const auto request = make<BeginingAPI>(name, _screen->elementNow()); // its success is the login
    request->onError(this, [](const APIErrorEvent& error) { ArdentideUtil::alert(error.errorMessage); });
    request->load();
}

void SelectElementViewController::destroy()
{
    for (const auto& texture : textures) texture->dispose();
    imageLoader->destroy();
    MainModuleViewController::destroy();
}
