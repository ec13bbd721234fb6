#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The goals that a challenge can set.
TRAMVIK_ENUM(EChallengeId, int,
    None = 0,
    CompleteAnyContract = 1,
    UpgradeAnyVehicle = 2,
    ClaimNewLevel = 3,
    WatchAd = 4,
    IncreasePopulation = 5,
    CompleteAllDailyChallenges = 6,
    ClaimNewVehicle = 7,
    CompleteCasualContract = 8,
    ClaimTransportPassReward = 9,
    ClaimOfferFromTradeCenter = 10,
    UseAnySpeedup = 11,
    UpgradeWarehouse = 12,
    RemoveWasteDump = 13,
    OpenVehicleCrate = 14,
    CompleteAnyDailyChallenge = 15,
    UpgradeAnyEconomyOrSupportBuilding = 16,
    ClaimMaterialMail = 17,
    ClaimCityHallCoinsReward = 18,
    SpinWholeLuckyWheel = 19,
    ClearHiddenOffer = 20,
    CompleteVipContract = 21,
    SpinOneLuckyWheel = 22,
    DispatchHyperloop = 23,
    EvolveVehicle = 24,
    MergeEvolutionItem = 25,
    DiscardContract = 26,
    CompleteLeagueContract = 27,
    OpenBasicVehicleBox = 28,
    OpenAnyBoxOfScrews = 29,
    OpenWasteContainer = 30,
    SpendSilverKeys = 31,
    GetTwoStarEvolutionItem = 32,
    BuyLeagueItem = 33,
    CompleteEventChallenges = 35,
    CollectCargoTerminalMaterial = 36)

} // namespace tramvik
