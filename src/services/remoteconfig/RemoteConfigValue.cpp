/*
 * Derives every reading of a remote value from one text, so "15" gives 15, false and 0.15.
 */
#include "services/remoteconfig/RemoteConfigValue.h"

#include "platform/base/Strings.h"

namespace tramvik {

CRemoteConfigValue& CRemoteConfigValue::Init(std::string_view key, std::string_view text) {
    StringKey = key;
    StringValue = text == "true" ? "1" : text == "false" ? "0" : text;
    IntValue = ParseInt(StringValue).value_or(IntValue);
    // Only 1 counts as true; 2 gives false.
    BoolValue = IntValue == 1;
    FloatValue = static_cast<float>(IntValue) / 100;
    return *this;
}

} // namespace tramvik
