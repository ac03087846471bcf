#pragma once

#include "base/Callback.h"

#include <filesystem>
#include <string>

/// Reads a whole file. Throws a DataError that names it.
std::string readFile(const std::filesystem::path& path);

struct LoadedFile {
    std::string data;
    std::string error; ///< empty when all went well; names the file
};

/// Reads a file on another thread and calls back between two frames.
void loadFile(const std::filesystem::path& path, Object* owner, std::function<void(LoadedFile&)> done);
