#include "core/modes/GameMode.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(PlayerDetail, ARivalAndTheOwnProfileOpenFromALeaderboard) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::BigRigs});
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 40}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.Tap("LiveEventLeaderboardRewards/Close");
    const std::string rival = game.Text("LiveEvent/List/Player/Name");
    game.Tap("LiveEvent/List/Player");
    game.WaitFor("PlayerDetail/Name");
    game.Wait(1);
    game.Shot("player-detail");
    EXPECT_EQ(game.Text("PlayerDetail/NameRow/Name"), rival);
    EXPECT_FALSE(game.Sees("PlayerDetail/Edit"));

    game.Tap("PlayerDetail/Close");
    game.Tap("LiveEvent/PinnedRow/Me");
    game.Wait(1);
    game.Tap("LiveEvent/List/" + game.Managers().Profile->CompanyName());
    game.WaitFor("PlayerDetail/Edit");
    game.Wait(1);
    game.Shot("player-detail-own");
    EXPECT_EQ(game.Text("PlayerDetail/Level/Number"), "50");
    game.Tap("PlayerDetail/Edit");
    game.Wait(3);
    game.Shot("player-detail-edit");
    EXPECT_FALSE(game.Sees("PlayerDetail"));
}

TEST(PlayerDetail, NoRivalIsAboveTheTopLevel) {
    Journey game(ELikeABossPreset::PlayerLevel699);
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Leaderboard");
    for (const char* rival : {"Player#2", "Player#3", "Player#4"}) {
        game.Tap(rival);
        game.WaitFor("PlayerDetail/Name");
        game.Wait(1);
        EXPECT_EQ(game.Text("PlayerDetail/Level/Number"), "699");
        game.Tap("PlayerDetail/Close");
        game.Wait(1);
    }
}

TEST(PlayerDetail, TheLongestNameLeavesTheLeaguesRewardInItsPlace) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Profile.Name = "Wide Waggon Works Of Western Wolden";
                  }});
    game.Resize({960, 720});
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Leaderboard");
    game.Wait(2);
    game.Shot("league-ranking-long-name");
    EXPECT_EQ(game.MiddleOf("Player#1/Coins").x, game.MiddleOf("Player#2/Coins").x);
}

TEST(PlayerDetail, ShowsAnyCountryLeagueAndPlatform) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    const std::string rival = game.Managers().League->Players().back()->PublicUid;
    const struct {
        std::string country;
        EPlatform platform;
        ELeague league;
    } cases[] = {
        {"cz", EPlatform::IOs, ELeague::Wood1},    {"GB", EPlatform::Android, ELeague::Bronze2},
        {"", EPlatform::None, ELeague::Silver3},   {"ZZ", EPlatform::Standalone, ELeague::Gold3},
        {"!?", EPlatform::Android, ELeague::None},
    };
    int number = 0;
    for (const auto& [country, platform, league] : cases) {
        game.Get<CMenuManagerGlobal>().OpenLeaguePlayerDetail(rival, {.CountryCode = country,
                                                                      .Platform = platform,
                                                                      .Level = 31,
                                                                      .HighestAchievedLeague = league,
                                                                      .Population = 1'234'567});
        game.Wait(2);
        game.Shot(Format("player-detail-{0}", ++number));
        EXPECT_EQ(game.Text("PlayerDetail/Population/Number"), "1234567");
        game.Tap("PlayerDetail/Close");
        game.Wait(1);
    }
}

} // namespace tramvik
