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

} // namespace tramvik
