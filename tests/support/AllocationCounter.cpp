#include "support/AllocationCounter.h"

#include <cstdlib>
#include <new>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

namespace {
thread_local std::int64_t allocationsOnThisThread = 0;
}

#if __has_feature(address_sanitizer)

// The sanitizer owns operator new, and calls this for every allocation.
extern "C" void __sanitizer_malloc_hook(const volatile void*, std::size_t) {
    ++allocationsOnThisThread;
}

#else

void* operator new(std::size_t size) {
    ++allocationsOnThisThread;
    if (void* memory = std::malloc(size)) {
        return memory;
    }
    throw std::bad_alloc();
}

// What the memory resources use. The library's own delete frees it.
void* operator new(std::size_t size, std::align_val_t alignment) {
    ++allocationsOnThisThread;
    if (void* memory = std::aligned_alloc(static_cast<std::size_t>(alignment), size)) {
        return memory;
    }
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept {
    std::free(memory);
}

void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

#endif

namespace tramvik {

AllocationCounter::AllocationCounter() : atStart(allocationsOnThisThread) {}

std::int64_t AllocationCounter::Count() const {
    return allocationsOnThisThread - atStart;
}

} // namespace tramvik
