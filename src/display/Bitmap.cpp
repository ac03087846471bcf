#include "display/Bitmap.h"

#include <png.h>
#include <turbojpeg.h>

#include <cstring>
#include <stdexcept>

namespace {
// Above every picture of the game and below what a crafted file could ask for.
constexpr int largestSide = 8192;

std::uint8_t multiplied(unsigned colour, unsigned alpha)
{
    return static_cast<std::uint8_t>((colour * alpha + 127) / 255);
}

/// Believes a size only when the data can hold so many pixels.
void requireSize(std::int64_t width, std::int64_t height, const std::string& data, std::int64_t mostPixelsInAByte)
{
    if (width < 1 || height < 1 || width > largestSide || height > largestSide)
        throw std::runtime_error("picture measures " + std::to_string(width) + " by " + std::to_string(height) +
                                 ", more than " + std::to_string(largestSide) + " or nothing");
    if (width * height / mostPixelsInAByte > std::int64_t(data.size()))
        throw std::runtime_error("picture ends too early");
}

/// What the file says about its density, as it is written there for 144 dpi.
constexpr std::string_view densePng{"pHYs\0\0\x16\x25\0\0\x16\x25\1", 13}, denseJpeg{"\1\0\x90\0\x90", 5};
constexpr std::size_t jpegDensityAt = 13;

bool isDense(std::string_view data)
{
    return data.substr(0, data.find("IDAT")).find(densePng) != std::string_view::npos ||
           (data.substr(6, 4) == "JFIF" && data.substr(jpegDensityAt, denseJpeg.size()) == denseJpeg);
}

Bitmap decodePng(const std::string& data)
{
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    const std::unique_ptr<png_image, void (*)(png_image*)> cleanUp(&png, png_image_free);
    if (!png_image_begin_read_from_memory(&png, data.data(), data.size())) throw std::runtime_error(png.message);
    requireSize(png.width, png.height, data, 8 * 1032); // eight pixels a byte, packed as tightly as the format can
    png.format = PNG_FORMAT_RGBA;
    Bitmap bitmap(int(png.width), int(png.height));
    if (!png_image_finish_read(&png, nullptr, bitmap.pixel(0, 0), 0, nullptr)) throw std::runtime_error(png.message);
    std::uint8_t* const end = bitmap.pixel(0, 0) + std::size_t(png.width) * png.height * 4;
    for (std::uint8_t* p = bitmap.pixel(0, 0); p != end; p += 4)
        if (p[3] != 255)
            for (int i = 0; i < 3; ++i) p[i] = multiplied(p[i], p[3]);
    return bitmap;
}

Bitmap decodeJpeg(const std::string& data)
{
    const std::unique_ptr<void, int (*)(void*)> jpeg(tjInitDecompress(), tjDestroy);
    const auto* bytes = reinterpret_cast<const unsigned char*>(data.data());
    int width = 0, height = 0, subsampling = 0, colours = 0;
    if (tjDecompressHeader3(jpeg.get(), bytes, data.size(), &width, &height, &subsampling, &colours) != 0)
        throw std::runtime_error(tjGetErrorStr2(jpeg.get()));
    requireSize(width, height, data, 8 * 64); // a bit for each block of 8 x 8
    Bitmap bitmap(width, height);
    if (tjDecompress2(jpeg.get(), bytes, data.size(), bitmap.pixel(0, 0), width, 0, height, TJPF_RGBA,
                      TJFLAG_STOPONWARNING | TJFLAG_LIMITSCANS) != 0)
        throw std::runtime_error(tjGetErrorStr2(jpeg.get()));
    return bitmap;
}
}

Bitmap::Bitmap(int width, int height) :
    _width(std::max(0, width)), _height(std::max(0, height)), _pixels(std::size_t(_width) * _height * 4)
{
}

Bitmap Bitmap::decode(const std::string& data)
{
    const bool png = data.starts_with("\x89PNG");
    if (!png && !data.starts_with("\xFF\xD8"))
        throw std::runtime_error(data.empty() ? "picture is empty" : "neither a PNG nor a JPEG");
    Bitmap bitmap = png ? decodePng(data) : decodeJpeg(data);
    if (isDense(data)) bitmap.density(2);
    return bitmap;
}

void Bitmap::fill(std::uint32_t argb)
{
    const unsigned alpha = argb >> 24;
    const std::uint8_t colour[] = {multiplied(argb >> 16 & 255, alpha), multiplied(argb >> 8 & 255, alpha),
                                   multiplied(argb & 255, alpha), std::uint8_t(alpha)};
    for (std::size_t i = 0; i < _pixels.size(); i += 4) std::memcpy(&_pixels[i], colour, 4);
}

void Bitmap::copy(const Bitmap& source, int sourceX, int sourceY, int width, int height, int x, int y)
{
    const int left = std::max({0, -sourceX, -x}), top = std::max({0, -sourceY, -y});
    const int right = std::min({width, source._width - sourceX, _width - x});
    const int bottom = std::min({height, source._height - sourceY, _height - y});
    if (left >= right) return;
    for (int row = top; row < bottom; ++row)
        std::memmove(pixel(x + left, y + row), source.pixel(sourceX + left, sourceY + row),
                     std::size_t(right - left) * 4);
}

std::string Bitmap::encodePng() const
{
    std::vector<std::uint8_t> straight = _pixels;
    for (std::size_t i = 0; i < straight.size(); i += 4)
        if (const unsigned alpha = straight[i + 3]; alpha != 0 && alpha != 255)
            for (int c = 0; c < 3; ++c)
                straight[i + c] = std::uint8_t(std::min(255u, (straight[i + c] * 255 + alpha / 2) / alpha));

    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = _width;
    png.height = _height;
    png.format = PNG_FORMAT_RGBA;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string data(size, '\0');
    if (!png_image_write_to_memory(&png, data.data(), &size, 0, straight.data(), 0, nullptr))
        throw std::runtime_error(png.message);
    data.resize(size);
    return data;
}
