#include "gallery/presentation/Ground.h"
#include "presentation/MovieSkeinController.h"
#include "presentation/SkeinUtil.h"

namespace {
struct Place {
    double x, y, scale;
};
constexpr Place middle{320, 220, 1}, gem{217, 117, 1.5};

struct Entry {
    const char* id;
    Place place;
};

struct Archive {
    const char* file;
    std::vector<Entry> entries;
    std::optional<BlendMode> blend = {};
};

// Where the battle shows them.
const Archive archives[] = {
    {"animate/battle/dimon03.zip",
     {{"dimon_fire", gem},
      {"dimon_water", gem},
      {"dimon_forest", gem},
      {"dimon_light", gem},
      {"dimon_darkness", gem},
      {"dimon_heart", gem}}},
    {"animate/battle/allattack.zip",
     {{"fire", middle},
      {"water_main", middle},
      {"green_main", middle},
      {"light_main", middle},
      {"dark", middle},
      {"heart_main", middle},
      {"heart_mon", middle}}},
    {"animate/battle/skillatk.zip",
     {{"fire_atk_eff_all", middle},
      {"water_atk_eff_all", middle},
      {"forest_atk_eff_all", middle},
      {"light_atk_eff_all", middle},
      {"dark_atk_eff_all", middle},
      {"lostlife", middle}}},
    {"animate/battle/other.zip",
     {{"coin_all", {320, 180, 1}},
      {"boss_battle_all", {0, 0, 1}},
      {"spark_boom_01", {0, 220, 2.57}},
      {"spark_boom_02", {320, 0, 2.1}},
      {"special_gem_all", {320, 220, 4.5}},
      {"card1", middle},
      {"card2", middle},
      {"card3", middle},
      {"card4", middle}}},
    {"monster/elementeffect/element_fire.zip", {{"all", {320, 390, 1.5}}}, blend::screen},
    {"monster/elementeffect/element_water.zip", {{"all", {320, 390, 1.5}}}, blend::screen},
    {"monster/elementeffect/element_forest.zip", {{"all", {320, 390, 1.5}}}, blend::screen},
    {"monster/elementeffect/element_light.zip", {{"all", {320, 390, 1.5}}}, blend::screen},
    {"monster/elementeffect/element_dark.zip", {{"all", {320, 390, 1.5}}}},
};

void play(const Ref<MovieLibrary>& library, const Archive& archive, const Entry& entry, Container& ground)
{
    const auto movie = ground.addChild(library->movie(entry.id));
    movie->moveTo(entry.place.x, entry.place.y);
    movie->scale(entry.place.scale);
    movie->blendMode(archive.blend);
    make<MovieSkeinController>(movie)->playOnce();
}

void fill(Container& page)
{
    const auto buttons = page.addChild(make<Container>());
    const auto ground = gallery::ground(page);
    int number = 0;
    for (const Archive& archive : archives) {
        const int first = number;
        number += int(archive.entries.size());
        SkeinUtil::getMovieByZipFile(
            archive.file, &page, [&archive, first, buttons, ground](const Ref<MovieLibrary>& library) {
                if (!library) return;
                int number = first;
                for (const Entry& entry : archive.entries) {
                    const std::string file = archive.file;
                    const std::string title =
                        entry.id == std::string("all") ? file.substr(file.rfind('/') + 1) : entry.id;
                    const Rect place{20.0 + number % 4 * 151, 452.0 + number / 4 * 46, 146, 42};
                    ++number;
                    buttons->addChild(
                        gallery::button(title, place, ground, [library, &archive, &entry, ground = ground.get()] {
                            play(library, archive, entry, *ground);
                        }));
                }
            });
    }
}

const GalleryPage animations("Animations", fill);
}
