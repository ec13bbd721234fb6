/*
 * Lists the ids of the game's menus, one enumeration per manager, and joins an id with its manager
 * in one comparable value. Each enumeration numbers its menus on its own, so a bare number is
 * ambiguous: 1 is BuildBuilding in the city but Materials in the world. Code that handles menus of
 * several managers therefore needs the pair. The numbers are written out and have gaps, such as 8
 * and 9 in the city's list, so they do not serve as dense indexes.
 */
#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

// clang-format off
TRAMVIK_ENUM(EGlobalMenuId, int,
    None = 0,
    TestMenu = 3,
    Settings = 4,
    Language = 5,
    NewLevel = 6,
    Warehouse = 7,
    NewLevelWithoutUnlocks = 8,
    Vehicles = 9,
    Contracts = 12,
    WarehouseUpgrade = 13,
    Dispatchers = 14,
    Announcements = 15,
    ConfirmHardCurrency = 16,
    TransportPass = 17,
    TransportPassBuyPremium = 18,
    VehicleDetail = 19,
    DestroyMaterial = 20,
    SkipMenu = 21,
    TutorialCommentatorRight = 22,
    NeedMoreResources = 23,
    ComingSoon = 24,
    ProfileConflict = 25,
    WelcomeRewards = 26,
    Descriptions = 27,
    LuckyWheel = 28,
    RateUs = 29,
    CurrencyExchange = 30,
    SaveProgress = 31,
    VehicleRepair = 32,
    Message = 33,
    StoryProgression = 34,
    DownloadFont = 35,
    ContainerReward = 36,
    VehicleTutorialBubble = 37,
    Continents = 38,
    StarterPack = 39,
    LiveEventLeaderboardRewards = 40,
    VehicleEvolution = 41,
    ServiceLogin = 43,
    FollowVehicle = 44,
    SpecialDispatchersPack = 45,
    DynamicOfferStandalone = 46,
    OfferwallClaim = 47,
    PromoCodeInput = 48,
    PromoCodeClaim = 49,
    WeekendMiniEvent = 50,
    League = 51,
    LeagueChanged = 52,
    LeagueExpired = 53,
    LeagueResults = 54,
    DeleteAccount = 55,
    LiveEvent = 56,
    LiveEventBuyPremium = 57,
    TutorialCommentatorLeft = 58,
    LeaguePlayerDetail = 59,
    DynamicOffer = 60,
    NotificationPermissionNeeded = 61,
    LeaguePassBuyPremium = 62,
    WeekendLeaderboardRewards = 63,
    Shop = 64,
    LiveEventMiniGameRewards = 65,
    MissingDollars = 66,
    MiniGameBoosters = 68,
    StandaloneMiniGame = 69,
    StandaloneMiniGamePassBuyPremium = 70,
    StandaloneMiniGameBoostersMenu = 71,
    StandaloneMiniGameLeaderboardRewards = 72,
    PremiumSupport = 73,
    AutoMining = 74)

TRAMVIK_ENUM(ECityMenuId, int,
    None = 0,
    BuildBuilding = 1,
    BuildRoads = 2,
    TradeCenter = 3,
    Buildings = 4,
    Factories = 5,
    BuyLand = 6,
    BuildingDetail = 7,
    Hyperloop = 10,
    CompanyVisuals = 11,
    BuildingComplete = 12,
    DailyRewards = 13,
    CargoTerminalMaterials = 14,
    CargoTerminalAssignVehicle = 15,
    CargoTerminalUnassignVehicle = 16,
    CargoTerminalSelectVehicles = 17)

TRAMVIK_ENUM(EWorldMenuId, int,
    None = 0,
    Materials = 1,
    DispatchForMaterial = 2,
    DispatchForContract = 3,
    NewRegion = 4,
    NewMaterial = 5)

TRAMVIK_ENUM(ECrateOpeningMenuId, int,
    None = 0,
    VehicleWheel = 1,
    VehicleShowcase = 2,
    ScrewWheel = 3,
    ScrewShowcase = 4,
    ScrewCompensationShowcase = 5,
    SpecialItemWheel = 6,
    SpecialItemShowcase = 7,
    MultiSpin = 8)
// clang-format on

TRAMVIK_ENUM(EBuildingLiveMenuId, int, None = 0, BuildingLive = 1)
TRAMVIK_ENUM(EBasicMenuId, int, None = 0, BasicDialog = 1, NewUpdate = 2, AttPreprompt = 3, GdprConsent = 4)

/// The manager that holds a menu.
enum class EMenuSet { Basic, Global, City, World, CrateOpening, BuildingLive };

/// A menu's id together with its manager, which the id's enumeration names.
struct SGameMenuId {
    // The constructors below end up here. Called directly, it accepts a number that its set does
    // not define, so prefer the typed ones, where the enumeration fixes the set.
    constexpr SGameMenuId(EMenuSet owner, int value) : set(owner), id(value) {}
    constexpr SGameMenuId(EBasicMenuId value) : SGameMenuId(EMenuSet::Basic, ToUnderlying(value)) {}
    constexpr SGameMenuId(EGlobalMenuId value) : SGameMenuId(EMenuSet::Global, ToUnderlying(value)) {}
    constexpr SGameMenuId(ECityMenuId value) : SGameMenuId(EMenuSet::City, ToUnderlying(value)) {}
    constexpr SGameMenuId(EWorldMenuId value) : SGameMenuId(EMenuSet::World, ToUnderlying(value)) {}
    constexpr SGameMenuId(ECrateOpeningMenuId value) : SGameMenuId(EMenuSet::CrateOpening, ToUnderlying(value)) {}
    constexpr SGameMenuId(EBuildingLiveMenuId value) : SGameMenuId(EMenuSet::BuildingLive, ToUnderlying(value)) {}

    // Compares both the set and the number. Settings and Buildings are both 4, yet they differ
    // because one is Global and the other City. For the same reason the None of one set is not
    // equal to the None of another.
    bool operator==(const SGameMenuId&) const = default;

    EMenuSet set;
    // Has a meaning only together with the set; 0 is None in all six enumerations.
    int id;
};

} // namespace tramvik
