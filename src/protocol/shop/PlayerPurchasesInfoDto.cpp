/*
 * Converts the spending record between the client's struct and the transfer struct, copying all
 * six fields unchanged in both directions.
 */
#include "protocol/shop/PlayerPurchasesInfoDto.h"

namespace tramvik {

CPlayerPurchasesInfoDto SPlayerPurchasesInfo::GetTransportData() const {
    // Designated initialisers must follow the target's declaration order, which differs between
    // the two structs. Naming the fields keeps the equal-typed floats from being swapped.
    return {.PurchasesInPastWeek = PurchasesInPastWeek,
            .PurchasesInPastMonth = PurchasesInPastMonth,
            .PurchasesInPastQuarter = PurchasesInPastQuarter,
            .PurchasesInPast45Days = PurchasesInPast45Days,
            .PurchasesTotal = PurchasesTotal,
            .PlayerType = PlayerType};
}

SPlayerPurchasesInfo CPlayerPurchasesInfoDto::GetApplicationData() const {
    return {.PurchasesInPastMonth = PurchasesInPastMonth,
            .PurchasesInPast45Days = PurchasesInPast45Days,
            .PurchasesInPastQuarter = PurchasesInPastQuarter,
            .PurchasesInPastWeek = PurchasesInPastWeek,
            .PurchasesTotal = PurchasesTotal,
            .PlayerType = PlayerType};
}

} // namespace tramvik
