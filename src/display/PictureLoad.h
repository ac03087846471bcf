#pragma once

#include "base/Callback.h"
#include "base/File.h"
#include "display/Bitmap.h"

struct LoadedPicture {
    Bitmap bitmap;
    std::string error; ///< empty when all went well
};

/// True for an address of the network, false for a file of the game.
bool isWebAddress(std::string_view address);

/// Loads bytes from a file of the game ("map/map_era1.png") or from the network, on another thread, and calls back
/// once between two frames. Network loads share the cookies of the game's requests. The callback's cut() ends the load.
Callback<LoadedFile&> loadData(const std::string& address, Object* owner, std::function<void(LoadedFile&)> done);

/// Loads and decodes a PNG or JPEG in the same way.
Callback<LoadedPicture&> loadPicture(const std::string& address, Object* owner,
                                     std::function<void(LoadedPicture&)> done);

/// Reads a picture of the game at once. Throws a DataError that names the file.
Bitmap readPicture(const std::string& name);
