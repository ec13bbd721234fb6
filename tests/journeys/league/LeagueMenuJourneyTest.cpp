#include "core/root/BaseGameShortcut.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

JourneyOptions InLeague(ELeague league, std::function<void(sandbox::SPlayer&)> arrange = {}) {
    return {.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = [=](sandbox::SPlayer& player) {
                player.state.League->CurrentLeague = league;
                if (arrange) {
                    arrange(player);
                }
            }};
}

} // namespace

TEST(LeagueMenu, ShowsWhatEachLeagueGives) {
    Journey game(InLeague(ELeague::Silver2));
    game.Shot("league-hud");
    game.Tap("LeagueHud");
    game.Wait(2);
    game.Shot("league-tiers");
    game.Drag({1000, 400}, {300, 400});
    game.Wait(2);
    game.Shot("league-tiers-gold");
    game.Tap("League/Tabs/Shop");
    game.Wait(1);
    game.Shot("league-shop");
    game.Tap("League/Tabs/Leaderboard");
    game.Wait(2);
    game.Shot("league-ranking");
    game.Tap("League/Tabs/Rewards");
    game.Wait(2);
    game.Shot("league-pass");
}

TEST(LeagueMenu, LocksWhileItIsOpenAndEndsInAPromotion) {
    Journey game(
        InLeague(ELeague::Silver3, [](sandbox::SPlayer& player) { player.state.League->LeaguePoints = 50'000; }));
    CPlayerDataLeagueManager& league = *game.Managers().League;
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Leaderboard");
    PassTime(game, league.LeagueLockTime() - CBaseGameShortcut::EpochTime() + 2);
    game.Wait(1);
    game.Shot("league-expired");
    game.Tap("LeagueExpired/Ok");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("League/Tabs"));

    game.Tap("LeagueHud");
    game.WaitFor("LeagueExpired/Ok");
    PassTime(game, league.LeagueEndTime() - CBaseGameShortcut::EpochTime() + 2);
    game.Shot("league-expired-ready");
    game.Tap("LeagueExpired/Ok");
    game.WaitFor("LeagueResults/Proceed");
    game.Wait(1);
    game.Shot("league-results");
    game.Tap("LeagueResults/Proceed");
    game.WaitFor("LeagueChanged/Claim");
    game.Wait(0.3f);
    game.Shot("league-promotion");
    const int coins = game.Balance(ECurrency::LeagueCoin);
    const int reward = 2'800;
    game.Tap("LeagueChanged/Claim");
    game.Wait(0.5f);
    game.Shot("league-promotion-claimed");
    game.Settle();
    game.Wait(1);
    game.Shot("league-next-season");
    EXPECT_EQ(game.Balance(ECurrency::LeagueCoin), coins + reward);
    EXPECT_EQ(league.CurrentLeague(), ELeague::Gold1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().League->CurrentLeague(), ELeague::Gold1);
}

TEST(LeagueMenu, ASeasonThatEndedWhileAwayEndsInAFallOrAPaidStay) {
    for (const bool stays : {false, true}) {
        Journey game(
            InLeague(ELeague::Gold1, [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 5}); }));
        const std::int64_t end = game.Managers().League->LeagueEndTime();
        game.Skip(static_cast<double>(end - CBaseGameShortcut::EpochTime() + 60));
        game.Restart();
        game.Tap("LeagueHud");
        game.WaitFor("LeagueResults/Proceed");
        game.Wait(2);
        game.Shot("league-results-last");
        game.Tap("LeagueResults/Proceed");
        game.WaitFor("LeagueChanged/Stay");
        game.Wait(1);
        game.Shot("league-fall");
        game.Restart();
        game.Tap("LeagueHud");
        game.Tap("LeagueResults/Proceed");
        if (stays) {
            game.Tap("LeagueChanged/Stay");
            game.Wait(2);
            game.Shot("league-stay-poor");
        } else {
            game.Tap("LeagueChanged/Claim");
        }
        game.Settle();
        ReconnectAndCompare(game);
    }
}

} // namespace tramvik
