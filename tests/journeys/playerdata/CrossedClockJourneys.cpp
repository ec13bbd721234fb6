/*
 * Runs two journeys in which a change to one timed feature meets the deadline of another. In the
 * first, a bought pass raises the city hall's reward, then a league and the pass season run out,
 * with coins claimed after each change. In the second, steel batches are queued so that the
 * weekend event locks between the first and the last, and one is collected after the restart. Time
 * left is worked out from the game's own deadlines, and both journeys close with
 * ReconnectAndCompare.
 */
#include <gtest/gtest.h>

#include "city/buildings/CityBuildingBase.h"
#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/InAppPricer.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "services/store/InAppPurchases.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"

// One feature changes while the clock of another runs.

namespace tramvik {

namespace {

constexpr std::int64_t Hour = 3600;

/// From the hall in the city, as a player does.
void ClaimCoins(Journey& game) {
    // Entering is skipped when the city is already shown, so this can be called again at whatever
    // point a journey has reached.
    if (game.Mode() != EGameMode::City) {
        game.Enter(EGameMode::City);
    }
    const int hall = game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid();
    TapInScene(game, Standing(game, hall).CenterPosition());
    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Tap("ClaimCoins");
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), before);
    // The coins have just been taken, so asking again brings up NoCoins. It has to be closed here,
    // or it would still lie over the city for the next step.
    game.Tap("ExtraCoins");
    game.WaitFor("NoCoins");
    game.Press(Key::Escape);
    game.Wait(1.5f);
}

void BuyTransportPass(Journey& game) {
    CPlayerDataTransportPassManager& pass = *game.Managers().TransportPass;
    const auto& product = *CConfigStatic::StoreSortiment().GetProduct(pass.GetPremiumProduct())->As<CProductStore>();
    // Buy only places the order: premium is set in the callback, which follows the Confirm tap
    // below. That is why the helper waits for IsPremiumEnabled before it returns.
    CInAppPurchases::Buy(SRealMoneyOrder::OfProduct(product.id, product.priceId), game.Get<CInAppPricer>(),
                         Unowned([&] { pass.SetPremiumBought(true, EPlayerDataType::Local, false); }));
    game.Tap("SandboxStore/Confirm");
    game.WaitUntil([&] { return pass.IsPremiumEnabled(); }, "the pass is premium");
}

} // namespace

TEST(CrossedClockJourney, TheCityHallPaysThroughAPassASeasonAndAPromotion) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30,
                  .arrange = [](sandbox::SPlayer& player) { player.state.League->LeaguePoints = 50'000; }});
    const int plain = game.Managers().City->CityHall->GetCityHallMaxReward();
    PassTime(game, 5 * Hour);
    BuyTransportPass(game);
    EXPECT_GT(game.Managers().City->CityHall->GetCityHallMaxReward(), plain);
    ClaimCoins(game);

    CPlayerDataLeagueManager& league = *game.Managers().League;
    // The time left plus one second, so that the clock stands just past the end: with 100 seconds
    // left, 101 pass.
    PassTime(game, league.LeagueEndTime() - CBaseGameShortcut::EpochTime() + 1);
    // Kept from before the results, because both the coin reward and the check for a promotion
    // need the league that has just ended.
    const ELeague before = league.CurrentLeague();
    league.RequestLeagueResults({});
    game.Settle();
    // The position counts from 1 and the reward table from 0, so first place reads entry 0. This
    // comes before RequestNewData, after which the current league is a different one.
    game.Managers().Currency->AddCurrencyAmount(
        ECurrency::LeagueCoin, CConfigStatic::Leagues().GetLeagueCoinReward(league.PositionInLeague() - 1, before));
    league.RequestNewData({}, false);
    game.Settle();
    ASSERT_GT(league.CurrentLeague(), before);
    ClaimCoins(game);

    PassTime(game, game.Managers().TransportPass->SeasonEndTime() - CBaseGameShortcut::EpochTime() + 5);
    EXPECT_FALSE(game.Managers().TransportPass->IsPremiumEnabled());
    ClaimCoins(game);
    ReconnectAndCompare(game);
}

TEST(CrossedClockJourney, ABatchOfTheWeekendIsStillFinishedAfterIt) {
    // 15 March 2026 is a Sunday, and the game starts two minutes before midnight, close enough to
    // the lock for a queue of two batches to reach past it.
    Journey game(
        {.preset = ELikeABossPreset::Test_PlayerLevel25, .date = {2026, 3, 15, 23, 58}, .arrange = [](auto& p) {
             p.state.Materials = {{EMaterialId::IronOre, 80}, {EMaterialId::Coal, 80}};
         }});
    // A pointer and not a reference, because the restart below makes it necessary to fetch the
    // manager again. The lambda captures the pointer by reference and so follows it to the new
    // one.
    CPlayerDataFactoriesManager* factories = &*game.Managers().Factories;
    const auto smelter = [&]() -> auto& { return factories->GetOrAddFactory(EFactoryBuildingId::SmeltFactory); };
    for (int batch = 0; batch < 2; ++batch) {
        factories->RequestFactoryMakeMaterial(smelter(), EMaterialId::Steel);
    }
    const std::int64_t finished = smelter().GetProductionStopTime();
    // These two checks guard the set-up: the batch in work must end before the lock and the whole
    // queue after it, otherwise the journey would cross nothing.
    ASSERT_LT(smelter().CompletionTime(), *game.Managers().WeekendMiniEvents->EventLockTime());
    ASSERT_GT(finished, *game.Managers().WeekendMiniEvents->EventLockTime());

    game.Settle();
    game.Skip(static_cast<double>(finished - CBaseGameShortcut::EpochTime() + 1));
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    // Gives the restart time to begin, so that the wait for the game is not met by the one that is
    // about to go.
    game.Wait(1);
    game.WaitUntilInGame();
    factories = &*game.Managers().Factories;
    ASSERT_EQ(smelter().MaterialsInFinalState().size(), 2u);
    // Of the two finished batches the last in the list is collected; the ASSERT above makes sure
    // that back() has something to return.
    factories->RequestFactoryCollect(EFactoryBuildingId::SmeltFactory,
                                     smelter().MaterialsInFinalState().back()->Guid.LocalValue, nullptr, {});
    ReconnectAndCompare(game);
}

} // namespace tramvik
