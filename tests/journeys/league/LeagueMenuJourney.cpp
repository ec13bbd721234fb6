#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "core/assets/ConfigDebug.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "journeys/contracts/ContractSteps.h"
#include "menus/league/LeagueMenu.h"
#include "platform/input/Input.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/values/ServerData.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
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

/// Those that a league lends.
int Dispatchers(Journey& game) {
    return game.Managers().Dispatchers->OwnsDispatcher(EDispatcher::Nela) ? 1 : 0;
}

void OpenCrateForCoins(Journey& game) {
    game.WaitFor("OpenCrate");
    game.Tap("OpenCrate");
    game.Tap("ConfirmOpen");
    game.WaitUntil(
        [&] {
            for (const char* step : {"SpeedUpSpin", "SkipShowcase"}) {
                if (game.CanTap(step)) {
                    game.Tap(step);
                }
            }
            return game.CanTap("ClaimReward");
        },
        "the reward");
    game.Tap("ClaimReward");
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
    PassTimeUntil(game, league.LeagueLockTime() + 2);
    game.Wait(1);
    game.Shot("league-expired");
    game.Tap("LeagueExpired/Ok");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("League/Tabs"));

    game.Tap("LeagueHud");
    game.WaitFor("LeagueExpired/Ok");
    PassTimeUntil(game, league.LeagueEndTime() + 2);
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
        Journey game(InLeague(ELeague::Gold1, [](sandbox::SPlayer& player) {
            Give(player, {ECurrency::HardCurrency, 400});
            player.state.Dispatchers.push_back({.Id = EDispatcher::Nela, .ExpirationTime = -1});
        }));
        ASSERT_EQ(Dispatchers(game), 1);
        game.Skip(static_cast<double>(game.Managers().League->LeagueEndTime() - CBaseGameShortcut::EpochTime() + 60));
        game.Restart();
        game.Tap("LeagueHud");
        game.WaitFor("LeagueResults/Proceed");
        game.Wait(2);
        game.Shot("league-results-last");
        game.Tap("LeagueResults/Proceed");
        TapAgain(game, 0.7f);
        game.WaitFor("LeagueChanged/Stay");
        game.Wait(1);
        game.Shot("league-fall");

        game.Restart();
        game.Tap("LeagueHud");
        game.Tap("LeagueResults/Proceed");
        game.Tap(stays ? "LeagueChanged/Stay" : "LeagueChanged/Claim");
        game.Settle();
        game.Wait(1);
        EXPECT_FALSE(game.Sees("LeagueChanged"));
        EXPECT_EQ(game.Balance(ECurrency::HardCurrency), stays ? 0 : 400);
        ReconnectAndCompare(game);
        EXPECT_EQ(game.Managers().League->CurrentLeague(), stays ? ELeague::Gold1 : ELeague::Silver3);
        EXPECT_EQ(Dispatchers(game), stays ? 1 : 0);
    }
}

TEST(LeagueMenu, TheFirstVisitAfterASeasonOffersThePassOnlyOnceItsEndHasBeenShown) {
    for (const bool endedWhileAway : {false, true}) {
        Journey game(InLeague(ELeague::Silver2));
        PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 60);
        if (endedWhileAway) {
            game.Restart();
        }
        CConfigDebug::Instance().SkipPopUpBuyMenus = false;
        game.Tap("LeagueHud");
        game.Wait(3);
        EXPECT_FALSE(game.Sees("BuyLeaguePass"));
        if (!endedWhileAway) {
            game.Tap("LeagueExpired/Ok");
        }
        game.Tap("LeagueResults/Proceed");
        game.Tap("LeagueChanged/Claim");
        game.WaitFor("BuyLeaguePass");
    }
}

