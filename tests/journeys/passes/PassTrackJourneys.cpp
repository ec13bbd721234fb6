/*
 * Opens a menu with the reward tracks of four passes, goes from tab to tab and takes a shot of
 * each track as it opens and at three scroll positions. The menu comes from TrackHost.h and is
 * registered under the TestMenu id. The pass names in the loop double as its tab and page names.
 */
#include "TrackHost.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(PassTrack, EveryPassShowsItsRewards) {
    // Declared before game, so it is destroyed after it and the menu stays registered for the
    // whole journey.
    const CMenuRegistration tracks(EGlobalMenuId::TestMenu,
                                   Template<CSampleTracksMenu>("Tracks", &CSampleTracksMenu::Build));
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30,
                  .event = ELiveEvent::BigRigs,
                  .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::TransportToken, 1100});
                      Give(player, {ECurrency::HardCurrency, 200});
                  }});
    game.Get<CMenuManagerGlobal>().OpenMenu(EGlobalMenuId::TestMenu);
    game.Wait(1);
    for (const std::string pass : {"Transport", "LiveEvent", "League", "StandaloneMiniGame"}) {
        if (pass != "Transport") {
            game.Tap(pass + "Tab");
        }
        game.Wait(2);
        game.Shot("track-" + pass);
        auto& track = game.Find(pass).Get<CTransportPassRewardsContent>();
        for (const float position : {0.35f, 0.7f, 1.f}) {
            track.ScrollTo(position);
            game.Wait(1);
            game.Shot(Format("track-{0}-{1}", pass, static_cast<int>(position * 100)));
        }
    }
}

} // namespace tramvik
