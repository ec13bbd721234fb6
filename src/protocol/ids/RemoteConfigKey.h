#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The values that remote configuration can change.
TRAMVIK_ENUM(ERemoteConfigKey, int,
    None = 0,
    Test = 1,
    ComingSoon = 2,
    FacebookURL = 3,
    RateUsAB = 5,
    ChanceForBigQueryAnalyticsLog = 6,
    LuckyWheelVariantAB = 7,
    NoMicroPackAB = 8,
    BattlePassPriceAB = 9,
    BattlePassRewardAB = 10,
    PredictionChurn = 11,
    PredictionSpendAndroid = 12,
    ShopSkipitsBoostAB = 13,
    ScrewBoxAB = 18,
    UxImprovementClickButtons = 19,
    DispatcherSpeedUpPrice = 20,
    Sps = 21,
    TransportPassExtraPriceAB = 22,
    TransportPassExtraTokens = 23,
    ContainerFreeReward = 26,
    DynamicPopUpOffer = 27,
    LeaguePlayerDetailAB = 28,
    ShowAttPreprompt = 29,
    AttPlacement = 30,
    DevazDubbing = 31,
    DevazVisual = 32,
    TestAbTest = 33,
    TestAbTestWithActivationEvent = 34,
    EventBuildingVisualAB = 35,
    RibbonVisualAB = 36,
    DailyBuildingVisualAB = 37,
    RepairItemsRewardedAdsTimeAB = 38,
    EventBuildingPriceAB = 39,
    PopUpOfferVisualAB = 40,
    ContractsNavigationLevelAB = 41,
    ContractsMenuNavigationLevelAB = 42,
    QuickBuyHardCurrencyAB = 43,
    GoToButtonAB = 44,
    ShowHcBuyButtonSpecialItemAB = 45,
    DeliverNegotiationAdvisorHint = 46,
    BuyMaterialItemAb = 47,
    BuySpecialMaterialItemAb = 48,
    CanPulseDeleteContractButton = 49,
    ShowCityHallBonusInSeasonPassMenu = 50)

} // namespace tramvik