TEST(LeagueMenu, StayingCanWaitUntilTheShopHasBeenVisited) {
    Journey game(
        InLeague(ELeague::Gold1, [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 5}); }));
    PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 60);
    game.Tap("LeagueHud");
    game.Tap("LeagueExpired/Ok");
    game.Tap("LeagueResults/Proceed");
    game.Tap("LeagueChanged/Stay");
    game.Tap(Tr("CurrencyExchange.Shop"));
    game.Wait(2);
    game.Shot("league-stay-shop");
    game.Tap("Shop/Close");
    game.Wait(2);
    game.Shot("league-stay-after-shop");
    if (game.CanTap("LeagueHud")) {
        game.Tap("LeagueHud");
    }
    game.WaitFor("LeagueChanged/Claim");
}

TEST(LeagueMenu, AppearsWithItsLevelAndWithAllItsTabs) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel25, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.Level = player.state.Progress.LastSeenLevel = 27;
                      CContractItemDto& contract = player.state.Contracts.Contracts.front();
                      contract.RemainingMaterialAmount = 0;
                      contract.Rewards = {.Xp = CConfigStatic::Profile().GetXpNeededForNextLevel(27)};
                  }});
    EXPECT_FALSE(game.Sees("LeagueHud"));
    game.Tap("ContractsHud");
    game.Tap("MainAction");
    game.Tap("Claim");
    game.Tap("NewLevel/Claim");
    game.WaitFor("LeagueHud");
    game.Wait(1);
    game.Shot("league-hud-new");
    game.Tap("LeagueHud");
    game.Wait(2);
    game.Shot("league-first-opening");
    for (const char* tab : {"Rewards", "Leaderboard", "Shop"}) {
        game.Tap(Format("League/Tabs/{0}", tab));
        game.Wait(1);
    }
    EXPECT_TRUE(game.Sees("League/Offer1"));
    ReconnectAndCompare(game);
}

TEST(LeagueMenu, ALeagueContractMovesThePlayerAndTheHudSaysByHowMuch) {
    Journey game(InLeague(ELeague::Bronze1));
    PassTime(game, 24 * 3600);
    Rearrange(game, [](sandbox::SPlayer& player) {
        CContractItemDto& contract = contractSteps::KeepOneContract(player, EContractType::League);
        contract.RemainingMaterialAmount = 0;
        contract.Rewards.LeaguePoints = 10'000;
    });
    // The tile remembers the place that it starts from once the map has been free for a moment.
    game.Wait(1);
    game.Enter(EGameMode::World);
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Leaderboard");
    game.Wait(2);
    game.Shot("league-ranking-low");
    const int before = game.Managers().League->PositionInLeague();
    ASSERT_GT(before, 1);
    game.Tap("League/Close");
    game.Wait(2);

    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Tap("Contracts/Collect");
    game.Settle();
    game.Wait(2);
    EXPECT_FALSE(game.Sees("LeagueHud/RankChange/Places"));
    game.Tap("Contracts/Close");
    game.WaitFor("LeagueHud/RankChange/Places");
    game.Wait(0.5f);
    game.Shot("league-rank-change");
    EXPECT_EQ(game.Text("LeagueHud/RankChange/Places"), std::to_string(before - 1));
    game.Tap("LeagueHud");
    game.Wait(2);
    game.Shot("league-ranking-first");
    EXPECT_EQ(game.Managers().League->PositionInLeague(), 1);
}

