#pragma once

#include "server/Request.h"

#include <string_view>

/// A page in the game's look: carved stone, thin gold, and a scene of the game at the top. The content is markup.
Response htmlPage(std::string_view title, std::string_view content, int scene = 51);
