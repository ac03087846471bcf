#include "api/AnsweringServer.h"
#include "base/Background.h"
#include "base/Crypto.h"
#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Frame.h"
#include "base/Settings.h"
#include "display/AssetQueue.h"
#include "display/Movie.h"
#include "display/MovieArchive.h"
#include "display/ParticleSystem.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

namespace {
void settle(const std::function<bool()>& done)
{
    for (int i = 0; i < 500 && !done(); ++i) {
        settleBackground(0.1s);
        stepFrame(0s);
    }
}

struct Assets : testing::Test {
    Assets()
    {
        std::filesystem::create_directories(folder / "deep");
        settings::set("assets", folder.string());
        write("deep/sheet.png", Bitmap(8, 8).encodePng());
        write("deep/sheet.xml",
              "<TextureAtlas><SubTexture name='eye' x='2' y='2' width='3' height='4'/></TextureAtlas>");
        write("broken.png", "\x89PNG no more");
        write("broken.xml", "<a><b></a>");
        write("notes.bin", "12345");
    }
    ~Assets() override { std::filesystem::remove_all(folder); }
    void write(const std::string& name, const std::string& data) { std::ofstream(folder / name) << data; }

    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("assets-" + toHex(secureRandom(8)));
    Ref<AssetQueue> queue = make<AssetQueue>();
    std::vector<double> progress;
    std::function<void(double)> watch()
    {
        return [this](double value) { progress.push_back(value); };
    }
    long ends() const { return std::count(progress.begin(), progress.end(), 1.0); }
};

TEST_F(Assets, ABatchReachesItsEndOnceWhateverIsWrongWithItsFiles)
{
    for (const char* file : {"deep/sheet.png", "deep/sheet.xml", "broken.png", "broken.xml", "missing.png", "notes.bin",
                             "../outside.png", "notes.bin"})
        queue->enqueue(file);
    queue->load(nullptr, watch());
    EXPECT_TRUE(progress.empty()) << "nothing is reported inside the call that starts the load";
    settle([&] { return ends() > 0; });
    EXPECT_EQ(progress.size(), 7u);
    EXPECT_EQ(ends(), 1);
    ASSERT_TRUE(queue->texture("eye"));
    EXPECT_EQ(queue->texture("eye")->height(), 4);
    EXPECT_EQ(queue->bytes("notes"), "12345");
    EXPECT_FALSE(queue->texture("broken"));
    EXPECT_FALSE(queue->texture("missing"));
}

TEST_F(Assets, AnAddressIsAskedThreeTimes)
{
    AnsweringServer server;
    for (const auto& reply : {std::string(server.broken), std::string("no picture"), Bitmap(8, 8).encodePng()})
        server.reply(reply);
    for (const std::string name : {"scene_7", "scene_8"}) {
        queue->enqueue(server.address + name + ".png");
        queue->load(nullptr, watch());
        settle([this, before = ends()] { return ends() > before; });
        EXPECT_EQ(bool(queue->texture(name)), name == "scene_7") << name;
    }
    EXPECT_EQ(server.requests().size(), 6u);
    EXPECT_EQ(ends(), 2);
}

TEST_F(Assets, AnEmptyBatchEndsWithTheNextFrameAndAPurgedOneNever)
{
    queue->load(nullptr, watch());
    stepFrame(0s);
    EXPECT_EQ(ends(), 1);
    queue->enqueue("notes.bin");
    queue->load(nullptr, watch());
    queue->purge();
    settleBackground(1s);
    stepFrames(0.1s);
    EXPECT_EQ(ends(), 1);
}

TEST_F(Assets, AMoviePlaysToItsLastFrameAndStops)
{
    Ref<MovieLibrary> library;
    MovieLibrary::load(
        "burst.zip",
        movieArchive(R"({"pictures": {"p": {"file": "a.png", "width": 64, "height": 64, "pivot": [32, 32]}},
            "movies": {"burst": {"frames": 31, "layers": [{"picture": "p", "keys":
                [{"frame": 0, "x": 100}, {"frame": 30, "scale": 2}]}]}}})"),
        nullptr, [&](Ref<MovieLibrary> loaded) { library = loaded; },
        [](const std::string& error) { FAIL() << error; });
    settle([&] { return bool(library); });
    ASSERT_TRUE(library);
    const auto movie = library->movie("burst");
    EXPECT_EQ(movie->contentBounds(), (Rect{68, -32, 64, 64}));
    movie->playOnce();
    movie->advance(0.25);
    EXPECT_EQ(movie->currentFrame(), 15);
    EXPECT_DOUBLE_EQ(movie->contentBounds().width, 96);
    movie->advance(9);
    EXPECT_TRUE(movie->atEnd());
    EXPECT_FALSE(movie->playing());
    EXPECT_THROW(library->movie("stranger"), std::out_of_range);

