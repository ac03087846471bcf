#pragma once

#include "base/Signal.h"
#include "base/Text.h"

/// Writes one line to the log. Never hand it addresses, tokens, passwords or receipts.
void trace(std::string_view line);

template <class... Pieces>
    requires(sizeof...(Pieces) > 1)
void trace(const Pieces&... pieces)
{
    trace(std::string_view(str(pieces...)));
}

/// Hears every line that is traced; the debug overlay listens here.
Signal<const std::string&>& traced();