TEST(LeagueMenu, WhatIsWonClaimedAndBoughtOutlastsALevelWhoseAnswerIsLate) {
    Journey game(InLeague(ELeague::Bronze1));
    PassTime(game, 24 * 3600);
    Rearrange(game, [](sandbox::SPlayer& player) {
        CContractItemDto& contract = contractSteps::KeepOneContract(player, EContractType::League);
        contract.RemainingMaterialAmount = 0;
        contract.Rewards = {.LeaguePoints = 200};
        player.state.Progress.Level = player.state.Progress.LastSeenLevel + 1;
        player.state.League->LeaguePass->PassData->FreeItems[2].Rewards = {ERewardId::MicroGoldPack};
        Give(player, {ECurrency::LeagueCoin, 1'000});
    });
    if (game.Get<CMenuManagerGlobal>().LevelUpLocker.LevelSeen) {
        game.Get<CMenuManagerGlobal>().LevelUpLocker.TryOpenLevelUpMenu(game.Managers().Progress->Level());
    }
    game.WaitFor("NewLevel/Claim");
    const CPlayerDataLeagueManager& league = *game.Managers().League;
    const int points = league.Points();
    const int charges = league.ShopWares().front()->RemainingCharges;

    game.ServerPace().answerSeconds = 19;
    game.Tap("NewLevel/Claim");
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Tap("Contracts/Collect");
    // As a task's go-to does at once, where the league's button would wait for the answer.
    game.Get<CMenuManagerGlobal>().OpenLeagueMenu(ELeagueMenuTab::Rewards);
    game.Tap("Tier3/Claim");
    game.Tap("League/Tabs/Leaderboard");
    game.Tap("FreeReward/Claim");
    game.Tap("League/Tabs/Shop");
    game.Tap("League/Offer1/Buy");
    game.Tap("League/Offer1/Confirm/ConfirmPrice");
    ASSERT_TRUE(league.WaitForData);
    game.WaitUntil([&] { return !league.WaitForData; }, "the answer to the level");
    EXPECT_EQ(league.Points(), points + 200);
    EXPECT_TRUE(league.Pass().FreeRewards.Collection.at(2)->IsClaimedFree);
    EXPECT_FALSE(league.FreeRewardAvailable());
    EXPECT_EQ(league.ShopWares().front()->RemainingCharges, charges - 1);

    game.ServerPace().answerSeconds = 0;
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().League->Points(), points + 200);
}

TEST(LeagueMenu, TheSheetOfAContractClosesWhenTheSeasonTakesItAway) {
    Journey game(InLeague(ELeague::Bronze1));
    game.Enter(EGameMode::World);
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Tap("LeagueContracts/GoTo");
    game.Tap("LeagueHud");
    game.WaitFor("League/Close");
    game.WaitUntil([&] { return IsShown(game, EWorldMenuId::DispatchForContract); }, "the sheet behind it");
    PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 5);
    game.Tap("LeagueExpired/Ok");
    game.Tap("LeagueResults/Proceed");
    game.Tap("LeagueChanged/Claim");
    game.Settle();
    game.Wait(2);
    EXPECT_FALSE(IsShown(game, EWorldMenuId::DispatchForContract));
    game.Tap("League/Close");
    game.WaitFor("MaterialBar/Coal");
}

TEST(LeagueMenu, ANewDayThatBeginsDuringTheClaimBringsNoContractOfTheLastSeasonBack) {
    Journey game(InLeague(ELeague::Bronze1));
    PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 5);
    game.Tap("LeagueHud");
    game.Tap("LeagueExpired/Ok");
    game.Tap("LeagueResults/Proceed");
    game.ServerPace().answerSeconds = 3;
    game.Tap("LeagueChanged/Claim");
    game.Skip(CServerData::SecondsPerDay);
    game.Settle();
    game.ServerPace().answerSeconds = 0;
    game.Tap("League/Close");
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("LeagueContracts/GoTo"));
}

TEST(LeagueMenu, WhatAContractHasReceivedIsPaidForInTheNextSeason) {
    Journey game(InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) {
        CContractItemDto& contract = contractSteps::KeepOneContract(player, EContractType::League);
        contract.RemainingMaterialAmount = 0;
        contract.Rewards = {.Rewards = {{ECurrency::SoftCurrency, 700}}};
    }));
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.WaitFor(Tr("ContractsMenu.Item.Delivered"));
    PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 2);
    game.Wait(1);
    EXPECT_TRUE(game.Sees(Tr("ContractsMenu.Item.Collect.LeagueOver")));
    game.Shot("contracts-league-over");

    const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::League).at(0);
    game.Tap("Contracts/Close");
    game.Enter(EGameMode::World,
               std::make_shared<CGameModeDataWorld>()->SetContract(contract->Id(), contract->ContractPosition()));
    game.WaitFor("DispatchForContract/Claim");
    game.Wait(1);
    EXPECT_EQ(game.Text("Thanks/Message"), Tr("ContractsMenu.Item.Collect.LeagueOver"));
    game.Shot("dispatch-league-over");

    game.Press(Key::Escape);
    game.Wait(1);
    game.Tap("LeagueHud");
    game.Tap("LeagueExpired/Ok");
    game.Tap("LeagueResults/Proceed");
    game.Tap("LeagueChanged/Claim");
    game.Settle();
    game.Wait(1);
    game.Tap("League/Close");
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Tap("Contracts/Collect");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins + 700);
    ReconnectAndCompare(game);
}

