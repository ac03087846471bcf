#include "presentation/GameSoundController.h"

#include "base/Store.h"
#include "presentation/GameSoundManager.h"

namespace {
void write(std::string_view key, bool value)
{
    Store& store = Store::open("soundmanage");
    store.set(key, value);
    store.flush();
}

bool read(std::string_view key)
{
    if (Store::open("soundmanage").get(key).isNone()) write(key, true);
    return Store::open("soundmanage").get(key).toBool();
}
}

GameSoundController& GameSoundController::getInstance()
{
    static GameSoundController controller;
    return controller;
}

GameSoundController::GameSoundController() : _bgmEnable(read("bgmEnable")), _sfxEnable(read("sfxEnable")) {}

void GameSoundController::bgmEnable(bool value)
{
    auto& sounds = GameSoundManager::getInstance();
    value ? sounds.unmuteBGM() : sounds.muteBGM();
    _bgmEnable = value;
    write("bgmEnable", value);
}

void GameSoundController::sfxEnable(bool value)
{
    auto& sounds = GameSoundManager::getInstance();
    value ? sounds.unmuteSFX() : sounds.muteSFX();
    _sfxEnable = value;
    write("sfxEnable", value);
}

void GameSoundController::stopBGM()
{
    GameSoundManager::getInstance().pauseBGM();
}

void GameSoundController::resumeBGM()
{
    GameSoundManager::getInstance().resumeBGM();
}
