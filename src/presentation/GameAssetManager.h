#pragma once

#include "display/Movie.h"
#include "display/ParticleSystem.h"

/// Holds what effects are made of: the particles' pictures and configurations, which every screen may use, and the
/// battle's four animation libraries, which are there between startLoadAsset() and reset().
///
/// Each call for a movie gives a new one, which the caller places and plays. Movies of a library that is missing are
/// empty and over at once. A name that isn't in an operation's list gives null.
class GameAssetManager : public Object {
public:
    static GameAssetManager& getInstance();

    /// Loads the battle's libraries. The function is called once, when all four have arrived or failed.
    void startLoadAsset(Object* owner, std::function<void()> onComplete);

    /// Frees the battle's libraries, also those that are still on their way.
    void reset();

    // Movies.

    Ref<Movie> getBoomMovieByElement(std::string_view element);     ///< a gem bursts; also the three special kinds
    Ref<Movie> getAttackByElement(std::string_view element);        ///< a blow lands; with "heart" the player is healed
    Ref<Movie> getMonsterEffectByElement(std::string_view element); ///< the same, but with "heart" a monster is healed
    Ref<Movie> getSkillAttackAllByElement(std::string_view element); ///< strikes the whole field; none for "heart"
    Ref<Movie> getLostlifeMovie() { return movie(librarySkillAttack, "lostlife"); }
    Ref<Movie> getCoinMovie() { return movie(libraryOther, "coin_all"); }
    Ref<Movie> getBossBattleMovie() { return movie(libraryOther, "boss_battle_all"); }
    Ref<Movie> getCardMovieByBackCardLevel(int level);
    Ref<Movie> getSparkHtypeMovie() { return movie(libraryOther, "spark_boom_01"); }
    Ref<Movie> getSparkVtypeMovie() { return movie(libraryOther, "spark_boom_02"); }
    Ref<Movie> getSpecialGemMovie() { return movie(libraryOther, "special_gem_all"); }

    // Configurations of particles. A strange element gives the fire's, a strange effect type the lost life's.

    const ParticleEmitter& getCollectParticleXMLByElement(std::string_view element) const;
    const ParticleEmitter& getParticleXMLByElement(std::string_view element) const;
    const ParticleEmitter& getParticleChargeXMLByElement(std::string_view element) const;
    const ParticleEmitter& getParticleDieXML() const { return XML_MONSTER_DIE; }
    const ParticleEmitter& getParticleSkillXMLBySkillID(int skillID) const;
    const ParticleEmitter& getUiParticleXML(std::string_view type) const;
    const ParticleEmitter& getAnimationParticleXML(std::string_view type) const;

    // Pictures of particles. A strange element gives null, a strange effect type the dot.

    Ref<Texture> getTextureParticleByElement(std::string_view element) const;
    Ref<Texture> getTextureParticleByEffectType(std::string_view type) const;

    const Ref<Texture> TEXTURE_PARTICLE = picture("dot");
    const Ref<Texture> TEXTURE_FIRE = picture("flame");
    const Ref<Texture> TEXTURE_SHAPE = picture("shard");
    const Ref<Texture> TEXTURE_NOTICE = picture("sparkle");
    Ref<Texture> TEXTURE_PARTICLE_FOREST; ///< a leaf; only while the battle's libraries are there

private:
    GameAssetManager() = default;
    static Ref<Texture> picture(const std::string& name);
    static ParticleEmitter configuration(const std::string& name);
    static Ref<Movie> movie(const Ref<MovieLibrary>& library, const std::string& id);

    const ParticleEmitter XML_COLLECT_DARK = configuration("collect_dark");
    const ParticleEmitter XML_COLLECT_FIRE = configuration("collect_fire");
    const ParticleEmitter XML_COLLECT_FOREST = configuration("collect_forest");
    const ParticleEmitter XML_COLLECT_LIGHT = configuration("collect_light");
    const ParticleEmitter XML_COLLECT_WATER = configuration("collect_water");
    const ParticleEmitter XML_COLLECT_HEART = configuration("collect_heart");

    const ParticleEmitter XML_DARK = configuration("attack_dark");
    const ParticleEmitter XML_FIRE = configuration("attack_fire");
    const ParticleEmitter XML_FOREST = configuration("attack_forest");
    const ParticleEmitter XML_LIGHT = configuration("attack_light");
    const ParticleEmitter XML_WATER = configuration("attack_water");
    const ParticleEmitter XML_HEART = configuration("attack_heart");

    const ParticleEmitter XML_DARK_CIRCLE = configuration("circle_dark");
    const ParticleEmitter XML_FIRE_CIRCLE = configuration("circle_fire");
    const ParticleEmitter XML_FOREST_CIRCLE = configuration("circle_forest");
    const ParticleEmitter XML_LIGHT_CIRCLE = configuration("circle_light");
    const ParticleEmitter XML_WATER_CIRCLE = configuration("circle_water");

    const ParticleEmitter XML_MONSTER_DIE = configuration("monster_die");
    const ParticleEmitter XML_DOUBLE_RCR = configuration("double_rcr");
    const ParticleEmitter XML_LOST_LIFE = configuration("lost_life");
    const ParticleEmitter XML_UI_COIN = configuration("ui_coin");
    const ParticleEmitter XML_UI_EXP = configuration("ui_exp");
    const ParticleEmitter XML_UI_BIGCIRCLE = configuration("ui_bigcircle");
    const ParticleEmitter XML_UI_NOTICE = configuration("ui_notice");
    const ParticleEmitter XML_ANI_SUMMON = configuration("ani_summon");
    const ParticleEmitter XML_ANI_BLUEFIRE = configuration("ani_bluefire");

    Ref<MovieLibrary> libraryDiamond;
    Ref<MovieLibrary> libraryAllattack;
    Ref<MovieLibrary> libraryOther;
    Ref<MovieLibrary> librarySkillAttack;
    Ref<Object> _loads; ///< owns what is on its way
};
