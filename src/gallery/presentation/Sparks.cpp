#include "base/Text.h"
#include "gallery/presentation/Ground.h"
#include "model/Elements.h"
#include "presentation/GameAssetManager.h"
#include "presentation/ParticleAnimation.h"
#include "presentation/UiParticle.h"

namespace {
using Show = std::function<void(Container& ground)>;

// Flies from the dark to the bright side, as gems' power and attacks do.
void fly(Container& ground, const ParticleEmitter& emitter, Ref<Texture> texture)
{
    const auto sparks = ground.addChild(make<ParticleSystem>(emitter, std::move(texture)));
    sparks->moveTo(60, 360);
    sparks->start();
    tween(sparks, 0.7s).to(prop::x, 560).to(prop::y, 90).ease(ease::sineInOut).then(sparks, [sparks = sparks.get()] {
        sparks->stop();
    });
    after(2s, sparks, [sparks = sparks.get()] { sparks->destroy(); });
}

void stay(Container& ground, const ParticleEmitter& emitter, const Ref<Texture>& texture)
{
    for (const double x : {160, 480}) {
        const auto sparks = ground.addChild(make<ParticleSystem>(emitter, texture));
        sparks->moveTo(x, 240);
        sparks->start(0.6s);
        after(2s, sparks, [sparks = sparks.get()] { sparks->destroy(); });
    }
}

void circle(Container& ground, double x)
{
    const auto notice = ground.addChild(make<UiParticle>("notice"));
    notice->circle();
    const auto angle = std::make_shared<double>(0);
    notice->eachFrame().add(notice, [notice = notice.get(), angle, x](double seconds) {
        *angle += seconds * 4;
        notice->moveTo(x + 60 * std::cos(*angle), 220 + 60 * std::sin(*angle));
    });
    after(4s, notice, [notice = notice.get()] { notice->stopParticle(); });
}

template <class Particles, class Motion>
void twice(Container& ground, double y, Motion motion, auto... type)
{
    for (const double x : {160, 480}) {
        const auto particles = ground.addChild(make<Particles>(type...));
        particles->moveTo(x, y);
        motion(*particles);
    }
}

void burn(Container& ground, const char* kind)
{
    twice<ParticleAnimation>(
        ground, 260,
        [](ParticleAnimation& flame) {
            flame.play();
            after(3s, &flame, [&flame] { flame.stopParticle(); });
        },
        "bluefire", kind);
}

std::vector<std::pair<std::string, Show>> shows()
{
    auto& assets = GameAssetManager::getInstance();
    std::vector<std::pair<std::string, Show>> shows;
    for (const auto element :
         {Elements::FIRE, Elements::WATER, Elements::FOREST, Elements::LIGHT, Elements::DARK, Elements::HEART})
    {
        shows.emplace_back(str("collect ", element), [&assets, element](Container& ground) {
            ParticleEmitter emitter = assets.getCollectParticleXMLByElement(element);
            emitter.startSize.value = 10;
            emitter.endSize.variance = 50;
            fly(ground, emitter, assets.TEXTURE_PARTICLE);
        });
        shows.emplace_back(str("attack ", element), [&assets, element](Container& ground) {
            fly(ground, assets.getParticleXMLByElement(element), assets.getTextureParticleByElement(element));
        });
        shows.emplace_back(str("charge ", element), [&assets, element](Container& ground) {
            stay(ground, assets.getParticleChargeXMLByElement(element), assets.getTextureParticleByElement(element));
        });
    }
    shows.emplace_back("monster dies", [&assets](Container& ground) {
        ParticleEmitter emitter = assets.getParticleDieXML();
        emitter.sourceX.variance = 90;
        emitter.lifespan = {0.4, 0.2};
        emitter.gravityY = -500;
        emitter.speed.value = 0;
        emitter.radialAcceleration = emitter.tangentialAcceleration = {0, 400};
        emitter.endColour[3] = {0, 1};
        stay(ground, emitter, assets.TEXTURE_SHAPE);
    });
    shows.emplace_back("double recovery", [&assets](Container& ground) {
        ParticleEmitter emitter = assets.getParticleSkillXMLBySkillID(19);
        emitter.sourceX.variance = 120;
        stay(ground, emitter, assets.TEXTURE_PARTICLE);
    });
    shows.emplace_back("lost life", [&assets](Container& ground) {
        stay(ground, assets.getParticleSkillXMLBySkillID(2), assets.TEXTURE_PARTICLE);
    });
    shows.emplace_back("summon", [](Container& ground) {
        twice<ParticleAnimation>(
            ground, 330, [](auto& sparks) { sparks.play(), after(2s, &sparks, [&sparks] { sparks.stopParticle(); }); },
            "summon");
    });
    shows.emplace_back("notice", [](Container& ground) { circle(ground, 160), circle(ground, 480); });
    shows.emplace_back("exp", [](Container& ground) {
        twice<UiParticle>(
            ground, 330, [](auto& sparks) { sparks.holdAndGoTo(sparks.x() - 90, 60); }, "exp");
    });
    shows.emplace_back("coin", [](Container& ground) {
        twice<UiParticle>(
            ground, 330, [](auto& sparks) { sparks.to(sparks.x() + 90, 60); }, "coin");
    });
    shows.emplace_back("bigcircle", [](Container& ground) {
        twice<UiParticle>(
            ground, 220,
            [](auto& sparks) { sparks.showAndHold(), after(5s, &sparks, [&sparks] { sparks.stopParticle(); }); },
            "bigcircle");
    });
    shows.emplace_back("lightboom", [](Container& ground) {
        twice<UiParticle>(
            ground, 260, [](auto& sparks) { sparks.boom(); }, "lightboom");
    });
    shows.emplace_back("slide", [](Container& ground) {
        twice<UiParticle>(
            ground, 220, [](auto& sparks) { sparks.slide(); }, "slide");
    });
    shows.emplace_back("summon boom", [](Container& ground) {
        twice<ParticleAnimation>(
            ground, 220, [](auto& sparks) { sparks.shack(); }, "boom");
    });
    for (const char* kind : {"summon_low", "summon_5_gems", "summon_50_gems"})
        shows.emplace_back(str("flame ", kind), [kind](Container& ground) { burn(ground, kind); });
    return shows;
}

void fill(Container& page)
{
    const auto buttons = page.addChild(make<Container>());
    const auto ground = gallery::ground(page);
    ground->clip(Rect{0, 0, 640, 440});
    GameAssetManager::getInstance().startLoadAsset(nullptr, [] {}); // brings the leaf
    int number = 0;
    for (const auto& [title, show] : shows()) {
        const Rect place{20.0 + number % 4 * 151, 452.0 + number / 4 * 46, 146, 42};
        ++number;
        buttons->addChild(
            gallery::button(title, place, ground, [show = show, ground = ground.get()] { show(*ground); }));
    }
}

const GalleryPage sparks("Sparks", fill);
}
