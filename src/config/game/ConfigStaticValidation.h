#pragma once

#include <cstdint>

namespace tramvik {

/// The tolerance within which a value that the client computed counts as the server's: 3 units or 5 %.
class CConfigStaticValidation {
public:
    bool IsValueConsistent(double serverValue, double clientValue) const;
    bool IsValueConsistent(float serverValue, float clientValue) const;
    bool IsValueConsistent(std::int64_t serverValue, std::int64_t clientValue) const;
    bool IsValueConsistent(int serverValue, int clientValue) const;

private:
    static bool EvaluateConsistency(double difference, double referenceValue);
};

} // namespace tramvik
