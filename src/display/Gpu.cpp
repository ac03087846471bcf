/*
 * Turns a list of steps into OpenGL ES calls, frame by frame. draw() sends all vertices at once
 * and then walks the steps: pictures go out through a shader made for the number of textures they
 * mix, while a filter diverts the steps inside it to a canvas, which is then drawn displaced onto
 * the target below. Textures are uploaded when a step binds them and carry the number of their
 * context, so that names from another context are not used. Program, vertex base and filter depth
 * carry over from step to step, and draw() resets them for each frame.
 */
#include "display/Gpu.h"

#include "display/TextureData.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <bit>
#include <cstddef>
#include <stdexcept>
#include <string>
#include <utility>

namespace {
// The number of the context in use, 0 when there is none. Numbers count up and are not given out
// twice, so a texture from an earlier context can be told from a present one.
unsigned currentContext = 0;
unsigned lastContext = 0;

// These values are the attribute locations. Each program binds its names to them, so one set of
// vertex pointers serves all programs.
enum Attribute : GLuint { place, source, limits, colour, slot };

// Indices of 16 bits reach 65536 vertices, which makes 16384 quads of four.
constexpr std::size_t indexedQuads = 65536 / 4;

// The place of the displacement shader among those that mix so many textures.
constexpr std::size_t displacing = DrawList::slots + 1;

// The first part of slot picks the texture. The other two, when set, push the limits 10000 outward
// in u or v, so that the later clamp no longer holds coordinates in that direction. The view
// scales and moves pixels into the range from -1 to 1.
const char* const vertexShader = R"(
attribute vec2 place;
attribute vec2 source;
attribute vec4 limits;
attribute vec4 colour;
attribute vec3 slot;
uniform vec4 view;
varying highp vec2 at;
varying highp vec3 from;
varying highp vec4 within;
varying vec4 tint;
void main() {
    at = place;
    from = vec3(source, slot.x);
    within = limits + vec4(-slot.yz, slot.yz) * 10000.0;
    tint = colour;
    gl_Position = vec4(place * view.xy + view.zw, 0.0, 1.0);
})";

// An atlas needs more than the ten bits that some phones calculate with by default.
const std::string fragmentHead = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#define highp
#endif
)";

// Picks the picture's own texture among those of the step.
std::string pictureShader(std::size_t textures)
{
    // Without textures the varyings for them are left out, and the colour alone is drawn.
    if (textures == 0) return fragmentHead + "varying vec4 tint;\nvoid main() {\n    gl_FragColor = tint;\n}";
    // Slot 0 keeps the white texel and so gives the plain colour. The numbers are compared halfway
    // between, which tolerates errors of interpolation: with two textures, below 1.5 means
    // texture1 and the rest texture2.
    std::string declared, chosen = "    vec4 texel = vec4(1.0);\n    if (from.z > 0.5) {\n";
    for (std::size_t i = 1; i <= textures; ++i) {
        const std::string number = std::to_string(i);
        declared += "uniform sampler2D texture" + number + ";\n";
        chosen += (i > 1 ? "        else " : "        ") +
                  (i < textures ? "if (from.z < " + number + ".5) " : std::string()) + "texel = texture2D(texture" +
                  number + ", place);\n";
    }
    // The clamp keeps linear filtering from drawing in neighbours on a shared texture.
    return fragmentHead + declared + R"(
varying highp vec3 from;
varying highp vec4 within;
varying vec4 tint;
void main() {
    highp vec2 place = clamp(from.xy, within.xy, within.zw);
)" + chosen +
           "    }\n    gl_FragColor = texel * tint;\n}";
}

const std::string displacementShader = fragmentHead + R"(
uniform sampler2D texture1;
uniform sampler2D texture2;
uniform highp vec2 canvas;
uniform highp vec2 shift;
uniform highp vec4 area;
varying highp vec2 at;
varying highp vec3 from;
void main() {
    highp vec2 place = clamp(at + (texture2D(texture2, from.xy).r - 0.5) * shift, area.xy, area.zw);
    gl_FragColor = texture2D(texture1, vec2(place.x / canvas.x, 1.0 - place.y / canvas.y));
})";

