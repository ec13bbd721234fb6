#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/challenges/ChallengesDto.h"
#include "protocol/city/DailyBuildingsDto.h"
#include "protocol/city/WasteDto.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/league/PlayerDataLeagueShopDto.h"
#include "protocol/logistics/TradeCenterDto.h"
#include "protocol/passes/LeaguePassDto.h"
#include "protocol/passes/TransportPassDto.h"
#include "protocol/rewards/LuckyWheelDataDto.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"
#include "protocol/shop/PlayerDataShopSortimentDto.h"
#include "protocol/state/ModifiedDataDto.h"

#include <cstdint>

namespace tramvik {

/// The part of the player's state that a new server day replaces.
struct CTransportUserInfoComplement {
    CSpecialOffersDto SpecialOffers;
    CWasteDumpsDto WasteDumpsDto;
    CChallengesDto Challenges;
    int TransportPassSeasonId = 0;
    Nullable<CModifiedDataDto> ModifiedData; ///< Applied after the replacements.
    CLuckyWheelDataDto WheelDataDto;
    CTransportPassDto TransportPass;
    CWasteContainersDto ContainersDto;
    CPlayerDataLeagueShopDto LeagueShop;
    CPlayerDataDynamicOffersDto DynamicOffers;
    CLeaguePassDto LeaguePass; ///< Absent when the player has none.
    CContractsDto Contracts;
    CDailyBuildingsDto DailyBuildings;
    CTradeCenterDto TradeCenter;
    std::int64_t DayRefreshTime = 0;

    /// Read as empty, one of these would take the player's pass, challenges or offers away.
    static constexpr std::string_view RequiredMembers =
        "SpecialOffers, WasteDumpsDto, Challenges, TransportPassSeasonId, WheelDataDto, TransportPass, ContainersDto, "
        "LeagueShop, DynamicOffers, Contracts, DailyBuildings, TradeCenter, DayRefreshTime";

    TRAMVIK_MEMBERS(SpecialOffers, WasteDumpsDto, Challenges, TransportPassSeasonId, ModifiedData, WheelDataDto,
                    TransportPass, ContainersDto, LeagueShop, DynamicOffers, LeaguePass, Contracts, DailyBuildings,
                    TradeCenter, DayRefreshTime)
};

} // namespace tramvik
