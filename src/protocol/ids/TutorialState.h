#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of a new player's main tutorial. They start at 50: 0 names no state.
TRAMVIK_ENUM(ETutorialState, int,
    None = 50,
    FirstDispatcherOnTheWay = 51,
    FirstContractClaimed = 52,
    DispatcherIsGoingForMaterial = 53,
    MaterialClaimed = 54,
    MaterialSentToContract = 55,
    SecondContractClaimed = 56,
    LevelClaimed = 57,
    TrainClaimed = 58,
    MaterialToIronOrePassed = 59,
    GoToCity = 60,
    MaterialInProduction = 61,
    Done = 1000000)

} // namespace tramvik
