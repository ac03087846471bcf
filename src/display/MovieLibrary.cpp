#include "base/Background.h"
#include "base/DataError.h"
#include "base/Json.h"
#include "base/Zip.h"
#include "display/Movie.h"

namespace {
// What the background can prepare; textures are made on the game's own thread.
struct Archive {
    Value description;
    std::map<std::string, Bitmap> pictures;
    std::string error;
};

Archive unpack(const std::string& name, const std::string& data)
{
    Archive archive;
    try {
        for (auto& [file, content] : unzip(data, name)) {
            const std::string source = name + "/" + file;
            if (file == "library.json") {
                archive.description = parseJson(content, source);
                continue;
            }
            try {
                archive.pictures[file] = Bitmap::decode(content);
            }
            catch (const std::exception& error) {
                throw DataError(source, error.what());
            }
        }
        if (!archive.description.isMap()) throw DataError(name, "has no library.json");
    }
    catch (const std::exception& error) {
        archive.error = error.what();
    }
    return archive;
}

Ease easeNamed(const std::string& name)
{
    static const std::map<std::string, Ease> eases{
        {"", ease::linear},           {"linear", ease::linear},     {"quadIn", ease::quadIn},
        {"quadOut", ease::quadOut},   {"cubicOut", ease::cubicOut}, {"quintOut", ease::quintOut},
        {"sineInOut", ease::sineInOut}, {"backOut", ease::backOut}, {"bounceOut", ease::bounceOut},
        {"elasticOut", ease::elasticOut}};
    const auto found = eases.find(name);
    if (found == eases.end()) throw DataError("unknown curve " + name);
    return found->second;
}

std::optional<BlendMode> blendNamed(const std::string& name)
{
    static const std::map<std::string, std::optional<BlendMode>> modes{{"", {}},
                                                                       {"normal", blend::normal},
                                                                       {"add", blend::add},
                                                                       {"screen", blend::screen},
                                                                       {"multiply", blend::multiply}};
    const auto found = modes.find(name);
    if (found == modes.end()) throw DataError("unknown blend mode " + name);
    return found->second;
}

std::vector<MovieKey> readKeys(const Value& list)
{
    std::vector<MovieKey> keys;
    MovieKey key;
    for (const Value& entry : list.toList()) {
        const auto set = [&](const char* name, double& value, double factor = 1) {
            if (entry.has(name)) value = entry[name].toNumber() * factor;
        };
        set("frame", key.frame);
        set("x", key.x);
        set("y", key.y);
        set("scale", key.scaleX);
        set("scale", key.scaleY);
        set("scaleX", key.scaleX);
        set("scaleY", key.scaleY);
        set("rotation", key.rotation, degrees(1));
        set("alpha", key.alpha);
        if (entry.has("tint")) key.tint = std::stoul(entry["tint"].toText(), nullptr, 16) & 0xFFFFFF;
        key.ease = easeNamed(entry["ease"].toText());
        if (!keys.empty() && key.frame <= keys.back().frame) throw DataError("keys are not in order");
        keys.push_back(key);
    }
    if (keys.empty()) throw DataError("a layer has no keys");
    return keys;
}
}

void MovieLibrary::load(const std::string& name, std::string archive, Object* owner,
                        std::function<void(Ref<MovieLibrary>)> done, std::function<void(const std::string&)> failed)
{
    background<Archive>(
        owner, [name, archive = std::move(archive)] { return unpack(name, archive); },
        [name, done = std::move(done), failed = std::move(failed)](Archive& archive) {
            const auto library = make<MovieLibrary>();
            try {
                if (!archive.error.empty()) throw DataError(archive.error);
                library->build(archive.description, archive.pictures);
            }
            catch (const std::exception& error) {
                library->dispose();
                return failed(archive.error.empty() ? name + ": " + error.what() : archive.error);
            }
            done(library);
        });
}

void MovieLibrary::build(const Value& description, const std::map<std::string, Bitmap>& pictures)
{
    std::map<std::string, Ref<Texture>> sheets;
    for (const auto& [file, bitmap] : pictures) {
        sheets[file] = Texture::fromBitmap(bitmap);
        _textures.push_back(sheets[file]);
    }
    struct Picture {
        Ref<Texture> texture;
        Point pivot;
    };
    std::map<std::string, Picture> parts;
    for (const auto& [name, part] : description["pictures"].toMap()) {
        const auto sheet = sheets.find(part["file"].toText());
        if (sheet == sheets.end()) throw DataError("no picture " + part["file"].toText());
        const Rect area{part["x"].toNumber(), part["y"].toNumber(), part["width"].toNumber(), part["height"].toNumber()};
        if (area.empty()) throw DataError("picture " + name + " has no size");
        const Value& pivot = part["pivot"];
        parts[name] = {Texture::region(sheet->second, area), {pivot[std::size_t(0)].toNumber(), pivot[1].toNumber()}};
    }
    const double rate = description.has("frameRate") ? description["frameRate"].toNumber() : 60;
    for (const auto& [id, movie] : description["movies"].toMap()) {
        const auto script = std::make_shared<MovieScript>();
        script->frames = std::max(1, movie["frames"].toInt());
        script->frameRate = rate > 0 ? rate : 60;
        for (const Value& layer : movie["layers"].toList()) {
            const auto part = parts.find(layer["picture"].toText());
            if (part == parts.end()) throw DataError("movie " + id + ": no picture " + layer["picture"].toText());
            script->layers.push_back({part->second.texture, part->second.pivot, blendNamed(layer["blend"].toText()),
                                      readKeys(layer["keys"])});
        }
        _movies[id] = script;
    }
}

Ref<Movie> MovieLibrary::movie(const std::string& id)
{
    return make<Movie>(_movies.at(id), this);
}

std::vector<std::string> MovieLibrary::ids() const
{
    std::vector<std::string> all;
    for (const auto& [id, script] : _movies) all.push_back(id);
    return all;
}

void MovieLibrary::dispose()
{
    for (const auto& texture : _textures) texture->dispose();
}
