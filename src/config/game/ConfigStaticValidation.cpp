/*
 * Decides whether a client value is close enough to the server's. Each overload reduces its pair
 * to a distance and a reference, and one shared rule judges them in double.
 */
#include "config/game/ConfigStaticValidation.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

bool CConfigStaticValidation::IsValueConsistent(double serverValue, double clientValue) const {
    return EvaluateConsistency(std::abs(serverValue - clientValue), serverValue);
}

bool CConfigStaticValidation::IsValueConsistent(float serverValue, float clientValue) const {
    // The explicit conversion selects the double overload; plain floats would call this method
    // again without end.
    return IsValueConsistent(double{serverValue}, double{clientValue});
}

bool CConfigStaticValidation::IsValueConsistent(std::int64_t serverValue, std::int64_t clientValue) const {
    // Unsigned, because the distance of two far-apart values does not fit the signed type.
    const auto high = static_cast<std::uint64_t>(std::max(serverValue, clientValue));
    const auto low = static_cast<std::uint64_t>(std::min(serverValue, clientValue));
    return EvaluateConsistency(static_cast<double>(high - low), static_cast<double>(serverValue));
}

bool CConfigStaticValidation::IsValueConsistent(int serverValue, int clientValue) const {
    return IsValueConsistent(std::int64_t{serverValue}, std::int64_t{clientValue});
}

// Either tolerance is enough, and both limits are exclusive. For a server value of 100, a distance
// of 4 passes because 5 > 4, but 5 fails. A zero or negative reference leaves only the absolute
// tolerance.
bool CConfigStaticValidation::EvaluateConsistency(double difference, double referenceValue) {
    constexpr double absoluteTolerance = 3.0;
    constexpr double relativeTolerance = 0.05;
    return difference < absoluteTolerance || referenceValue * relativeTolerance > difference;
}

} // namespace tramvik
