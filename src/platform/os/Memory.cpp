#include "platform/os/Memory.h"

#include <malloc.h>

namespace tramvik {
namespace {

/// Left alone, the allocator gives each worker a heap, which stays as large as the largest picture that it painted.
[[maybe_unused]] const int heapsAreLimited = mallopt(M_ARENA_MAX, 2);

/// In bytes. Larger blocks, such as surfaces, go back to the system when they are freed. Left alone, the allocator soon
/// puts them into its heap, among others that stay.
constexpr int LargeBlock = 1 << 20;
[[maybe_unused]] const int largeBlocksStandAlone = mallopt(M_MMAP_THRESHOLD, LargeBlock);

} // namespace

void ReturnFreeMemory() {
    malloc_trim(0);
}

} // namespace tramvik
