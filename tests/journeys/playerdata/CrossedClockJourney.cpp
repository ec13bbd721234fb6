/*
 * Plays long stretches of time in which one timed feature starts, ends or pays out while others
 * are still running. The helpers drive the game through its screens, and a helper closes the menus
 * it opened so that the next one can tap the HUD. The tests move time with PassTime, Skip or the
 * device clock, and finish with ReconnectAndCompare, which sets the client's state against a new
 * connection.
 */
#include <gtest/gtest.h>

#include "city/buildings/CityBuildingBase.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/base/DeviceClock.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuManagerGlobal.h"

// One feature changes while the clock of another runs.

namespace tramvik {

namespace {

constexpr std::int64_t Hour = 3600;

/// From the hall in the city, as a player does.
void ClaimCoins(Journey& game) {
    if (game.Mode() != EGameMode::City) {
        game.Enter(EGameMode::City);
    }
    const int hall = game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid();
    TapBuilding(game, hall);
    // Read just before the tap, so that the rise below comes from the hall and not from earlier
    // rewards.
    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Tap("ClaimCoins");
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), before);
    // The hall has just been emptied, so asking for more must lead to NoCoins, which Escape then
    // closes.
    game.Tap("ExtraCoins");
    game.WaitFor("NoCoins");
    game.Press(Key::Escape);
    game.Wait(1.5f);
}

void CloseMenus(Journey& game) {
    // A menu may still be on its way in, and a check made at once would miss it. Several can be
    // stacked, hence the loop with a pause after each Escape.
    game.Wait(1);
    while (game.Get<CMenuManagerGlobal>().IsActive()) {
        game.Press(Key::Escape);
        game.Wait(1.5f);
    }
}

void BuyTransportPass(Journey& game) {
    game.Tap("PassRewards");
    game.Tap("TopBar/BuyPremium");
    PayInStore(game, "Premium/Buy");
    // Paying does not make the pass premium on the spot, so the menus are left only after the
    // change has arrived.
    game.WaitUntil([&] { return game.Managers().TransportPass->IsPremiumEnabled(); }, "the pass is premium");
    CloseMenus(game);
}

// Call it once the league has ended, with enough points for a promotion, since the taps follow the
// screens of that case in their order. The comparison relies on higher leagues having greater enum
// values.
void RiseInLeague(Journey& game) {
    const ELeague before = game.Managers().League->CurrentLeague();
    game.Tap("LeagueHud");
    game.Tap("LeagueExpired/Ok");
    game.Tap("LeagueResults/Proceed");
    game.Tap("LeagueChanged/Claim");
    game.WaitUntil([&] { return game.Managers().League->CurrentLeague() > before; }, "the promotion");
    CloseMenus(game);
}

// Gives the end times as plain numbers in a fixed order, so a list taken before a restart can be
// compared with one taken after it.
std::vector<std::int64_t> EndsOfRuns(Journey& game) {
    const CPlayerDataManagerFacade& managers = game.Managers();
    return {managers.TransportPass->SeasonEndTime(), managers.LiveEvents->EventEndTime(),
            managers.League->LeagueEndTime(), managers.StandaloneMiniGames->EndTime(),
            CServerHits::Current().ServerTime->DayRefreshTime};
}

} // namespace

TEST(CrossedClockJourney, TheCityHallPaysThroughAPassASeasonAndAPromotion) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30,
                  .arrange = [](sandbox::SPlayer& player) { player.state.League->LeaguePoints = 50'000; }});
    const int plain = game.Managers().City->CityHall->GetCityHallMaxReward();
    // Gives the hall time to gather coins before the first claim.
    PassTime(game, 5 * Hour);
    BuyTransportPass(game);
    EXPECT_GT(game.Managers().City->CityHall->GetCityHallMaxReward(), plain);
    ClaimCoins(game);

    PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 1);
    RiseInLeague(game);
    ClaimCoins(game);

    PassTimeUntil(game, game.Managers().TransportPass->SeasonEndTime() + 5);
    EXPECT_FALSE(game.Managers().TransportPass->IsPremiumEnabled());
    // What the season still owed has arrived.
    OpenAllThatWaits(game);
    ClaimCoins(game);
    ReconnectAndCompare(game);
}

