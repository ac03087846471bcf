#include "display/TextField.h"
#include "gallery/GalleryPage.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/SingleCardIconLoader.h"

namespace {
void fill(Container& page)
{
    int id = 1;
    for (int y = 0; y < 5; ++y)
        for (int x = 0; x < 6; ++x, id += 13) {
            const auto card = make<UserCard>();
            card->cardDataID(id);
            const auto icon = page.addChild(make<SingleCardIconLoader>(card, false));
            icon->loadSmallImage();
            icon->quad()->visible(x == 5);
            icon->moveTo(10 + x * 104, y * 104);
            if (const auto flag = ArdentideUtil::getMiniFlagByElement(card->cardData()->element))
                page.addChild(flag)->moveTo(icon->x(), icon->y());
        }
    for (int slot = 0; slot < 5; ++slot)
        page.addChild(ArdentideUtil::getTroopIconByIndex(slot))->moveTo(10 + slot * 104, 530);
    double x = 10;
    for (const char* element : {"fire", "water", "forest", "light", "dark"}) {
        page.addChild(ArdentideUtil::getBgByElement(element))->moveTo(x, 580);
        page.addChild(ArdentideUtil::getMiniIconElementByElement(element))->moveTo(x + 4, 584);
        x += 124;
    }
}

const GalleryPage cards("Cards", fill);
}
