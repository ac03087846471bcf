#include "server/Captchas.h"

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <cairo.h>
#include <memory>

namespace {
constexpr std::string_view cookieName = "captcha";
constexpr std::string_view letters = "ABCDEFGHJKLMNPRSTUVWXYZ"; // none that look alike
constexpr int width = 260;
constexpr int height = 84;
constexpr std::int64_t lifetime = 15 * 60;
constexpr std::size_t mostSent = 5000;

/// Numbers that cannot be guessed from the last picture.
class Dice {
public:
    double between(double low, double high) { return low + (high - low) * next() / 255; }
    char letter() { return letters[next() % letters.size()]; }

private:
    unsigned char next()
    {
        if (_used == _bytes.size()) {
            _bytes = secureRandom(64);
            _used = 0;
        }
        return static_cast<unsigned char>(_bytes[_used++]);
    }

    Bytes _bytes;
    std::size_t _used = 0;
};

/// Tells a request that is sent again from one that tries another password under the same name.
std::string fingerprint(const Request& request)
{
    std::string text = request.path;
    for (const auto& [name, value] : request.parameters)
        if (name != "nocache") text += str('\n', name.size(), name, value.size(), value);
    return sha256(text);
}

/// A sheet of old paper with carved letters, each leaning its own way, and strokes across them.
std::string paint(std::string_view text, Dice& dice)
{
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> sheet{
        cairo_image_surface_create(CAIRO_FORMAT_RGB24, width, height), cairo_surface_destroy};
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> pen{cairo_create(sheet.get()), cairo_destroy};
    cairo_t* const p = pen.get();

    auto* const paper = cairo_pattern_create_linear(0, 0, 0, height);
    cairo_pattern_add_color_stop_rgb(paper, 0, 0.96, 0.90, 0.74);
    cairo_pattern_add_color_stop_rgb(paper, 1, 0.82, 0.70, 0.48);
    cairo_set_source(p, paper);
    cairo_paint(p);
    cairo_pattern_destroy(paper);

    const auto stroke = [&](double alpha, double thickness) {
        cairo_set_source_rgba(p, 0.45, 0.22, 0.08, alpha);
        cairo_set_line_width(p, thickness);
        cairo_move_to(p, -5, dice.between(10, height - 10));
        cairo_curve_to(p, width / 3.0, dice.between(-20, height + 20), width / 1.5, dice.between(-20, height + 20),
                       width + 5, dice.between(10, height - 10));
        cairo_stroke(p);
    };
    for (int i = 0; i < 5; ++i) stroke(0.25, dice.between(1, 5));

    cairo_select_font_face(p, "serif", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    const double step = (width - 30.0) / text.size();
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char letter[] = {text[i], '\0'};
        cairo_save(p);
        cairo_set_font_size(p, dice.between(46, 56));
        cairo_text_extents_t box;
        cairo_text_extents(p, letter, &box);
        cairo_translate(p, 15 + step * (i + 0.5) + dice.between(-3, 3), height / 2.0 + dice.between(-6, 6));
        cairo_rotate(p, dice.between(-0.3, 0.3));
        cairo_move_to(p, -box.x_bearing - box.width / 2, -box.y_bearing - box.height / 2);
        cairo_text_path(p, letter);
        cairo_set_source_rgb(p, dice.between(0.15, 0.4), dice.between(0.05, 0.15), 0.05);
        cairo_fill(p);
        cairo_restore(p);
    }
    for (int i = 0; i < 2; ++i) stroke(0.6, 1.5);

    std::string png;
    const auto write = [](void* out, const unsigned char* data, unsigned size) {
        static_cast<std::string*>(out)->append(reinterpret_cast<const char*>(data), size);
        return CAIRO_STATUS_SUCCESS;
    };
    cairo_surface_write_to_png_stream(sheet.get(), write, &png);
    return png;
}
}

Response Captchas::draw()
{
    Dice dice;
    Sent sent{.cookie = toHex(secureRandom(16)), .text = _fixedText, .time = wallClock::seconds()};
    while (sent.text.size() < 5 && _fixedText.empty()) sent.text += dice.letter();
    Response response{.body = paint(sent.text, dice), .type = "image/png", .cookie = str(cookieName, '=', sent.cookie)};

    const std::lock_guard lock(_mutex);
    while (!_sent.empty() && (_sent.size() >= mostSent || _sent.front().time + lifetime < sent.time)) _sent.pop_front();
    _sent.push_back(std::move(sent));
    return response;
}

void Captchas::check(const Request& request)
{
    const auto cookie = request.cookies.find(cookieName);
    if (cookie == request.cookies.end()) throw refusals::wrongCaptcha;
    const auto& typed = request.text("captcha");
    const auto use = fingerprint(request);

    const std::lock_guard lock(_mutex);
    const auto sent = std::ranges::find(_sent, cookie->second, &Sent::cookie);
    if (sent == _sent.end() || sent->time + lifetime < wallClock::seconds()) throw refusals::wrongCaptcha;
    if (!sent->usedBy.empty() && sent->usedBy != use) throw refusals::wrongCaptcha;
    sent->usedBy = use;
    const auto same = [](unsigned char a, unsigned char b) { return std::toupper(a) == std::toupper(b); };
    if (!std::ranges::equal(typed, sent->text, same)) {
        _sent.erase(sent);
        throw refusals::wrongCaptcha;
    }
}
