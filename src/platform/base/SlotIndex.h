#pragma once

#include "platform/base/FunctionRef.h"

#include <vector>

namespace tramvik::detail {

/// Maps hashes to slot numbers for the ordered containers. New slots are appended; freed ones are refilled first,
/// the last freed before the others.
class SlotIndex {
public:
    static constexpr int None = -1;

    SlotIndex() = default;
    SlotIndex(const SlotIndex&) = default;
    SlotIndex(SlotIndex&& other) noexcept;
    SlotIndex& operator=(SlotIndex other) noexcept;

    int Find(std::size_t hash, FunctionRef<bool(int)> matches) const;
    int Add(std::size_t hash);
    void Remove(int slot);
    void Clear();

    int Count() const { return count; }
    /// The first used slot after `slot`, or `None`. Pass `None` to start.
    int Next(int slot) const;

private:
    struct Link {
        std::size_t hash = 0;
        /// The next slot of the same bucket, or the next free one.
        int next = None;
        bool used = false;
    };

    std::size_t BucketOf(std::size_t hash) const;
    void Attach(int slot);
    void Grow();

    std::vector<Link> links;
    std::vector<int> buckets;
    int firstFree = None;
    int count = 0;
};

[[noreturn]] void ThrowMissingKey();
[[noreturn]] void ThrowDuplicateKey();

} // namespace tramvik::detail
