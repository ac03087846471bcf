#pragma once

#include "display/Bitmap.h"
#include "display/DrawList.h"

#include <map>

/// Draws with OpenGL ES 2 into the graphics context that was current when it was made. A new context needs a new Gpu;
/// textures come back by themselves.
class Gpu {
public:
    Gpu();
    ~Gpu();
    Gpu(const Gpu&) = delete;

    /// Draws a frame of the given size in pixels over black.
    void draw(const DrawList& list, int width, int height);

    /// Whether all pictures of a list lie on the GPU as they are now.
    bool holds(const DrawList& list) const;

    /// Reads back what was drawn last.
    Bitmap read(int width, int height) const;

    /// Frees a texture if its context still exists.
    static void release(unsigned name, unsigned context);

private:
    struct Program;
    struct Canvas;

    const Program& program(std::size_t textures);
    const Program& displacementProgram();
    void use(const Program& program);
    void sendVertices(const DrawList& list);
    void drawPictures(const DrawList& list, const DrawList::Step& step);
    void drawVertices(const DrawList::Step& step);
    void beginFilter();
    void endFilter(const DrawList& list, const DrawList::Step& step);
    void target(std::size_t depth);
    void clip(const std::optional<Rect>& area);
    bool holds(const TextureData& texture) const;
    void bind(int unit, TextureData& texture, bool smooth = true);
    void upload(TextureData& texture);

    unsigned _context;
    bool _repeatsAnySize;
    int _screen = 0; ///< the window's own frame buffer, which is not 0 everywhere
    int _width = 0;
    int _height = 0;
    int _largestView = 0;
    int _margin = 0; ///< by which the view is larger than the screen, see draw()
    unsigned _vertices = 0;
    std::size_t _room = 0; ///< bytes for vertices
    unsigned _indices = 0;
    unsigned _blank = 0; ///< an empty texture in place of those that are gone
    const Program* _used = nullptr;
    std::map<std::size_t, Program> _programs;
    std::vector<Canvas> _canvases; ///< what filters read, by depth
    std::size_t _depth = 0;
    std::size_t _base = 0; ///< the vertex that index 0 means at the moment
};
