#pragma once

#include <string>
#include <string_view>

/// What a player of the server answers to a line, in the language of the line.
std::string smallTalk(std::string_view message);
