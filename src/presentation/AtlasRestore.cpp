#include "presentation/AtlasRestore.h"

#include "presentation/ImageLoader.h"

void restoreFromFile(Texture& texture, const std::string& file)
{
    texture.onRestore([&texture, file, loader = Ref<ImageLoader>()]() mutable {
        loader = make<ImageLoader>(file, &texture, [&texture](Bitmap& picture) { texture.upload(picture); });
    });
}
