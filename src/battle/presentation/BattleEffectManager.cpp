#include "battle/presentation/BattleEffectManager.h"

#include "base/Number.h"
#include "base/Random.h"
#include "display/ParticleSystem.h"

namespace {
constexpr double BACKGROUND_WIDTH = 640;
constexpr double BACKGROUND_HEIGHT = 320;

using E = BattleEffectManager;

/// What each layer of a climate shows, from back to front, and what makes the air shimmer.
std::array<E::Effect, 6> GetBattleEffectPreset(int climate)
{
    switch (climate) {
    case 1:
    case 9: return {climate == 1 ? E::SAND_STORM : E::NONE, E::NONE, E::SAND_STORM, E::NONE, E::TINT_DIRT};
    case 2: return {E::NONE, E::NONE, E::FOG};
    case 3: return {E::FOG};
    case 4: return {E::NONE, E::NONE, E::NONE, E::NONE, E::TINT_HOT};
    case 5: return {E::NONE, E::NONE, E::RAIN, E::NONE, E::TINT_DARK};
    case 6: return {E::NONE, E::NONE, E::VIOLET_CLOUD};
    case 7: return {E::NONE, E::NONE, E::POISON_CLOUD};
    case 8: return {E::BUBBLE, E::NONE, E::NONE, E::NONE, E::TINT_UNDER_WATER};
    case 10: return {E::CLOUD, E::FLOOR_SPOTLIGHT};
    case 11: return {E::CLOUD, E::FLOOR_SPOTLIGHT, E::FOG};
    case 12: return {E::NONE, E::NONE, E::FOG, E::NONE, E::TINT_HOT, E::HEAT_EFFECT};
    default: return {};
    }
}

std::string pictureOf(E::Effect effect)
{
    switch (effect) {
    case E::CLOUD: return "cloud";
    case E::FOG:
    case E::VIOLET_CLOUD: return "fog";
    case E::BUBBLE: return "bubble";
    case E::RAIN: return "rain";
    case E::FLOOR_SPOTLIGHT: return "floor_spotlight";
    case E::SAND_STORM: return "sand_storm";
    case E::POISON_CLOUD: return "poison_cloud";
    case E::HEAT_EFFECT: return "heat_map";
    case E::UNDERWATER_EFFECT: return "underwater_map";
    default: return {};
    }
}
}

BattleEffectManager::BattleEffectManager(BattleAssets& assets, int climate) :
    BattleEffectManager(assets, GetBattleEffectPreset(climate))
{
}

BattleEffectManager::BattleEffectManager(BattleAssets& assets, const std::array<Effect, 6>& effects) :
    _assets(assets), _effects(effects)
{
    for (const auto effect : _effects)
        if (const auto picture = pictureOf(effect); !picture.empty())
            _assets.enqueue("map/mapeffect/" + picture + ".png");
    for (const auto& layer :
         {Root_effect_back1, Root_effect_back2, Root_effect_front1, Root_effect_front2, Root_effect_front3})
        layer->touchable(false);
}

void BattleEffectManager::destroy()
{
    _clock.clear();
    for (const auto& layer :
         {Root_effect_back1, Root_effect_back2, Root_effect_front1, Root_effect_front2, Root_effect_front3})
        layer->destroy();
    Object::destroy();
}

void BattleEffectManager::BuildEffect()
{
    const std::array layers{Root_effect_back1, Root_effect_back2, Root_effect_front1, Root_effect_front2,
                            Root_effect_front3};
    for (std::size_t i = 0; i < layers.size(); ++i) build(_effects[i], *layers[i]);
    const Effect shimmer = _effects.back();
    const auto map = _assets.queue->texture(pictureOf(shimmer));
    if (map && shimmer == HEAT_EFFECT) DisplaceFilter = make<DisplacementFilter>(map, 11, 3);
    if (map && shimmer == UNDERWATER_EFFECT) DisplaceFilter = make<DisplacementFilter>(map, 12, 12);
}

void BattleEffectManager::advanceTime(double seconds)
{
    _deltaTime = seconds;
    _clock.advance(Seconds(seconds));
    if (!DisplaceFilter) return;
    const double height = DisplaceFilter->map->height();
    DisplaceFilter->offset.y = std::fmod(DisplaceFilter->offset.y - 30 * seconds, height);
}

void BattleEffectManager::build(Effect effect, Container& layer)
{
    if (const auto picture = pictureOf(effect); !picture.empty() && !_assets.queue->texture(picture)) return;
    switch (effect) {
    case TINT_DARK: return tint(layer, 0x190C1B);
    case TINT_POISON: return tint(layer, 0x0D150D);
    case TINT_HOT: return tint(layer, 0x2E120A);
    case TINT_ICE: return tint(layer, 0x101B27);
    case TINT_DIRT: return tint(layer, 0x1F1D1C);
    case TINT_YELLOW_LIGHT: return tint(layer, 0x100E0A);
    case TINT_UNDER_WATER: return tint(layer, 0x154A69);
    case CLOUD: return cloud(layer);
    case FOG:
    case SAND_STORM:
    case POISON_CLOUD:
    case VIOLET_CLOUD: return smoke(layer, effect);
    case BUBBLE: return bubbles(layer);
    case RAIN: return rain(layer);
    case FLOOR_SPOTLIGHT: return floorLight(layer);
    case NONE:
    case HEAT_EFFECT:
    case UNDERWATER_EFFECT: return;
    }
}

