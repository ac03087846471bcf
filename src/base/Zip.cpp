#include "base/Zip.h"

#include "base/DataError.h"

#include <array>
#include <memory>
#include <zip.h>

std::map<std::string, std::string> unzip(std::string_view data, std::string_view source)
{
    constexpr std::size_t most = 64 << 20;

    const auto fail = [&](std::string_view problem) -> DataError { return {source, problem}; };
    if (data.empty()) throw fail("is empty");
    zip_error_t error{};
    auto* buffer = zip_source_buffer_create(data.data(), data.size(), 0, &error);
    if (!buffer) throw fail(zip_error_strerror(&error));
    const std::unique_ptr<zip_t, decltype(&zip_discard)> archive(zip_open_from_source(buffer, ZIP_RDONLY, &error),
                                                                 zip_discard);
    if (!archive) {
        zip_source_free(buffer);
        throw fail(zip_error_strerror(&error));
    }

    std::map<std::string, std::string> files;
    std::size_t unpacked = 0;
    for (zip_int64_t i = 0; i < zip_get_num_entries(archive.get(), 0); ++i) {
        const std::string name = zip_get_name(archive.get(), i, 0);
        if (name.ends_with('/')) continue;
        const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive.get(), i, 0), zip_fclose);
        if (!file) throw fail(name + ": " + zip_strerror(archive.get()));
        std::string& content = files[name];
        std::array<char, 1 << 16> piece; // what the archive says of its sizes is not believed
        zip_int64_t size;
        while ((size = zip_fread(file.get(), piece.data(), piece.size())) > 0) {
            unpacked += size;
            if (unpacked > most) throw fail("unpacks to more than the game could ever need");
            content.append(piece.data(), size);
        }
        if (size < 0) throw fail(name + ": " + zip_file_strerror(file.get()));
    }
    return files;
}
