#pragma once

#include "base/Callback.h"

/// Makes a function that calls back exactly once: when somebody calls it, or, with the next frame, when all have
/// dropped it uncalled, as happens when the tween that was to call it is stopped. The callback is told whether it was
/// dropped.
///
///     tween(page, 0.5s).to(prop::y, 0).then(page, promise({this, [this] { letInputIn(); }}));
std::function<void()> promise(Callback<bool> callback);
