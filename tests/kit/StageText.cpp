#include "KitTest.h"

#include "display/FontBook.h"
#include "kit/UIStageText.h"

namespace {
struct StageText : KitTest {
    StageText()
    {
        fontBook::add("Latin", "/usr/share/fonts/truetype/lato/Lato-Medium.ttf");
        game->addChild(window)->addChild(field);
        place(100, 100);
        field->width(208.9);
        field->height(60);
        field->responder.focusIn.add(nullptr, hear("in"));
        field->responder.focusOut.add(nullptr, hear("out"));
        field->responder.change.add(nullptr, hear("change"));
        frame();
    }
    void place(double x, double y) { field->moveTo(x, y); }

    Ref<Container> window = make<Container>();
    Ref<UIStageText> field = make<UIStageText>(true, true);
};

TEST_F(StageText, StandsAboveEverythingOnlyWhileItIsEdited)
{
    field->paddingLeft(10);
    window->scale(2);
    frame();
    tap(260, 260);
    EXPECT_EQ(field->stageText()->stage(), native.get());
    place(110, 120.2);
    frame();
    EXPECT_EQ(field->stageText()->bounds(nullptr), (Rect{240, 240, 396, 120}))
        << "it follows the view, in whole pixels";

    keyboard::focus()->type("abc");
    keyboard::touchBegan({5, 5});
    EXPECT_EQ(field->stageText()->stage(), game.get());
    EXPECT_EQ(field->text(), "abc");
    EXPECT_EQ(heard, (Heard{"in", "change", "out"}));
    frame();
    EXPECT_EQ(field->stageText()->bounds(field), (Rect{10, 0, 198, 60}));

    tap(260, 260);
    field->visible(false);
    EXPECT_EQ(keyboard::focus(), nullptr);
    field->visible(true);

    field->editable(false);
    tap(260, 260);
    EXPECT_EQ(keyboard::focus(), nullptr);
}

TEST_F(StageText, AHintIsNoText)
{
    field->hint("Code");
    EXPECT_EQ(field->text(), "");
    field->text("Code");
    EXPECT_EQ(field->text(), "Code") << "not even when the player types the same";
}

TEST_F(StageText, ALineFeedAtTheEndEndsEditing)
{
    field->assignFocus();
    keyboard::focus()->type("ab");
    keyboard::focus()->press({EditKey::enter});
    EXPECT_EQ(field->text(), "ab");
    EXPECT_EQ(keyboard::focus(), nullptr);
    EXPECT_EQ(heard, (Heard{"in", "change", "out", "change"}));
}

TEST_F(StageText, SaysHowFarToMoveAboveAKeyboard)
{
    std::vector<std::pair<int, bool>> offsets;
    field->STAGETEXT_OFFSET().add(
        nullptr, [&](const UIStageText::Offset& to) { offsets.emplace_back(to.offset, to.activekeyboard); });
    field->height(35);
    const struct {
        double top, covered;
        int offset;
    } cases[] = {{900, 600, 335}, {300, 600, 0}, {100, 50, 85}, {40, 20, 40}, {300, 0, 0}, {-20, 0, -20}};
    for (const auto& [top, covered, offset] : cases) {
        place(0, top);
        field->assignFocus();
        keyboard::cover({0, covered, 640, 300});
        EXPECT_EQ(offsets.back(), std::pair(offset, true)) << top;
        keyboard::cover({});
        EXPECT_EQ(offsets.back(), std::pair(0, false));
        EXPECT_EQ(keyboard::focus(), nullptr);
    }
    place(0, 900);
    keyboard::cover({0, 600, 640, 300}); // for another field
    field->assignFocus();
    EXPECT_EQ(offsets.back(), std::pair(335, true));
    keyboard::cover({});
}

TEST_F(StageText, EndsQuietlyWhileItIsEdited)
{
    field->assignFocus();
    heard.clear();
    field->destroy();
    EXPECT_EQ(keyboard::focus(), nullptr);
    EXPECT_EQ(native->childCount(), 0u);
    EXPECT_TRUE(heard.empty());

    const auto page = game->addChild(make<Container>());
    const auto other = page->addChild(make<UIStageText>());
    other->assignFocus();
    page->removeFromParent();
    EXPECT_EQ(native->childCount(), 0u);
}
}
