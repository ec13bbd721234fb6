/*
 * Claims a vehicle and buys two upgrades on it while each server answer takes 15 seconds, then
 * checks the capacity at once, after the answer has had time to come, and after a reconnect. The
 * showcase must already be on screen when the helper is called.
 */
#pragma once

#include "core/modes/GameMode.h"
#include "navigation/GoToController.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/VehicleId.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/goto/GoToRequests.h"

#include <gtest/gtest.h>

namespace tramvik {

/// Takes the vehicle that is being shown, and upgrades it before the server has answered. The upgrades must last.
inline void TakeAndUpgradeAtOnce(Journey& game, EVehicleId vehicle) {
    game.Tap("SkipShowcase");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the vehicle");

    game.ServerPace().answerSeconds = 15;
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    game.WaitUntilInGame();
    const auto capacity = [&] { return game.Managers().Vehicles->GetVehicle(vehicle)->GetCurrentCapacity(); };
    const int before = capacity();
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToVehicle>(vehicle));
    game.WaitFor("VehicleDetail/Next");
    game.Wait(1);
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    // Being an ASSERT, this leaves only the helper when it fails; the calling test goes on.
    ASSERT_EQ(capacity(), before + 2);
    // Longer than the 15 seconds of an answer, so the claim's answer arrives here, when it could
    // still undo the upgrades.
    game.Wait(20);
    EXPECT_EQ(capacity(), before + 2);

    game.ServerPace().answerSeconds = 0;
    ReconnectAndCompare(game);
    EXPECT_EQ(capacity(), before + 2);
}

} // namespace tramvik
