/*
 * Formats a dispatcher reward as labelled text, with the ID before the duration.
 */
#include "protocol/values/DispatcherReward.h"

#include "platform/base/Format.h"

namespace tramvik {

std::string SDispatcherReward::ToString() const {
    return Format("{0}: {1}, {2}: {3}", "Id", Id, "DurationInSeconds", DurationInSeconds);
}

} // namespace tramvik
