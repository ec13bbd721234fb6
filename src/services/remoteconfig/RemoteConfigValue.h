#pragma once

#include <string>
#include <string_view>

namespace tramvik {

/// One remote value in each of its readings.
struct CRemoteConfigValue {
    /// A text that is not an integer leaves the numbers as they were.
    CRemoteConfigValue& Init(std::string_view key, std::string_view text);

    std::string StringKey;
    std::string StringValue; ///< "true" and "false" arrive as "1" and "0".
    int IntValue = 0;
    bool BoolValue = false;
    float FloatValue = 0; ///< A hundredth of `IntValue`.
};

} // namespace tramvik
