#include "menu/quests/Flag.h"

#include "display/Renderer.h"

#include <cmath>

Flag::Flag(Ref<Texture> texture, double cloth) : Image(std::move(texture)), _cloth(cloth)
{
    AnimationClock::calm().stepped().add(this, [this](double seconds) { _time += seconds; });
}

void Flag::draw(Renderer& renderer)
{
    constexpr int strips = 12;
    const double left = _size.x, top = _size.y, width = _size.width, height = _size.height;
    const auto lift = [&](double x) {
        const double loose = std::max(0.0, x - _cloth) / (width - _cloth);
        return height * 0.05 * loose * std::sin(_time * 4 - loose * 5);
    };
    for (int i = 0; i < strips; ++i) {
        const double u = double(i) / strips, v = double(i + 1) / strips;
        const auto corner = [&](double across, double down) {
            const double x = across * width;
            return Corner{float(left + x), float(top + down * height + lift(x)), float(across), float(down),
                          colour() | 0xFF000000};
        };
        renderer.quad(texture(), {corner(u, 0), corner(v, 0), corner(v, 1), corner(u, 1)});
    }
}
