#include "platform/os/Memory.h"

#include <malloc.h>

namespace tramvik {
namespace {

/// Left alone, the allocator gives each worker a heap, which stays as large as the largest picture that it painted.
[[maybe_unused]] const int heapsAreLimited = mallopt(M_ARENA_MAX, 2);
/// Pictures that come and go would leave holes in a heap, where the allocator puts them once it has freed a few.
[[maybe_unused]] const int picturesStandAlone = mallopt(M_MMAP_THRESHOLD, 1 << 20);
/// A heap that shrinks and grows by less than this, as in most frames, keeps its memory.
[[maybe_unused]] const int heapsKeepSome = mallopt(M_TRIM_THRESHOLD, 16 << 20);

} // namespace

void ReturnFreeMemory() {
    malloc_trim(0);
}

} // namespace tramvik
