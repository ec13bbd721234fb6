/*
 * Draws the number for a weighted pick and adds up the weights, rejecting bad ones.
 */
#include "engine/math/WeightedProbability.h"

#include "engine/math/ThreadSafeRandom.h"
#include "platform/base/Exception.h"

namespace tramvik {

int CWeightedProbability::Draw(int total, Random* customRandom) {
    return customRandom ? customRandom->Next(0, total) : CThreadSafeRandom::Next(0, total);
}

int CWeightedProbability::AddWeight(int sum, int weight, FunctionRef<std::string()> name) {
    if (weight < 0) {
        throw Exception("The weight of " + name() + " is negative");
    }
    // Both operands are non-negative here, so a sum that wraps shows up as a negative total.
    const int total = WrapAdd(sum, weight);
    if (total < 0) {
        throw Exception("The sum of the weights is too large");
    }
    return total;
}

} // namespace tramvik
