#pragma once

#include "display/Bitmap.h"

#include <string>
#include <zip.h>

/// An animation library with this description and one picture, "a.png", 64 by 64.
inline std::string movieArchive(const std::string& description)
{
    zip_error_t error;
    zip_source_t* memory = zip_source_buffer_create(nullptr, 0, 0, &error);
    zip_source_keep(memory);
    zip_t* archive = zip_open_from_source(memory, ZIP_TRUNCATE, &error);
    const std::string picture = Bitmap(64, 64).encodePng();
    zip_file_add(archive, "library.json", zip_source_buffer(archive, description.data(), description.size(), 0), 0);
    zip_file_add(archive, "a.png", zip_source_buffer(archive, picture.data(), picture.size(), 0), 0);
    zip_close(archive);
    zip_source_open(memory);
    zip_stat_t stat;
    zip_source_stat(memory, &stat);
    std::string data(stat.size, '\0');
    zip_source_read(memory, data.data(), data.size());
    zip_source_close(memory);
    zip_source_free(memory);
    return data;
}