TEST(CrossedClockJourney, AWrongClockThatIsSetRightRestartsTheOpenGameAndCostsNothing) {
    // An inner list is a run of starts, with the clock that many days off at each. In {2, -58} the
    // game starts two days ahead and then again 58 days behind. The last entries differ between
    // the lists, so the trace identifies the case.
    const std::vector<int> daysOffAtEachStart[] = {{-2}, {-60}, {1}, {60}, {2, -58}};
    for (const std::vector<int>& starts : daysOffAtEachStart) {
        SCOPED_TRACE(starts.back());
        Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .event = ELiveEvent::Halloween});
        BuyTransportPass(game);
        const std::vector<std::int64_t> ends = EndsOfRuns(game);
        int daysOff = 0;
        const auto setClock = [&](int days) {
            // The offset is measured from the right time, so the step is the new offset minus the
            // old one, which exchange returns while storing the new. For {2, -58} the steps are
            // +2, -60 and finally +58, and they add up to 0.
            const TimeSpan step = TimeSpan::FromDays(days - std::exchange(daysOff, days));
            DeviceClock::Freeze(DeviceClock::UtcNow() + step, DeviceClock::UtcOffset());
        };
        for (const int days : starts) {
            setClock(days);
            game.Restart();
            game.Settle();
        }

        // The clock is corrected while the game is open, with no restart by the test, so the game
        // has to notice the jump itself.
        setClock(0);
        // An ended season's rewards come first.
        const std::string prompt = Tr("Dialog.ClockSet.Header");
        game.WaitUntil([&] { return game.Sees(prompt) || game.CanTap("ClaimReward"); }, "the prompt or a reward");
        if (!game.Sees(prompt)) {
            OpenAllThatWaits(game);
            game.WaitFor(prompt);
        }
        game.Tap(Tr("Server.Dialog.Button.RestartGame"));
        game.Wait(1);
        game.WaitUntilInGame();

        // None of the five end times may have shifted, and the pass that was paid for must still
        // be there.
        EXPECT_EQ(EndsOfRuns(game), ends);
        EXPECT_TRUE(game.Managers().TransportPass->IsPremiumEnabled());
        ReconnectAndCompare(game);
    }
}

TEST(CrossedClockJourney, ABatchOfTheWeekendIsStillFinishedAfterIt) {
    Journey game(
        {.preset = ELikeABossPreset::Test_PlayerLevel25, .date = {2026, 3, 15, 23, 58}, .arrange = [](auto& p) {
             p.state.Materials = {{EMaterialId::IronOre, 80}, {EMaterialId::Coal, 80}};
         }});
    // A pointer and not a reference, because the restart replaces the managers and it has to be
    // set anew. The lambda captures it by reference and so follows the change.
    CPlayerDataFactoriesManager* factories = &*game.Managers().Factories;
    const auto smelter = [&]() -> auto& { return factories->GetOrAddFactory(EFactoryBuildingId::SmeltFactory); };
    for (int batch = 0; batch < 2; ++batch) {
        factories->RequestFactoryMakeMaterial(smelter(), EMaterialId::Steel);
    }
    const std::int64_t finished = smelter().GetProductionStopTime();
    // The two asserts secure the setup: the batch in process ends before the event locks, while
    // the whole queue ends after it.
    ASSERT_LT(smelter().CompletionTime(), *game.Managers().WeekendMiniEvents->EventLockTime());
    ASSERT_GT(finished, *game.Managers().WeekendMiniEvents->EventLockTime());

    game.Settle();
    // Lands one second past the last batch: with 300 seconds to go it skips 301.
    game.Skip(static_cast<double>(finished - CBaseGameShortcut::EpochTime() + 1));
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.Wait(1);
    game.WaitUntilInGame();
    factories = &*game.Managers().Factories;
    ASSERT_EQ(smelter().MaterialsInFinalState().size(), 2u);
    factories->RequestFactoryCollect(EFactoryBuildingId::SmeltFactory,
                                     smelter().MaterialsInFinalState().back()->Guid.LocalValue, nullptr, {});
    ReconnectAndCompare(game);
}

} // namespace tramvik