// Throws with the driver's message when the text does not compile.
GLuint compile(GLenum kind, const std::string& text)
{
    const GLuint shader = glCreateShader(kind);
    const char* const start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        char log[1000] = "";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        throw std::runtime_error(std::string("shader: ") + log);
    }
    return shader;
}

GLenum factor(BlendMode::Factor factor)
{
    switch (factor) {
    case BlendMode::zero: return GL_ZERO;
    case BlendMode::one: return GL_ONE;
    case BlendMode::sourceColour: return GL_SRC_COLOR;
    case BlendMode::oneMinusSourceColour: return GL_ONE_MINUS_SRC_COLOR;
    case BlendMode::sourceAlpha: return GL_SRC_ALPHA;
    case BlendMode::oneMinusSourceAlpha: return GL_ONE_MINUS_SRC_ALPHA;
    case BlendMode::destinationAlpha: return GL_DST_ALPHA;
    case BlendMode::oneMinusDestinationAlpha: return GL_ONE_MINUS_DST_ALPHA;
    case BlendMode::destinationColour: return GL_DST_COLOR;
    case BlendMode::oneMinusDestinationColour: return GL_ONE_MINUS_DST_COLOR;
    }
    // Reached only by a value outside the enumeration.
    return GL_ONE;
}

// The smallest power of two that is not below the size: 5 gives 8, and 8 stays 8.
int powerOfTwo(int size)
{
    int power = 1;
    while (power < size) power *= 2;
    return power;
}

// Stretches a picture to sides that are powers of two.
Bitmap stretched(const Bitmap& bitmap)
{
    Bitmap result(powerOfTwo(bitmap.width()), powerOfTwo(bitmap.height()));
    // Pixel centres are matched, not edges. From 3 pixels to 4 the step is 0.75, so x = 1 reads at
    // 1.5 * 0.75 - 0.5 = 0.625, between pixels 0 and 1. At the borders the position is held at 0
    // and the second pixel at the last one.
    const double stepX = double(bitmap.width()) / result.width(), stepY = double(bitmap.height()) / result.height();
    for (int y = 0; y < result.height(); ++y) {
        const double fromY = std::max(0.0, (y + 0.5) * stepY - 0.5);
        const int y0 = int(fromY), y1 = std::min(y0 + 1, bitmap.height() - 1);
        for (int x = 0; x < result.width(); ++x) {
            const double fromX = std::max(0.0, (x + 0.5) * stepX - 0.5);
            const int x0 = int(fromX), x1 = std::min(x0 + 1, bitmap.width() - 1);
            for (int part = 0; part < 4; ++part) {
                const double above = std::lerp(bitmap.pixel(x0, y0)[part], bitmap.pixel(x1, y0)[part], fromX - x0);
                const double below = std::lerp(bitmap.pixel(x0, y1)[part], bitmap.pixel(x1, y1)[part], fromX - x0);
                result.pixel(x, y)[part] = std::uint8_t(std::lerp(above, below, fromY - y0) + 0.5);
            }
        }
    }
    return result;
}

/// Whether each pixel of a picture covers just one of the screen.
bool pixelOnPixel(const DrawList::Vertex* corners, const TextureData& texture)
{
    // Positions went through float arithmetic, so a thousandth of a pixel counts as whole.
    const auto whole = [](float value) { return std::abs(value - std::round(value)) < 0.001f; };
    const DrawList::Vertex &first = corners[0], &next = corners[1], &opposite = corners[2];
    const float left = first.u * float(texture.width), width = opposite.u * float(texture.width) - left;
    const float top = first.v * float(texture.height), height = opposite.v * float(texture.height) - top;
    // An equal y along the first edge rules out turned pictures, and equal sizes rule out scaled
    // and mirrored ones. Corner 2 lies opposite corner 0.
    return !texture.repeat && whole(first.x) && whole(first.y) && whole(left) && whole(top) && next.y == first.y &&
           std::abs(opposite.x - first.x - width) < 0.001f && std::abs(opposite.y - first.y - height) < 0.001f;
}