TEST(LeagueMenu, ABegunContractOfThePremiumPassOutlastsIt) {
    Journey game(InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) {
        auto& contracts = player.state.Contracts.Contracts;
        std::erase_if(contracts, [](const CContractItemDto& contract) {
            return contract.Type == EContractType::League && contract.Tag != EContractTag::LeaguePremium;
        });
        CContractItemDto& contract = *std::ranges::find(contracts, EContractTag::LeaguePremium, &CContractItemDto::Tag);
        contract.RemainingMaterialAmount = 1;
        contract.Rarity = ERarity::None;
        Give(player, {contract.MaterialToTransport, 1});
    }));
    const std::string id = game.Managers().Contracts->GetContractsByType(EContractType::League).at(0)->Id();
    ASSERT_FALSE(game.Managers().League->IsExtraPremiumEnabled());
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Tap("LeagueContracts/GoTo");
    game.Tap("Send");
    game.Tap("ConfirmSend");
    game.Settle();
    EXPECT_TRUE(game.Managers().Contracts->GetContract(id)->AllMaterialTransported());
    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().Contracts->GetContract(id)->AllMaterialTransported());
}

TEST(LeagueMenu, PremiumPlusOpensTheContractsThatAreNotOpenYet) {
    Journey game(InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) {
        bool isBegun = true;
        for (CContractItemDto& contract : player.state.Contracts.Contracts) {
            if (contract.Type == EContractType::League) {
                contract.Tag = EContractTag::LeaguePremium;
                contract.RemainingMaterialAmount -= std::exchange(isBegun, false) ? 1 : 0;
            }
        }
    }));
    const CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    const auto isOpen = [&](const auto& contract) { return contracts.IsContractAvailable(contract->Id()); };
    const auto ofLeague = contracts.GetContractsByType(EContractType::League);
    ASSERT_EQ(std::ranges::count_if(ofLeague, isOpen), 1);
    game.Enter(EGameMode::World);
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Rewards");
    game.Tap("League/Pass/BuyPremium");
    PayInStore(game, "PremiumWithBonus/Buy");
    game.Settle();
    EXPECT_TRUE(std::ranges::all_of(ofLeague, isOpen));
}

