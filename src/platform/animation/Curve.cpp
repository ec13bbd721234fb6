/*
 * Evaluates a curve through keys as one cubic per pair of neighbours. The constructor sorts the
 * keys and fills in the slopes left out, and `Evaluate` relies on both.
 */
#include "platform/animation/Curve.h"

#include <algorithm>
#include <cmath>

namespace tramvik {
namespace {

// Keys at the same time have no slope between them, and 0 avoids dividing by zero.
float SlopeBetween(const CurveKey& from, const CurveKey& to) {
    return to.time > from.time ? (to.value - from.value) / (to.time - from.time) : 0;
}

float SmoothSlopeAt(std::span<const CurveKey> keys, size_t index) {
    if (keys.size() < 2) {
        return 0;
    }
    // The first and last key have one neighbour, so both slopes come from the same segment and
    // their mean is that slope. Inside, slopes of 1 and 3 give 1.5, and slopes of opposite sign
    // give 0, a flat peak.
    const size_t left = std::max<size_t>(index, 1);
    const size_t right = std::min(index, keys.size() - 2);
    const float before = SlopeBetween(keys[left - 1], keys[left]);
    const float after = SlopeBetween(keys[right], keys[right + 1]);
    // The harmonic mean is at most twice the gentler slope, which keeps the cubic between its two values.
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

} // namespace

Curve::Curve(std::initializer_list<CurveKey> points) : Curve(std::vector<CurveKey>(points)) {}

Curve::Curve(std::vector<CurveKey> points) : keys(std::move(points)) {
    // Keys at the same time keep their given order, which makes a jump: at that moment the last of
    // them applies.
    std::stable_sort(keys.begin(), keys.end(), [](const CurveKey& a, const CurveKey& b) { return a.time < b.time; });
    for (size_t index = 0; index < keys.size(); ++index) {
        for (float* slope : {&keys[index].inSlope, &keys[index].outSlope}) {
            if (std::isnan(*slope)) {
                *slope = SmoothSlopeAt(keys, index);
            }
        }
    }
}

Curve Curve::Constant(float value) {
    return {CurveKey{0, value}};
}

Curve Curve::Linear(std::initializer_list<CurveKey> points) {
    Curve curve(points);
    for (size_t index = 1; index < curve.keys.size(); ++index) {
        CurveKey& from = curve.keys[index - 1];
        CurveKey& to = curve.keys[index];
        from.outSlope = to.inSlope = SlopeBetween(from, to);
    }
    return curve;
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) {
        return 0;
    }
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](float moment, const CurveKey& key) { return moment < key.time; });
    if (next == keys.begin()) {
        return keys.front().value;
    }
    if (next == keys.end()) {
        return keys.back().value;
    }
    const CurveKey& previous = *(next - 1);
    // Never 0, since `next` is the first key later than `time` and `previous` is not later.
    const float span = next->time - previous.time;
    const float t = (time - previous.time) / span;
    const float rest = 1 - t;
    // The first part eases between the values with flat ends: from 0 to 1 it gives 0.15625 at a
    // quarter. The second bends it to the slopes and vanishes at both keys. With both slopes equal
    // to the segment's own, the sum is a straight line.
    return previous.value + (next->value - previous.value) * t * t * (3 - 2 * t) +
           span * t * rest * (previous.outSlope * rest - next->inSlope * t);
}

} // namespace tramvik
