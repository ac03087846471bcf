#include "kit/MainScreen.h"

#include "kit/UIScreen.h"

#include <algorithm>

void MainScreen::fit(CGRect window)
{
    const double across = window.width / FRAME_FIX.width;
    const double down = window.height / FRAME_FIX.height;
    _scale = std::min(across, down);
    _screenType = across == down ? SCREEN_iPHONE : across < down ? SCREEN_FIX_WIDTH : SCREEN_FIX_HEIGHT;
    const double width = FRAME_FIX.width * _scale;
    const double height = FRAME_FIX.height * _scale;
    _gameRectangle = {(window.width - width) / 2, (window.height - height) / 2, width, height};
}

double MainScreen::growth(const Rect& window)
{
    const auto [width, height] = UIScreen::applicationFrame();
    return scaleIn(window) / scaleIn({0, 0, width, height}) / UIScreen::scale();
}
