#include "display/PictureLoad.h"

#include "base/Background.h"
#include "base/DataError.h"
#include "base/Http.h"
#include "base/Settings.h"

bool isWebAddress(std::string_view address)
{
    return address.starts_with("http://") || address.starts_with("https://");
}

Callback<LoadedFile&> loadData(const std::string& address, Object* owner, std::function<void(LoadedFile&)> done)
{
    Callback<LoadedFile&> callback(owner, std::move(done));
    if (isWebAddress(address)) {
        fetch({.address = address, .cookies = true}, owner, [callback](HttpReply& reply) mutable {
            LoadedFile loaded{std::move(reply.body), reply.error};
            callback.finish(loaded);
        });
        return callback;
    }
    try { // here, since work on another thread may read no settings
        loadFile(settings::asset(address), owner, [callback](LoadedFile& file) mutable { callback.finish(file); });
    }
    catch (const DataError& outside) {
        after(0s, owner, [callback, loaded = LoadedFile{{}, outside.what()}]() mutable { callback.finish(loaded); });
    }
    return callback;
}

Callback<LoadedPicture&> loadPicture(const std::string& address, Object* owner,
                                     std::function<void(LoadedPicture&)> done)
{
    Callback<LoadedPicture&> callback(owner, std::move(done));
    loadData(address, owner, [owner, callback, address](LoadedFile& loaded) mutable {
        if (!callback) return;
        if (!loaded.error.empty()) {
            LoadedPicture failed{{}, loaded.error};
            return callback.finish(failed);
        }
        background<LoadedPicture>(
            owner,
            [data = std::move(loaded.data),
             name = isWebAddress(address) ? "a picture from the server" : address]() -> LoadedPicture {
                try {
                    return {Bitmap::decode(data), {}};
                }
                catch (const std::exception& error) {
                    return {{}, name + ": " + error.what()};
                }
            },
            [callback](LoadedPicture& picture) mutable { callback.finish(picture); });
    });
    return callback;
}

Bitmap readPicture(const std::string& name)
{
    const std::string data = readFile(settings::asset(name));
    try {
        return Bitmap::decode(data);
    }
    catch (const std::exception& error) {
        throw DataError(name, error.what());
    }
}
