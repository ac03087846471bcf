#pragma once

#include "display/Movie.h"

/// Reads libraries of keyframed animations.
///
/// The function is called exactly once, on a later frame. A library that can't be read is named in the log and comes
/// as null, so that nobody waits for ever.
class SkeinUtil {
public:
    using Function = std::function<void(Ref<MovieLibrary>)>;

    /// Reads an archive of the game, such as "animate/battle/dimon03.zip".
    static void getMovieByZipFile(const std::string& url, Object* owner, Function onComplete);

    /// Reads an archive that is in memory already; the log calls it by the name.
    static void getMovieByZipClass(const std::string& name, std::string bytes, Object* owner, Function onComplete);
};
