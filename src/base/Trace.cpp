#include "base/Trace.h"

#include <iostream>

void trace(std::string_view line)
{
    std::cerr << line << '\n';
    traced().dispatch(std::string(line));
}

Signal<const std::string&>& traced()
{
    static auto* signal = new Signal<const std::string&>;
    return *signal;
}
