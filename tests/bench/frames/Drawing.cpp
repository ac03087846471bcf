// Draws the same pictures through the display tree and through SDL's own renderer and compares what a frame costs.

#include "display/Container.h"
#include "display/FontBook.h"
#include "display/Image.h"
#include "display/Renderer.h"
#include "display/Snapshot.h"
#include "display/TextField.h"
#include "display/Window.h"

#include <SDL.h>

#include <cstdio>
#include <ctime>
#include <random>

namespace {
constexpr int width = 640, height = 960, pictures = 5000, texts = 200, frames = 100, atlasSize = 1024, pieceSize = 64;

/// What one picture looks like, for both sides.
struct Piece {
    int atlas;
    int column, row;
    double x, y, size, rotation;
    std::uint32_t tint;
};

std::vector<Piece> scatter()
{
    std::mt19937 random(1);
    const auto within = [&](double low, double high) { return std::uniform_real_distribution(low, high)(random); };
    std::vector<Piece> pieces;
    for (int i = 0; i < pictures; ++i)
        pieces.push_back({int(random() % 2), int(random() % 16), int(random() % 16), within(0, width),
                          within(0, height), within(16, 48), within(0, 360), std::uint32_t(random() & 0xFFFFFF)});
    return pieces;
}

/// A text comes after every few pictures, so that neither side can draw them all in one go.
constexpr int picturesPerText = pictures / texts;

Ref<TextField> write(int number)
{
    const auto field = make<TextField>(120, 24, "Level " + std::to_string(number), "Sans", 18, 0xFFFFFF);
    field->moveTo(number % 5 * 130, number / 5 * 24);
    return field;
}

Bitmap paintAtlas(unsigned seed)
{
    std::mt19937 random(seed);
    Bitmap atlas(atlasSize, atlasSize), dot(8, 8);
    for (int y = 0; y < atlasSize; y += 8)
        for (int x = 0; x < atlasSize; x += 8) {
            dot.fill(random() | (x / 8 % 8 == 0 ? 0 : 0xC0000000));
            atlas.copy(dot, 0, 0, 8, 8, x, y);
        }
    return atlas;
}

/// Milliseconds of processor time.
struct Cost {
    double thread;  ///< in the thread that draws
    double process; ///< with all that the driver does; without a graphics card it also paints the pixels
};

Cost spent()
{
    const auto read = [](clockid_t clock) {
        timespec time;
        clock_gettime(clock, &time);
        return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
    };
    return {read(CLOCK_THREAD_CPUTIME_ID), read(CLOCK_PROCESS_CPUTIME_ID)};
}

template <class Frame>
Cost measure(Frame frame)
{
    for (int i = 0; i < 10; ++i) frame(i);
    const Cost before = spent();
    for (int i = 0; i < frames; ++i) frame(i);
    const Cost after = spent();
    return {(after.thread - before.thread) / frames, (after.process - before.process) / frames};
}

Cost drawTree(const std::vector<Piece>& pieces)
{
    struct Root : Container {};
    Window window("tree", width, height);
    const Ref<Texture> atlases[] = {Texture::fromBitmap(paintAtlas(1)), Texture::fromBitmap(paintAtlas(2))};
    const auto root = make<Root>();
    std::vector<Ref<Image>> images;
    for (const Piece& piece : pieces) {
        if (images.size() % picturesPerText == 0) root->addChild(write(int(images.size()) / picturesPerText));
        const Rect part{double(piece.column * pieceSize), double(piece.row * pieceSize), pieceSize, pieceSize};
        const auto image = root->addChild(make<Image>(Texture::region(atlases[piece.atlas], part)));
        image->pivot(pieceSize / 2.0, pieceSize / 2.0);
        image->moveTo(piece.x, piece.y);
        image->scale(piece.size / pieceSize);
        image->colour(piece.tint);
        images.push_back(image);
    }
    Renderer renderer;
    const Cost cost = measure([&](int frame) {
        for (std::size_t i = 0; i < pieces.size(); ++i) images[i]->rotation(degrees(pieces[i].rotation + frame));
        renderer.clear();
        root->render(renderer);
        window.draw(renderer.list());
        window.present();
    });
    for (const auto& atlas : atlases) atlas->dispose();
    return cost;
}

Cost drawSdl(const std::vector<Piece>& pieces)
{
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_Window* window = SDL_CreateWindow("sdl", 0, 0, width, height, SDL_WINDOW_OPENGL);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) std::printf("SDL: %s\n", SDL_GetError()), std::exit(1);
    const auto premultiplied =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    const auto upload = [&](const Bitmap& bitmap) {
        SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                                 bitmap.width(), bitmap.height());
        SDL_UpdateTexture(texture, nullptr, bitmap.pixel(0, 0), bitmap.width() * 4);
        SDL_SetTextureBlendMode(texture, premultiplied);
        return texture;
    };
    SDL_Texture* const atlases[] = {upload(paintAtlas(1)), upload(paintAtlas(2))};
    std::vector<SDL_Texture*> labels;
    for (int i = 0; i < texts; ++i) labels.push_back(upload(snapshot(*write(i), {0, 0, 120, 24})));
    const Cost cost = measure([&](int frame) {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (std::size_t i = 0; i < pieces.size(); ++i) {
            const Piece& piece = pieces[i];
            if (i % picturesPerText == 0) {
                const int number = int(i) / picturesPerText;
                const SDL_Rect place{number % 5 * 130, number / 5 * 24, 120, 24};
                SDL_RenderCopy(renderer, labels[number], nullptr, &place);
            }
            const SDL_Rect part{piece.column * pieceSize, piece.row * pieceSize, pieceSize, pieceSize};
            const float size = float(piece.size);
            const SDL_FRect place{float(piece.x) - size / 2, float(piece.y) - size / 2, size, size};
            SDL_SetTextureColorMod(atlases[piece.atlas], piece.tint >> 16, piece.tint >> 8, piece.tint);
            SDL_RenderCopyExF(renderer, atlases[piece.atlas], &part, &place, piece.rotation + frame, nullptr,
                              SDL_FLIP_NONE);
        }
        SDL_RenderPresent(renderer);
    });
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    return cost;
}
}

int main()
{
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    fontBook::add("Sans", "/usr/share/fonts/truetype/lato/Lato-Regular.ttf");
    const auto pieces = scatter();
    const Cost tree = drawTree(pieces), sdl = drawSdl(pieces);
    std::printf("%d pictures, %d texts; a frame costs       display tree   SDL renderer   ratio\n", pictures, texts);
    std::printf("  the drawing thread                        %9.2f ms   %9.2f ms    %.2f\n", tree.thread, sdl.thread,
                tree.thread / sdl.thread);
    std::printf("  with the graphics driver's threads        %9.2f ms   %9.2f ms    %.2f\n", tree.process, sdl.process,
                tree.process / sdl.process);
}
