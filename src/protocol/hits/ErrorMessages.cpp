/*
 * Formats a logged line with its time before its text.
 */
#include "protocol/hits/ErrorMessages.h"

#include "platform/base/Format.h"

namespace tramvik {

std::string CErrorMessage::ToString() const {
    return Format("{0} - {1}", ClientTime, Error);
}

} // namespace tramvik