TEST(LeagueMenu, TheShopSellsForLeagueCoins) {
    Journey game(
        InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) { Give(player, {ECurrency::LeagueCoin, 1'000}); }));
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Shop");
    game.Wait(1);
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap("League/Offer1/Buy");
    game.Wait(0.5f);
    game.Shot("league-shop-confirm");
    game.Tap("League/Offer1/Confirm/ConfirmPrice");
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
    EXPECT_EQ(game.Balance(ECurrency::LeagueCoin), 960);
    const SMaterial part = game.Managers().League->ShopWares().at(2)->MaterialRewards.at(0);
    const int stock = game.Stock(part.Id);
    for (int charge = 3; charge > 0; --charge) {
        game.Tap("League/Offer3/Buy");
        game.Tap("League/Offer3/Confirm/ConfirmPrice");
        game.Settle();
    }
    game.Wait(1);
    game.Shot("league-shop-sold");
    EXPECT_EQ(game.Stock(part.Id), stock + 3 * part.Value);
    EXPECT_TRUE(game.Sees("League/Offer3/Sold"));
    EXPECT_EQ(game.Balance(ECurrency::LeagueCoin), 810);

    // Two crates in a row, and no coins for more.
    game.Tap("League/Offer6/Buy");
    game.WaitFor("OpenCrate");
    game.Shot("league-crate");
    OpenCrateForCoins(game);
    game.WaitFor("OpenCrate");
    OpenCrateForCoins(game);
    game.WaitFor("League/Offer6");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("League/Offer6/Sold"));
    EXPECT_EQ(game.Balance(ECurrency::LeagueCoin), 10);

    game.Tap("League/Offer2/Buy");
    EXPECT_TRUE(game.Sees(Tr("Generic.NotEnoughLeagueCoins")));
    game.Drag({1000, 400}, {300, 400});
    game.Wait(1);
    game.Shot("league-shop-locked");
    game.Tap(game.MiddleOf("League/Offer8/Buy"));
    game.Wait(1);
    EXPECT_EQ(game.Balance(ECurrency::LeagueCoin), 10);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().League->ShopWares().at(0)->RemainingCharges, 4);
    EXPECT_EQ(game.Managers().League->ShopWares().at(2)->RemainingCharges, 0);
}

TEST(LeagueMenu, CoinsMayRunOutBetweenTwoCrates) {
    Journey game(
        InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) { Give(player, {ECurrency::LeagueCoin, 500}); }));
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Shop");
    game.Tap("League/Offer6/Buy");
    OpenCrateForCoins(game);
    game.Wait(3);
    game.Shot("league-crate-second");
    game.Tap("OpenCrate");
    EXPECT_TRUE(game.Sees(Tr("Generic.NotEnoughLeagueCoins")));
    game.Press(Key::Escape);
    game.WaitFor("League/Offer6");
    EXPECT_EQ(game.Balance(ECurrency::LeagueCoin), 100);
    ReconnectAndCompare(game);
}

TEST(LeagueMenu, TheFreeRewardARivalAndThePass) {
    Journey game(InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) {
        Give(player, {ECurrency::HardCurrency, 500});
        player.state.League->FreeRewards->CurrentReward->Currency = {ECurrency::SoftCurrency, 100};
    }));
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Leaderboard");
    game.Wait(2);
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap("FreeReward/Claim");
    game.Settle();
    game.Wait(1);
    game.Shot("league-gift-taken");
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins + 150);
    EXPECT_EQ(game.Text("FreeReward/Waiting/Time"), "11h 59m");
    PassTime(game, 12 * 3600);
    game.WaitFor("FreeReward/Claim");

    game.Tap("League/List/Player#3");
    game.WaitFor("PlayerDetail/Name");
    game.Wait(1);
    game.Tap("PlayerDetail/Close");

    game.Tap("League/Tabs/Rewards");
    game.Wait(1);
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap("Tier1/Free/Claim");
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::HardCurrency), cash);
    game.Tap("SkipTier");
    game.Tap("ConfirmHardCurrency/Confirm");
    game.Settle();
    game.Wait(2);
    game.Shot("league-pass-skipped");
    EXPECT_EQ(game.Managers().League->GetCurrentTierIndex(), 1);
    game.Tap("League/Pass/BuyPremium");
    game.Wait(1);
    PayInStore(game, "Premium/Buy");
    game.Wait(3);
    game.Shot("league-pass-premium");
    EXPECT_FALSE(game.Sees("League/Pass/BuyPremium"));
    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().League->IsPremiumEnabled());
}

TEST(LeagueMenu, TheLockTakesTheTiersOffSaleAndTheNextPassCanBeBoughtAgain) {
    Journey game(InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) {
        Give(player, {ECurrency::HardCurrency, 500});
        player.state.League->LeaguePass->PassData->PremiumEnabled = true;
    }));
    CPlayerDataLeagueManager& league = *game.Managers().League;
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Rewards");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("League/Pass/BuyPremium"));
    game.Tap("SkipTier");
    game.WaitFor("ConfirmHardCurrency/Confirm");
    PassTimeUntil(game, league.LeagueLockTime() + 2);
    game.Wait(2);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::ConfirmHardCurrency));
    EXPECT_FALSE(game.Sees("SkipTier"));
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 500);
}

