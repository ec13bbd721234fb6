#include "services/offerwall/OfferWall.h"
#include "support/platform/Driver.h"
#include "support/sandbox/ServicesTest.h"

namespace tramvik {

using OfferWallTest = ServicesTest;

TEST_F(OfferWallTest, ItConnectsAgainAndReloadsItsContent) {
    Driver game([](GameObject&) {});
    services->offerwall->fails = true;
    auto& wall = Spawn<COfferWall>();
    wall.Init("player");
    game.Wait(1);
    services->offerwall->fails = false;
    game.Wait(3.5f);
    EXPECT_FALSE(wall.IsAvailable());
    game.Wait(1);

    wall.ShowOfferwall();
    EXPECT_FALSE(wall.IsAvailable());
    game.Shot("sandbox-offerwall");
    game.Tap("SandboxOfferwall/Close");
    game.Wait(0.1f);
    EXPECT_TRUE(wall.IsAvailable());
}

} // namespace tramvik
