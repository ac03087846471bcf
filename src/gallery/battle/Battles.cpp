#include "gallery/battle/Arena.h"
#include "gallery/menu/GameScreen.h"
#include "model/GameMetaData.h"
#include "model/TutorialProgressStore.h"

// Every form that a battle can take.

namespace {
using Buttons = std::vector<std::pair<std::string, std::function<void()>>>;

std::string trio(int display = 1)
{
    return Arena::monster(9, "forest") + Arena::monster(177, "dark", display) + Arena::monster(36, "light");
}

void fillBattles(Container& page)
{
    Buttons buttons;
    const auto add = [&](const std::string& title, const Arena& arena) {
        buttons.emplace_back(title, [&page, arena] {
            TutorialProgressStore::setSeen({2, 6, 7, 8, 13});
            arena.play(page);
        });
    };
    add("Plain", {Arena::fight(trio())});
    int condition = 0;
    for (const char* title : {"Five gems", "Six combos", "Two of a colour", "Transforms", "Revives", "Shields",
                              "Revives and shields", "Two revive", "Shared life"})
        add(title, {Arena::fight(trio(), ++condition)});
    add("Enlarged", {Arena::fight(trio(2))});
    add("Close-up", {Arena::fight(Arena::monster(411, "fire", 4))});
    add("Boss", {Arena::fight(Arena::monster(9, "forest")) +
                 Arena::fight(Arena::monster(411, "fire", 3) + Arena::monster(36, "light"))});
    const auto deadly = Arena::fight(Arena::monster(411, "fire", 1, 0, 99'999'999));
    add("Survival", {.fights = deadly, .survival = true});
    add("Defeat", {.fights = deadly});
    add("Life bottle", {.fights = deadly, .lifeBottles = 1});
    for (int climate = 1; climate <= 12; ++climate)
        add("Climate " + std::to_string(climate), {Arena::fight(trio()), climate, 1 + climate % 3});
    gallery::buttons(page, std::move(buttons));
}

/// Six cards at a time, with every kind of skill that cards have.
void fillSkills(Container& page)
{
    std::map<int, int> cards;
    for (const CardData& card : GameMetaData::cardDataByID())
        if (card.activeSkill) cards[card.activeSkill->skillType()] = card.cardDataID;
    Buttons buttons;
    for (auto card = cards.begin(); card != cards.end();) {
        Arena arena{.fights = Arena::fight(trio()), .skillsReady = true};
        std::string title = "Skills";
        for (std::size_t slot = 0; slot < arena.deck.size(); ++slot) {
            arena.deck[slot] = card == cards.end() ? 0 : card->second;
            if (card != cards.end()) title += ' ' + std::to_string(card++->first);
        }
        buttons.emplace_back(title, [&page, arena] {
            TutorialProgressStore::setSeen({2, 6, 7, 8, 13});
            arena.play(page);
        });
    }
    for (const int skill : {135, 129, 169, 43, 107, 34, 190, 141, 87, 118, 214, 31, 182}) {
        const Arena arena{Arena::fight(Arena::monster(411, "fire", 1, skill) + Arena::monster(36, "light"))};
        buttons.emplace_back("Monster casts " + std::to_string(skill), [&page, arena] {
            TutorialProgressStore::setSeen({2, 6, 7, 8, 13});
            arena.play(page);
        });
    }
    gallery::buttons(page, std::move(buttons));
}

const GalleryPage battles("Battles", fillBattles);
const GalleryPage skills("Skills in battle", fillSkills);
}
