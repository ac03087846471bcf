#include "KitTest.h"

#include "display/Snapshot.h"
#include "kit/CanvasTextureSet.h"
#include "kit/TextureCacheController.h"
#include "kit/TextureUtils.h"
#include "kit/UI9Slice.h"
#include "kit/UIView.h"

#include <gmock/gmock.h>

#include <stdexcept>

namespace {
Ref<Image> piece(int width, int height, bool repeat = false)
{
    const auto texture = Texture::fromBitmap(Bitmap(width, height));
    texture->repeat(repeat);
    return make<Image>(texture);
}

std::vector<Ref<Image>> pieces(int count, int width, int height, bool repeat = false)
{
    std::vector<Ref<Image>> all;
    while (count-- > 0) all.push_back(piece(width, height, repeat));
    return all;
}

TEST(Panels, KeepTheirCornersAtAnySize)
{
    const auto images = pieces(9, 16, 16);
    const auto panel = make<UI9Slice>(UI9Slice::NINE_SCALE);
    EXPECT_THROW(panel->initWithImages(pieces(3, 16, 16)), std::invalid_argument);
    panel->initWithImages(images);
    EXPECT_EQ(panel->width(), 48);
    panel->width(100);
    panel->height(60);
    const Rect expected[] = {{0, 0, 16, 16},   {16, 0, 68, 16}, {84, 0, 16, 16},  {0, 16, 16, 28}, {16, 16, 68, 28},
                             {84, 16, 16, 28}, {0, 44, 16, 16}, {16, 44, 68, 16}, {84, 44, 16, 16}};
    for (int i = 0; i < 9; ++i) EXPECT_EQ(images[i]->bounds(panel), expected[i]) << i;
    panel->width(20);
    EXPECT_FALSE(images[4]->visible()) << "no room between the corners";
    panel->width(100);
    EXPECT_EQ(images[4]->bounds(panel), expected[4]);
}

TEST(Panels, GrowAlongOneAxisOnlyWhenMadeOfThree)
{
    const auto images = pieces(3, 560, 8);
    const auto panel = make<UI9Slice>(UI9Slice::THREE_SCALE_VERTICAL)->initWithImages(images);
    panel->height(300);
    panel->width(100);
    EXPECT_EQ(panel->width(), 560);
    EXPECT_EQ(images[1]->bounds(panel), (Rect{0, 8, 560, 284}));
    EXPECT_EQ(images[2]->y(), 292);
    EXPECT_THROW(panel->scaleX(2), std::logic_error);
}

TEST(Panels, TileWhatRepeats)
{
    const auto images = pieces(3, 16, 16, true);
    make<UI9Slice>(UI9Slice::THREE_SCALE_HORIZONTAL)->initWithImages(images)->width(100);
    EXPECT_EQ(images[1]->textureCorners()[3], (Point{4.25, 1}));
    EXPECT_EQ(images[0]->textureCorners()[3], (Point{1, 1}));
}

TEST(Panels, ShowNoSeamWhereATileIsNotRepeated)
{
    Bitmap edge(4, 4);
    edge.fill(0xFFFFFFFF);
    for (int y = 0; y < 4; ++y) edge.pixel(3, y)[0] = 0;
    const auto texture = Texture::fromBitmap(edge);
    texture->repeat(true);
    const auto image = make<Image>(texture);
    image->height(12);
    TextureUtils::updateRepeatTexture(*image, *texture);
    const auto panel = make<UIView>();
    panel->addChild(image)->x(0.5);
    const Bitmap shown = snapshot(*panel, {0, 0, 5, 12});
    for (int y = 0; y < 12; ++y) EXPECT_EQ(shown.pixel(0, y)[0], 255) << "the far edge must not shine in at " << y;
}

TEST(TextureSets, CutPiecesAndGiveThoseThatRepeatTheirOwnTexture)
{
    Bitmap sheet(64, 64);
    sheet.pixel(20, 10)[3] = 77;
    const auto set = make<CanvasTextureSet>(sheet);
    const auto first = set->initSubTextureByRect("icon", {0, 0, 10, 10});
    const auto icon = set->initSubTextureByRect("icon", {10, 10, 30, 20});
    const auto tile = set->initSubTextureByRect("tile", {20, 10, 16, 7.5}, true);
    EXPECT_EQ(set->getSubTextureByName("icon"), icon);
    EXPECT_EQ(set->getSubTextureByName("none"), nullptr);
    EXPECT_TRUE(tile->repeat());
    EXPECT_EQ(tile->height(), 8);
    EXPECT_EQ(tile->pixels().pixel(0, 0)[3], 77);
    set->destroy();
    EXPECT_TRUE(tile->disposed());
    EXPECT_FALSE(first->disposed());
}

TEST(TextureCaches, FreeWhatNobodyRefersToTheEarliestFirst)
{
    const auto cache = make<TextureCacheController>(3);
    const auto row = make<Object>(), other = make<Object>();
    const auto deposit = [&](const char* name) { cache->deposit(Texture::fromBitmap(Bitmap(1, 1)), name, row); };
    const auto held = [&] {
        std::string names;
        for (const char* name : {"a", "b", "c", "d", "e"})
            if (cache->hasTexture(name)) names += name;
        return names;
    };
    for (const char* name : {"a", "b", "c"}) deposit(name);
    EXPECT_THROW(deposit("a"), std::invalid_argument);
    cache->withdraw("c", other);
    for (const char* name : {"c", "b", "a"}) cache->setWeak(name, row);
    EXPECT_EQ(held(), "abc");
    deposit("d");
    EXPECT_EQ(held(), "acd") << "somebody still refers to c";
    cache->withdraw("a", row);
    deposit("e");
    EXPECT_EQ(held(), "acde") << "more than the limit, as all are in use";
    cache->setWeak("a", row);
    EXPECT_EQ(held(), "cde");
}
}
