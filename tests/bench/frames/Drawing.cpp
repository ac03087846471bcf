// Draws the same pictures through the display tree and through SDL's own renderer and compares what a frame costs.
// SDL gets each text as one finished picture, while the tree puts it together from its letters.

#include "display/Container.h"
#include "display/FontBook.h"
#include "display/Image.h"
#include "display/Renderer.h"
#include "display/Snapshot.h"
#include "display/TextField.h"
#include "display/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <random>
#include <stdexcept>

#include <sys/wait.h>
#include <unistd.h>

namespace {
constexpr int width = 640, height = 960, pictures = 5000, texts = 200, rounds = 25, frames = 3, atlasSize = 1024,
              pieceSize = 64;

/// What one picture or text looks like, for both sides.
struct Piece {
    int atlas; ///< or `text`
    int column, row;
    double x, y, size, rotation;
    std::uint32_t tint;
};
constexpr int text = 2;

/// Pictures of two atlases in any order, and a text after every few of them.
std::vector<Piece> scatter()
{
    std::mt19937 random(1);
    const auto within = [&](double low, double high) { return std::uniform_real_distribution(low, high)(random); };
    std::vector<Piece> pieces;
    for (int i = 0; i < pictures; ++i) {
        if (i % (pictures / texts) == 0) {
            const int number = i / (pictures / texts);
            pieces.push_back({text, number % 5, number / 5});
        }
        pieces.push_back({int(random() % 2), int(random() % 16), int(random() % 16), within(0, width),
                          within(0, height), within(16, 48), within(0, 360), std::uint32_t(random() & 0xFFFFFF)});
    }
    return pieces;
}

/// First one atlas, then the other, then the texts.
std::vector<Piece> grouped(std::vector<Piece> pieces)
{
    std::ranges::stable_sort(pieces, {}, &Piece::atlas);
    return pieces;
}

Ref<TextField> write(const Piece& piece)
{
    const std::string words = "Level " + std::to_string(piece.row * 5 + piece.column);
    const auto field = make<TextField>(120, 24, words, "Sans", 18, 0xFFFFFF);
    field->moveTo(piece.column * 130, piece.row * 24);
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

/// Milliseconds of processor time for a frame.
struct Cost {
    double own = 1e9;     ///< until the graphics driver is told
    double thread = 1e9;  ///< all of the thread that draws
    double process = 1e9; ///< with the driver's threads, which also paint the pixels when there is no graphics card
};

double spent(clockid_t clock)
{
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/// One way to draw the pieces, in a window of its own.
class Side {
public:
    virtual ~Side() = default;

    /// Draws some frames and keeps the lowest costs so far, since other programs disturb the rest.
    void measure(int firstFrame)
    {
        SDL_GL_MakeCurrent(window, context);
        double own = 0;
        const double thread = spent(CLOCK_THREAD_CPUTIME_ID), process = spent(CLOCK_PROCESS_CPUTIME_ID);
        for (int frame = firstFrame; frame < firstFrame + frames; ++frame) {
            const double before = spent(CLOCK_THREAD_CPUTIME_ID);
            collect(frame);
            own += spent(CLOCK_THREAD_CPUTIME_ID) - before;
            show();
        }
        reinterpret_cast<void (*)()>(SDL_GL_GetProcAddress("glFinish"))(); // so that no work is left to the other side
        least.own = std::min(least.own, own / frames);
        least.thread = std::min(least.thread, (spent(CLOCK_THREAD_CPUTIME_ID) - thread) / frames);
        least.process = std::min(least.process, (spent(CLOCK_PROCESS_CPUTIME_ID) - process) / frames);
    }
    const Cost& cost() const { return least; }

protected:
    virtual void collect(int frame) = 0;
    virtual void show() = 0;
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;

private:
    Cost least;
};

class DisplayTree final : public Side {
public:
    explicit DisplayTree(const std::vector<Piece>& pieces) : _pieces(pieces)
    {
        window = _window.handle();
        context = SDL_GL_GetCurrentContext();
        const Ref<Texture> atlases[] = {Texture::fromBitmap(paintAtlas(1)), Texture::fromBitmap(paintAtlas(2))};
        for (const Piece& piece : pieces) {
            if (piece.atlas == text) {
                _nodes.push_back(_root->addChild(write(piece)));
                continue;
            }
            const Rect part{double(piece.column * pieceSize), double(piece.row * pieceSize), pieceSize, pieceSize};
            const auto image = _root->addChild(make<Image>(Texture::region(atlases[piece.atlas], part)));
            image->pivot(pieceSize / 2.0, pieceSize / 2.0);
            image->moveTo(piece.x, piece.y);
            image->scale(piece.size / pieceSize);
            image->colour(piece.tint);
            _nodes.push_back(image);
        }
    }

private:
    void collect(int frame) override
    {
        for (std::size_t i = 0; i < _pieces.size(); ++i)
            if (_pieces[i].atlas != text) _nodes[i]->rotation(degrees(_pieces[i].rotation + frame));
        _renderer.clear();
        _root->render(_renderer);
    }
    void show() override
    {
        _window.draw(_renderer.list());
        _window.present();
    }

    struct Root : Container {};
    const std::vector<Piece>& _pieces;
    Window _window{"tree", width, height};
    Ref<Root> _root = make<Root>();
    std::vector<Ref<Node>> _nodes;
    Renderer _renderer;
};

class SdlRenderer final : public Side {
public:
    explicit SdlRenderer(const std::vector<Piece>& pieces) : _pieces(pieces)
    {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
        window = SDL_CreateWindow("sdl", 0, 0, width, height, SDL_WINDOW_OPENGL);
        _renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        if (!_renderer) throw std::runtime_error(SDL_GetError());
        context = SDL_GL_GetCurrentContext();
        _atlases = {upload(paintAtlas(1)), upload(paintAtlas(2))};
        for (const Piece& piece : pieces)
            if (piece.atlas == text) _labels.push_back(upload(snapshot(*write(piece), {0, 0, 120, 24})));
    }
    ~SdlRenderer() override
    {
        SDL_DestroyRenderer(_renderer);
        SDL_DestroyWindow(window);
    }

private:
    SDL_Texture* upload(const Bitmap& bitmap)
    {
        SDL_Texture* const texture = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                                       bitmap.width(), bitmap.height());
        SDL_UpdateTexture(texture, nullptr, bitmap.pixel(0, 0), bitmap.width() * 4);
        SDL_SetTextureBlendMode(
            texture, SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                                SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                                SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD));
        return texture;
    }
    void collect(int frame) override
    {
        SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
        SDL_RenderClear(_renderer);
        auto label = _labels.begin();
        for (const Piece& piece : _pieces) {
            if (piece.atlas == text) {
                const SDL_Rect place{piece.column * 130, piece.row * 24, 120, 24};
                SDL_RenderCopy(_renderer, *label++, nullptr, &place);
                continue;
            }
            SDL_Texture* const atlas = _atlases[piece.atlas];
            const SDL_Rect part{piece.column * pieceSize, piece.row * pieceSize, pieceSize, pieceSize};
            const float size = float(piece.size);
            const SDL_FRect place{float(piece.x) - size / 2, float(piece.y) - size / 2, size, size};
            SDL_SetTextureColorMod(atlas, piece.tint >> 16, piece.tint >> 8, piece.tint);
            SDL_RenderCopyExF(_renderer, atlas, &part, &place, piece.rotation + frame, nullptr, SDL_FLIP_NONE);
        }
    }
    void show() override { SDL_RenderPresent(_renderer); }

    const std::vector<Piece>& _pieces;
    SDL_Renderer* _renderer = nullptr;
    std::array<SDL_Texture*, 2> _atlases{};
    std::vector<SDL_Texture*> _labels;
};

void compare(const char* order, const std::vector<Piece>& pieces)
{
    DisplayTree tree(pieces);
    SdlRenderer sdl(pieces);
    for (int round = 0; round < rounds; ++round) {
        tree.measure(round * frames);
        sdl.measure(round * frames);
    }
    std::printf("%d pictures, %d texts, %-18s display tree   SDL renderer   ratio\n", pictures, texts, order);
    const auto line = [](const char* what, double ours, double theirs) {
        std::printf("  %-41s %9.2f ms   %9.2f ms    %.2f\n", what, ours, theirs, ours / theirs);
    };
    line("its own code", tree.cost().own, sdl.cost().own);
    line("with the graphics driver's work", tree.cost().thread, sdl.cost().thread);
    line("painted without a graphics card", tree.cost().process, sdl.cost().process);
}
}

int main()
{
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    fontBook::add("Sans", "/usr/share/fonts/truetype/lato/Lato-Regular.ttf");
    const auto pieces = scatter();
    // Apart, since memory that was in use before is scattered.
    if (fork() == 0) {
        compare("atlases mixed", pieces);
        return 0;
    }
    wait(nullptr);
    compare("atlases grouped", grouped(pieces));
}
