#pragma once

#include "display/Texture.h"

#include <string>

/// Lets an atlas read its file again after a lost graphics context, so that its pixels need not stay in memory.
void restoreFromFile(Texture& texture, const std::string& file);
