#include "battle/presentation/AnimateImageText.h"
#include "battle/presentation/ComboParticle.h"
#include "battle/presentation/PuzzleToCardParticle.h"
#include "gallery/presentation/Ground.h"
#include "presentation/ArdentideUtil.h"

// How the numbers of a battle move, and what flies in it.

namespace {
AnimateImageText& write(Container& field, const char* words, double size = 36)
{
    const auto text = field.addChild(make<AnimateImageText>(words, 0xFFFFFF, size));
    text->moveTo(320, 240);
    return *text;
}

template <class Particle>
Particle& launch(Container& field)
{
    const auto flight = field.addChild(make<Particle>("fire"));
    flight->moveTo(60, 360);
    return *flight;
}
constexpr Point target{560, 90};

constexpr std::pair<const char*, void (*)(Container& field)> motions[] = {
    {"Number comes", [](Container& field) { write(field, "0").boom(0, 1200, {}); }},
    {"Number counts", [](Container& field) { write(field, "1,200").countCombo(1200, 5, {}); }},
    {"Number bursts", [](Container& field) { write(field, "1,200").damageOut({}); }},
    {"Loss", [](Container& field) { write(field, "0").playerTextAttacked(0, -1200); }},
    {"Damage", [](Container& field) { write(field, "1,200").bounceOut(); }},
    {"Combo", [](Container& field) { write(field, "5#", 70).showCombo(); }},
    {"Held combo",
     [](Container& field) {
         auto& text = write(field, "5#", 70);
         text.showAndHoldCombo();
         after(2s, &text, [&text] { text.removeHoldCombo(); });
     }},
    {"Power", [](Container& field) { launch<PuzzleToCardParticle>(field).to(target, {}); }},
    {"Flight", [](Container& field) { launch<ComboParticle>(field).to(target, {}); }},
    {"Blow", [](Container& field) { launch<ComboParticle>(field).toCard(target, {}); }},
    {"Skill's blow", [](Container& field) { launch<ComboParticle>(field).toWithActive(target, {}); }},
};

void fill(Container& page)
{
    ArdentideUtil::CreateBattleFont();
    page.removedFromStage().add(&page, [] { ArdentideUtil::ClearBattleFont(); });
    gallery::ground(page);
    const auto field = page.addChild(make<Container>());
    int number = 0;
    for (const auto& [name, play] : motions) {
        const Rect place{32 + number % 3 * 196.0, 460 + number / 3 * 66.0, 184, 56};
        ++number;
        page.addChild(gallery::button(name, place, field, [field = field.get(), play = play] {
            field->destroyChildren();
            play(*field);
        }));
    }
}

const GalleryPage numbers("Numbers and blows", fill);
}