// Leaves the new texture bound to the active unit, which upload() and bind() rely on. Null pixels
// only reserve the memory, with undefined content.
GLuint newTexture(int width, int height, const void* pixels, bool repeat)
{
    GLuint name = 0;
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    const GLint wrap = repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    // The default filter for shrinking needs mipmaps, and without them the texture would count as
    // incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    return name;
}
}

struct Gpu::Program {
    GLuint name;
    // Locations of uniforms. One that a shader lacks is -1, and setting it does nothing.
    GLint view, canvas, shift, area;

    explicit Program(const std::string& fragmentShader, std::size_t textures) : name(glCreateProgram())
    {
        glAttachShader(name, compile(GL_VERTEX_SHADER, vertexShader));
        glAttachShader(name, compile(GL_FRAGMENT_SHADER, fragmentShader));
        // Bindings take effect at linking, so they have to come before it.
        for (const auto& [attribute, text] :
             {std::pair{place, "place"}, {source, "source"}, {limits, "limits"}, {colour, "colour"}, {slot, "slot"}})
            glBindAttribLocation(name, attribute, text);
        glLinkProgram(name);
        GLint linked = 0;
        glGetProgramiv(name, GL_LINK_STATUS, &linked);
        if (!linked) throw std::runtime_error("the graphics driver refuses a shader");
        view = glGetUniformLocation(name, "view");
        canvas = glGetUniformLocation(name, "canvas");
        shift = glGetUniformLocation(name, "shift");
        area = glGetUniformLocation(name, "area");
        // Sampler numbers belong to the program and can be set only while it is current. They are
        // set once: texture1 reads unit 0, texture2 unit 1. The GL program changes here without
        // _used knowing, so use() has to follow, as it does after both callers.
        glUseProgram(name);
        for (std::size_t i = 0; i < textures; ++i)
            glUniform1i(glGetUniformLocation(name, ("texture" + std::to_string(i + 1)).c_str()), GLint(i));
    }
};

// A new one is all zero, so its size differs from the screen's and target() makes its texture.
struct Gpu::Canvas {
    GLuint texture, buffer;
    int width, height;
};

Gpu::Gpu() : _context(currentContext = ++lastContext)
{
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &_screen);
    GLint largest[2] = {};
    glGetIntegerv(GL_MAX_VIEWPORT_DIMS, largest);
    _largestView = std::min(largest[0], largest[1]);
    // Without a current context this gives null, which is the first sure sign that nothing can be
    // drawn.
    const auto* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    if (!extensions) throw std::runtime_error("no OpenGL ES context");
    _repeatsAnySize = std::string(extensions).find("GL_OES_texture_npot") != std::string::npos;

    std::vector<GLushort> indices;
    // Two triangles for each quad, whose corners go round: quad 1 gets 4, 5, 6, 4, 6, 7.
    for (std::size_t quad = 0; quad < indexedQuads; ++quad)
        for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(GLushort(quad * 4 + corner));
    glGenBuffers(1, &_indices);
    // This buffer and the one for vertices stay bound for good; the drawing methods do not bind
    // them again.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof indices[0], indices.data(), GL_STATIC_DRAW);

    glGenBuffers(1, &_vertices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    for (const GLuint attribute : {place, source, limits, colour, slot}) glEnableVertexAttribArray(attribute);

    // One transparent pixel.
    const std::uint32_t nothing = 0;
    _blank = newTexture(1, 1, &nothing, false);
}

// A newer Gpu may have taken over already, and then its number has to stay.
Gpu::~Gpu()
{
    // What it made on the GPU goes with the context.
    if (currentContext == _context) currentContext = 0;
}

// The same name may mean a different texture in another context, so it is deleted only in its own.
void Gpu::release(unsigned name, unsigned context)
{
    if (context == currentContext) glDeleteTextures(1, &name);
}

