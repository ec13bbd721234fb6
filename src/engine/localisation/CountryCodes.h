#pragma once

#include "engine/localisation/CountryCode.h"

namespace tramvik {

/// One country of ISO 3166-1, or Kosovo. The codes are upper case.
struct CCountryCode {
    ECountryCode Code;
    std::string_view TwoCharName;
    std::string_view ThreeCharName;
};

/// Country codes to and from their texts.
class CCountryCodes {
public:
    static constexpr ECountryCode Empty = ECountryCode::None;

    /// Two or three letters in any case; `Empty`, with an error, for anything unknown.
    static ECountryCode GetCode(std::string_view countryCode);
    static bool IsEmpty(ECountryCode code) { return code == Empty; }
    /// Null for `Empty`.
    static const CCountryCode* TryGetCodeData(ECountryCode code);
    /// Both throw for `Empty`.
    static std::string_view GetStringTwoCharFormat(ECountryCode countryCode);
    static std::string_view GetStringThreeCharFormat(ECountryCode countryCode);
};

} // namespace tramvik
