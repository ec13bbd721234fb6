#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Where a currency's picture is shown.
// clang-format off
TRAMVIK_ENUM(ECurrencySpritePlacement, int,
    None = 0,
    ConfirmOverlay = 1,
    ShowcaseVehicleScrew = 2,
    CrateOpeningMenuWheel = 3,
    LeagueFreeReward = 4,
    LeagueShopItem = 5,
    LevelUpReward = 6,
    LuckyWheel = 7,
    ShopRewardUnit = 8,
    TreasureJourney = 9,
    RegionPackReward = 10,
    VehicleDetailScrews = 11,
    TransportPassPremiumMainReward = 12,
    TransportPassExtraRewardSmall = 13,
    TransportPassExtraRewardBig = 14,
    TransportPassReward = 15,
    PopUpOfferReward = 16,
    Generic_Xs = 17,
    Generic_S_or_M = 18,
    Generic_L_or_Xl = 19,
    GenericUnit_Xs = 20,
    GenericUnit_S_or_M = 21,
    GenericUnit_L_or_Xl = 22)
// clang-format on

} // namespace tramvik
