#include "shell/MainScreen.h"

void MainScreen::fit(CGRect screen)
{
    const double shape = screen.height / screen.width, wanted = FRAME_FIX.height / FRAME_FIX.width;
    screenType = shape == wanted ? SCREEN_iPHONE : shape > wanted ? SCREEN_FIX_WIDTH : SCREEN_FIX_HEIGHT;
    scale = shape > wanted ? screen.width / FRAME_FIX.width : screen.height / FRAME_FIX.height;
    const double width = FRAME_FIX.width * scale, height = FRAME_FIX.height * scale;
    gameRectangle = {(screen.width - width) / 2, (screen.height - height) / 2, width, height};
}
