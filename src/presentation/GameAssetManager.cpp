#include "presentation/GameAssetManager.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Trace.h"
#include "display/PictureLoad.h"
#include "model/Elements.h"
#include "presentation/AtlasRestore.h"
#include "presentation/SkeinUtil.h"

#include <stdexcept>

using namespace Elements;

GameAssetManager& GameAssetManager::getInstance()
{
    static auto* manager = new GameAssetManager;
    return *manager;
}

Ref<Texture> GameAssetManager::picture(const std::string& name)
{
    const std::string file = "particle/" + name + ".png";
    Bitmap bitmap(1, 1);
    try {
        bitmap = readPicture(file);
    }
    catch (const std::exception& error) {
        trace(error.what());
    }
    const auto texture = Texture::fromBitmap(std::move(bitmap));
    restoreFromFile(*texture, file);
    return texture;
}

ParticleEmitter GameAssetManager::configuration(const std::string& name)
{
    const std::string file = "particle/" + name + ".xml";
    try {
        return ParticleEmitter::parse(readFile(settings::asset(file)), file);
    }
    catch (const std::exception& error) {
        trace(error.what());
        return {};
    }
}

void GameAssetManager::startLoadAsset(Object* owner, std::function<void()> onComplete)
{
    reset();
    TEXTURE_PARTICLE_FOREST = picture("leaf");
    _loads = make<Object>();
    Callback<> completion(owner, std::move(onComplete));
    const auto missing = std::make_shared<int>(4);
    const auto load = [&](const char* file, Ref<MovieLibrary>& field) {
        SkeinUtil::getMovieByZipFile(file, _loads, [&field, missing, completion](Ref<MovieLibrary> library) mutable {
            field = std::move(library);
            if (--*missing == 0) completion.finish();
        });
    };
    load("animate/battle/dimon03.zip", libraryDiamond);
    load("animate/battle/allattack.zip", libraryAllattack);
    load("animate/battle/other.zip", libraryOther);
    load("animate/battle/skillatk.zip", librarySkillAttack);
}

void GameAssetManager::reset()
{
    if (_loads) _loads->destroy();
    _loads = nullptr;
    for (auto* library : {&libraryDiamond, &libraryAllattack, &libraryOther, &librarySkillAttack}) {
        if (*library) (*library)->dispose();
        *library = nullptr;
    }
    if (TEXTURE_PARTICLE_FOREST) TEXTURE_PARTICLE_FOREST->dispose();
    TEXTURE_PARTICLE_FOREST = nullptr;
}

Ref<Movie> GameAssetManager::movie(const Ref<MovieLibrary>& library, const std::string& id)
{
    if (library) {
        try {
            return library->movie(id);
        }
        catch (const std::out_of_range&) {
            trace("No animation library holds the movie ", id);
        }
    }
    return make<Movie>(std::make_shared<MovieScript>(), nullptr);
}

Ref<Movie> GameAssetManager::getBoomMovieByElement(std::string_view element)
{
    if (element == SPECIAL_COLUMN) return getSparkVtypeMovie();
    if (element == SPECIAL_ROW) return getSparkHtypeMovie();
    if (element == SPECIAL_PLUS) return getSpecialGemMovie();
    if (!isGem(element)) return nullptr;
    return movie(libraryDiamond, str("dimon_", element == DARK ? "darkness" : element));
}

Ref<Movie> GameAssetManager::getAttackByElement(std::string_view element)
{
    if (!isGem(element)) return nullptr;
    const bool plain = element == DARK || element == FIRE;
    return movie(libraryAllattack, plain ? std::string(element) : str(element == FOREST ? "green" : element, "_main"));
}

Ref<Movie> GameAssetManager::getMonsterEffectByElement(std::string_view element)
{
    return element == HEART ? movie(libraryAllattack, "heart_mon") : getAttackByElement(element);
}

Ref<Movie> GameAssetManager::getSkillAttackAllByElement(std::string_view element)
{
    if (!isGem(element) || element == HEART) return nullptr;
    return movie(librarySkillAttack, str(element, "_atk_eff_all"));
}

Ref<Movie> GameAssetManager::getCardMovieByBackCardLevel(int level)
{
    return movie(libraryOther, str("card", level >= 2 && level <= 4 ? level : 1));
}

const ParticleEmitter& GameAssetManager::getCollectParticleXMLByElement(std::string_view element) const
{
    if (element == DARK) return XML_COLLECT_DARK;
    if (element == FOREST) return XML_COLLECT_FOREST;
    if (element == LIGHT) return XML_COLLECT_LIGHT;
    if (element == WATER) return XML_COLLECT_WATER;
    if (element == HEART) return XML_COLLECT_HEART;
    return XML_COLLECT_FIRE;
}

const ParticleEmitter& GameAssetManager::getParticleXMLByElement(std::string_view element) const
{
    if (element == DARK) return XML_DARK;
    if (element == FOREST) return XML_FOREST;
    if (element == LIGHT) return XML_LIGHT;
    if (element == WATER) return XML_WATER;
    if (element == HEART) return XML_HEART;
    return XML_FIRE;
}

const ParticleEmitter& GameAssetManager::getParticleChargeXMLByElement(std::string_view element) const
{
    if (element == DARK) return XML_DARK_CIRCLE;
    if (element == FOREST) return XML_FOREST_CIRCLE;
    if (element == LIGHT) return XML_LIGHT_CIRCLE;
    if (element == WATER || element == HEART) return XML_WATER_CIRCLE;
    return XML_FIRE_CIRCLE;
}

const ParticleEmitter& GameAssetManager::getParticleSkillXMLBySkillID(int skillID) const
{
    return skillID == 19 ? XML_DOUBLE_RCR : XML_LOST_LIFE;
}

const ParticleEmitter& GameAssetManager::getUiParticleXML(std::string_view type) const
{
    if (type == "exp") return XML_UI_EXP;
    if (type == "coin") return XML_UI_COIN;
    if (type == "lightboom" || type == "slide") return XML_LIGHT_CIRCLE;
    if (type == "bigcircle") return XML_UI_BIGCIRCLE;
    if (type == "notice") return XML_UI_NOTICE;
    return XML_LOST_LIFE;
}

const ParticleEmitter& GameAssetManager::getAnimationParticleXML(std::string_view type) const
{
    if (type == "summon") return XML_ANI_SUMMON;
    if (type == "boom") return XML_LIGHT_CIRCLE;
    if (type == "bluefire") return XML_ANI_BLUEFIRE;
    return XML_LOST_LIFE;
}

Ref<Texture> GameAssetManager::getTextureParticleByElement(std::string_view element) const
{
    if (element == FIRE) return TEXTURE_FIRE;
    if (element == FOREST) return TEXTURE_PARTICLE_FOREST;
    return isGem(element) ? TEXTURE_PARTICLE : nullptr;
}

Ref<Texture> GameAssetManager::getTextureParticleByEffectType(std::string_view type) const
{
    if (type == "lightboom" || type == "notice") return TEXTURE_NOTICE;
    return type == "bluefire" ? TEXTURE_FIRE : TEXTURE_PARTICLE;
}
