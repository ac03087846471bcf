#include "base/Amf3.h"
#include "base/DataError.h"

#include <cstdlib>

/// Whatever comes in is read or refused; what was read survives being written and read again.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size)
{
    Value value;
    try {
        value = parseAmf3({data, size});
    }
    catch (const DataError&) {
        return 0;
    }
    const auto written = toAmf3(value);
    if (toAmf3(parseAmf3(written)) != written) std::abort();
    return 0;
}
