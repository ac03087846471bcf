#include "presentation/MovieSkeinController.h"
#include "presentation/PresentationTest.h"

namespace {
struct MovieSkein : PresentationTest {
    Ref<MovieSkeinController> controller(int frames)
    {
        const auto script = std::make_shared<MovieScript>();
        script->frames = frames;
        return make<MovieSkeinController>(game->addChild(make<Movie>(script, nullptr)));
    }
    std::size_t onStage() const { return game->childCount(); }
};

TEST_F(MovieSkein, TellsItsLastFrameOnceAndTakesTheMovieAway)
{
    controller(5)->playOnce(nullptr, hear("end"));
    frames(3);
    EXPECT_TRUE(heard.empty());
    frames(10);
    EXPECT_EQ(heard, Heard{"end"});
    EXPECT_EQ(onStage(), 0u);
}

TEST_F(MovieSkein, AKeptMovieStaysOnItsLastFrameAndEndsAtOnceWhenPlayedAgain)
{
    const auto kept = controller(3);
    kept->playOnce(nullptr, hear("first"), false);
    frames(10);
    EXPECT_EQ(kept->movieSkein()->currentFrame(), 2);
    kept->playOnce(nullptr, hear("second"), false);
    frame();
    EXPECT_EQ(heard, (Heard{"first", "second"}));
    EXPECT_EQ(onStage(), 1u);
}

TEST_F(MovieSkein, AllThatEndInOneFrameAreToldInOrderAlsoTheOneThatBeginsThen)
{
    controller(1)->playOnce(nullptr, [this] {
        heard.push_back("a");
        controller(1)->playOnce(nullptr, hear("c"));
    });
    controller(1)->playOnce(nullptr, hear("b"));
    frame();
    EXPECT_EQ(heard, (Heard{"a", "b", "c"}));
}

TEST_F(MovieSkein, AMovieTakenOffTheScreenStillCompletesOnce)
{
    const auto played = controller(60);
    played->playOnce(nullptr, hear("end"));
    frames(5);
    const Ref<Movie> movie = played->movieSkein();
    movie->removeFromParent();
    EXPECT_TRUE(heard.empty()) << "not inside the call that takes it away";
    frames(90);
    EXPECT_EQ(heard, Heard{"end"});
    EXPECT_FALSE(movie->ended()) << "it belongs to whoever took it";
}

TEST_F(MovieSkein, NobodyHearsOfAStoppedOneOrAfterTheOwnersEnd)
{
    const auto stopped = controller(3), left = controller(3);
    auto owner = make<Object>();
    stopped->playOnce(nullptr, hear("stopped"));
    left->playOnce(owner, hear("left"));
    stopped->stop();
    owner->destroy();
    frames(10);
    EXPECT_TRUE(heard.empty());
    EXPECT_EQ(onStage(), 1u) << "the stopped one stays";
}
}
