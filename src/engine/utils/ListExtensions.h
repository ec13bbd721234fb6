#pragma once

#include "platform/base/Lists.h"
#include "platform/base/Random.h"

#include <algorithm>

namespace tramvik {

class CListExtensions {
public:
    /// In place, unseeded; every order is equally likely.
    template <class List> static void Shuffle(List& list) {
        for (int left = CountOf(list); left > 1; --left) {
            std::iter_swap(std::begin(list) + SharedRandom::Range(0, left), std::begin(list) + left - 1);
        }
    }
};

} // namespace tramvik
