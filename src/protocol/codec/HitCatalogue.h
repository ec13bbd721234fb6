/*
 * Gathers the protocol's message types into two compile-time lists, so that code can be generated
 * for each of them without naming them again. A request stands for its response too, because the
 * response type is one of its template arguments: listing `CHitClaimWasteDumpRequest` also leads
 * to `CHitClaimWasteDumpResponse`. Only responses that no request names need the second list. The
 * requests are grouped under the header that declares them, so a new one belongs in its header's
 * group, and a new header must also be included above.
 */
#pragma once

#include "protocol/account/AccountHits.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/account/DevelopmentHits.h"
#include "protocol/ads/AdHits.h"
#include "protocol/challenges/ChallengeHits.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/competition/LeaderboardHits.h"
#include "protocol/contracts/ContractHits.h"
#include "protocol/contracts/DispatchHits.h"
#include "protocol/factories/FactoryHits.h"
#include "protocol/inbox/MessageHits.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "protocol/league/LeagueHits.h"
#include "protocol/logistics/CargoTerminalHits.h"
#include "protocol/logistics/HyperloopHits.h"
#include "protocol/logistics/TradeCenterHits.h"
#include "protocol/materials/MaterialHits.h"
#include "protocol/minigames/DeliveryNegotiationHits.h"
#include "protocol/minigames/MiningHits.h"
#include "protocol/minigames/SafesHits.h"
#include "protocol/passes/PassHits.h"
#include "protocol/passes/PremiumPassDataDto.h"
#include "protocol/profile/ProfileHits.h"
#include "protocol/profile/ProgressHits.h"
#include "protocol/profile/TutorialHits.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "protocol/state/TransportUserInfoComplement.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "protocol/vehicles/VehicleHits.h"

