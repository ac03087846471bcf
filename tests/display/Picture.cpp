#include "display/Container.h"
#include "display/DisplacementFilter.h"
#include "display/Image.h"
#include "display/Renderer.h"
#include "display/Window.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace {
constexpr std::uint32_t red = 0xFF0000, green = 0x00FF00, blue = 0x0000FF, white = 0xFFFFFF, black = 0;

/// A picture whose pixels are given by a function.
template <class F>
Bitmap paint(int width, int height, F colour)
{
    Bitmap bitmap(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            Bitmap dot(1, 1);
            dot.fill(colour(x, y));
            bitmap.copy(dot, 0, 0, 1, 1, x, y);
        }
    return bitmap;
}

Ref<Texture> plain(int width, int height, std::uint32_t argb)
{
    Bitmap bitmap(width, height);
    bitmap.fill(argb);
    return Texture::fromBitmap(bitmap);
}

template <class T>
Ref<T> at(Ref<T> node, double x, double y)
{
    node->moveTo(x, y);
    return node;
}

/// Draws a small tree with the real graphics context and reads the pixels back.
struct Picture : testing::Test {
    Picture() { Object::reap(); } // no texture of an earlier test is left to be restored
    static Window& window()
    {
        static auto* shared = [] {
            setenv("SDL_VIDEODRIVER", "offscreen", 1);
            return new Window("test", 64, 64);
        }();
        return *shared;
    }

    struct Root : Container {
        using Container::Container;
    };
    Ref<Root> root = make<Root>();
    Renderer renderer;
    Bitmap picture;

    void draw()
    {
        renderer.clear();
        root->render(renderer);
        window().draw(renderer.list());
        picture = window().picture();
    }

    std::uint32_t pixel(int x, int y) const
    {
        const auto* p = picture.pixel(x, y);
        return p[0] << 16 | p[1] << 8 | p[2];
    }
};

TEST_F(Picture, BlendModesTintAndOpacityMixAsTheyShould)
{
    const auto half = plain(4, 4, 0x80FFFFFF);
    const struct {
        BlendMode mode;
        std::uint32_t tint;
        double alpha;
        int wanted[3]; // over 0x406080
    } cases[] = {
        {blend::normal, white, 1, {0xA0, 0xB0, 0xC0}},   {blend::normal, red, 1, {0xA0, 0x30, 0x40}},
        {blend::normal, white, 0.5, {0x70, 0x88, 0xA0}}, {blend::add, white, 1, {0xC0, 0xE0, 0xFF}},
        {blend::multiply, white, 1, {0x40, 0x60, 0x80}}, {blend::multiply, black, 1, {0x20, 0x30, 0x40}},
        {blend::screen, white, 1, {0xA0, 0xB0, 0xC0}},   {blend::none, white, 1, {0x80, 0x80, 0x80}},
    };
    root->addChild(make<Quad>(64, 64, 0x406080));
    int x = 0;
    for (const auto& test : cases) {
        const auto image = root->addChild(at(make<Image>(half), x, 0));
        image->blendMode(test.mode);
        image->colour(test.tint);
        image->alpha(test.alpha);
        x += 8;
    }
    draw();
    x = 0;
    for (const auto& test : cases) {
        for (int part = 0; part < 3; ++part)
            EXPECT_NEAR(picture.pixel(x + 2, 2)[part], test.wanted[part], 1) << "case " << x / 8 << ", part " << part;
        x += 8;
    }
}

TEST_F(Picture, WhatFadesIsNoLongerOpaque)
{
    root->addChild(make<Quad>(64, 64, white));
    const auto scene = root->addChild(make<Root>());
    scene->addChild(make<Image>(plain(4, 4, 0xFFFF0000)))->blendMode(blend::none);
    for (const bool flat : {false, true}) {
        scene->alpha(1);
        if (flat) scene->flatten();
        draw();
        EXPECT_EQ(pixel(2, 2), red);
        scene->alpha(0.5);
        draw();
        EXPECT_NEAR(picture.pixel(2, 2)[1], 128, 1) << (flat ? "flattened" : "drawn anew");
    }
}

TEST_F(Picture, NeighboursInAnAtlasDontShineThrough)
{
    const auto atlas =
        Texture::fromBitmap(paint(12, 4, [](int x, int) { return x >= 4 && x < 8 ? 0xFF00FF00 : 0xFFFF0000; }));
    const auto image = root->addChild(at(make<Image>(Texture::region(atlas, {4, 0, 4, 4})), 3.3, 3.7));
    image->scale(7.3);
    draw();
    for (int x = 0; x < 64; ++x)
        for (int y = 0; y < 64; ++y) ASSERT_EQ(pixel(x, y) & red, 0u) << x << ", " << y;
    EXPECT_EQ(pixel(15, 15), green);
}

