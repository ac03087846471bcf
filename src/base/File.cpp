#include "base/File.h"

#include "base/Background.h"
#include "base/DataError.h"

#include <fstream>
#include <iterator>

std::string readFile(const std::filesystem::path& path)
{
    std::ifstream file(path, std::ios::binary);
    if (!file || !std::filesystem::is_regular_file(path)) throw DataError(path.string(), "there is no such file");
    std::string data(std::istreambuf_iterator<char>(file), {});
    if (file.bad()) throw DataError(path.string(), "cannot be read");
    return data;
}

void loadFile(const std::filesystem::path& path, Object* owner, std::function<void(LoadedFile&)> done)
{
    const auto work = [path]() -> LoadedFile {
        try {
            return {readFile(path), {}};
        }
        catch (const std::exception& error) {
            return {{}, error.what()};
        }
    };
    background<LoadedFile>(owner, work, std::move(done));
}