    movie->loop();
    movie->advance(31.0 * 5 / 60 + 0.26);
    EXPECT_EQ(movie->currentFrame(), 14) << "it goes on from the last frame";
    EXPECT_TRUE(movie->playing());
}

TEST_F(Assets, AFlipBookShowsItsPicturesInTurn)
{
    std::vector<Ref<Texture>> pictures;
    for (const int width : {10, 20, 30}) pictures.push_back(Texture::fromBitmap(Bitmap(width, 5)));
    const auto book = flipBook(pictures, 10);
    std::vector<double> seen;
    for (int step = 0; step < 7; ++step) {
        seen.push_back(book->contentBounds().width);
        book->advance(0.1);
    }
    EXPECT_EQ(seen, (std::vector<double>{10, 20, 30, 10, 20, 30, 10}));
}

TEST_F(Assets, ABrokenLibraryNamesItselfAndTheFault)
{
    const std::pair<std::string, std::string> cases[] = {
        {"no zip at all", "bad.zip"},
        {movieArchive("{"), "bad.zip/library.json"},
        {movieArchive(R"({"pictures": {"p": {"file": "b.png", "width": 1, "height": 1}}})"), "no picture b.png"},
        {movieArchive(R"({"movies": {"m": {"layers": [{"picture": "q", "keys": []}]}}})"), "movie m: no picture q"},
        {movieArchive(R"({"pictures": {"p": {"file": "a.png", "width": 1, "height": 1}},
            "movies": {"m": {"layers": [{"picture": "p", "keys": [{"tint": "red"}]}]}}})"),
         "no colour: red"}};
    for (const auto& [archive, expected] : cases) {
        std::string problem;
        MovieLibrary::load(
            "bad.zip", archive, nullptr, [](Ref<MovieLibrary>) { FAIL(); },
            [&](const std::string& error) { problem = error; });
        settle([&] { return !problem.empty(); });
        EXPECT_NE(problem.find("bad.zip"), std::string::npos) << problem;
        EXPECT_NE(problem.find(expected), std::string::npos) << problem;
    }
}

TEST(ParticleFile, ReadsWhatItNamesAndRefusesWhatItDoesNotKnow)
{
    const auto emitter = ParticleEmitter::parse(R"(<particles maximum="8" source="sourceColour" destination="one">
        <lifespan value="3.2" variance="0.45"/><gravity y="-46"/><startColour red="0.5" alphaVariance="1"/></particles>)");
    EXPECT_EQ(emitter.maxParticles, 8);
    EXPECT_EQ(emitter.lifespan.variance, 0.45);
    EXPECT_EQ(emitter.gravityY, -46);
    EXPECT_EQ(emitter.startColour[0].value, 0.5);
    EXPECT_EQ(emitter.startColour[1].value, 1);
    EXPECT_EQ(emitter.blend.source, BlendMode::sourceColour);
    for (const char* broken : {"", "<other/>", "<particles><wind/></particles>", "<particles source='x'/>"})
        EXPECT_THAT([&] { ParticleEmitter::parse(broken, "fire.xml"); },
                    testing::ThrowsMessage<DataError>(testing::StartsWith("fire.xml: ")))
            << broken;
}
}
