#include "platform/os/Memory.h"

#include <malloc.h>

namespace tramvik {
namespace {

/// Left alone, the allocator gives each worker a heap, which stays as large as the largest picture that it painted.
[[maybe_unused]] const int heapsAreLimited = mallopt(M_ARENA_MAX, 2);

} // namespace

void ReturnFreeMemory() {
    malloc_trim(0);
}

} // namespace tramvik
