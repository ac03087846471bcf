#pragma once

#include <map>
#include <string>
#include <string_view>

/// Unpacks a zip archive: the files by their names. Throws a DataError that names the source, also when the
/// archive would unpack to more than 64 MB.
std::map<std::string, std::string> unzip(std::string_view archive, std::string_view source = {});
