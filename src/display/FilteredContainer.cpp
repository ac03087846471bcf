#include "display/FilteredContainer.h"

#include "display/Snapshot.h"

void FilteredContainer::filters(std::vector<ImageFilter> filters)
{
    if (filters == _filters) return;
    _filters = std::move(filters);
    _picture = nullptr;
}

void FilteredContainer::draw(Renderer& renderer)
{
    if (_filters.empty()) return Container::draw(renderer);

    _scale.follow(renderer.toStage());
    double margin = 2; // letters and smooth edges reach a little beyond their measures
    for (const auto& filter : _filters) margin += reach(filter);
    const Rect bounds = contentBounds();
    const Point corner{std::floor((bounds.x - margin) * _scale), std::floor((bounds.y - margin) * _scale)};

    Renderer content;
    content.enter({_scale, 0, 0, _scale, -corner.x, -corner.y}, 1, std::nullopt);
    Container::draw(content);
    content.leave();
    if (!_picture || content.list() != _content.list()) {
        Bitmap picture(int(std::ceil((bounds.right() + margin) * _scale - corner.x)),
                       int(std::ceil((bounds.bottom() + margin) * _scale - corner.y)));
        paint(content, picture);
        for (const auto& filter : _filters) applyFilter(filter, picture, _scale);
        _picture = Texture::fromBitmap(picture);
        _area = {corner.x / _scale, corner.y / _scale, picture.width() / _scale, picture.height() / _scale};
        _content = std::move(content);
    }
    renderer.rectangle(_picture, _area);
}