TEST_F(Picture, ARegionBeyondTheEdgeIsEmptyThere)
{
    const auto sheet = plain(8, 8, 0xFFFFFFFF);
    root->addChild(at(make<Image>(Texture::region(sheet, {4, -2, 6, 6})), 10, 10));
    draw();
    EXPECT_EQ(pixel(10, 11), black);
    EXPECT_EQ(pixel(10, 12), white);
    EXPECT_EQ(pixel(13, 15), white);
    EXPECT_EQ(pixel(14, 15), black);
}

TEST_F(Picture, WholePicturesTileWhateverTheirSize)
{
    const auto tile = Texture::fromBitmap(paint(3, 5, [](int x, int y) {
        return x == 0 ? 0xFFFF0000 : y == 0 ? 0xFF00FF00 : 0xFF0000FF;
    }));
    const auto wall = root->addChild(make<Image>(tile));
    wall->tile(30, 30);
    draw();
    for (int x = 0; x < 30; ++x)
        for (int y = 0; y < 30; ++y)
            ASSERT_EQ(pixel(x, y), x % 3 == 0 ? red : y % 5 == 0 ? green : blue) << x << ", " << y;
}

TEST_F(Picture, ClipsIntersectAndMoveWithTheirContainers)
{
    const auto outer = root->addChild(at(make<Root>(), 10, 10));
    outer->scale(2);
    outer->clip(Rect{0, 0, 10, 10});
    const auto inner = outer->addChild(make<Root>());
    inner->clip(Rect{5, 5, 100, 2});
    inner->addChild(make<Quad>(50, 50, red));
    outer->addChild(at(make<Quad>(50, 1, green), 0, 9));
    const auto shut = outer->addChild(make<Root>());
    shut->clip(Rect{5, 0, -3, 10});
    shut->addChild(make<Quad>(50, 50, blue));
    draw();
    EXPECT_EQ(pixel(20, 20), red);
    EXPECT_EQ(pixel(19, 20), black);
    EXPECT_EQ(pixel(20, 24), black);
    EXPECT_EQ(pixel(29, 23), red);
    EXPECT_EQ(pixel(30, 23), black);
    EXPECT_EQ(pixel(29, 28), green) << "after an inner clip the outer one holds again";
    EXPECT_EQ(pixel(30, 28), black);
}

TEST_F(Picture, AFlattenedContainerKeepsItsLookButNotItsPlace)
{
    const auto outer = root->addChild(make<Root>());
    const auto inner = outer->addChild(at(make<Root>(), 4, 4));
    inner->clip(Rect{0, 0, 4, 4});
    const auto quad = inner->addChild(make<Image>(plain(8, 8, 0xFFFF0000)));
    const auto beside = outer->addChild(at(make<Quad>(4, 4, green), 8, 4));
    inner->flatten();
    outer->flatten();
    draw();
    quad->colour(black);
    beside->destroy();
    outer->moveTo(20, 0);
    outer->scale(2);
    outer->alpha(0.5);
    draw();
    EXPECT_EQ(pixel(5, 5), black);
    EXPECT_NEAR(picture.pixel(30, 10)[0], 128, 1);
    EXPECT_NEAR(picture.pixel(38, 10)[1], 128, 1);
    EXPECT_EQ(pixel(30, 17), black) << "the clip inside moves and grows too";
    outer->unflatten();
    inner->unflatten();
    draw();
    EXPECT_EQ(pixel(30, 10), black);
    EXPECT_EQ(pixel(38, 10), black);
}

