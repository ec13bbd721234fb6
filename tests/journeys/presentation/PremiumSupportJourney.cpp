/*
 * Takes a player over the spending mark with one purchase and checks that premium support is
 * announced, opens one link from the news, and stays away after a restart.
 */
#include "sandbox/player/Player.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(PremiumSupport, IsAnnouncedOnceToWhoeverHasSpentEnough) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      // Set before the game starts, so that the one small purchase below brings on
                      // the announcement.
                      player.state.PurchasesInfo.PurchasesTotal = 46;
                  }});
    CloseOffers(game);
    game.Tap("ShopHud");
    game.Tap("DollarsAndCoinsTab");
    PayInStore(game, "TinyGoldPack/Buy");
    game.Tap("Shop/Close");
    game.WaitFor("PremiumSupport/Ok");
    game.Shot("premium-support");
    game.Tap("PremiumSupport/Ok");
    game.Tap("NewsHud");
    game.Tap("Announcements/PremiumSupport");
    EXPECT_EQ(game.OpenedUrls().size(), 1u);

    game.Restart();
    CloseOffers(game);
    EXPECT_FALSE(game.Sees("PremiumSupport/Ok"));
}

} // namespace tramvik