// Sends what holds() finds lacking and leaves the texture bound to the active unit. The pixels
// must not be empty.
void Gpu::upload(TextureData& texture)
{
    const int width = texture.width, height = texture.height;
    const bool anyWrap = _repeatsAnySize || (powerOfTwo(width) == width && powerOfTwo(height) == height);
    // Plain OpenGL ES 2 repeats only textures whose sides are powers of two. Here any change sends
    // the whole picture again, since its rows no longer match those on the GPU.
    if (texture.repeat && !anyWrap) {
        const Bitmap pixels = stretched(texture.pixels);
        texture.release();
        texture.smooth = true;
        texture.name = newTexture(pixels.width(), pixels.height(), pixels.pixel(0, 0), true);
    }
    else if (texture.name && texture.context == _context) {
        glBindTexture(GL_TEXTURE_2D, texture.name);
        // Only the changed rows go out, at full width, because the rows in memory lie one after
        // the other. With rows 10 to 14 changed, changedFrom is 10 and changedTo 15.
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, texture.changedFrom, width, texture.changedTo - texture.changedFrom,
                        GL_RGBA, GL_UNSIGNED_BYTE, texture.pixels.pixel(0, texture.changedFrom));
    }
    else {
        // Matches the linear filter that newTexture() sets, so that bind() knows the true state.
        // Where the size allows, the texture wraps even unasked, and repeating it later needs no
        // new one.
        texture.smooth = true;
        texture.name = newTexture(width, height, texture.pixels.pixel(0, 0), anyWrap);
    }
    texture.context = _context;
    // An empty range, from the height to 0, marks that no row waits to be sent.
    texture.changedFrom = height;
    texture.changedTo = 0;
    if (texture.restore) texture.pixels = {};
}

bool Gpu::holds(const TextureData& texture) const
{
    return texture.name && texture.context == _context && texture.changedFrom >= texture.changedTo;
}

bool Gpu::holds(const DrawList& list) const
{
    return std::ranges::all_of(list.steps, [this](const DrawList::Step& step) {
        return std::all_of(step.textures.begin(), step.textures.begin() + step.textureCount,
                           [this](const TextureData* texture) { return holds(*texture); });
    });
}