namespace tramvik {

// Carries types only in its parameter pack: it has no members, and the lists below are aliases, so
// they create no message objects. Code that uses a list recovers the types by matching
// `HitList<Hits...>` in a template and expanding the pack. The primary template accepts any types
// and checks nothing itself, neither that an entry is a request nor that it appears once. The
// types are separate arguments, so the order of the entries is part of the alias's type.
template <class... Hits> struct HitList {};

// This header includes the whole protocol. It is for the registry and its tests; everybody else includes the
// header of their feature.

// clang-format off
/// Every request; each names its response.
using RequestCatalogue = HitList<
    // account/ConnectHits.h
    CHitConnectRequest,
    CRefreshTokenRequest,
    CHitGetUserInfoComplementRequest,
    CHitAcceptPrivacyConsentRequest,
    // account/AccountHits.h
    CHitServiceMigrationInfoRequest,
    CHitServiceMigrationRequest,
    CHitDeleteAccountRequest,
    CHitSetCustomPlayerDataRequest,
    CHitSetRateUsSeenRequest,
    CHitSetRateUsShownAtRequest,
    CHitPremiumSupportPopupSeenRequest,
    // account/DevelopmentHits.h
    CHitPlayerDeleteRequest,
    CHitValidateDbRequest,
    CHitInternalErrorRequest,
    CHitFakeAddXpRequest,
    CHitCreatePresetRequest,
    // profile/ProfileHits.h
    CHitChangeCompanyNameRequest,
    CHitChangeCompanyIconRequest,
    CHitHeadquartersSeenRequest,
    CHitSignInRewardRequest,
    CHitSignInRewardSeenAtRequest,
    // profile/ProgressHits.h
    CHitClaimLevelRequest,
    CHitRegionSeenRequest,
    CHitClaimStoryProgressionTaskRequest,
    // profile/TutorialHits.h
    CHitSetTransportPassTutorialStateRequest,
    CHitSetLeagueTutorialStateRequest,
    CHitSetLiveEventMiniGameSafesTutorialStateRequest,
    CHitSetLiveEventMiniGameMiningTutorialStateRequest,
    CHitSetCargoTerminalTutorialStateRequest,
    CHitSetDeliveryNegotiationTutorialStateRequest,
    // city/BuildingHits.h
    CBuildBuildingRequest,
    CHitClaimDailyBuildingRequest,
    CMoveBuildingRequest,
    CMoveBuildingToStashRequest,
    CMoveBuildingFromStashRequest,
    CSetBuildingTypeSeenRequest,
    CHitCityRoadsChangeRequest,
    CUpgradeBuildingRequest,
    CSpeedupUpgradeBuildingRequest,
    CHitClaimBuildingUpgradeRequest,
    // city/CityRewardHits.h
    CHitCityHallClaimRequest,
    CHitBuyFreeLandRequest,
    CHitRevealDailyBuildingRequest,
    CHitClaimWasteDumpRequest,
    CHitClaimWasteContainerRequest,
    CHitContainerMenuOpenRequest,
    CHitClaimPostalPackagesRequest,
    CHitClaimBonusMailRequest,
    // contracts/DispatchHits.h
    CHitGoForMaterialRequest,
    CHitGoForContractRequest,
    CHitDispatcherCollectMaterialRequest,
    CHitDispatcherSpeedupRequest,
    // contracts/ContractHits.h
    CHitCollectContractRequest,
    CHitContractsSeenRequest,
    CHitContractsSeenIntroRequest,
    CHitDiscardContractRequest,
    CHitGetContractQuickOfferRequest,
    // vehicles/VehicleHits.h
    CHitVehicleUpgradeRequest,
    CHitRepairVehicleRequest,
    CHitEvolveVehicleRequest,
    CHitVehicleFollowRequest,
    CHitStartEvolutionItemMergeRequest,
    CHitClaimEvolutionItemMergeRequest,
    // passes/PassHits.h
    CClaimTransportPassRewardRequest,
    CHitClaimLeagueTransportPassRequest,
    CHitClaimEventTransportPassRequest,
    CHitClaimStandaloneMiniGamePassRequest,
    CTransportPassUnlockTierRequest,
    CHitLeaguePassUnlockTierRequest,
    CHitEventPassUnlockTierRequest,
    // competition/LeaderboardHits.h
    CHitGetLeaguePlayerDetailRequest,
    CHitGetLeaderboardPlayerDetailRequest,
    CHitGetWeekendEventLeaderboardPlayerDetailRequest,
    CHitGetStandaloneMiniGameLeaderboardPlayerDetailRequest,
    CHitClaimEventLeaderboardRewardRequest,
    CHitClaimWeekendEventLeaderboardRewardRequest,
    CHitClaimStandaloneMiniGameLeaderboardRewardRequest,
    // league/LeagueHits.h
    CHitClaimFreeLeagueRewardRequest,
    CHitClaimLeagueRewardRequest,
    CHitGetLeagueResultsRequest,
    CHitBuyFromLeagueShopRequest,
    // minigames/MiningHits.h
    CHitClaimMiningSlotRequest,
    CHitClaimMiningGoldRewardRequest,
    CHitClaimMiningCellVideoRewardRequest,
    CHitClaimMiningRewardTierRequest,
    CHitMiningBiomesReorganizationRequest,
    // minigames/SafesHits.h
    CHitDiscoverSafesMiniGameCellRequest,
    CHitClaimSafeCellRewardRequest,
    CHitClaimSafeTierRewardRequest,
    CHitMarkSafeAsCompletedRequest,
    CHitUseSafeBombRequest,
    // minigames/DeliveryNegotiationHits.h
    CHitDeliveryNegotiationAttemptAddNewMaterialsRequest,
    CHitDeliveryNegotiationReturnAttemptMaterialRequest,
    // challenges/ChallengeHits.h
    CClaimChallengeRequest,
    CHitDiscardChallengeRequest,
    // factories/FactoryHits.h
    CHitFactoryMakeMaterialRequest,
    CHitFactorySpeedupRequest,
    CHitFactoryCollectRequest,
    CHitFactoryUpgradeRequest,
    // materials/MaterialHits.h
    CHitWarehouseUpgradeRequest,
    CHitDestroyMaterialRequest,
    CHitBuyMaterialRequest,
    CHitBuySpecialItemForAdRequest,
    // logistics/CargoTerminalHits.h
    CHitAssignCargoVehicleRequest,
    CHitClaimCargoMaterialRequest,
    CHitBuyCargoSlotRequest,
    CHitSpeedupCargoMaterialRequest,
    // logistics/HyperloopHits.h
    CHitActivateHyperloopRequest,
    CHitClaimHyperloopRequest,
    // logistics/TradeCenterHits.h
    CHitBuyFromTradeCenterRequest,
    CHitTraderOfferSeenRequest,
    // rewards/QueuedRewardHits.h
    CRewardSeenRequest,
    CClaimQueuedRewardRequest,
    CHitClaimDynamicRewardRequest,
    CHitBuyMultiCrateRequest,
    CHitClaimMultiCrateRequest,
    // rewards/PeriodicRewardHits.h
    CClaimScrewBoxRequest,
    CClaimDailyRewardRequest,
    CClaimLuckyWheelRequest,
    CHitClaimSpecialRewardPackRequest,
    CHitClaimDailyLoginRewardRequest,
    // inbox/MessageHits.h
    CHitClaimMessagesRequest,
    CHitClaimCommunityNewsRequest,
    // inbox/PromoCodeHits.h
    CHitGetPromoCodeInfoRequest,
    CHitClaimPromoCodeRequest,
    // ads/AdHits.h
    CHitOfferWallClaimRequest,
    CHitAdSeenRequest,
    // shop/ShopHits.h
    CValidatePurchaseRequest,
    CHitSpecialOfferSeenRequest,
    CHitCurrencyExchangeRequest,
    CHitGetQuickOfferRequest>;
// clang-format on

/// The responses that no request names.
using LoneResponseCatalogue = HitList<CHitBanResponse, CHitBadGameVersionResponse, CHitActivateContractResponse>;

} // namespace tramvik
