#pragma once

#include <string>

/// Shows what is traced over the top of the screen. The bar can be dragged down, which scrolls through the lines.
///
/// It begins to collect with showDebugger() or log(), which a player's build never calls.
namespace UIDebugger {
void showDebugger();
void hideDebugger();
void clear();

/// Traces a line that begins with its source in brackets.
void log(const std::string& from, const std::string& msg);
}
