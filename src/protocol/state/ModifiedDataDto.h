#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ads/OfferWallDto.h"
#include "protocol/ads/RemainingAdDto.h"
#include "protocol/challenges/ChallengesDto.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/city/WorldBuildingItemDto.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/contracts/DispatcherItemDto.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/ids/SpendMaterialSource.h"
#include "protocol/inbox/MessagesData.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/materials/MaterialItemDto.h"
#include "protocol/profile/HeadquartersDto.h"
#include "protocol/profile/StoryProgressionDto.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"
#include "protocol/state/ModifiedCollection.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "protocol/vehicles/VehiclesDto.h"

#include <vector>

namespace tramvik {

enum class EHit : int;

using CModifiedBuildingItem = CModifiedCollectionItemBase<CPlayerDataBuildingDto>;
using CModifiedMaterials = CModifiedCollectionBase<std::vector<CMaterialItemDto>>;
using CModifiedVehicles = CModifiedCollectionBase<std::vector<CVehicleItemDto>>;
using CModifiedDispatchers = CModifiedCollectionBase<std::vector<CDispatcherItemDto>>;

/// One signed change of a balance and its cause, for analytics.
struct SModifiedCurrency {
    SCurrency CurrencyDiff;
    ESpendCurrencySource ModificationSource{};
    ERewardId SourceReward{};

    TRAMVIK_MEMBERS(CurrencyDiff, ModificationSource, SourceReward)
};

/// One signed change of a stock and its cause, for analytics.
struct SModifiedMaterial {
    SMaterial MaterialDiff;
    ESpendMaterialSource ModificationSource{};

    TRAMVIK_MEMBERS(MaterialDiff, ModificationSource)
};

/// The active challenges after a change, and the story tasks that it moved.
struct CModifiedTasksComplementDto {
    std::vector<CChallengeDto> ActiveChallenges;
    std::vector<CStoryProgressionTaskDto> ModifiedTasks;

    TRAMVIK_MEMBERS(ActiveChallenges, ModifiedTasks)
};

/// The requests that the client should send now.
struct CDataToRequestDto {
    std::vector<EHit> RequestHits;

    TRAMVIK_MEMBERS(RequestHits)
};

/// The partial update of most answers: complete records of whatever changed. It removes nothing.
struct CModifiedDataDto {
    std::vector<CModifiedBuildingItem> Buildings;
    std::vector<SCurrency> NewCurrencyVal; ///< New balances.
    std::vector<SCompanyFrameDto> ModifiedFrames;
    std::vector<SCompanyIconDto> ModifiedIcons;
    std::vector<SModifiedCurrency> AnalyticsCurrencyData;
    std::vector<SModifiedMaterial> AnalyticsMaterialsData;
    std::vector<CPlayerDataDynamicOffersSetDto> NewDynamicOffers;
    std::vector<CVehicleShardDataDto> VehicleShardsData;
    Nullable<CModifiedDispatchers> Dispatchers;
    std::vector<CRemainingAdDto> AdsComplement;
    Nullable<CModifiedVehicles> Vehicles;
    Nullable<CModifiedMaterials> Materials;
    CModifiedTasksComplementDto ModifiedModifiedTasks;
    std::vector<CWorldBuildingItemDto> ModifiedWorldBuildings;
    Nullable<CDataToRequestDto> DataToRequest;
    Nullable<COfferWallDto> OfferWall;
    Nullable<CLeagueComplementDto> UnseenLeagueData;
    Nullable<CMessagesData> MessagesComplement;
    Nullable<CEventLeaderboardsComplementDto> UnseenEventLeaderboards;
    Nullable<CEventLeaderboardsComplementDto> UnseenWeekendEventLeaderboards;
    Nullable<CEventLeaderboardsComplementDto> UnseenStandaloneMiniGameLeaderboards;

    TRAMVIK_MEMBERS(Buildings, NewCurrencyVal, ModifiedFrames, ModifiedIcons, AnalyticsCurrencyData,
                    AnalyticsMaterialsData, NewDynamicOffers, VehicleShardsData, Dispatchers, AdsComplement, Vehicles,
                    Materials, ModifiedModifiedTasks, ModifiedWorldBuildings, DataToRequest, OfferWall,
                    UnseenLeagueData, MessagesComplement, UnseenEventLeaderboards, UnseenWeekendEventLeaderboards,
                    UnseenStandaloneMiniGameLeaderboards)
};

} // namespace tramvik
