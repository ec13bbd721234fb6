#pragma once

#include <cstdint>

namespace tramvik {

/// Counts the heap allocations that this thread makes from now on.
class AllocationCounter {
public:
    AllocationCounter();

    std::int64_t Count() const;

private:
    std::int64_t atStart;
};

} // namespace tramvik
