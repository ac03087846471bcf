#include "gallery/menu/GameScreen.h"

#include "display/Image.h"
#include "display/PictureLoad.h"
#include "kit/MainScreen.h"
#include "model/UserData.h"

namespace gallery {
SettingCalloutViewController* gameScreen(Container& page)
{
    const Rect& window = Stage::game()->size();
    MainScreen::fit({window.width, window.height});
    const auto presenter = make<SettingCalloutViewController>();
    UIView* const layer = presenter->view();
    layer->autoresizingMask = UIViewAutoresizing::NONE;
    layer->frame(MainScreen::FRAME_FIX);
    layer->scale(MainScreen::scale());
    layer->moveTo(MainScreen::gameRectangle().x, MainScreen::gameRectangle().y);
    Stage::game()->addChild(layer);
    page.removedFromStage().add(&page, [presenter] { presenter->destroy(); });
    return presenter;
}

void signIn()
{
    const auto player = make<UserData>();
    player->element = "fire";
    player->day = 6;
    player->tuneEnergy(12, 22, 300);
    UserData::setUser(player);
}

void buttons(Container& page, std::vector<std::pair<std::string, std::function<void()>>> buttons)
{
    page.addChild(make<Image>(Texture::fromBitmap(readPicture("map/map_era1.png"))))->touchable(false);
    int number = 0;
    for (auto& [title, tapped] : buttons) {
        const Rect place{20.0 + number % 2 * 305, 16.0 + number / 2 * 66, 295, 56};
        page.addChild(button(title, place, &page, std::move(tapped)));
        ++number;
    }
}
}