/// Moves the picture within its frame.
void BattleEffectManager::scroll(Image& image, double du, double dv)
{
    auto corners = image.textureCorners();
    for (auto& corner : corners) corner = corner + Point{du * _deltaTime, dv * _deltaTime};
    image.textureCorners(corners);
}

void BattleEffectManager::tint(Container& layer, std::uint32_t colour)
{
    layer.addChild(make<Quad>(BACKGROUND_WIDTH, BACKGROUND_HEIGHT, colour))->blendMode(blend::screen);
}

void BattleEffectManager::cloud(Container& layer)
{
    const auto image = layer.addChild(make<Image>(_assets.queue->texture("cloud")));
    image->texture()->repeat(true);
    image->width(BACKGROUND_WIDTH);
    image->height(190);
    tween(_clock, image, 10s)
        .to(prop::alpha, 0.5)
        .ease(ease::linear)
        .repeat(true)
        .onUpdate(image, [this, image = image.get()] { scroll(*image, -0.025, 0); });
}

void BattleEffectManager::smoke(Container& layer, Effect effect)
{
    const auto image = layer.addChild(make<Image>(_assets.queue->texture(pictureOf(effect))));
    image->texture()->repeat(true);
    image->width(2 * BACKGROUND_WIDTH);
    image->height(190);
    image->y(130);
    image->alpha(0.8);
    if (effect == FOG) image->blendMode(blend::screen);
    if (effect == VIOLET_CLOUD) image->colour(0x5D3172);
    const double speed = effect == SAND_STORM ? 0.1 + 0.1 * chance::unit() : 0.02 + 0.03 * chance::unit();
    const Seconds longer(roundHalfUp(4 * chance::unit()));
    const Seconds ahead(roundHalfUp(8 * chance::unit())); // bands don't move in step
    auto& drift = tween(_clock, image, 10s + longer).to(prop::y, 140).ease(ease::cubicInOut).repeat(true);
    drift.onUpdate(image, [this, speed, image = image.get()] { scroll(*image, -speed, 0); });
    auto& fading = tween(_clock, image, 6s + longer).to(prop::alpha, 0.6).ease(ease::cubicInOut).repeat(true);
    _deltaTime = ahead.count();
    drift.advance(ahead.count());
    fading.advance(ahead.count());
}

void BattleEffectManager::bubbles(Container& layer)
{
    ParticleEmitter emitter;
    emitter.maxParticles = 8;
    emitter.lifespan = {3.2, 0.45};
    emitter.sourceX.variance = 625;
    emitter.angle.value = 270;
    emitter.speed = {30, 5};
    emitter.gravityY = -46;
    emitter.radialAcceleration = {4.24, 7.81};
    emitter.startSize = {20, 10};
    emitter.endSize = {25, 10};
    emitter.startRotation.variance = 29.51;
    emitter.endRotation.variance = 58.24;
    emitter.blend = {BlendMode::sourceColour, BlendMode::one};
    const auto bubbles = layer.addChild(make<ParticleSystem>(emitter, _assets.queue->texture("bubble")));
    bubbles->moveTo(BACKGROUND_WIDTH / 2, BACKGROUND_HEIGHT);
    bubbles->start({}, _clock);
}

void BattleEffectManager::rain(Container& layer)
{
    const auto picture = _assets.queue->texture("rain");
    picture->repeat(true);
    const auto image = layer.addChild(make<Image>(picture));
    image->blendMode(blend::screen);
    image->width(BACKGROUND_WIDTH);
    image->height(BACKGROUND_HEIGHT);
    auto corners = image->textureCorners();
    const double slant = -0.36;
    for (auto& corner : corners) {
        const Point at{corner.x * BACKGROUND_WIDTH / picture->width(),
                       corner.y * BACKGROUND_HEIGHT / picture->height()};
        corner = {at.x * std::cos(slant) - at.y * std::sin(slant), at.x * std::sin(slant) + at.y * std::cos(slant)};
    }
    image->textureCorners(corners);
    tween(_clock, image, 5s)
        .to(prop::alpha, 0.5)
        .ease(ease::backOutIn)
        .repeat(true)
        .onUpdate(image, [this, image = image.get()] { scroll(*image, -0.025, -3); });
}

void BattleEffectManager::floorLight(Container& layer)
{
    const auto image = layer.addChild(make<Image>(_assets.queue->texture("floor_spotlight")));
    image->blendMode(blend::add);
    image->width(256);
    image->height(128);
    image->y(195);
    // It crosses the floor in forty seconds and stays away for ten.
    image->x(-256);
    tween(_clock, image, 50s).to(prop::x, -256 + (BACKGROUND_WIDTH + 256) * 50 / 40).ease(ease::linear).repeat();
}
