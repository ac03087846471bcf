#include "presentation/ImageLoaders.h"
#include "presentation/PresentationTest.h"

namespace {
struct PictureLoading : PresentationTest {
    ImageLoader::Function take(const std::string& name)
    {
        return [this, name](Bitmap& picture) { heard.push_back(name + " " + std::to_string(picture.width())); };
    }
    Ref<ImageLoaders> pictures = make<ImageLoaders>();
};

TEST_F(PictureLoading, ASetTellsItsEndOnceAfterTheLastPictureWhateverIsMissing)
{
    writePicture("one.png", 3, 3);
    write("broken.png", "no picture");
    pictures->signalCompleteAll().add(nullptr, hear("all"));
    pictures->loadByUrl("one.png", nullptr, take("one"));
    pictures->loadByUrl("broken.png", nullptr, take("broken"));
    pictures->loadByUrl("missing.png", nullptr, take("missing"));
    EXPECT_TRUE(heard.empty()) << "nothing comes inside the call";
    ASSERT_TRUE(settle([&] { return heard.size() == 4; }));
    EXPECT_EQ(heard.back(), "all");
    EXPECT_THAT(heard, testing::IsSupersetOf({"one 3", "broken 100", "missing 100"}));
    EXPECT_EQ(log.size(), 2u);

    pictures->loadByUrl("one.png", nullptr, take("again"));
    EXPECT_TRUE(settle([&] { return heard.size() == 6; })) << "the set fills again, and tells its next end";
}

TEST_F(PictureLoading, AnUnloadedSetAndAnEndedOwnerHearNothing)
{
    writePicture("one.png");
    auto owner = make<Object>();
    pictures->loadByUrl("one.png", nullptr, take("unloaded"));
    pictures->unload();
    pictures->loadByUrl("one.png", owner, take("ended"));
    owner->destroy();
    pictures->loadByUrl("one.png", nullptr, take("last"));
    ASSERT_TRUE(settle([&] { return !heard.empty(); }));
    EXPECT_EQ(heard, Heard{"last 4"});
}

TEST_F(PictureLoading, ANetworkPictureGivesAStandInAfterThreeTriesAndGoesOnAsking)
{
    const auto loader = make<ImageLoader>("http://127.0.0.1:1/card.jpg", nullptr, take("card"), 1s);
    const auto tries = [&](std::size_t count) { return settle([&] { return log.size() == count; }); };
    ASSERT_TRUE(tries(2));
    EXPECT_TRUE(heard.empty());
    ASSERT_TRUE(tries(3));
    EXPECT_EQ(heard, Heard{"card 100"});
    ASSERT_TRUE(tries(5));
    EXPECT_EQ(heard.size(), 1u);
    EXPECT_THAT(log, testing::Each(testing::Not(testing::HasSubstr("127.0.0.1")))) << "no address in the log";

    loader->unload();
    stepFrames(5s);
    EXPECT_EQ(log.size(), 5u);
}
}
