#include "model/UserData.h"

#include "base/Text.h"
#include "base/TraceObject.h"
#include "base/WallClock.h"
#include "model/GameCalculations.h"
#include "model/UserUpdateCommands.h"

#include <algorithm>
#include <tuple>

namespace {
Ref<UserData> signedIn;

template <class Update, class T>
void set(T& field, T value)
{
    field = std::move(value);
    make<Update>(field)->exec();
}

// Seconds since the last call; negative when the device's clock was set back.
std::int64_t secondsSince(std::int64_t& syncTime)
{
    const auto now = wallClock::seconds();
    return now - std::exchange(syncTime, now);
}

template <class Cards>
std::string textOf(const Cards& cards)
{
    std::vector<std::string> texts;
    for (const auto& card : cards) texts.push_back(card ? card->toString() : "none");
    return join(texts, ',');
}
}

void UserData::setUser(Ref<UserData> user)
{
    reset();
    signedIn = std::move(user);
}

UserData* UserData::getInstance()
{
    return signedIn;
}

void UserData::reset()
{
    if (!signedIn) return;
    signedIn->_energyTimer.stop();
    signedIn->_gameTimeTimer.stop();
    signedIn = nullptr;
}

int UserData::nextLevelExp() const
{
    return GameCalculations::getPlayerEXPRequiredForNextLevel(_level);
}

void UserData::id(std::string value)
{
    set<UpdateIDCommand>(_id, std::move(value));
}

void UserData::name(std::string value)
{
    set<UpdateNameCommand>(_name, std::move(value));
}

void UserData::level(int value)
{
    set<UpdateLevelCommand>(_level, value);
    exp(_exp);
}

void UserData::exp(int value)
{
    _exp = value;
    make<UpdateEXPCommand>(_exp, nextLevelExp())->exec();
}

void UserData::cost(int value)
{
    set<UpdateCostCommand>(_cost, value);
}

void UserData::gems(int value)
{
    set<UpdateGemCommand>(_gems, value);
}

void UserData::coin(int value)
{
    set<UpdateCoinCommand>(_coin, value);
}

void UserData::energyBottle(int value)
{
    set<UpdateEnergyBottleCommand>(_energyBottle, value);
}

void UserData::lifeBottle(int value)
{
    set<UpdateLifeBottleCommand>(_lifeBottle, value);
}

void UserData::bagslot(int value)
{
    set<UpdateBagSlotCommand>(_bagslot, value);
}

void UserData::worldrank(int value)
{
    set<UpdateWorldRankCommand>(_worldrank, value);
}

void UserData::weeklyrank(int value)
{
    set<UpdateWeeklyRankCommand>(_weeklyrank, value);
}

void UserData::fragment(int value)
{
    set<UpdateFragmentCommand>(_fragment, value);
}

std::string UserData::energyTime() const
{
    return _energy.current >= _energy.max ? "00:00" : clockText(_energy.time / 60, _energy.time % 60);
}

void UserData::tuneEnergy(int current, int max, int time)
{
    _energy = {current, max, std::max(time, 0)};
    _energySyncTime = wallClock::seconds();
    if (!_energyTimer.running() && time > 0 && current < max) _energyTimer.start();
    make<UpdateEnergyCommand>(energy(), maxEnergy(), energyTime())->exec();
}

void UserData::timeUpdate()
{
    if (!_energy.pass(secondsSince(_energySyncTime))) _energyTimer.stop();
    make<UpdateEnergyCommand>(energy(), maxEnergy(), energyTime())->exec();
}

void UserData::tuneDateTime(int year, int month, int days, int hour, int min, int sec)
{
    _now = {year, month, days, hour, min, sec};
    _gameTimeSyncTime = wallClock::seconds();
    if (!_gameTimeTimer.running()) _gameTimeTimer.start();
    make<UpdateGameTimeCommand>(_gameDate, _gameTime)->exec();
}

void UserData::gameTimeUpdate()
{
    _now.pass(secondsSince(_gameTimeSyncTime));
    _gameDate = _now.date();
    _gameTime = _now.time();
    make<UpdateGameTimeCommand>(_gameDate, _gameTime)->exec();
}

