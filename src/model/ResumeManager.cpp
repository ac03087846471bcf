#include "model/ResumeManager.h"

#include "base/DataError.h"
#include "base/Trace.h"
#include "model/BattleSnapshot.h"
#include "model/EncryptManager.h"
#include "model/GameInitialData.h"
#include "model/GameModeEnum.h"
#include "model/UserData.h"

namespace {
Value decipher(const Store& store, std::string_view key)
{
    return EncryptManager::core().decryptObj(store.get(key).toBytes());
}

std::optional<BattleSnapshot> read(const Store& store)
{
    if (!store.get("haveresume").toBool()) return std::nullopt;
    try {
        return BattleSnapshot::read(decipher(store, "gameinitdata"), decipher(store, "gameObject"),
                                    decipher(store, "monsterObject"));
    }
    catch (const DataError& error) {
        trace("An unfinished battle can't be restored: ", error.what());
        return std::nullopt;
    }
}

void save(Store& store, std::string_view key, const Value& record)
{
    store.set(key, EncryptManager::core().encryptObj(record));
}

void restore(const BattleSnapshot& snapshot)
{
    GameInitialData::battleDeck = snapshot.start.battleDeck;
    GameInitialData::levelData = std::make_shared<LevelData>(snapshot.start.levelData);
    GameInitialData::newFriendData = snapshot.start.newFriendData;
    GameInitialData::most_combo = snapshot.figures.most_combo;
    GameInitialData::most_attack = snapshot.figures.most_attack;
    GameInitialData::most_heal = snapshot.figures.most_heal;
    GameInitialData::play_turn = snapshot.figures.play_turn;
}
}

ResumeManager& ResumeManager::core()
{
    static ResumeManager manager;
    return manager;
}

void ResumeManager::destroy()
{
    core() = {};
}

// Looked up at each call: the next player on this device has another one.
Store* ResumeManager::store()
{
    const auto* user = UserData::getInstance();
    if (!user || user->id().empty()) return nullptr;
    if (_playerID != user->id()) {
        *this = {};
        _playerID = user->id();
    }
    return &Store::open("o90FfF" + _playerID);
}

bool ResumeManager::CheckResume()
{
    auto* const snapshot = store();
    if (!snapshot) return false;
    if (read(*snapshot)) return true;
    snapshot->clear();
    snapshot->flush();
    return false;
}

void ResumeManager::Start(int gameMode)
{
    auto* const snapshot = store();
    _saving = snapshot && gameMode == GameModeEnum::GAME_MODE_SINGLE;
    if (!_saving) return;
    if (const auto left = IsResume ? read(*snapshot) : std::nullopt) {
        restore(*left);
        _state = left->state;
        return;
    }
    IsResume = false;
    // Nothing of an earlier battle may stay beside the new one.
    snapshot->clear();
    save(*snapshot, "gameinitdata",
         toValue({GameInitialData::battleDeck, *GameInitialData::levelData, GameInitialData::newFriendData}));
    snapshot->flush();
}

void ResumeManager::Stop()
{
    IsResume = false;
    _saving = false;
    if (auto* const snapshot = store()) {
        snapshot->clear();
        snapshot->flush();
    }
}

void ResumeManager::SaveBattleStage(const BattleState& state)
{
    if (!store() || !_saving) return;
    // A monster that only shows later, as the next form of another, still has all its life.
    _state.monsters.clear();
    for (const auto& monster : GameInitialData::levelData->battleStage.at(state.currentbattleindex))
        _state.monsters[static_cast<int>(_state.monsters.size())].hp = monster.hp;
    SaveState(state);
}

void ResumeManager::SaveState(const BattleState& state)
{
    auto* const snapshot = store();
    if (!snapshot || !_saving) return;
    auto monsters = std::move(_state.monsters);
    for (const auto& [index, monster] : state.monsters) monsters[index] = monster;
    _state = state;
    _state.monsters = std::move(monsters);

    snapshot->set("haveresume", true);
    write(*snapshot);
}

void ResumeManager::SaveDeadMonster(int index, const MonsterState& monster, int numcoin, int numcard)
{
    auto* const snapshot = store();
    if (!snapshot || !_saving) return;
    _state.monsters[index] = monster;
    _state.numcoin = numcoin;
    _state.numcard = numcard;
    write(*snapshot);
}

void ResumeManager::write(Store& snapshot) const
{
    const BattleFigures figures{GameInitialData::most_combo, GameInitialData::most_attack, GameInitialData::most_heal,
                                GameInitialData::play_turn};
    save(snapshot, "gameObject", toValue(figures, _state));
    save(snapshot, "monsterObject", toValue(_state.monsters));
    snapshot.flush();
}
