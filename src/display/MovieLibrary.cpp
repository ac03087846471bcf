#include "base/Background.h"
#include "base/DataError.h"
#include "base/Json.h"
#include "base/Zip.h"
#include "display/Movie.h"

#include <charconv>

/// All that the background can prepare; textures are made on the game's own thread.
struct MovieArchive {
    struct Part {
        std::string file;
        Rect area;
        Point pivot;
    };
    struct Script {
        std::shared_ptr<MovieScript> script; // its layers still lack their pictures
        std::vector<std::string> parts;      // one for each layer
    };
    std::map<std::string, Bitmap> pictures;
    std::map<std::string, Part> parts;
    std::map<std::string, Script> movies;
    std::string error;
};

namespace {
Ease easeNamed(const std::string& name)
{
    static const std::map<std::string, Ease> eases{{"", ease::linear},
                                                   {"linear", ease::linear},
                                                   {"quadIn", ease::quadIn},
                                                   {"quadOut", ease::quadOut},
                                                   {"cubicOut", ease::cubicOut},
                                                   {"quintOut", ease::quintOut},
                                                   {"sineInOut", ease::sineInOut},
                                                   {"backOut", ease::backOut},
                                                   {"bounceOut", ease::bounceOut},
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

std::uint32_t readColour(const std::string& text)
{
    std::uint32_t colour = 0;
    const char* const end = text.data() + text.size();
    if (text.size() != 6 || std::from_chars(text.data(), end, colour, 16).ptr != end)
        throw DataError("no colour: " + text);
    return colour;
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
        if (entry.has("tint")) key.tint = readColour(entry["tint"].toText());
        key.ease = easeNamed(entry["ease"].toText());
        if (!keys.empty() && key.frame <= keys.back().frame) throw DataError("keys are not in order");
        keys.push_back(key);
    }
    if (keys.empty()) throw DataError("a layer has no keys");
    return keys;
}

void readParts(const Value& description, MovieArchive& archive)
{
    for (const auto& [name, part] : description["pictures"].toMap()) {
        const std::string file = part["file"].toText();
        if (!archive.pictures.contains(file)) throw DataError("no picture " + file);
        const Rect area{part["x"].toNumber(), part["y"].toNumber(), part["width"].toNumber(),
                        part["height"].toNumber()};
        if (area.empty()) throw DataError("picture " + name + " has no size");
        const Value& pivot = part["pivot"];
        archive.parts[name] = {file, area, {pivot[std::size_t(0)].toNumber(), pivot[1].toNumber()}};
    }
}

void readMovies(const Value& description, MovieArchive& archive)
{
    const double rate = description.has("frameRate") ? description["frameRate"].toNumber() : 60;
    for (const auto& [id, movie] : description["movies"].toMap()) {
        auto& [script, parts] = archive.movies[id];
        script = std::make_shared<MovieScript>();
        script->frames = std::max(1, movie["frames"].toInt());
        script->frameRate = rate > 0 ? rate : 60;
        for (const Value& layer : movie["layers"].toList()) {
            const auto part = archive.parts.find(layer["picture"].toText());
            if (part == archive.parts.end())
                throw DataError("movie " + id + ": no picture " + layer["picture"].toText());
            parts.push_back(part->first);
            script->layers.push_back(
                {nullptr, part->second.pivot, blendNamed(layer["blend"].toText()), readKeys(layer["keys"])});
        }
    }
}

MovieArchive unpack(const std::string& name, const std::string& data)
{
    MovieArchive archive;
    try {
        Value description;
        for (auto& [file, content] : unzip(data, name)) {
            const std::string source = name + "/" + file;
            if (file == "library.json") {
                description = parseJson(content, source);
                continue;
            }
            try {
                archive.pictures[file] = Bitmap::decode(content);
            }
            catch (const std::exception& error) {
                throw DataError(source, error.what());
            }
        }
        if (!description.isMap()) throw DataError("has no library.json");
        readParts(description, archive);
        readMovies(description, archive);
    }
    catch (const std::exception& error) {
        const std::string what = error.what();
        archive.error = what.starts_with(name) ? what : name + ": " + what;
    }
    return archive;
}
}

void MovieLibrary::load(const std::string& name, std::string archive, Object* owner,
                        std::function<void(Ref<MovieLibrary>)> done, std::function<void(const std::string&)> failed)
{
    background<MovieArchive>(
        owner, [name, archive = std::move(archive)] { return unpack(name, archive); },
        [done = std::move(done), failed = std::move(failed)](MovieArchive& archive) {
            if (!archive.error.empty()) return failed(archive.error);
            const auto library = make<MovieLibrary>();
            library->build(archive);
            done(library);
        });
}

void MovieLibrary::build(MovieArchive& archive)
{
    std::map<std::string, Ref<Texture>> sheets, parts;
    for (auto& [file, bitmap] : archive.pictures) {
        sheets[file] = Texture::fromBitmap(std::move(bitmap));
        _textures.push_back(sheets[file]);
    }
    for (const auto& [name, part] : archive.parts) parts[name] = Texture::region(sheets[part.file], part.area);
    for (const auto& [id, movie] : archive.movies) {
        for (std::size_t i = 0; i < movie.parts.size(); ++i) movie.script->layers[i].picture = parts[movie.parts[i]];
        _movies[id] = movie.script;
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