std::vector<Ref<UserCard>> UserData::spareCards() const
{
    std::vector<Ref<UserCard>> cards;
    std::ranges::copy_if(_cards, std::back_inserter(cards),
                         [this](const auto& card) { return std::ranges::find(_troop, card) == _troop.end(); });
    return cards;
}

std::vector<Ref<UserCard>> UserData::spareCards(int cardDataID) const
{
    auto cards = spareCards();
    std::erase_if(cards, [cardDataID](const auto& card) { return card->cardDataID() != cardDataID; });
    std::ranges::stable_sort(cards, {},
                             [](const auto& card) { return std::tuple(card->level, card->skillLevel, card->exp); });
    return cards;
}

int UserData::troopCost() const
{
    int cost = 0;
    for (const auto& card : _troop)
        if (card && card->cardData()) cost += card->cardData()->cost();
    return cost;
}

bool UserData::hasStrongerSpareCard() const
{
    const auto strength = [](const UserCard* card) { return card ? card->ATK() + card->HP() + card->RCR() : 0; };
    const int room = _cost - troopCost();
    return std::ranges::any_of(spareCards(), [&](const auto& spare) {
        const bool fights = spare->cardData() && spare->cardData()->maxLevel() > 1;
        return fights && std::ranges::any_of(_troop, [&](const auto& member) {
                   const int freed = member ? member->cardData()->cost() : 0;
                   return strength(spare) > strength(member) && spare->cardData()->cost() <= room + freed;
               });
    });
}

void UserData::addCard(Ref<UserCard> card, int slot)
{
    _cards.emplace_back(card);
    make<UpdateCardCommand>(card, true)->exec();
    if (slot != -1) updateTroop(card, slot);
}

void UserData::removeCard(int userCardID)
{
    const auto found = std::ranges::find(_cards, userCardID, [](const auto& card) { return card->userCardID; });
    if (found == _cards.end()) return;
    const Ref<UserCard> card = *found;
    _cards.erase(found);
    updateTroop(card, -1);
    make<UpdateCardCommand>(card, false)->exec();
}

void UserData::updateTroop(UserCard* card, int slot)
{
    if (slot == -1) {
        const auto held = std::ranges::find(_troop, card, &Ref<UserCard>::get);
        if (!card || held == _troop.end()) return;
        *held = nullptr;
    }
    else {
        if (slot < 0 || slot >= static_cast<int>(_troop.size())) return;
        _troop[slot] = card;
    }
    make<UpdateTroopCommand>(_troop)->exec();
}

std::string UserData::cardsToString() const
{
    return textOf(_cards);
}

std::string UserData::troopToString() const
{
    return textOf(_troop);
}

std::string UserData::toString() const
{
    const Value::Map members{{"loginType", loginType},
                             {"fbuid", fbuid},
                             {"firstLoggin", firstLoggin},
                             {"id", _id},
                             {"energy", energy()},
                             {"cost", _cost},
                             {"name", _name},
                             {"level", _level},
                             {"gems", _gems},
                             {"energyBottle", _energyBottle},
                             {"lifeBottle", _lifeBottle},
                             {"maxEnergy", maxEnergy()},
                             {"energyTime", energyTime()},
                             {"exp", _exp},
                             {"nextLevelExp", nextLevelExp()},
                             {"element", element},
                             {"coin", _coin},
                             {"bagslot", _bagslot},
                             {"status", status},
                             {"hasreferer", hasreferer},
                             {"gift", gift},
                             {"day", day},
                             {"worldrank", _worldrank},
                             {"weeklyrank", _weeklyrank},
                             {"fragment", _fragment},
                             {"friendsRequest", friendsRequest},
                             {"gifts_number", gifts_number},
                             {"gameDate", _gameDate},
                             {"gameTime", _gameTime},
                             {"inDoubt", inDoubt},
                             {"troop", troopToString()},
                             {"cards", cardsToString()}};
    return TraceObject::easyToRead(members, 2, 0, "UserData");
}
