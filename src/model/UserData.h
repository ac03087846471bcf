#pragma once

#include "base/Timer.h"
#include "model/Energy.h"
#include "model/GameTime.h"
#include "model/Troop.h"

/// The signed-in player as the server last told, with the energy and the time of day running on in between.
///
///     auto* user = UserData::getInstance();
///     user->coin(reply.coin); // the status bar follows
///
/// Values that a screen follows have setters, which announce the change with a command of UserUpdateCommands.h.
class UserData : public Object {
public:
    static constexpr int LOGIN_NORMAL = 0;
    static constexpr int LOGIN_FACEBOOK = 1;

    /// Signs a player in, in the place of whoever was.
    static void setUser(Ref<UserData> user);

    /// The signed-in player, or none. Screens of a login end with it, so they always have one.
    static UserData* getInstance();

    /// Signs out: the clocks stop.
    static void reset();

    int loginType = LOGIN_NORMAL;
    std::string accessToken; ///< of the social network
    std::string fbuid;
    std::string xToken;       ///< proves the login to the game server
    bool firstLoggin = false; ///< the account has no character yet

    std::string element; ///< fire, water or forest
    std::string status;  ///< a word of UserStatus
    bool hasreferer = false;
    bool gift = false; ///< a daily reward waits to be shown
    int day = 0;       ///< which of the fifteen daily rewards came last
    int friendsRequest = 0;
    int gifts_number = 0; ///< unopened gifts

    /// The server may know other cards and coins: it has refused something, or an answer got lost or came late.
    bool inDoubt = false;

    const std::string& id() const { return _id; }
    const std::string& name() const { return _name; }
    int level() const { return _level; }
    int exp() const { return _exp; } ///< gathered towards the next level
    int nextLevelExp() const;
    int cost() const { return _cost; } ///< the most that the troop may cost
    int gems() const { return _gems; }
    int coin() const { return _coin; }
    int energyBottle() const { return _energyBottle; }
    int lifeBottle() const { return _lifeBottle; }
    int bagslot() const { return _bagslot; } ///< how many cards the player may own
    int worldrank() const { return _worldrank; }
    int weeklyrank() const { return _weeklyrank; }
    int fragment() const { return _fragment; }

    void id(std::string value);
    void name(std::string value);
    void level(int value);
    void exp(int value);
    void cost(int value);
    void gems(int value);
    void coin(int value);
    void energyBottle(int value);
    void lifeBottle(int value);
    void bagslot(int value);
    void worldrank(int value);
    void weeklyrank(int value);
    void fragment(int value);

    int energy() const { return _energy.current; }
    int maxEnergy() const { return _energy.max; }

    /// Time to the next point of energy: 07:20. "00:00" when there is nothing to wait for.
    std::string energyTime() const;

    /// Takes over the server's energy, with the seconds to the next point.
    void tuneEnergy(int current, int max, int time);

    const std::string& gameDate() const { return _gameDate; } ///< 2014-5-3
    const std::string& gameTime() const { return _gameTime; } ///< 09:05

    /// Takes over the server's date and time of day. The texts follow with the next second.
    void tuneDateTime(int year, int month, int days, int hour, int min, int sec);

    /// All cards that the player owns, in the order in which they came.
    const std::vector<Ref<UserCard>>& cards() const { return _cards; }
    const Troop& troop() const { return _troop; }

    /// The cards that are in no slot of the troop.
    std::vector<Ref<UserCard>> spareCards() const;

    /// Those of one kind, the least grown first: whoever needs some takes the first and leaves what the player has fed.
    std::vector<Ref<UserCard>> spareCards(int cardDataID) const;

    /// What the troop's cards cost together.
    int troopCost() const;

    /// Whether a spare card is stronger than one in the troop and could take its place, or an empty one.
    bool hasStrongerSpareCard() const;

    /// Adds a card, and puts it into a slot of the troop unless that is -1.
    void addCard(Ref<UserCard> card, int slot = -1);

    /// Removes a card, also from the troop.
    void removeCard(int userCardID);

    /// Puts a card, or none, into a slot of the troop. Slot -1 takes the card out of the troop.
    void updateTroop(UserCard* card, int slot);

    /// For traces. toString() holds the other two, but neither xToken nor accessToken.
    std::string cardsToString() const;
    std::string troopToString() const;
    std::string toString() const;

private:
    void timeUpdate();
    void gameTimeUpdate();

    std::string _id;
    std::string _name;
    int _level = 1;
    int _exp = 0;
    int _cost = 0;
    int _gems = 0;
    int _coin = 0;
    int _energyBottle = 0;
    int _lifeBottle = 0;
    int _bagslot = 30;
    int _worldrank = 0;
    int _weeklyrank = 0;
    int _fragment = 1; ///< of the element; everybody has one

    // The clocks count by the device's clock, so that a game that was asleep catches up with one tick.
    Energy _energy;
    Timer _energyTimer{1s, this, [this] { timeUpdate(); }};
    std::int64_t _energySyncTime = 0;
    GameTime _now;
    std::string _gameDate;
    std::string _gameTime;
    Timer _gameTimeTimer{1s, this, [this] { gameTimeUpdate(); }};
    std::int64_t _gameTimeSyncTime = 0;

    std::vector<Ref<UserCard>> _cards;
    Troop _troop;
};
