#include "display/Texture.h"

#include "display/Gpu.h"
#include "display/TextureData.h"

namespace {
/// Those that are still there.
std::vector<std::weak_ptr<TextureData>>& selfRestoring()
{
    static auto* list = new std::vector<std::weak_ptr<TextureData>>;
    std::erase_if(*list, [](const auto& data) { return data.expired(); });
    return *list;
}
}

void TextureData::restoreAll()
{
    for (const auto& entry : std::vector(selfRestoring()))
        if (const auto data = entry.lock(); data && !data->disposed) data->restore();
}

void TextureData::release()
{
    if (name) Gpu::release(name, context);
    name = 0;
}

void TextureData::change(int from, int to)
{
    changedFrom = std::min(changedFrom, from);
    changedTo = std::max(changedTo, to);
}

Texture::Texture(std::shared_ptr<TextureData> data, const Rect& area) : _data(std::move(data)), _area(area)
{
    const double width = std::max(1, _data->width), height = std::max(1, _data->height);
    const auto limit = [](double place, double size) {
        return std::uint16_t(std::clamp(place / size, 0.0, 1.0) * 65535 + 0.5);
    };
    _source = {float(area.x / width),
               float(area.y / height),
               float(area.width / width),
               float(area.height / height),
               {limit(area.x + 0.5, width), limit(area.y + 0.5, height), limit(area.right() - 0.5, width),
                limit(area.bottom() - 0.5, height)},
               area.x < 0 || area.y < 0 || area.right() > width || area.bottom() > height};
}

Ref<Texture> Texture::fromBitmap(Bitmap bitmap)
{
    auto data = std::make_shared<TextureData>(std::move(bitmap));
    const Rect whole{0, 0, double(data->width), double(data->height)};
    return make<Texture>(data, whole);
}

Ref<Texture> Texture::region(Ref<Texture> parent, const Rect& area)
{
    const Rect& outer = parent->_area;
    const double density = parent->_data->density;
    const Rect within{outer.x + area.x * density, outer.y + area.y * density, area.width * density,
                      area.height * density};
    return make<Texture>(parent->_data, within);
}

double Texture::width() const
{
    return _area.width / _data->density;
}

double Texture::height() const
{
    return _area.height / _data->density;
}

void Texture::repeat(bool value)
{
    if (_data->repeat == value) return;
    _data->repeat = value;
    if (!_data->pixels.empty()) _data->release(); // some GPUs need other pixels for it
}

bool Texture::repeat() const
{
    return _data->repeat && _area == Rect{0, 0, double(_data->width), double(_data->height)};
}

void Texture::upload(const Bitmap& bitmap)
{
    if (_data->disposed) return;
    _data->pixels = Bitmap(_data->width, _data->height);
    upload(bitmap, 0, 0);
}

void Texture::upload(const Bitmap& part, int x, int y)
{
    if (_data->pixels.empty()) return;
    _data->pixels.copy(part, 0, 0, part.width(), part.height(), x, y);
    _data->change(std::max(0, y), std::min(y + part.height(), _data->height));
}

const Bitmap& Texture::pixels() const
{
    return _data->pixels;
}

void Texture::onRestore(std::function<void()> restore)
{
    if (!_data->restore) selfRestoring().push_back(_data);
    _data->restore = std::move(restore);
    if (_data->name) _data->pixels = {};
}

void Texture::dispose()
{
    _data->disposed = true;
    _data->pixels = {};
    _data->release();
}

bool Texture::disposed() const
{
    return _data->disposed;
}
