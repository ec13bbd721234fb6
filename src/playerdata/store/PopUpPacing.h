#pragma once

#include <cstdint>

namespace tramvik {

class CDataDynamicOfferSet;

/// Spaces out the offers that pop up by themselves: each comes at its own interval, and an hour after any other.
class CPopUpPacing {
public:
    static std::int64_t NextTime(const CDataDynamicOfferSet& offerSet);
    static void OnPopUp(const CDataDynamicOfferSet& offerSet);
};

} // namespace tramvik
