#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// A group of three regions that share one world-map scene and one player city.
TRAMVIK_ENUM(EContinent, int, None = 0, Continent1_America = 1, Continent2_Europe = 2, Continent3_Asia = 3)

} // namespace tramvik