TEST(LeagueMenu, ARivalsProfileClosesAtTheLockAndOpensAgainFromTheFinalStandings) {
    Journey game(InLeague(ELeague::Bronze1));
    CPlayerDataLeagueManager& league = *game.Managers().League;
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Leaderboard");
    game.Tap("League/List/Player#3");
    game.WaitUntil([&] { return IsShown(game, EGlobalMenuId::LeaguePlayerDetail); }, "the profile");
    PassTimeUntil(game, league.LeagueLockTime() + 2);
    game.WaitFor("LeagueExpired/Ok");
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::LeaguePlayerDetail));

    PassTimeUntil(game, league.LeagueEndTime() + 2);
    game.Tap("LeagueExpired/Ok");
    game.WaitFor("LeagueResults/Proceed");
    game.Wait(2);
    game.Tap("LeagueResults/List/Player#3");
    game.WaitFor("PlayerDetail/Name");
    game.Wait(1);
    game.Tap("PlayerDetail/Close");
    game.Tap("LeagueResults/Proceed");
}

TEST(LeagueMenu, TheNextPassArrivesInTheOpenTab) {
    Journey game(InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) {
        player.state.League->LeaguePass->PassData->PremiumEnabled = true;
        player.state.League->LeaguePass->LeaguePoints = 700;
    }));
    const std::int64_t end = game.Managers().League->PassEndTime();
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Rewards");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("League/Pass/BuyPremium"));
    const std::string points = game.Text("League/Pass/Points/NextTier/Tier");
    PassTimeUntil(game, end + 5);
    game.WaitUntil([&] { return game.Managers().League->PassEndTime() > end; }, "the next pass");
    game.Wait(2);
    EXPECT_TRUE(game.Sees("League/Pass/BuyPremium"));
    EXPECT_NE(game.Text("League/Pass/Points/NextTier/Tier"), points);
    game.Shot("league-next-pass");
}

TEST(LeagueMenu, PointersLeadToOffersAndRewards) {
    Journey game(InLeague(ELeague::Bronze1));
    auto& menus = game.Get<CMenuManagerGlobal>();
    auto& league = *menus.GetMenu<CLeagueMenu>(EGlobalMenuId::League);
    const EMaterialId part = game.Managers().League->ShopWares().at(4)->MaterialRewards.at(0).Id;
    league.PointAtItemsInShop(part);
    menus.OpenLeagueMenu(ELeagueMenuTab::Shop);
    game.Wait(2.5f);
    game.Shot("league-shop-pointer");
    EXPECT_TRUE(game.Sees("League/Offer5/Buy"));
    game.Tap("League/Close");
    game.Wait(1);

    league.GoToFirstLeaguePassRewardReadyForClaim({});
    menus.OpenLeagueMenu(ELeagueMenuTab::Rewards);
    game.Wait(2);
    game.Shot("league-pass-pointer");
    EXPECT_TRUE(ArrowPointsAt(game, "Tier1/Free/ClaimDouble"));

    game.Wait(6);
    EXPECT_FALSE(ArrowPointsAt(game, "Tier1/Free/ClaimDouble"));
    league.GoToFirstAd();
    game.Wait(1.5f);
    EXPECT_TRUE(ArrowPointsAt(game, "Tier1/Free/ClaimDouble"));
}

TEST(LeagueMenu, ASeasonThatEndsInTheCrateSceneIsSettledBackOnTheMap) {
    Journey game(
        InLeague(ELeague::Bronze1, [](sandbox::SPlayer& player) { Give(player, {ECurrency::LeagueCoin, 1'000}); }));
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Shop");
    game.Wait(1);
    game.Tap("League/Offer6/Buy");
    game.WaitFor("OpenCrate");
    PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 5);
    EXPECT_FALSE(game.Sees("LeagueExpired"));
    OpenCrateForCoins(game);
    game.Wait(2);
    game.Press(Key::Escape);
    game.Tap("LeagueExpired/Ok");
    game.Tap("LeagueResults/Proceed");
    game.Tap("LeagueChanged/Claim");
    game.Settle();
}

} // namespace tramvik
