/*
 * Writes single parts of a duration for SKalvexTimeSpan::GetTime, which passes one unit at a time
 * and joins the results. The labelled providers append a label from a table indexed by the unit's
 * enum value, while the clock provider writes digits alone. An empty result makes GetTime skip the
 * part without counting it.
 */
#include "engine/timetext/KalvexTimeSpanProvider.h"

namespace tramvik {

void CKalvexTimeSpanProviderBase::SetLabel(EKalvexTimeSpanNumberType type, std::string label) {
    // Slots 0 to 4 match the enum; at throws std::out_of_range for a value beyond them.
    labels.at(static_cast<std::size_t>(type)) = std::move(label);
}

const std::string& CKalvexTimeSpanProviderBase::GetLabel(EKalvexTimeSpanNumberType type) const {
    return labels.at(static_cast<std::size_t>(type));
}

CKalvexTimeSpawnProviderDefault::CKalvexTimeSpawnProviderDefault(int maxParts) : maxDisplayParts(maxParts) {
    SetLabel(EKalvexTimeSpanNumberType::Seconds, "s");
    SetLabel(EKalvexTimeSpanNumberType::Minutes, "m");
    SetLabel(EKalvexTimeSpanNumberType::Hours, "h");
    SetLabel(EKalvexTimeSpanNumberType::Days, "d");
}

std::string CKalvexTimeSpawnProviderDefault::ConvertNumberToString(std::int64_t value, EKalvexTimeSpanNumberType type,
                                                                   bool) const {
    return std::to_string(value) + GetLabel(type);
}

std::string CKalvexTimeSpanProviderNoTrailingZeros::ConvertNumberToString(std::int64_t value,
                                                                          EKalvexTimeSpanNumberType type,
                                                                          bool isLastPart) const {
    return isLastPart ? "" : CKalvexTimeSpawnProviderDefault::ConvertNumberToString(value, type, isLastPart);
}

std::string CKalvexTimeSpanProviderHMS::ConvertNumberToString(std::int64_t value, EKalvexTimeSpanNumberType type,
                                                              bool) const {
    // Days do not count as a part, so the limit of three still covers the rest: 90000 gives
    // "01:00:00".
    if (type == EKalvexTimeSpanNumberType::None || type == EKalvexTimeSpanNumberType::Days) {
        return "";
    }
    // Pads to two digits: 5 becomes "05", 12 stays "12".
    return (value <= 9 ? "0" : "") + std::to_string(value);
}

} // namespace tramvik
