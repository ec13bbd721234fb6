#include "config/city/ConfigStaticCity.h"

#include <algorithm>

namespace tramvik {

CConfigStaticCity::CConfigStaticCity() {
    // clang-format off
    AddRoad({-1, -13}, {-1,  -1});
    AddRoad({-2,  -7}, {-6,  -7});
    AddRoad({-6,  -8}, {-6, -12});
    AddRoad({-5, -12}, {-2, -12});
    AddRoad({ 0, -12}, { 5, -12});
    AddRoad({ 5, -11}, { 5,  -8});
    AddRoad({ 6, -12}, {11, -12});
    AddRoad({11, -11}, {11,  -8});
    AddRoad({ 4,  -7}, { 0,  -7});
    AddRoad({ 5,  -7}, {11,  -7});
    // clang-format on
}

void CConfigStaticCity::AddRoad(SInt2 from, SInt2 to) {
    const SInt2 step{std::clamp(to.x - from.x, -1, 1), std::clamp(to.y - from.y, -1, 1)};
    for (SInt2 cell = from; cell != to; cell = cell + step) {
        roads.push_back(cell);
    }
    roads.push_back(to);
}

bool CConfigStaticCity::IsPossibleToBuildOnPosition(int x, int y) const {
    const bool masked = x >= -20 && x <= -14 && y >= -2 && y <= 0;
    return !masked;
}

} // namespace tramvik
