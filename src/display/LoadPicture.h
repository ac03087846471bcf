#pragma once

#include "display/Bitmap.h"

#include <functional>

class Object;

struct LoadedPicture {
    Bitmap picture;
    std::string error; ///< empty when all went well; says what was wrong with which picture
};

/// Loads a picture that ships with the game ("icon/icon48x48.png") or lies at an http address, and calls back once,
/// between two frames.
void loadPicture(const std::string& url, Object* owner, std::function<void(LoadedPicture&)> done);
