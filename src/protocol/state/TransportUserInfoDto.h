#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/account/CustomPlayerDataDto.h"
#include "protocol/ads/OfferWallDto.h"
#include "protocol/ads/RemainingAdDto.h"
#include "protocol/challenges/ChallengesDto.h"
#include "protocol/city/DailyBuildingsDto.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/city/PromoDataDto.h"
#include "protocol/city/WasteDto.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/contracts/DispatcherItemDto.h"
#include "protocol/events/PlayerDataLiveEventsDto.h"
#include "protocol/events/WeekendMiniEventDto.h"
#include "protocol/factories/FactoryItemDto.h"
#include "protocol/ids/LandForSale.h"
#include "protocol/inbox/MessagesData.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/league/PlayerDataLeagueShopDto.h"
#include "protocol/logistics/CargoTerminalDto.h"
#include "protocol/logistics/HyperloopDto.h"
#include "protocol/logistics/TradeCenterDto.h"
#include "protocol/materials/MaterialItemDto.h"
#include "protocol/minigames/StandaloneMiniGameDto.h"
#include "protocol/passes/TransportPassDto.h"
#include "protocol/profile/HeadquartersDto.h"
#include "protocol/profile/PlayerDataProfileDto.h"
#include "protocol/profile/PlayerDataProgressDto.h"
#include "protocol/profile/StoryProgressionDto.h"
#include "protocol/rewards/DailyRewardsDto.h"
#include "protocol/rewards/LuckyWheelDataDto.h"
#include "protocol/rewards/PityGachaDto.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"
#include "protocol/shop/InAppProductsDto.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"
#include "protocol/shop/PlayerDataShopSortimentDto.h"
#include "protocol/shop/PlayerPurchasesInfoDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/vehicles/PlayerDataEvolutionMergeDto.h"
#include "protocol/vehicles/VehiclesDto.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// The player's whole state, sent once per connection.
struct CTransportUserInfoDto {
    CPlayerDataProfileDto Profile;
    CPlayerDataProgressDto Progress;
    CPlayerDataCityDto City;
    std::vector<SCurrency> Currencies;
    CVehiclesDto Vehicles;
    Nullable<CPromoDataDto> Promo;
    CDailyLoginRewardsDto DailyLoginRewards;
    CWeekendMiniEventDto WeekendMiniEvent; ///< Absent when there is none.
    std::vector<CMaterialItemDto> Materials;
    CContractsDto Contracts;
    std::vector<CDispatcherItemDto> Dispatchers;
    std::vector<CCustomPlayerDataDto> CustomPlayerData;
    std::vector<ELandForSale> OwnedLandForSale;
    std::vector<CRemainingAdDto> RemainingAds;
    CTransportPassDto TransportPass;
    std::vector<CFactoryItemDto> Factories;
    CPlayerDataStoryContractsDto StoryContracts;
    CChallengesDto Challenges;
    CPlayerDataShopSortimentDto StoreSortiment;
    CPlayerQueuedRewardsDto QueuedReward;
    CDailyRewardsDto DailyRewards; ///< The welcome rewards.
    CLuckyWheelDataDto LuckyWheel;
    CWasteDumpsDto WasteDumps;
    CMessagesData MessagesData;
    CStoryProgressionDto StoryProgression;
    CWasteContainersDto WasteContainers;
    CDailyBuildingsDto DailyBuildings;
    CHyperloopDto Hyperloop;
    CPlayerDataEvolutionMergeDto EvolutionMerge;
    COfferWallDto OfferWall;
    CHeadquartersDto Headquarters;
    CPlayerPurchasesInfoDto PurchasesInfo;
    CPityGachaDto PityGacha; ///< Absent before the first crate.
    Nullable<CLeagueDto> League;
    CInAppProductsDto InAppProducts;
    CPlayerDataLeagueShopDto LeagueShop;
    CPlayerDataLiveEventsDto LiveEvents;
    CPlayerDataDynamicOffersDto DynamicOffers;
    CTradeCenterDto TradeCenter;
    CCargoTerminalDto CargoTerminal;
    CStandaloneMiniGameDto StandaloneMiniGames;
    std::int64_t ServerTimeInMs = 0; ///< The only time in milliseconds.
    std::int64_t DayRefreshTime = 0;

    /// Read as empty, one of these would show the player a game without their progress.
    static constexpr std::string_view RequiredMembers =
        "Profile, Progress, City, Currencies, Vehicles, DailyLoginRewards, Materials, Contracts, Dispatchers, "
        "CustomPlayerData, OwnedLandForSale, RemainingAds, TransportPass, Factories, StoryContracts, Challenges, "
        "StoreSortiment, QueuedReward, DailyRewards, LuckyWheel, WasteDumps, MessagesData, StoryProgression, "
        "WasteContainers, DailyBuildings, EvolutionMerge, OfferWall, Headquarters, LeagueShop, LiveEvents, "
        "DynamicOffers, CargoTerminal, StandaloneMiniGames";

    TRAMVIK_MEMBERS(Profile, Progress, City, Currencies, Vehicles, Promo, DailyLoginRewards, WeekendMiniEvent,
                    Materials, Contracts, Dispatchers, CustomPlayerData, OwnedLandForSale, RemainingAds, TransportPass,
                    Factories, StoryContracts, Challenges, StoreSortiment, QueuedReward, DailyRewards, LuckyWheel,
                    WasteDumps, MessagesData, StoryProgression, WasteContainers, DailyBuildings, Hyperloop,
                    EvolutionMerge, OfferWall, Headquarters, PurchasesInfo, PityGacha, League, InAppProducts,
                    LeagueShop, LiveEvents, DynamicOffers, TradeCenter, CargoTerminal, StandaloneMiniGames,
                    ServerTimeInMs, DayRefreshTime)
};

} // namespace tramvik