void Gpu::bind(int unit, TextureData& texture, bool smooth)
{
    // The unit has to be chosen first, since uploading, binding and filter settings all act on the
    // active one.
    glActiveTexture(GL_TEXTURE0 + unit);
    const bool known = texture.name && texture.context == _context;
    if (!holds(texture) && !texture.pixels.empty())
        upload(texture);
    else
        glBindTexture(GL_TEXTURE_2D, known ? texture.name : _blank);
    // The filter is kept by the texture, so it is sent only when it differs from the last one.
    if (texture.name && std::exchange(texture.smooth, smooth) != smooth)
        for (const GLenum use : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
            glTexParameteri(GL_TEXTURE_2D, use, smooth ? GL_LINEAR : GL_NEAREST);
}

const Gpu::Program& Gpu::program(std::size_t textures)
{
    // Rounding up keeps the number of shaders small: three textures use the program for four.
    const std::size_t mixed = textures ? std::bit_ceil(textures) : 0;
    const auto found = _programs.find(mixed);
    // A map does not move its entries when it grows, so _used and returned references remain
    // valid.
    return found != _programs.end() ? found->second
                                    : _programs.emplace(mixed, Program(pictureShader(mixed), mixed)).first->second;
}

const Gpu::Program& Gpu::displacementProgram()
{
    const auto found = _programs.find(displacing);
    return found != _programs.end() ? found->second
                                    : _programs.emplace(displacing, Program(displacementShader, 2)).first->second;
}

void Gpu::use(const Program& program)
{
    // The view is sent only when the program changes; draw() clears _used, so a new size reaches
    // the shaders in the next frame.
    if (_used == &program) return;
    _used = &program;
    glUseProgram(program.name);
    const auto across = float(_width + 2 * _margin), down = float(_height + 2 * _margin);
    // With a width of 800 and a margin of 100, across is 1000 and x from 0 to 800 maps to -0.8 to
    // 0.8. The minus for y turns the downward axis round.
    glUniform4f(program.view, 2 / across, -2 / down, -float(_width) / across, float(_height) / down);
}

void Gpu::clip(const std::optional<Rect>& area)
{
    if (!area) return glDisable(GL_SCISSOR_TEST);
    // Edges are rounded, not sizes, so areas that share an edge leave no gap: x = 10.4 with a
    // width of 5.2 covers 10 to 16.
    const auto edge = [](double value, int size) {
        return int(std::clamp(std::floor(value + 0.5), 0.0, double(size)));
    };
    const int left = edge(area->x, _width), right = edge(area->right(), _width);
    const int top = edge(area->y, _height), bottom = edge(area->bottom(), _height);
    glEnable(GL_SCISSOR_TEST);
    // OpenGL counts from the bottom: in a height of 600, a lower edge at 100 becomes 500.
    glScissor(left, _height - bottom, right - left, bottom - top);
}

void Gpu::target(std::size_t depth)
{
    if (depth == 0) return glBindFramebuffer(GL_FRAMEBUFFER, _screen);
    // One more is enough, because filters go deeper by one at a time.
    if (_canvases.size() < depth) _canvases.push_back({});
    Canvas& canvas = _canvases[depth - 1];
    if (canvas.width != _width || canvas.height != _height) {
        // The size has changed or the canvas is new. Deleting name 0 does nothing, and the frame
        // buffer is kept and only gets another texture.
        glDeleteTextures(1, &canvas.texture);
        glActiveTexture(GL_TEXTURE0);
        canvas = {newTexture(_width, _height, nullptr, false), canvas.buffer, _width, _height};
        if (!canvas.buffer) glGenFramebuffers(1, &canvas.buffer);
        glBindFramebuffer(GL_FRAMEBUFFER, canvas.buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, canvas.texture, 0);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, canvas.buffer);
}

void Gpu::drawVertices(const DrawList::Step& step)
{
    // Indices reach 65536 vertices, so the attributes move on with the steps.
    if (step.first < _base || step.first + step.count > _base + indexedQuads * 4) {
        // Vertices are then counted from this step on. A step may have at most 65536 of them, as
        // many as the indices reach.
        _base = step.first;
        const auto point = [this](GLuint attribute, int parts, GLenum type, bool normalized, std::size_t offset) {
            glVertexAttribPointer(attribute, parts, type, normalized, sizeof(DrawList::Vertex),
                                  reinterpret_cast<const void*>(_base * sizeof(DrawList::Vertex) + offset));
        };
        point(place, 2, GL_FLOAT, false, offsetof(DrawList::Vertex, x));
        point(source, 2, GL_FLOAT, false, offsetof(DrawList::Vertex, u));
        // Limits and colours arrive as 0 to 1, while slots keep their whole numbers for the
        // comparisons in the shader.
        point(limits, 4, GL_UNSIGNED_SHORT, true, offsetof(DrawList::Vertex, limits));
        point(colour, 4, GL_UNSIGNED_BYTE, true, offsetof(DrawList::Vertex, colour));
        point(slot, 3, GL_UNSIGNED_BYTE, false, offsetof(DrawList::Vertex, slot));
    }
    // Four vertices make six indices: a step 8 vertices past the base starts at index 12, byte 24.
    const std::size_t firstIndex = (step.first - _base) / 4 * 6;
    glDrawElements(GL_TRIANGLES, step.count / 4 * 6, GL_UNSIGNED_SHORT,
                   reinterpret_cast<const void*>(firstIndex * sizeof(GLushort)));
}

void Gpu::drawPictures(const DrawList& list, const DrawList::Step& step)
{
    // What lies pixel on pixel looks the same unmixed, and takes half the time where there is no graphics card.
    bool smooth = step.textureCount != 1;
    // Ends at the first picture that needs mixing. Quads with slot 0 show no texture and do not
    // matter; without textures smooth is already true, so textures[0] is not touched.
    for (std::uint32_t i = step.first; !smooth && i < step.first + step.count; i += 4)
        smooth = list.vertices[i].slot && !pixelOnPixel(&list.vertices[i], *step.textures[0]);
    for (int i = 0; i < step.textureCount; ++i) bind(i, *step.textures[i], smooth);
    use(program(step.textureCount));
    glBlendFunc(factor(step.blend.source), factor(step.blend.destination));
    clip(step.clip);
    drawVertices(step);
}

void Gpu::beginFilter()
{
    target(++_depth);
    // Clearing obeys the scissor, which would leave old pixels outside it.
    clip({});
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Gpu::endFilter(const DrawList& list, const DrawList::Step& step)
{
    // What may be read from the canvas: the screen, cut by the clip and by the upright rectangle
    // around the quad.
    Rect area{0, 0, double(_width), double(_height)};
    if (step.clip) area = area.intersection(*step.clip);
    const auto* corner = &list.vertices[step.first];
    const auto [left, right] = std::minmax({corner[0].x, corner[1].x, corner[2].x, corner[3].x});
    const auto [top, bottom] = std::minmax({corner[0].y, corner[1].y, corner[2].y, corner[3].y});
    area = area.intersection({left, top, right - left, bottom - top});

    // Comes before the early return, so that the depth stays balanced, and before the canvas is
    // read, since reading a texture while drawing into it is undefined. From depth 1 it falls to
    // 0, which is also the index of the canvas just left.
    target(--_depth);
    if (area.empty()) return;
    const Program& program = displacementProgram();
    use(program);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, _canvases[_depth].texture);
    bind(1, *step.textures[0]);
    glUniform2f(program.canvas, float(_width), float(_height));
    glUniform2f(program.shift, float(step.shift.x), float(step.shift.y));
    // Half a pixel inward are the centres of the outermost pixels, so linear filtering takes in
    // nothing from beyond the area.
    glUniform4f(program.area, float(area.x + 0.5), float(area.y + 0.5), float(area.right() - 0.5),
                float(area.bottom() - 0.5));
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    clip(step.clip);
    drawVertices(step);
}

void Gpu::sendVertices(const DrawList& list)
{
    // The same size in each frame lets the driver use its memory again. Without data it may still be drawing the last.
    const std::size_t size = list.vertices.size() * sizeof(DrawList::Vertex);
    // The room grows to powers of two and does not shrink: 5000 bytes take 8192.
    if (size > _room) _room = std::bit_ceil(size);
    glBufferData(GL_ARRAY_BUFFER, _room, nullptr, GL_STREAM_DRAW);
    glBufferSubData(GL_ARRAY_BUFFER, 0, size, list.vertices.data());
}

void Gpu::draw(const DrawList& list, int width, int height)
{
    _width = width;
    _height = height;
    _used = nullptr;
    // No step starts that far on, so the first one with vertices sets the attribute pointers.
    _base = list.vertices.size();
    _depth = 0;
    // Where one picture reaches beyond the view, drivers may clip all that goes out with it, which takes half as long
    // again. So the view is larger than the screen.
    _margin = std::clamp((_largestView - std::max(width, height)) / 2, 0, std::max(width, height));
    // With a largest view of 4096 and a screen of 1920 by 1080, the margin is 1088 and the view
    // 4096 wide. It holds for the canvases too, which have the size of the screen.
    glViewport(-_margin, -_margin, width + 2 * _margin, height + 2 * _margin);
    target(0);
    clip({});
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_BLEND);
    sendVertices(list);
    // Filters must begin and end in pairs, or the depth would run below 0.
    for (const auto& step : list.steps) {
        switch (step.action) {
        case DrawList::Action::draw: drawPictures(list, step); break;
        case DrawList::Action::beginFilter: beginFilter(); break;
        case DrawList::Action::endFilter: endFilter(list, step); break;
        }
    }
}

Bitmap Gpu::read(int width, int height) const
{
    Bitmap upsideDown(width, height), bitmap(width, height);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixel(0, 0));
    // OpenGL gives the bottom row first: of three rows, row 0 comes from row 2. Alpha is set to
    // full, since blending may have left less.
    for (int y = 0; y < height; ++y) {
        bitmap.copy(upsideDown, 0, height - 1 - y, width, 1, 0, y);
        for (int x = 0; x < width; ++x) bitmap.pixel(x, y)[3] = 255;
    }
    return bitmap;
}
