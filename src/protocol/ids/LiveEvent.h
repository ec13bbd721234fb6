#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Live events.
TRAMVIK_ENUM(ELiveEvent, int,
    None = 0,
    Halloween = 1,
    Christmas = 2,
    Winter = 3,
    StPatricksDay = 4,
    Easter = 5,
    Junkyard = 6,
    GoldRush = 7,
    GemsOfHistory = 8,
    VisionaryInventions = 9,
    RescueSquad = 10,
    MightyMachines = 11,
    BigRigs = 12,
    NewYearsEve = 13,
    FreedomFight = 14,
    CivilServices = 15,
    OilTramvik = 16,
    WorldWar2 = 17,
    SummerParadise = 18,
    PublicTransport = 19,
    PrisonTramvik = 20,
    CityCleaners = 21,
    AmbulanceRush = 22,
    ExtremeCargo = 23,
    LumberjackTramvik = 24,
    ExpressDelivery = 25,
    PowerGrid = 26,
    ConstructionHeroes = 27,
    AutomotiveEmpire = 28)

} // namespace tramvik
