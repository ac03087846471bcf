#include "gallery/battle/Arena.h"
#include "gallery/menu/GameScreen.h"
#include "model/GameMetaData.h"

// Every form that a quest's battle can take.

namespace {
std::vector<Arena::Monster> trio(int display = 1)
{
    return {{9, "forest"}, {177, "dark", display}, {36, "light"}};
}

/// A page with a button for each battle.
class Battles {
public:
    explicit Battles(Container& page) : _page(page) {}
    ~Battles() { gallery::buttons(_page, std::move(_buttons)); }

    void add(const std::string& title, const Arena& arena)
    {
        _buttons.emplace_back(title, [&page = _page, arena] { arena.play(page); });
    }

private:
    Container& _page;
    std::vector<std::pair<std::string, std::function<void()>>> _buttons;
};

void fillRules(Container& page)
{
    Battles battles(page);
    battles.add("Plain", {.fights = {{trio()}}});
    int condition = 0;
    for (const char* title : {"Five gems", "Six combos", "Two of a colour", "Transforms", "Revives", "Shields",
                              "Revives and shields", "Two revive", "Shared life"})
        battles.add(title, {.fights = {{trio(), ++condition}}});
    battles.add("Enlarged", {.fights = {{trio(2)}}});
    battles.add("Close-up", {.fights = {{.monsters = {{411, "fire", 4}}}}});
    battles.add("Boss",
                {.fights = {{.monsters = {{9, "forest"}}}, {trio()}, {.monsters = {{411, "fire", 3}, {36, "light"}}}}});
    for (const Lesson lesson : {Lesson::intro1, Lesson::statusbar, Lesson::skill, Lesson::outro})
        battles.add("Lesson " + std::to_string(int(lesson)), {.fights = {{trio()}}, .lesson = lesson});
    const std::vector<Arena::Fight> deadly{{.monsters = {{411, "fire", 1, 0, 99'999'999, 99'999'999}}}};
    battles.add("Survival", {.fights = deadly, .survival = true});
    battles.add("Defeat", {.fights = deadly});
    battles.add("Life bottle", {.fights = deadly, .lifeBottles = 1});
    auto crowd = trio();
    crowd.insert(crowd.end(), {{9, "water"}, {36, "fire"}});
    battles.add("Crowd", {.fights = {{crowd}}, .climate = 9});
}

void fillClimates(Container& page)
{
    Battles battles(page);
    for (int climate = 1; climate <= 12; ++climate)
        battles.add("Climate " + std::to_string(climate),
                    {.fights = {{trio()}}, .climate = climate, .scene = 1 + climate % 3});
}

/// Six cards at a time, with every kind of skill that cards have, and monsters that cast.
void fillSkills(Container& page)
{
    Battles battles(page);
    std::map<int, int> cards;
    for (const CardData& card : GameMetaData::cardDataByID())
        if (card.activeSkill) cards[card.activeSkill->skillType()] = card.cardDataID;
    for (auto card = cards.begin(); card != cards.end();) {
        Arena arena{.fights = {{trio()}}, .skillsReady = true};
        std::string title = "Skills";
        for (int& slot : arena.deck) {
            slot = card == cards.end() ? 0 : card->second;
            if (card != cards.end()) title += ' ' + std::to_string(card++->first);
        }
        battles.add(title, arena);
    }
    for (const int skill : {135, 129, 169, 43, 107, 34, 190, 141, 87, 118, 214, 31, 182})
        battles.add("Monster casts " + std::to_string(skill),
                    {.fights = {{.monsters = {{411, "fire", 1, skill}, {36, "light"}}}}});

    // Types that no card has, against monsters that stand long enough to show them.
    std::vector<Arena::Monster> sturdy;
    for (const char* element : {"fire", "water", "forest", "light", "dark"})
        sturdy.push_back({36, element, 1, 135, 1'000'000});
    battles.add("Skills 12 19 22 23 25 32",
                {.fights = {{sturdy}}, .actives = {{12, 3}, {19, 3}, {22}, {23}, {25}, {32}}, .skillsReady = true});
    battles.add("Passives 12 to 16",
                {.fights = {{sturdy}}, .passives = {{12, 50}, {13, 100}, {14, 150}, {15, 200}, {16, 250}}});
    battles.add("Passives 22 24 25", {.fights = {{sturdy}}, .passives = {{22, 100'000}, {24, 5}, {25, 5}}});
}

const GalleryPage rules("Battles", fillRules);
const GalleryPage climates("Battles in any weather", fillClimates);
const GalleryPage skills("Battles with skills", fillSkills);
}
