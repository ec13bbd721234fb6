#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kind and layout of a dynamic offer.
TRAMVIK_ENUM(EDynamicOfferType, int,
    None = 0,
    Normal = 1,
    VehicleOne = 2,
    BuildingOne = 3,
    NormalOnlyHorizontal = 4,
    StarterPack1 = 5,
    DispatcherPack = 6,
    SmartGuy = 7,
    VehiclePremium = 8,
    EventPack = 9,
    EventVehicle = 10,
    ExclusiveScrewsOffer = 11,
    TreasureJourney = 12,
    ChainDeal = 13,
    LeaguePassPromotion = 14,
    SeasonPassPromotion = 15,
    EventCrate = 16,
    OfferwallPromotion = 17,
    OfferwallInstant = 18,
    LiveEventMiniGamePack = 19,
    InfinityOffer = 20,
    OnePlusOne = 21,
    StandaloneMiniGamePack = 22,
    PickOneOffer = 23,
    StandaloneMiniGamesPassPromotion = 24,
    LiveEventsPassPromotion = 25,
    RegionPack1 = 10000,
    RegionPack2 = 10001,
    RegionPack3 = 10002,
    RegionPack4 = 10003,
    RegionPack5 = 10004,
    RegionPack6 = 10005,
    RegionPack7 = 10006,
    RegionPack8 = 10007,
    RegionPack9 = 10008)

} // namespace tramvik
