#include "presentation/Cardasset.h"

#include "base/Text.h"
#include "model/GameMetaData.h"
#include "presentation/AtlasRestore.h"

bool Cardasset::initWithBitmapData(Bitmap& bitmapData)
{
    constexpr int size = 100, columns = 20;
    canvas = make<CanvasTextureSet>(std::move(bitmapData));
    cardsTexture.clear();
    for (int cell = 0; cell < GameMetaData::totalCards(); ++cell) {
        const Rect area{double(size * (cell % columns)), double(size * (cell / columns)), size, size};
        cardsTexture.push_back(canvas->initSubTextureByRect(str("cardid", cell + 1), area));
    }
    restoreFromFile(*canvas->canvasTexture, "spritesheet/cardasset.jpg");
    return true;
}

Texture* Cardasset::getTextureByID(int cardid)
{
    return cardid >= 1 && std::size_t(cardid) <= cardsTexture.size() ? cardsTexture[cardid - 1].get() : nullptr;
}
