/*
 * Finds slot numbers by hash, while the caller compares the items behind them. Each bucket heads a
 * chain of used slots that runs through their links; freed slots form a list through the same
 * field. A slot keeps its number until it is removed or cleared, also when the buckets grow.
 */
#include "platform/base/SlotIndex.h"

#include "platform/base/Exception.h"

#include <algorithm>

namespace tramvik::detail {

SlotIndex::SlotIndex(SlotIndex&& other) noexcept
    : links(std::move(other.links)), buckets(std::move(other.buckets)), firstFree(other.firstFree), count(other.count) {
    // The count and the free list were copied, not moved, so the source must be reset to match its
    // emptied vectors.
    other.Clear();
}

SlotIndex& SlotIndex::operator=(SlotIndex other) noexcept {
    links = std::move(other.links);
    buckets = std::move(other.buckets);
    firstFree = other.firstFree;
    count = other.count;
    return *this;
}

int SlotIndex::Find(std::size_t hash, FunctionRef<bool(int)> matches) const {
    // Before the first `Add` there are no buckets to look in.
    if (count == 0) {
        return None;
    }
    for (int slot = buckets[BucketOf(hash)]; slot != None; slot = links[slot].next) {
        if (links[slot].hash == hash && matches(slot)) {
            return slot;
        }
    }
    return None;
}

int SlotIndex::Add(std::size_t hash) {
    int slot = firstFree;
    if (slot == None) {
        // Freed slots still take a link, so growth comes only when none is free: the fifth slot
        // takes 4 buckets to 8.
        if (links.size() == buckets.size()) {
            Grow();
        }
        slot = static_cast<int>(links.size());
        links.emplace_back();
    } else {
        firstFree = links[slot].next;
    }
    links[slot] = {.hash = hash, .used = true};
    Attach(slot);
    ++count;
    return slot;
}

// The slot must be in use, as the walk ends only on finding it. Following the address of the link
// lets the head of a chain be treated like the rest.
void SlotIndex::Remove(int slot) {
    int* link = &buckets[BucketOf(links[slot].hash)];
    while (*link != slot) {
        link = &links[*link].next;
    }
    *link = links[slot].next;
    links[slot] = {.next = firstFree};
    firstFree = slot;
    --count;
}

void SlotIndex::Clear() {
    links.clear();
    std::ranges::fill(buckets, None);
    firstFree = None;
    count = 0;
}

int SlotIndex::Next(int slot) const {
    for (++slot; slot < static_cast<int>(links.size()); ++slot) {
        if (links[slot].used) {
            return slot;
        }
    }
    return None;
}

std::size_t SlotIndex::BucketOf(std::size_t hash) const {
    // Integers and pointers hash to themselves, so spread their bits first.
    constexpr std::size_t goldenRatio = 0x9E3779B97F4A7C15;
    // The mask works because the bucket count is a power of two.
    return (hash * goldenRatio >> 32) & (buckets.size() - 1);
}

void SlotIndex::Attach(int slot) {
    int& bucket = buckets[BucketOf(links[slot].hash)];
    links[slot].next = bucket;
    bucket = slot;
}

void SlotIndex::Grow() {
    buckets.assign(std::max<std::size_t>(4, buckets.size() * 2), None);
    for (int slot = Next(None); slot != None; slot = Next(slot)) {
        Attach(slot);
    }
}

void ThrowMissingKey() {
    throw Exception("The key is not in the map");
}

void ThrowDuplicateKey() {
    throw Exception("The key is already in the map");
}

} // namespace tramvik::detail