TEST_F(Picture, OneFilterShiftsTwoNodesByItsRepeatingMap)
{
    // Full red in every second column of four fetches from two pixels to the right, no red from two to the left.
    const auto map = Texture::fromBitmap(paint(8, 1, [](int x, int) { return x < 4 ? 0xFFFF0000 : 0xFF000000; }));
    const auto filter = make<DisplacementFilter>(map, 4, 0);
    const auto stripes =
        Texture::fromBitmap(paint(32, 8, [](int x, int) { return 0xFF000000 | unsigned(x * 4) << 8; }));
    for (const int y : {0, 16}) {
        const auto holder = root->addChild(at(make<Root>(), 8, y));
        holder->addChild(make<Image>(stripes));
        holder->filter(filter);
    }
    const auto column = [&](int x, int y) { return picture.pixel(8 + x, y)[1] / 4.0; };
    draw();
    for (const int y : {4, 20}) {
        EXPECT_NEAR(column(10, y), 12, 0.3);
        EXPECT_NEAR(column(14, y), 12, 0.3);
        EXPECT_NEAR(column(18, y), 20, 0.3) << "the map repeats";
    }
    filter->offset.x = -4;
    draw();
    EXPECT_NEAR(column(10, 4), 8, 0.3);
    root->childAt(0)->filter(nullptr);
    draw();
    EXPECT_NEAR(column(10, 4), 10, 0.3);
    EXPECT_EQ(pixel(2, 4), black);
}

TEST_F(Picture, EveryTextureSurvivesALostContext)
{
    const auto kept = plain(4, 4, 0xFFFF0000);
    const auto selfMade = plain(4, 4, 0xFF00FF00);
    Bitmap fresh(4, 4);
    fresh.fill(0xFF00FF00);
    int restored = 0;
    selfMade->onRestore([&] {
        ++restored;
        selfMade->upload(fresh);
    });
    root->addChild(make<Image>(kept));
    root->addChild(at(make<Image>(Texture::region(selfMade, {1, 1, 2, 2})), 8, 0));
    const auto flat = root->addChild(at(make<Root>(), 16, 0));
    flat->addChild(make<Image>(kept));
    flat->flatten();
    draw();
    for (int i = 0; i < 2; ++i) {
        window().loseContext();
        draw();
        EXPECT_EQ(pixel(2, 2), red);
        EXPECT_EQ(pixel(9, 1), green);
        EXPECT_EQ(pixel(18, 2), red);
        EXPECT_EQ(restored, i + 1);
    }
    EXPECT_TRUE(selfMade->pixels().empty()) << "pixels that come back by themselves need no copy";
}

TEST_F(Picture, ChangedPixelsShowAndDisposedOnesDont)
{
    const auto sheet = plain(8, 8, 0xFFFF0000);
    const auto part = Texture::region(sheet, {4, 4, 4, 4});
    root->addChild(make<Image>(part));
    draw();
    Bitmap dot(2, 2);
    dot.fill(0xFF00FF00);
    sheet->upload(dot, 4, 4);
    draw();
    EXPECT_EQ(pixel(1, 1), green);
    EXPECT_EQ(pixel(3, 3), red);
    sheet->dispose();
    part->dispose();
    draw();
    EXPECT_EQ(pixel(1, 1), black);
}

TEST_F(Picture, AStillScreenIsNotDrawnAgain)
{
    const auto sheet = plain(4, 4, 0xFFFF0000);
    const auto image = root->addChild(make<Image>(sheet));
    const auto drawn = [&] {
        renderer.clear();
        root->render(renderer);
        return window().show(renderer.list());
    };
    const auto frames = [&] {
        int count = 0;
        while (drawn()) ++count;
        return count;
    };
    EXPECT_GT(frames(), 0) << "the first one";
    const struct {
        const char* what;
        int frames;
        std::function<void()> change;
    } changes[] = {
        {"a move", 1, [&] { image->x(1); }},
        {"other pixels", 1, [&] { sheet->upload(Bitmap(1, 1), 0, 0); }},
        {"another blend mode", 1, [&] { image->blendMode(blend::multiply); }},
        {"a lost context", 2, [] { window().loseContext(); }},
        {"a window that was hidden, or has another size", 2, [] { window().forget(); }},
        {"nothing left", 1, [&] { image->destroy(); }},
    };
    for (const auto& test : changes) {
        test.change();
        EXPECT_EQ(frames(), test.frames) << test.what;
    }
}

TEST_F(Picture, NeighboursGoOutTogetherAcrossAtlasesAndColours)
{
    const Ref<Texture> atlases[] = {plain(8, 8, 0xFFFF0000), plain(8, 8, 0xFF00FF00)};
    for (int i = 0; i < 20000; ++i) {
        const auto image = root->addChild(make<Image>(atlases[i % 2]));
        if (i % 3 == 0) image->blendMode(blend::add);
        if (i % 7 == 0) root->addChild(make<Quad>(3, 3));
    }
    root->addChild(at(make<Image>(atlases[1]), 40, 40));
    draw();
    EXPECT_EQ(renderer.list().steps.size(), 2u) << "only the reach of the indices parts them";
    EXPECT_EQ(pixel(44, 44), green);
}
}
