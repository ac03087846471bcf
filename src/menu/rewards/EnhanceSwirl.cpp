#include "menu/rewards/EnhanceSwirl.h"

#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"

namespace {
constexpr double cardSize = 148, cardTop = -103;

// Where the page shows the materials, from the middle one on.
constexpr std::array<Point, 5> slots{{{1, -244}, {136, -197}, {175, -87}, {-181, -87}, {-139, -197}}};
}

EnhanceSwirl::EnhanceSwirl(Texture* cardPicture, const std::vector<Ref<Texture>>& materials) : Swirl(8.7s, -90, 180)
{
    GameSoundManager::getInstance().playEnhanceSound();
    addGlow(4.9s, 6.5s);
    addSparks(*_cards, 5.9s);
    for (std::size_t slot = 0; slot < materials.size() && slot < slots.size(); ++slot) {
        if (!materials[slot]) continue;
        const std::size_t seat = (slot + 3) % slots.size();
        const Ref<Image> image = addTo(*_cards, materials[slot], 82);
        image->moveTo(slots[seat].x, slots[seat].y);
        _materials.push_back({image, 72.0 * double(seat)});
        const Point goal = place(_materials.back().place);
        tween(image, 0.7s + 0.1s * double(slot)).to(prop::x, goal.x).to(prop::y, goal.y);
    }

    Image* const card = addTo(*_cards, cardPicture, cardSize);
    card->y(cardTop);
    Image* const flash = addFlash(*_cards, cardSize);
    addTo(*_clipped, Bigasset::battledeck_skillactivate, cardSize);
    _clipped->clip(Rect{-148, -148, 0, 256});

    // The materials spin, wider and wider, and fall into the card.
    tween(card, 1.5s).to(prop::y, 0);
    tween(this, 4s).delay(1.5s).to(_angle, 1400).ease(ease::quadIn).onUpdate(this, [this] { whirl(); });
    tween(this, 2s).delay(1.5s).to(_radius, 250);
    tween(this, 1s).delay(4s).to(_radius, 0).ease(ease::quintIn);

    // The card swells in white light and bursts free of it.
    tween(flash, 1s)
        .delay(4.9s)
        .to(prop::width, 2 * cardSize)
        .to(prop::height, 2 * cardSize)
        .to(prop::alpha, 1)
        .ease(ease::quintOut);
    tween(card, 1s).delay(4.9s).to(prop::width, 2 * cardSize).to(prop::height, 2 * cardSize).ease(ease::quintOut);
    tween(flash, 0.2s).delay(6s).to(prop::alpha, 0).ease(ease::quintIn);
    tween(flash, 0.3s).delay(5.9s).to(prop::width, cardSize).to(prop::height, cardSize).ease(ease::quintIn);
    tween(card, 0.3s).delay(5.9s).to(prop::width, cardSize).to(prop::height, cardSize).ease(ease::quintIn);

    // A gleam runs over it, and it goes back to its place.
    tween(_clipped, 1s).delay(6.7s).to(prop::clipWidth, 256);
    tween(_clipped, 1s).delay(6.9s).to(prop::clipLeft, 256);
    tween(card, 1s).delay(7.7s).to(prop::y, cardTop);
}

void EnhanceSwirl::whirl()
{
    for (const auto& material : _materials) {
        const Point point = place(material.place);
        material.image->moveTo(point.x, point.y);
        material.image->scale(_radius / 230);
    }
}
