/*
 * Formats a booster as labelled text, in the order ID, duration, bonus value and override value.
 */
#include "protocol/values/StandaloneMiniGameBooster.h"

#include "platform/base/Format.h"

namespace tramvik {

std::string CStandaloneMiniGameBooster::ToString() const {
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, {6}: {7}", "Id", Id, "DurationInSeconds", DurationInSeconds,
                  "BonusValue", BonusValue, "OverrideValue", OverrideValue);
}

} // namespace tramvik
