#include "display/LoadPicture.h"

#include "base/Background.h"
#include "base/File.h"
#include "base/Http.h"
#include "base/Settings.h"
#include "base/Text.h"

namespace {
using Done = std::function<void(LoadedPicture&)>;

void decode(const std::string& url, std::string data, Object* owner, Done done)
{
    const auto work = [url, data = std::move(data)]() -> LoadedPicture {
        try {
            return {Bitmap::decode(data), {}};
        }
        catch (const std::exception& error) {
            return {{}, str(url, ": ", error.what())};
        }
    };
    background<LoadedPicture>(owner, work, std::move(done));
}
}

void loadPicture(const std::string& url, Object* owner, std::function<void(LoadedPicture&)> done)
{
    const auto loaded = [url, owner, done = std::move(done)](std::string& data, const std::string& error) {
        if (error.empty()) return decode(url, std::move(data), owner, done);
        LoadedPicture failed{{}, error};
        done(failed);
    };
    if (url.starts_with("http://") || url.starts_with("https://"))
        fetch({.address = url, .cookies = true}, owner,
              [loaded](HttpReply& reply) { loaded(reply.body, reply.error); });
    else
        loadFile(settings::asset(url), owner, [loaded](LoadedFile& file) { loaded(file.data, file.error); });
}
