#pragma once

#include "display/ClockedNode.h"
#include "display/Texture.h"

#include <map>

struct MovieArchive;

/// One moment of a picture in a movie. Between two keys everything glides.
struct MovieKey {
    double frame = 0;
    double x = 0, y = 0;
    double scaleX = 1, scaleY = 1;
    double rotation = 0; ///< radians
    double alpha = 1;
    std::uint32_t tint = 0xFFFFFF;
    Ease ease = ease::linear; ///< how it glides here from the key before
};

/// A picture that takes part from its first key to its last.
struct MovieLayer {
    Ref<Texture> picture;
    Point pivot;
    std::optional<BlendMode> blend; ///< none: the movie's own
    std::vector<MovieKey> keys;
};

/// A keyframed animation: its layers, lowest first, and its length.
struct MovieScript {
    int frames = 1;
    double frameRate = 60;
    std::vector<MovieLayer> layers;
};

class MovieLibrary;

/// Plays a script. It moves only while it is on a clock or advanced by hand.
class Movie : public ClockedNode {
public:
    Movie(std::shared_ptr<const MovieScript> script, Ref<MovieLibrary> library);

    /// Plays on from the present frame to the last one and stops there.
    void playOnce() { _playing = true, _loops = false; }

    /// Plays on from the present frame and begins anew after the last one, until it is stopped.
    void loop() { _playing = _loops = true; }

    void stop() { _playing = false; }

    bool playing() const { return _playing; }

    int currentFrame() const { return static_cast<int>(_frame); }
    int frameCount() const { return _script->frames; }
    bool atEnd() const { return currentFrame() == frameCount() - 1; }

    void advance(double seconds) override;

    Rect contentBounds() const override;

protected:
    void draw(Renderer& renderer) override;

private:
    std::shared_ptr<const MovieScript> _script;
    Ref<MovieLibrary> _library; // holds the pictures
    double _frame = 0;
    bool _playing = false;
    bool _loops = false;
};

/// Shows pictures one after another, again and again. Like every movie it moves once it is on a clock.
Ref<Movie> flipBook(const std::vector<Ref<Texture>>& pictures, double frameRate = 12);

/// The movies of one archive: a zip with "library.json" and the pictures that it names.
///
///     { "frameRate": 60,
///       "pictures": {
///           "spark": { "file": "atlas.png", "x": 0, "y": 0, "width": 64, "height": 64, "pivot": [32, 32] } },
///       "movies": { "burst": { "frames": 18, "layers": [
///           { "picture": "spark", "blend": "add", "keys": [
///               { "frame": 0, "scale": 0.2 },
///               { "frame": 17, "scale": 2, "rotation": 90, "alpha": 0, "ease": "quadOut" } ] } ] } } }
///
/// A key says what differs from the one before. "x", "y", "scale", "scaleX", "scaleY", "rotation" in degrees, "alpha",
/// "tint" as "RRGGBB"; "ease" names the curve that leads to the key.
class MovieLibrary : public Object {
public:
    /// Reads an archive in the background. Exactly one of the two functions is called, on a later frame; the error
    /// names the archive and what is wrong with it.
    static void load(const std::string& name, std::string archive, Object* owner,
                     std::function<void(Ref<MovieLibrary>)> done, std::function<void(const std::string&)> failed);

    /// A new movie on its first frame. Throws std::out_of_range for an id that the library does not hold.
    Ref<Movie> movie(const std::string& id);

    std::vector<std::string> ids() const;

    /// Frees the pictures; movies that are still out draw nothing.
    void dispose();

private:
    void build(MovieArchive& archive);

    std::map<std::string, std::shared_ptr<const MovieScript>> _movies;
    std::vector<Ref<Texture>> _textures;
};
