#include "battle/presentation/BattleEffectManager.h"
#include "display/PictureLoad.h"
#include "gallery/GalleryPage.h"

// The effects that climates are made of, each alone.

namespace {
using Effect = BattleEffectManager::Effect;

/// A battle's scene under one effect.
class Scene : public Container {
public:
    explicit Scene(Effect effect) :
        _weather(make<BattleEffectManager>(_assets, std::array<Effect, 6>{effect, {}, {}, {}, {}, effect}))
    {
        const auto ground =
            addChild(make<Image>(Texture::fromBitmap(readPicture("server/pictures/scene/scene_1.jpg"))));
        addChild(_weather->Root_effect_back1);
        _assets.queue->load(this, [this, ground](double progress) {
            if (progress < 1) return;
            _weather->BuildEffect();
            ground->filter(_weather->DisplaceFilter);
        });
        // As fast as in a battle.
        eachFrame().add(this, [this](double seconds) { _weather->advanceTime(std::max(0.033, seconds)); });
    }

    void destroy() override
    {
        _weather->destroy();
        _assets.queue->destroy();
        Container::destroy();
    }

private:
    BattleAssets _assets;
    const Ref<BattleEffectManager> _weather;
};

void fill(Container& page)
{
    const auto field = page.addChild(make<Container>());
    field->clip(Rect{0, 0, 640, 320});
    field->addChild(make<Scene>(Effect::NONE));
    int code = 0;
    for (const char* name :
         {"NONE", "TINT_DARK", "TINT_POISON", "TINT_HOT", "TINT_ICE", "TINT_DIRT", "TINT_YELLOW_LIGHT",
          "TINT_UNDER_WATER", "CLOUD", "FOG", "BUBBLE", "RAIN", "FLOOR_SPOTLIGHT", "SAND_STORM", "POISON_CLOUD",
          "VIOLET_CLOUD", "HEAT_EFFECT", "UNDERWATER_EFFECT"})
    {
        const Rect place{32 + code % 2 * 294.0, 336 + code / 2 * 58.0, 282, 50};
        const auto effect = Effect(code++);
        page.addChild(gallery::button(name, place, field, [field = field.get(), effect] {
            field->destroyChildren();
            field->addChild(make<Scene>(effect));
        }));
    }
}

const GalleryPage weather("Weather", fill);
}
