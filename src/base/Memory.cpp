#include "base/Memory.h"

#if __has_include(<malloc.h>)
#include <malloc.h>
#endif

void keepMemorySmall()
{
#ifdef M_ARENA_MAX
    mallopt(M_ARENA_MAX, 2);               // otherwise each thread keeps a heap of its own
    mallopt(M_MMAP_THRESHOLD, 256 * 1024); // pictures
#endif
}
