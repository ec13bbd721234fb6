#pragma once

#include "platform/json/Members.h"

namespace tramvik {

struct CPlayerPurchasesInfoDto;

/// The client's own copy of the player's spending.
struct SPlayerPurchasesInfo {
    float PurchasesInPastMonth = 0;
    float PurchasesInPast45Days = 0;
    float PurchasesInPastQuarter = 0;
    float PurchasesInPastWeek = 0;
    float PurchasesTotal = 0;
    int PlayerType = 0;

    CPlayerPurchasesInfoDto GetTransportData() const;
    bool operator==(const SPlayerPurchasesInfo&) const = default;
};

/// What the player has spent, and the class that the server puts them in.
struct CPlayerPurchasesInfoDto {
    float PurchasesInPastWeek = 0;
    float PurchasesInPastMonth = 0;
    float PurchasesInPastQuarter = 0;
    float PurchasesInPast45Days = 0;
    float PurchasesTotal = 0;
    int PlayerType = 0;

    SPlayerPurchasesInfo GetApplicationData() const;

    TRAMVIK_MEMBERS(PurchasesInPastWeek, PurchasesInPastMonth, PurchasesInPastQuarter, PurchasesInPast45Days,
                    PurchasesTotal, PlayerType)
};

} // namespace tramvik
