#pragma once

#include "platform/base/Exception.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"

#include <functional>
#include <iterator>

namespace tramvik::sandbox {

inline bool DrawChance(float chance) {
    return SharedRandom::Value() < chance;
}

/// Throws for an empty list.
template <class Items> auto DrawOne(const Items& items) {
    if (std::empty(items)) {
        throw Exception("There is nothing to draw from");
    }
    return *std::next(std::begin(items), SharedRandom::Range(0, CountOf(items)));
}

/// The weights need not add up to 1. Throws for an empty list.
template <class Items, class Weight> auto DrawWeighted(const Items& items, Weight weightOf) {
    double total = 0;
    for (const auto& item : items) {
        total += std::invoke(weightOf, item);
    }
    double draw = SharedRandom::Value() * total;
    for (const auto& item : items) {
        draw -= std::invoke(weightOf, item);
        if (draw < 0) {
            return item;
        }
    }
    return DrawOne(items);
}

} // namespace tramvik::sandbox
