#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// What a dispatcher was paid with.
TRAMVIK_ENUM(EDispatcherPaymentType, int,
    None = 0,
    HardCurrency = 1,
    RealMoney = 2,
    Ad = 3)

/// What a crate was paid with.
TRAMVIK_ENUM(EShopVehiclePaymentType, int,
    None = 0,
    SoftKey = 1,
    HardKey = 2,
    HardCurrency = 3,
    Free = 4,
    RewardedVideo = 5)

/// The tabs of the trade center.
TRAMVIK_ENUM(ETradeOfferTabId, int,
    None = 0,
    Shop = 1,
    Trade = 2)

/// Where a crate came from.
TRAMVIK_ENUM(EOpenCrateSource, int,
    None = 0,
    ShopVehicles = 1,
    TransportPass = 2,
    ShopDailyDeals = 3,
    StoryProgression = 4,
    LeagueShop = 5,
    EventPass = 6,
    SpecialOffer = 7,
    LeaguePass = 8,
    DailyLoginRewards = 9,
    DynamicReward = 10)

/// The four passes.
TRAMVIK_ENUM(EPassType, int,
    None = 0,
    Transport = 1,
    LiveEvent = 2,
    League = 3,
    StandaloneMiniGame = 4)

/// How the buy-pass menu was reached.
TRAMVIK_ENUM(EShowBuyEventPassTypeSource, int,
    None = 0,
    Popup = 1,
    TopButton = 2,
    LeftButton = 3,
    ShopPromo = 4,
    Contracts = 5,
    AutoMiningMenu = 6)

/// From which part of a feature the buy-pass menu was reached.
TRAMVIK_ENUM(EShowBuyEventPassOriginSource, int,
    None = 0,
    Rewards = 1,
    Challenges = 2,
    MiniGame = 3,
    Leaderboard = 4,
    Shop = 5,
    Tiers = 6)

/// How auto-mining ended.
TRAMVIK_ENUM(EAutoMiningFinishState, int,
    None = 0,
    Finished = 1,
    Stopped = 2,
    Fail = 3)

/// How the factory menu was reached.
TRAMVIK_ENUM(EFactoryOpenSource, int,
    None = 0,
    NameTag = 1,
    Swipe = 2,
    BottomPanel = 3,
    GoTo = 4,
    Toast = 5)

/// Where a factory's product was collected.
TRAMVIK_ENUM(EFactoryClaimSource, int,
    None = 0,
    Factory = 1,
    GetMore = 2)

/// Where a preview was asked for.
TRAMVIK_ENUM(EPreviewSource, int,
    None = 0,
    BuildingsMenuSpecialOffer = 1,
    BuyLiveEventMenu = 2,
    LiveEventChallengesLock = 3,
    SpecialOffersShop = 4,
    PopUpOffer = 5,
    LuckyDayPack = 6,
    WelcomeBackPack = 7,
    BuyTransportPassMenu = 8,
    TransportPassReward = 9,
    LiveEventPassReward = 10,
    VehicleDetail = 11,
    LeaguePassReward = 12,
    BuyLeaguePassMenu = 13,
    DailyLoginRewards = 14,
    MiniGame = 15,
    StandaloneMiniGamePassReward = 16,
    BuyStandaloneMiniGamePassMenu = 17,
    BuyEventPassMenu = 18)

/// How the daily-login rewards were reached.
TRAMVIK_ENUM(EDailyLoginOpenSource, int,
    None = 0,
    DronePort = 1)

/// The kinds of daily-login reward.
TRAMVIK_ENUM(ERewardType, int,
    None = 0,
    Currency = 1,
    Vehicle = 2,
    VehicleBox = 3,
    Screws = 4,
    ScrewsBox = 5,
    CityBuilding = 6)

/// Where a go-to navigation started.
TRAMVIK_ENUM(EGoToSource, int,
    None = 0,
    Workshop = 1,
    Contract = 2,
    Factory = 3,
    Hyperloop = 4,
    Warehouse = 5,
    GetMore = 6,
    DialogWithRequirements = 7,
    StoryProgression = 8,
    SeasonalPassChallenges = 9,
    LiveEventChallenges = 10,
    MainMenuCurrencyBubble = 11,
    MaxBuilderLimit = 12,
    DispatchMenuVehicleCapacityReached = 13,
    MaterialMenu = 14,
    DynamicPopupPromo = 15,
    SpecialOfferPromo = 16,
    ContinentsMenu = 17)

} // namespace tramvik
