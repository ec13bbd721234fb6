#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

// clang-format off
TRAMVIK_ENUM(ETutorialVoice, int,
    None, Tutorial_GoForCoal1, Tutorial_GoForCoal2, Tutorial_SendFirstDispatcher1, Tutorial_SendFirstDispatcher2,
    Tutorial_NeedCoalForIronOre1, Tutorial_NeedCoalForIronOre2, Tutorial_NeedCoalForIronOre3, Tutorial_SendCoal1,
    Tutorial_SendCoal2, Tutorial_SendCoal3, Tutorial_SendCoal4, Tutorial_SendCoal5, Tutorial_OpenShop,
    Tutorial_GoToCity1, Tutorial_GoToCity2, Tutorial_UpgradeVehicle1, Tutorial_UpgradeVehicle2,
    Tutorial_UpgradeVehicle3, Tutorial_UpgradeVehicle4, Tutorial_UpgradeVehicle5, Tutorial_UpgradeVehicle6,
    Tutorial_TransportPass, Tutorial_Leagues1, Tutorial_Leagues2, Tutorial_LookAtContracts, CityBuilding1,
    CityBuilding2, TooltipOpenFactory, TooltipClickOnContract, TooltipAllContracts, TooltipGoBackToCity,
    TooltipMoveMaterialToWarehouse, TooltipSpeedupFactoryProduction, TooltipStartFactoryProduction,
    TooltipCityBuildingButton, TooltipBuildRoad, TooltipGoToCity, TooltipTransportPass, TooltipOpenVehicles,
    TooltipRemoveRocks, TooltipSendVehicle, TooltipClaimReward, TooltipGoForCoal, TooltipClaimCoal, TooltipOpenShop)
// clang-format on

} // namespace tramvik
