/*
 * Checks how GameAssetManager loads the libraries of battle movies and hands out movies, textures
 * and particle settings by element or skill. The manager is a singleton, so the fixture resets it
 * after each test. Tests write small archives, start the load and wait for its callback; others
 * leave archives out or reset in the middle of loading.
 */
#include "display/MovieArchive.h"
#include "presentation/GameAssetManager.h"
#include "presentation/PresentationTest.h"

namespace {
struct GameAssets : PresentationTest {
    // Runs before the base class is torn down, so the assets are released while the stages of the
    // test still exist.
    ~GameAssets() override { assets.reset(); }

    // Each movie is told from the others by its length.
    void writeLibrary(const std::string& name, const std::vector<std::string>& ids, int length)
    {
        // Builds one JSON entry per id and raises the length each time: the ids a and b with
        // length 10 give movies of 10 and 11 frames.
        std::string movies;
        for (const auto& id : ids) movies += str(movies.empty() ? "" : ",", "\"", id, "\":{\"frames\":", length++, "}");
        write("animate/battle/" + name + ".zip", movieArchive("{\"movies\":{" + movies + "}}"));
    }
    void load()
    {
        assets.startLoadAsset(nullptr, hear("loaded"));
        // A load that never finishes fails here but only leaves this function; the test goes on.
        ASSERT_TRUE(settle([this] { return !heard.empty(); }));
    }
    GameAssetManager& assets = GameAssetManager::getInstance();
};

TEST_F(GameAssets, EveryEffectHasItsMovie)
{
    writeLibrary("dimon03", {"dimon_darkness", "dimon_fire", "dimon_heart"}, 10);
    writeLibrary("allattack", {"dark", "fire", "green_main", "light_main", "water_main", "heart_main", "heart_mon"},
                 20);
    writeLibrary("other",
                 {"spark_boom_01", "spark_boom_02", "special_gem_all", "card1", "card3", "coin_all", "boss_battle_all"},
                 30);
    writeLibrary("skillatk", {"dark_atk_eff_all", "forest_atk_eff_all", "lostlife"}, 40);
    load();
    EXPECT_EQ(heard, Heard{"loaded"});
    // A library that can't be read is logged by its file name, so this shows that the four written
    // above are all that get loaded.
    EXPECT_THAT(log, testing::Each(testing::Not(testing::HasSubstr(".zip"))));

    // The frame counts tell which movie was chosen. Forest takes green_main, third in its list, so
    // 20 + 2 = 22. Heart has one movie for attacks (25) and another for monsters (26). Card level
    // 9 has no movie of its own and falls back to card1 (33).
    const std::pair<Ref<Movie>, int> cases[] = {{assets.getBoomMovieByElement("dark"), 10},
                                                {assets.getBoomMovieByElement("heart"), 12},
                                                {assets.getBoomMovieByElement("specialrow"), 30},
                                                {assets.getBoomMovieByElement("specialcolumn"), 31},
                                                {assets.getBoomMovieByElement("specialplus"), 32},
                                                {assets.getAttackByElement("fire"), 21},
                                                {assets.getAttackByElement("forest"), 22},
                                                {assets.getAttackByElement("water"), 24},
                                                {assets.getAttackByElement("heart"), 25},
                                                {assets.getMonsterEffectByElement("heart"), 26},
                                                {assets.getMonsterEffectByElement("dark"), 20},
                                                {assets.getSkillAttackAllByElement("forest"), 41},
                                                {assets.getLostlifeMovie(), 42},
                                                {assets.getCardMovieByBackCardLevel(3), 34},
                                                {assets.getCardMovieByBackCardLevel(9), 33},
                                                {assets.getCoinMovie(), 35},
                                                {assets.getBossBattleMovie(), 36}};
    for (const auto& [movie, frames] : cases) EXPECT_EQ(movie->frameCount(), frames);
    EXPECT_FALSE(assets.getSkillAttackAllByElement("heart"));
    EXPECT_FALSE(assets.getBoomMovieByElement("stone"));
    // Each call makes a movie of its own, so two coins can play independently.
    EXPECT_NE(assets.getCoinMovie().get(), assets.getCoinMovie().get());
}

TEST_F(GameAssets, ABattleGoesOnWithoutItsLibraries)
{
    write("animate/battle/other.zip", "no archive");
    load();
    // Some more time, in which a second callback would show up.
    stepFrames(1s);
    EXPECT_EQ(heard, Heard{"loaded"});
    // One library is missing and one can't be read, and each is named in a log entry of its own.
    // Further entries are allowed, as the other libraries are missing too.
    EXPECT_THAT(log, testing::IsSupersetOf({testing::HasSubstr("dimon03.zip"), testing::HasSubstr("other.zip")}));
    EXPECT_TRUE(assets.getBossBattleMovie()->atEnd()) << "a missing movie counts as played";
}

TEST_F(GameAssets, ResetWhileLoadingForgetsWhatIsOnItsWay)
{
    assets.startLoadAsset(nullptr, hear("dropped"));
    // The particle textures are there as soon as loading starts, without waiting for the archives.
    EXPECT_TRUE(assets.getTextureParticleByElement("forest"));
    assets.reset();
    EXPECT_FALSE(assets.getTextureParticleByElement("forest"));
    load();
    // Leaves time for results of the first load to arrive late; its callback must stay silent.
    stepFrames(1s);
    EXPECT_EQ(heard, Heard{"loaded"});
}

TEST_F(GameAssets, StrangersGetAFallback)
{
    // Comparing addresses shows that both names lead to the same stored settings and not merely to
    // equal ones.
    EXPECT_EQ(&assets.getParticleChargeXMLByElement("heart"), &assets.getParticleChargeXMLByElement("water"));
    EXPECT_EQ(&assets.getParticleXMLByElement("stone"), &assets.getParticleXMLByElement("fire"));
    EXPECT_NE(&assets.getParticleSkillXMLBySkillID(19), &assets.getParticleSkillXMLBySkillID(2));
    EXPECT_EQ(&assets.getUiParticleXML("stone"), &assets.getParticleSkillXMLBySkillID(2));
    EXPECT_FALSE(assets.getTextureParticleByElement("stone"));
}
}
