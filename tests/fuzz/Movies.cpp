#include "base/Background.h"
#include "base/Frame.h"
#include "display/Movie.h"
#include "display/MovieArchive.h"

/// Data that begins with "PK" is a whole archive, any other the description within one.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size)
{
    const std::string input(data, size);
    bool answered = false;
    MovieLibrary::load(
        "fuzz.zip", input.starts_with("PK") ? input : movieArchive(input), nullptr,
        [&](Ref<MovieLibrary> library) {
            answered = true;
            for (const auto& id : library->ids()) {
                const auto movie = library->movie(id);
                movie->playOnce();
                movie->advance(0.1);
                movie->contentBounds();
                movie->advance(1000);
            }
        },
        [&](const std::string&) { answered = true; });
    while (!answered) {
        settleBackground(1s);
        stepFrame(0s);
    }
    return 0;
}
