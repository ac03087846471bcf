#include "menu/rewards/EvolveSwirl.h"

#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/GameSoundManager.h"
#include "presentation/UiParticle.h"

namespace {
constexpr double startSize = 200, fullSize = 256, edge = fullSize / 2;

constexpr Property gravityX = property<ParticleSystem>([](ParticleSystem& p) { return p.emitter.gravityX; },
                                                       [](ParticleSystem& p, double v) { p.emitter.gravityX = v; });
}

EvolveSwirl::EvolveSwirl(Ref<Texture> cardPicture, Ref<Texture> resultPicture,
                         const std::vector<Ref<Texture>>& materials, double frameHeight) :
    Swirl(19.2s, 149, 250),
    _card(std::move(cardPicture)), _result(std::move(resultPicture))
{
    GameSoundManager::getInstance().playEvolveSound();
    addGlow(10s, 17.5s);
    for (std::size_t i = 0; i < materials.size(); ++i) {
        if (!materials[i]) continue;
        const Ref<Image> image = addTo(*_cards, materials[i]);
        image->moveTo(-220 + double(i) * (image->width() + 10), 43);
        tween(image, 0.5s + 0.1s * double(i)).to(prop::y, 200);
        _materials.push_back({image, -72.0 * double(i), 150 + 60.0 * double(i)});
    }

    Image* const card = addTo(*_cards, _card, startSize);
    card->moveTo(-180, -222);
    Image* const result = addTo(*_cards, _result, startSize);
    result->moveTo(180, -222);
    Image* const bar = addTo(*_cards, Bigasset::status_bottom);
    bar->y(frameHeight / 2 - 203 + bar->height() / 2);
    tween(bar, 0.3s).from(prop::alpha, 0);
    Image* const flash = addFlash(*_clipped, startSize);

    tween(card, 1s).to(prop::x, 0).to(prop::y, 0);
    tween(result, 1s).to(prop::alpha, 0);
    at(1s, [result] {
        result->moveTo(0, 0);
        result->width(fullSize);
        result->height(fullSize);
    });

    // Faster and faster the materials are drawn in, until the card is all light.
    tween(this, 12s).delay(1s).to(_angle, 4000).ease(ease::quintIn).onUpdate(this, [this] { whirl(); });
    tween(card, 2s).delay(10s).to(prop::width, fullSize).to(prop::height, fullSize);
    tween(flash, 2s).delay(10s).to(prop::width, fullSize).to(prop::height, fullSize);
    tween(flash, 1s).delay(10s).to(prop::alpha, 1);
    at(13s, [this, card, result] { reveal(*card, *result); });

    at(17.5s, [this] {
        for (const auto& material : _materials) material.image->visible(false);
    });
    tween(result, 0.7s).delay(18.5s).to(prop::y, frameHeight).ease(ease::quartIn);
}

void EvolveSwirl::whirl()
{
    constexpr double chase = 0.1; // of the way that is left, with each frame
    if (_angle > 2000 && !std::exchange(_closesIn, true)) tween(this, 6s).to(_radius, 0);
    for (auto& material : _materials) {
        material.follows |= _angle > material.start;
        if (!material.follows) continue;
        Image& image = *material.image;
        const Point goal = place(material.place);
        image.moveTo(image.x() + (goal.x - image.x()) * chase, image.y() + (goal.y - image.y()) * chase);
    }
}

// The light is wiped away from the left, in a spray of sparks.
void EvolveSwirl::reveal(Node& card, Node& result)
{
    constexpr double wipedTo = 198;
    card.visible(false);
    result.alpha(1);
    _clipped->clip(Rect{-edge, -edge, fullSize, fullSize});
    const auto sparks = _cards->addChild(make<UiParticle>("slide"));
    sparks->x(-edge);
    sparks->slide();
    after(1.5s, sparks, [sparks = sparks.get()] { sparks->slide(); }); // it ends together with the wipe
    tween(sparks, 0.3s).delay(1.5s).to(gravityX, 200);
    tween(sparks, 3s).delay(1.5s).to(prop::x, wipedTo);
    tween(_clipped, 3s).delay(1.5s).to(prop::clipLeft, wipedTo);
}

void EvolveSwirl::destroy()
{
    if (ended()) return;
    Swirl::destroy();
    for (Texture* picture : {_card.get(), _result.get()}) // a thumbnail stands in for one that didn't come
        if (picture && !Cardasset::isThumbnail(*picture)) picture->dispose();
}
