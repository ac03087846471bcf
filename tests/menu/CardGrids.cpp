#include "menu/MenuTest.h"
#include "menu/cards/MultipleIconSelectedAbleView.h"
#include "presentation/Bigasset.h"

using testing::ElementsAre;
using testing::Eq;

namespace {
struct CardGrids : MenuTest {
    CardGrids()
    {
        grid->initWithFrame({640, 613});
        game->addChild(grid);
    }

    Ref<ImageIcon> add(Texture* picture = nullptr, const std::string& text = "")
    {
        const auto icon = make<ImageIcon>(picture, text);
        grid->addImageCardWithText(icon);
        icons.push_back(icon);
        return icon;
    }
    void add(int count)
    {
        while (count-- > 0) add();
        frame();
    }
    std::ptrdiff_t drawn() const
    {
        return std::ranges::count_if(icons, [](const auto& icon) { return icon->cardImage->visible(); });
    }

    Ref<MultipleIconSelectedAbleView> grid = make<MultipleIconSelectedAbleView>();
    std::vector<Ref<ImageIcon>> icons;
};

TEST_F(CardGrids, ScrollFromTheFourthRowOn)
{
    add(15);
    EXPECT_FALSE(grid->canMove());
    add(1);
    EXPECT_TRUE(grid->canMove());
    EXPECT_EQ(icons.back()->x(), 45);
    EXPECT_EQ(icons.back()->y(), 496);

    grid->clearCard();
    add(1);
    EXPECT_FALSE(grid->canMove());
    EXPECT_EQ(icons.back()->y(), 70);
}

TEST_F(CardGrids, DrawOnlyWhatIsNearTheVisibleArea)
{
    add(400);
    EXPECT_EQ(drawn(), 25);
    touch(Touch::began, 320, 600);
    for (double y = 600; y > 100; y -= 5) {
        touch(Touch::moved, 320, y);
        frame();
        for (const auto& icon : icons) {
            const double top = icon->y() + grid->position();
            if (top > -ImageIcon::size - 22 && top < 613)
                ASSERT_TRUE(icon->cardImage->visible()) << top << ", with the finger at " << y;
        }
    }
    EXPECT_LE(drawn(), 35);
}

TEST_F(CardGrids, PutFreeSlotsBehindTheCards)
{
    const auto more = add(Bigasset::icon_plus_bg), slot = add(Bigasset::icon_normol_bg), card = add();
    frame();
    const auto& pictures = card->cardImage->parent()->children();
    EXPECT_THAT(pictures, ElementsAre(Eq(card->cardImage), Eq(slot->cardImage), Eq(more->cardImage)));
}

TEST_F(CardGrids, WriteLevelsWithTheSignsOfTheirFont)
{
    const std::pair<const char*, const char*> texts[]{
        {"Lv. 12", "#12"}, {"Lv. MAX", "*"}, {"HP. 12345", "HP. 12,345"}, {"No. 7", "No. 7"}};
    for (const auto& [given, shown] : texts) EXPECT_EQ(add(nullptr, given)->lvText->text(), shown);
}
}
