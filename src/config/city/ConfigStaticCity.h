#pragma once

#include "protocol/values/Int2.h"

#include <vector>

namespace tramvik {

/// The fixed layout of the city. Cells are counted from its middle, so both axes run from -50 to 49.
class CConfigStaticCity {
public:
    static constexpr int CityWidth = 100;
    static constexpr int CityHeight = 100;

    /// Where the highway meets the city. It is not among the roads.
    const SInt2 HighwayPosition{-1, -14};

    CConfigStaticCity();

    /// The roads that every city starts with.
    const std::vector<SInt2>& GetRoads() const { return roads; }
    bool IsPossibleToBuildOnPosition(int x, int y) const;

private:
    /// A straight run; both ends are included.
    void AddRoad(SInt2 from, SInt2 to);

    std::vector<SInt2> roads;
};

} // namespace tramvik
