#include "base/Number.h"
#include "base/Random.h"
#include "base/TestHome.h"
#include "base/WallClock.h"
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"
#include "model/WorldMapData.h"
#include "server/rules/Duels.h"
#include "server/rules/Schema.h"

#include <algorithm>
#include <iomanip>
#include <iostream>

namespace {
/// What players of a level line up: some of the dearest cards that it affords, half grown.
void equip(Database& db, const Player& player)
{
    constexpr double spent = 0.9, grown = 0.55, spread = 0.25;
    constexpr std::size_t choice = 12;
    int left = static_cast<int>(player.maxCost() * spent);
    for (int slot = 0; slot < 5; ++slot) {
        std::vector<const CardData*> kinds;
        for (const CardData& kind : GameMetaData::cardDataByID())
            if (isCreature(kind) && kind.cost() <= left / (5 - slot)) kinds.push_back(&kind);
        std::ranges::stable_sort(kinds, std::greater{}, [](const CardData* kind) { return kind->cost(); });
        const CardData& kind = *kinds[chance::below(int(std::min(choice, kinds.size())))];
        left -= kind.cost();
        const int level = std::max(1, static_cast<int>(kind.maxLevel() * chance::around(grown, spread)));
        const int card = cards::give(db, player.id, kind.cardDataID, level).id;
        db.run("UPDATE card SET troop = ? WHERE id = ?", slot, card);
    }
}

Player newPlayer(Database& db, int level, int duelsBefore, int combosInTen)
{
    constexpr std::array elements{Elements::FIRE, Elements::WATER, Elements::FOREST};
    db.run("INSERT INTO player (created) VALUES (0)");
    auto player = Player::load(db, db.insertedId());
    player.name = "Guest";
    player.element = elements[chance::below(int(elements.size()))];
    player.level = level;
    player.losses = duelsBefore;
    player.combosInTen = combosInTen;
    player.save(db);
    equip(db, player);
    return player;
}

struct Result {
    bool won = false;
    bool ended = false;
    int moves = 0;
};

/// Fights a duel as somebody who finds so many combos a move and whom no other player meets.
Result fight(Database& db, int level, int combos, int duelsBefore, int& combosInTen)
{
    constexpr int longest = 200;
    const Transaction undone(db);
    auto player = newPlayer(db, level, duelsBefore, combosInTen);
    const int partner = db.value<int>("SELECT id FROM (SELECT id FROM player WHERE computer ORDER BY abs(level - ?) "
                                      "LIMIT 8) ORDER BY random()",
                                      level);
    const int id = duels::startRandom(db, player, partner).id;
    wallClock::advance(7'000);
    auto view = duels::look(db, player, id);
    DuelSide own = duels::side(db, view.duel, player.id), other = duels::side(db, view.duel, view.duel.b);
    std::optional<Puzzle> board;
    Result result;
    while (view.duel.state == "running" && view.turns < longest) {
        if (view.duel.next != player.id) {
            wallClock::advance(4'000);
            duels::alive(db, player.id); // the game says so as soon as it knows of an opponent
            view = duels::look(db, player, id);
            const auto turn = AllDuelPackageData::read(view.lastPackage);
            follow(turn, other, own);
            board = turn.puzzleDiamondList;
            continue;
        }
        const auto turn = playDuelTurn(own, other, board, combos);
        follow(turn, own, other);
        view = duels::turn(db, player, id, turn.toText());
        ++result.moves;
        Object::reap();
    }
    result.ended = view.duel.state != "running";
    result.won = view.duel.winner == player.id;
    combosInTen = player.combosInTen;
    return result;
}

/// Returns how many duels had no end.
int print(Database& db, int level, int combos, int duelsBefore, int duels)
{
    int won = 0, endless = 0;
    std::vector<int> moves;
    int combosInTen = Player{}.combosInTen;
    for (int i = 0; i < duels; ++i) {
        const auto result = fight(db, level, combos, duelsBefore, combosInTen);
        if (duelsBefore == 0) combosInTen = Player{}.combosInTen; // nobody knows them yet
        won += result.won;
        endless += !result.ended;
        moves.push_back(result.moves);
    }
    std::ranges::sort(moves);
    std::cout << std::setw(7) << 100 * won / duels << " %" << std::setw(4) << moves[duels / 2] << std::setw(4)
              << moves[duels * 95 / 100] << std::flush;
    return endless;
}
}

/// Fights duels against the server's own players with the troops that players of a level have, and prints how many are
/// won with 2, 3 and 5 combos a move, and how many moves half and 95 of 100 take at most. The last column is a
/// beginner's first duel with 2 combos. At the end stands how many duels were still on after 100 moves of each side.
///
///     duel_table              200 duels each; some minutes
///     duel_table 1000 5 90    at two levels
int main(int count, char** arguments)
{
    const int duels = std::max(1, count > 1 ? toInt(std::string_view(arguments[1])) : 200);
    const TestHome home;
    std::filesystem::create_directories(home.path);
    GameMetaData::initialize();
    WorldMapData::Init();
    wallClock::freeze(1'400'000'000'000);
    Database db(home.path / "server.db");
    prepare(db);
    std::cout << "level       2 combos          3 combos          5 combos        first duel\n";
    std::vector<int> levels{5, 8, 12, 20, 30, 45, 52, 60, 75, 90, 105, 120};
    if (count > 2) levels.clear();
    for (int i = 2; i < count; ++i) levels.push_back(toInt(std::string_view(arguments[i])));
    int endless = 0;
    for (const int level : levels) {
        std::cout << std::setw(5) << level;
        for (const int combos : {2, 3, 5}) endless += print(db, level, combos, 20, duels);
        endless += print(db, level, 2, 0, duels);
        std::cout << '\n';
    }
    std::cout << endless << " of " << 4 * duels * levels.size() << " duels had no end\n";
}
