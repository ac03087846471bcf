#pragma once

#include "base/Xml.h"
#include "model/LevelData.h"

/// Reads the "playing" element with which the server answers the start of a level. Throws a DataError when the level
/// or a monster that a stage's condition needs is missing.
LevelData readLevel(const XmlNode& playing);
