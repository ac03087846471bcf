#include "server/Captchas.h"

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Number.h"
#include "base/Random.h"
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
constexpr std::size_t length = 5;
constexpr std::int64_t lifetime = 15 * 60;
constexpr std::size_t mostUsed = 50'000;
constexpr int mostTimes = 10; // that a request is answered; each may take a password's slow hash
constexpr std::size_t longestCookie = 64;

double between(double low, double high)
{
    return low + (high - low) * chance::unit();
}

/// Tells a request that is sent again from one that tries another password under the same name.
std::string fingerprint(const Request& request)
{
    std::string text = request.path;
    for (const auto& [name, value] : request.parameters)
        if (name != "nocache") text += str('\n', name.size(), name, value.size(), value);
    return sha256(text);
}

/// A sheet of old paper with carved letters, each leaning its own way, and strokes across them.
std::string paint(std::string_view text)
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
        cairo_move_to(p, -5, between(10, height - 10));
        cairo_curve_to(p, width / 3.0, between(-20, height + 20), width / 1.5, between(-20, height + 20), width + 5,
                       between(10, height - 10));
        cairo_stroke(p);
    };
    for (int i = 0; i < 5; ++i) stroke(0.25, between(1, 5));

    cairo_select_font_face(p, "serif", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    const double step = (width - 30.0) / text.size();
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char letter[] = {text[i], '\0'};
        cairo_save(p);
        cairo_set_font_size(p, between(46, 56));
        cairo_text_extents_t box;
        cairo_text_extents(p, letter, &box);
        cairo_translate(p, 15 + step * (i + 0.5) + between(-3, 3), height / 2.0 + between(-6, 6));
        cairo_rotate(p, between(-0.3, 0.3));
        cairo_move_to(p, -box.x_bearing - box.width / 2, -box.y_bearing - box.height / 2);
        cairo_text_path(p, letter);
        cairo_set_source_rgb(p, between(0.15, 0.4), between(0.05, 0.15), 0.05);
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

Captchas::Captchas(std::string fixedText) : _fixedText(std::move(fixedText)), _seal(toHex(secureRandom(32))) {}

Response Captchas::draw()
{
    const auto cookie = str(wallClock::seconds(), '-', toHex(secureRandom(16)));
    const std::lock_guard lock(_painting); // the fonts serve one thread at a time
    return {.body = paint(lettersOf(cookie)), .type = "image/png", .cookie = str(cookieName, '=', cookie)};
}

void Captchas::check(const Request& request)
{
    const auto found = request.cookies.find(cookieName);
    if (found == request.cookies.end()) throw refusals::wrongCaptcha;
    const auto& cookie = found->second;
    if (cookie.size() > longestCookie) throw refusals::wrongCaptcha; // the used ones are kept in memory
    const auto age = static_cast<double>(wallClock::seconds()) - toNumber(cookie.substr(0, cookie.find('-')));
    if (age < 0 || age > lifetime || !take(cookie, fingerprint(request))) throw refusals::wrongCaptcha;
    const auto same = [](unsigned char a, unsigned char b) { return std::toupper(a) == std::toupper(b); };
    if (!std::ranges::equal(request.text("captcha"), lettersOf(cookie), same)) throw refusals::wrongCaptcha;
}

std::string Captchas::lettersOf(std::string_view cookie) const
{
    if (!_fixedText.empty()) return _fixedText;
    std::string text;
    for (const unsigned char byte : parseHex(_seal.of({std::string(cookie)})).substr(0, length))
        text += letters[byte % letters.size()];
    return text;
}

bool Captchas::take(const std::string& cookie, const std::string& request)
{
    const std::lock_guard lock(_mutex);
    const auto serves = [&request](Use& use) { return use.request == request && ++use.times <= mostTimes; };
    if (const auto before = _usedBefore.find(cookie); before != _usedBefore.end()) return serves(before->second);
    if (_used.size() >= mostUsed) _usedBefore = std::exchange(_used, {});
    return serves(_used.try_emplace(cookie, Use{request}).first->second);
}
