#pragma once

#include "protocol/values/Int2.h"

#include <span>
#include <vector>

namespace tramvik {

/// Road cells as they travel: "3;7;3;8" is (3, 7) and (3, 8).
std::string ToRoadString(std::span<const SInt2> cells);

/// Each cell once. A pair that is incomplete or not made of integers is dropped.
std::vector<SInt2> ParseRoadString(std::string_view text);

} // namespace tramvik
