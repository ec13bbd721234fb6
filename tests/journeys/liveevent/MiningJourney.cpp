#include "engine/localisation/Tr.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "support/app/Economy.h"
#include "support/app/HudMarks.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "ui/goto/GoToPasses.h"
#include "ui/managers/MenuIds.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using Biome = CMiningMiniGameBiomeDto;

/// "CCCCCC CCGCCC" and "GGCCCC GoooCC CC?CCC CCCCCC": clay, gold, a chest, and hollow cells.
const std::vector<Biome> TopOfTheShaft{{.Index = 0, .GenerationSeed = 1}, {.Index = 1, .GenerationSeed = 12345}};

CPlayerDataLiveEventsManagerMining& MineOf(Journey& game) {
    return *game.Managers().LiveEvents->MiniGameMediator.Mining;
}

std::string CellAt(int column, int floor) {
    return Format("Cell {0} {1}", column, floor);
}

/// Null above the shaft's first biome.
Nullable<CMiniGameMiningCellFacade> FindCell(Journey& game, int column, int floor) {
    CPlayerDataLiveEventsManagerMining& mine = MineOf(game);
    for (int index = mine.MinBiomeIndex(); index <= mine.MaxBiomeIndex(); ++index) {
        const int first = mine.GetTotalCellFloorPosition(index, 0);
        const auto biome = mine.GetOrGenerateNextBiome(index);
        if (floor >= first && floor < first + biome->CountFloors()) {
            return biome->GetCell(column, floor - first);
        }
    }
    return nullptr;
}

bool IsBroken(Journey& game, int column, int floor) {
    return FindCell(game, column, floor)->IsBroken();
}

/// The state of every cell, from the given floor on.
std::string BoardFrom(Journey& game, int floor, int countFloors) {
    std::string board;
    for (int i = 0; i < countFloors * 6; ++i) {
        const auto cell = FindCell(game, i % 6, floor + i / 6);
        board += cell->IsDungeon() ? "o" : Format("{0}", cell->Durability());
    }
    return board;
}

struct SMineSetup {
    std::vector<Biome> biomes = TopOfTheShaft;
    int gold = 0;
    int tier = 1;
    std::vector<SCurrency> tools;
};

/// Goes there from the map.
void OpenMine(Journey& game) {
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/MiniGame");
    game.Wait(1);
}

void OpenMine(Journey& game, const SMineSetup& setup) {
    Rearrange(game, [&](sandbox::SPlayer& player) {
        CMiningMiniGameDto& shaft = *player.state.LiveEvents.MiningMiniGame;
        shaft.Biomes = setup.biomes;
        shaft.CountGold = setup.gold;
        shaft.CurrentTier = setup.tier;
        shaft.RewardTiers.clear();
        for (int tier = 1; tier < setup.tier; ++tier) {
            shaft.RewardTiers.push_back({.Tier = tier, .IsCompleted = true, .IsClaimed = true});
        }
        player.events.lowestActiveBiome = setup.biomes.front().Index;
        for (const SCurrency& tool : setup.tools) {
            Give(player, tool);
        }
    });
    OpenMine(game);
}

const JourneyOptions BigRigs{.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::BigRigs};

/// What the bar should say, once it has caught up.
std::string GoldText(Journey& game) {
    const int capacity = MineOf(game).GetGoldCountPerTier(MineOf(game).CurrentTier());
    return Format("{0}/{1}", MineOf(game).CountGold(), capacity);
}

} // namespace

TEST(Mining, APlayerDigsWithPickaxesFromThePassAndTheShop) {
    Journey game(BigRigs);
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Rewards");
    game.Wait(1);
    game.Tap("RewardsPage/Claim");
    game.Settle();
    game.Tap("LiveEvent/Close");
    game.Wait(1);
    ASSERT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 30);
    OpenMine(game, {});
    game.Shot("mining-first");

    game.Tap(CellAt(2, 1));
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.Mining.Lock")));
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 30);
    game.Tap(CellAt(2, 0));
    game.Tap(CellAt(2, 1));
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 28);
    game.Wait(2);
    EXPECT_EQ(game.Text("Depth/Distance"), "3 ft");

    for (int floor = 0; game.Balance(ECurrency::MiniGameMiningPickaxe) > 0; ++floor) {
        for (int column = 0; column < 6 && game.Balance(ECurrency::MiniGameMiningPickaxe) > 0; ++column) {
            if (!FindCell(game, column, floor)->IsOpen()) {
                game.Tap(CellAt(column, floor));
            }
        }
    }
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.Mining.NoPickaxes")));
    EXPECT_TRUE(ArrowPointsAt(game, "Pickaxe/More"));
    game.Shot("mining-no-pickaxes");
    game.Tap("Pickaxe/More");
    game.Wait(1);
    PayInStore(game, "MiniGameBoosters/Offer#1/Buy");
    game.Settle();
    game.Tap("MiniGameBoosters/Close");
    game.Wait(1);
    EXPECT_GT(game.Balance(ECurrency::MiniGameMiningPickaxe), 0);
    ReconnectAndCompare(game);
}

TEST(Mining, DynamiteClearsACrossAndTheDrillAColumn) {
    Journey game(BigRigs);
    OpenMine(game, {.tools = {{ECurrency::MiniGameMiningPickaxe, 5},
                              {ECurrency::MiniGameMiningDynamite, 1},
                              {ECurrency::MiniGameMiningDrill, 1}}});
    game.Tap("Tools/Dynamite");
    game.Tap(CellAt(2, 1));
    game.Wait(0.2f);
    game.SavePicture("build/gallery/mining-dynamite.png");
    for (const SInt2 cell : {SInt2{2, 0}, SInt2{2, 1}, SInt2{2, 2}, SInt2{1, 1}, SInt2{3, 1}}) {
        EXPECT_TRUE(IsBroken(game, cell.x, cell.y)) << cell.x << " " << cell.y;
    }
    EXPECT_FALSE(IsBroken(game, 1, 0));
    game.Wait(3);

    // The pickaxe is in hand again.
    game.Tap(CellAt(1, 0));
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 4);
    game.Tap("Tools/Drill");
    game.Tap(CellAt(5, 3));
    game.Wait(0.3f);
    game.SavePicture("build/gallery/mining-drill.png");
    game.Wait(3);
    for (int floor = 0; floor < 6; ++floor) {
        EXPECT_TRUE(FindCell(game, 5, floor)->IsOpen()) << floor;
    }
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningDynamite) + game.Balance(ECurrency::MiniGameMiningDrill), 0);
    game.Wait(4);
    EXPECT_EQ(game.Text("Bar/Text"), GoldText(game));
    ReconnectAndCompare(game);
}

TEST(Mining, AGoToInTheMiddleOfADigFinishesIt) {
    Journey game(BigRigs);
    OpenMine(game, {.tools = {{ECurrency::MiniGameMiningPickaxe, 5}, {ECurrency::MiniGameMiningDrill, 2}}});
    game.Tap("Tools/Drill");
    game.Tap(CellAt(0, 2));
    game.Wait(0.15f);
    Navigate(game, std::make_shared<CGoToTransportPass>());
    game.Wait(2);
    game.Tap("TransportPass/Close");
    game.Wait(1);
    OpenMine(game);
    game.Shot("mining-after-go-to");
    EXPECT_EQ(game.Text("Depth/Distance"), "4 ft");
    game.Tap(CellAt(1, 0));
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 4);
}

TEST(Mining, TheMineStaysOpenUntilTheEventsEnd) {
    Journey game(BigRigs);
    const auto& event = *game.Managers().LiveEvents;
    PassTime(game, event.EventLockTime() - event.EventUnlockTime() + 60);
    ASSERT_TRUE(event.IsLocked());
    OpenMine(game, {});
    game.Shot("mining-locked-event");
    game.Tap("Pickaxe/More");
    game.Wait(3);
    // The shop still wraps the last offer that has tools.
    game.Tap(Vec2{620, 560});
    game.Wait(2);
    PayInStore(game, "Buy");
    game.Settle();
    game.Tap("Shop/Close");
    game.Tap(CellAt(2, 0));
    EXPECT_TRUE(IsBroken(game, 2, 0));
    ReconnectAndCompare(game);
    EXPECT_TRUE(IsBroken(game, 2, 0));
}

TEST(Mining, GasSparesTheDynamiteThatSetsItOff) {
    const Biome gassy{.UsedCells = {{{5, 3}, 0}, {{4, 3}, 0}, {{3, 3}, 0}}, .Index = 12, .GenerationSeed = 777};
    Journey game(BigRigs);
    OpenMine(game, {.biomes = {gassy}, .tier = 10, .tools = {{ECurrency::MiniGameMiningDynamite, 1}}});
    game.Tap("Tools/Dynamite");
    game.Tap(CellAt(3, 69));
    game.Wait(3);
    EXPECT_TRUE(IsBroken(game, 3, 69) && IsBroken(game, 3, 70));
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningDynamite), 1);
    ReconnectAndCompare(game);
}

TEST(Mining, GasSetsOffGasAndRockCracks) {
    // DRRDC. ?RRDD. oRoDo. DoD?R. RRXXRR DRRRDC, below floor 65.
    const Biome gassy{.UsedCells = {{{5, 3}, 0}, {{4, 3}, 0}, {{3, 3}, 0}}, .Index = 12, .GenerationSeed = 777};
    Journey game(BigRigs);
    OpenMine(game, {.biomes = {gassy}, .tier = 10, .tools = {{ECurrency::MiniGameMiningPickaxe, 9}}});
    game.Shot("mining-gas");
    game.Tap(CellAt(4, 69));
    EXPECT_EQ(FindCell(game, 4, 69)->Durability(), 1);
    game.Shot("mining-cracked");
    game.Tap(CellAt(3, 69));
    game.Wait(0.2f);
    game.SavePicture("build/gallery/mining-explosion.png");
    for (const SInt2 cell : {SInt2{3, 69}, SInt2{2, 69}, SInt2{4, 69}, SInt2{1, 69}, SInt2{3, 70}, SInt2{2, 70}}) {
        EXPECT_TRUE(IsBroken(game, cell.x, cell.y)) << cell.x << " " << cell.y;
    }
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 7);
    game.Wait(7);
    EXPECT_EQ(game.Text("Bar/Text"), GoldText(game));
    game.Shot("mining-after-gas");
    ReconnectAndCompare(game);
}

TEST(Mining, AVideoAndAGoldHallPayOnce) {
    const Biome wall{.UsedCells = {{{1, 0}, 0, false, ERewardId::MiniGameMiningDrillRewarded}}, .Index = 7};
    Journey game(BigRigs);
    OpenMine(game, {.biomes = {wall}, .tier = 10, .tools = {{ECurrency::SkipItToken, 0}}});
    game.Shot("mining-hall");
    const auto showsToken = [&] { return game.Sees("Video/Token"); };
    EXPECT_FALSE(showsToken());
    game.Managers().Currency->AddCurrencyAmount({ECurrency::SkipItToken, 1});
    game.Wait(0.1f);
    EXPECT_TRUE(showsToken());
    game.Managers().Currency->SpendCurrency({ECurrency::SkipItToken, 1});
    game.Wait(0.1f);
    EXPECT_FALSE(showsToken());
    DeclineVideo(game, "Video");
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningDrill), 0);
    WatchVideo(game, "Video");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningDrill), 1);
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("Video"));

    game.Tap("GoldReward");
    game.Wait(6);
    EXPECT_EQ(MineOf(game).CountGold(), MineOf(game).GetOrGenerateNextBiome(8)->CountGoldRewardValue);
    EXPECT_EQ(game.Text("Bar/Text"), GoldText(game));
    EXPECT_FALSE(game.CanTap("GoldReward"));
    ReconnectAndCompare(game);
    OpenMine(game);
    EXPECT_FALSE(game.CanTap("GoldReward"));
    EXPECT_FALSE(game.CanTap("Video"));
}

TEST(Mining, GoldThatFillsARewardMarksTheEventOnTheMap) {
    const Biome wall{.UsedCells = {{{1, 0}, 0, false, ERewardId::None}}, .Index = 7};
    Journey game(BigRigs);
    const int almostFull = MineOf(game).GetGoldCountPerTier(1) - 1;
    OpenMine(game, {.biomes = {wall}, .gold = almostFull});
    game.Tap("GoldReward");
    game.Wait(6);
    EXPECT_EQ(MineOf(game).GetRewardsToClaim(), 1);
    game.Tap("LiveEvent/Close");
    game.Wait(1);
    EXPECT_EQ(FindStaleMarks(game), "");
}

TEST(Mining, FastTapsThatGoOnStartNoVideo) {
    const Biome wall{.UsedCells = {{{1, 0}, 1, false, ERewardId::MiniGameMiningDrillRewarded}}, .Index = 7};
    Journey game(BigRigs);
    OpenMine(game, {.biomes = {wall}, .tier = 10, .tools = {{ECurrency::MiniGameMiningPickaxe, 5}}});
    game.Tap(CellAt(1, 46));
    for (int i = 0; i < 3; ++i) {
        TapAgain(game, 0.3f);
    }
    game.Wait(1);
    EXPECT_FALSE(game.Sees("SandboxAd"));
    EXPECT_TRUE(game.CanTap("Video"));
}

TEST(Mining, AFullTierIsClaimedOnTheTrack) {
    Journey game(BigRigs);
    OpenMine(game, {.gold = 145, .tools = {{ECurrency::MiniGameMiningPickaxe, 9}}});
    game.Tap(CellAt(2, 0));
    game.Tap(CellAt(2, 1));
    game.WaitUntil([&] { return game.Sees("Flying"); }, "the reward flies");
    game.Wait(0.9f);
    game.SavePicture("build/gallery/mining-tier.png");
    game.Wait(5);
    EXPECT_EQ(game.Text("NextReward/Tier"), Tr("LiveEvent.MiniGame.Mining.Tier", 2));
    EXPECT_EQ(game.Text("Bar/Text"), GoldText(game));
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap("MiniGamePage/Rewards");
    game.Wait(1);
    game.Shot("mining-track");
    // The track makes its views from the right, and the fourth reward has a preview.
    game.Tap(game.MiddleOf("MiniGameRewards/Claim#2"));
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 10);
    game.Tap("MiniGameRewards/Close");
    game.Wait(1);
    ReconnectAndCompare(game);
}

TEST(Mining, AVehicleIsPreviewedAndTheMineIsStillThere) {
    Journey game(BigRigs);
    OpenMine(game, {.tier = 4, .tools = {{ECurrency::MiniGameMiningPickaxe, 9}}});
    game.Tap(CellAt(2, 0));
    game.Wait(1);
    game.Tap("NextReward/Next");
    game.WaitFor("LeaveCrates");
    game.Tap("LeaveCrates");
    game.WaitFor("NextReward/Next");
    game.Shot("mining-after-preview");
    game.Tap(CellAt(2, 1));
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 7);
}

TEST(Mining, AutoMiningDigsThroughCavesUntilItsCount) {
    Journey game(BigRigs);
    Rearrange(game, [](sandbox::SPlayer& player) { player.state.LiveEvents.TransportPassData->PremiumEnabled = true; });
    OpenMine(game, {.biomes = {{.Index = 0, .GenerationSeed = 100}},
                    .tier = 10,
                    .tools = {{ECurrency::MiniGameMiningPickaxe, 400}}});
    game.Tap("Auto/AutoMining");
    game.Tap("AutoMining/Choice#2");
    game.Tap("AutoMining/Start");
    game.Wait(80);
    EXPECT_TRUE(game.CanTap("Auto/AutoMining"));
    game.Shot("mining-auto-ended");
    // Chests may hold a few more.
    EXPECT_GE(game.Balance(ECurrency::MiniGameMiningPickaxe), 300);
    EXPECT_LT(game.Balance(ECurrency::MiniGameMiningPickaxe), 330);
    const std::string depth = game.Text("Depth/Distance");
    EXPECT_GT(std::stoi(depth), 40);
    EXPECT_EQ(game.Text("Bar/Text"), GoldText(game));
    ReconnectAndCompare(game);
    OpenMine(game);
    EXPECT_EQ(game.Text("Depth/Distance"), depth);
}

TEST(Mining, AutoMiningSpendsPickaxesOnly) {
    Journey game(BigRigs);
    Rearrange(game, [](sandbox::SPlayer& player) { player.state.LiveEvents.TransportPassData->PremiumEnabled = true; });
    OpenMine(game, {.tools = {{ECurrency::MiniGameMiningPickaxe, 60},
                              {ECurrency::MiniGameMiningDynamite, 3},
                              {ECurrency::MiniGameMiningDrill, 3}}});
    game.Tap("Dynamite");
    game.Tap("Auto/AutoMining");
    game.Tap("AutoMining/Start");
    game.Wait(3);
    game.Tap("Drill");
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.AutoMining.BlockManually")));
    game.Wait(3);
    // Chests may hold a few more.
    EXPECT_GE(game.Balance(ECurrency::MiniGameMiningDynamite), 3);
    EXPECT_GE(game.Balance(ECurrency::MiniGameMiningDrill), 3);
    EXPECT_LT(game.Balance(ECurrency::MiniGameMiningPickaxe), 58);
}

TEST(Mining, AutoMiningTakesAGoldHallOnItsWay) {
    const Biome wall{.UsedCells = {{{1, 0}, 1}}, .Index = 7};
    Journey game(BigRigs);
    Rearrange(game, [](sandbox::SPlayer& player) { player.state.LiveEvents.TransportPassData->PremiumEnabled = true; });
    OpenMine(game, {.biomes = {wall}, .tier = 10, .tools = {{ECurrency::MiniGameMiningPickaxe, 30}}});
    game.Tap("Auto/AutoMining");
    game.Tap("AutoMining/Start");
    game.Wait(30);
    EXPECT_TRUE(MineOf(game).GetOrGenerateNextBiome(8)->IsClaimedGoldReward());
    // It may have found some on its way.
    for (int runs = 0; runs < 3 && game.Balance(ECurrency::MiniGameMiningPickaxe) > 0; ++runs) {
        game.Tap("Auto/AutoMining");
        game.Tap("AutoMining/Start");
        game.Wait(5);
    }
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 0);
    EXPECT_GT(std::stoi(game.Text("Depth/Distance")), 55);
    game.Shot("mining-auto-hall");

    // Another run needs more pickaxes.
    game.Tap("Auto/AutoMining");
    game.Tap("AutoMining/Start");
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.Mining.NoPickaxes")));
    game.Shot("mining-auto-no-pickaxes");
    ReconnectAndCompare(game);
}

TEST(Mining, LeavingDuringAnAnnouncementShowsTheNextTier) {
    Journey game(BigRigs);
    OpenMine(game, {.gold = 145, .tools = {{ECurrency::MiniGameMiningPickaxe, 9}}});
    game.Tap(CellAt(2, 0));
    game.Tap(CellAt(2, 1));
    game.WaitUntil([&] { return game.Sees("Flying"); }, "the reward flies");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Wait(1);
    game.Tap("LiveEvent/Tabs/MiniGame");
    game.Wait(1);
    EXPECT_EQ(game.Text("Bar/Text"), GoldText(game));
    EXPECT_EQ(game.Text("NextReward/Tier"), Tr("LiveEvent.MiniGame.Mining.Tier", 2));
}

TEST(Mining, TheEndlessRewardsFollowOneAnother) {
    Journey game(BigRigs);
    OpenMine(game, {.gold = 99'995, .tier = 20, .tools = {{ECurrency::MiniGameMiningPickaxe, 88'888}}});
    const auto fillTier = [&](int tier, SInt2 way, SInt2 vein) {
        game.Tap(CellAt(way.x, way.y));
        game.Tap(CellAt(vein.x, vein.y));
        game.WaitFor(Tr("LiveEvent.MiniGame.Mining.Tier", tier + 1));
        game.Wait(5);
        EXPECT_EQ(game.Text("Bar/Text"), GoldText(game));
    };
    const auto nearlyFill = [&] {
        Rearrange(game, [](auto& player) { player.state.LiveEvents.MiningMiniGame->CountGold = 99'995; });
        OpenMine(game);
    };
    fillTier(20, {2, 0}, {2, 1});
    game.Shot("mining-endless");
    nearlyFill();
    fillTier(21, {1, 1}, {1, 2});
    nearlyFill();
    fillTier(22, {0, 1}, {0, 2});

    game.Tap("MiniGamePage/Rewards");
    game.Wait(2);
    game.Shot("mining-endless-track");
    for (const int left : {4, 3}) {
        game.Tap("InfinityReward/Claim");
        game.Settle();
        game.Wait(1);
        EXPECT_EQ(game.Text("Remaining/Text"), Tr("TransportPassMenu.ExtraRewards.RewardsLeft", left));
        game.Shot(Format("mining-endless-claimed-{0}", left));
    }
    game.Tap("MiniGameRewards/Close");
    game.Wait(1);
    ReconnectAndCompare(game);
}

TEST(Mining, TheLastTierEndsTheTrack) {
    Journey game(BigRigs);
    const int last = 25;
    OpenMine(game, {.gold = 99'995, .tier = last, .tools = {{ECurrency::MiniGameMiningPickaxe, 9}}});
    game.Shot("mining-last-tier");
    game.Tap(CellAt(2, 0));
    game.Tap(CellAt(2, 1));
    game.WaitFor(Tr("LiveEvent.MiniGame.Mining.Complete"));
    game.Wait(2);
    game.Shot("mining-complete");
    game.Tap("MiniGamePage/Rewards");
    game.Wait(1);
    game.Tap("InfinityReward/Claim");
    game.Settle();
    game.Wait(1);
    game.Shot("mining-complete-track");
    EXPECT_FALSE(game.CanTap("InfinityReward/Claim"));
    ReconnectAndCompare(game);
    OpenMine(game);
    EXPECT_FALSE(game.Sees("NextReward/Gold"));
}

TEST(Mining, ToolsThatCanWinNothingMoreAreNotSoldAndOnesPaidForAreRefunded) {
    const auto isOnSale = [](Journey& game) {
        return std::ranges::any_of(game.Managers().Store->DynamicOffers(), [](const auto& set) {
            return set->Type == EDynamicOfferType::LiveEventMiniGamePack &&
                   CPlayerDataStoreManager::IsOnSale(set->First());
        });
    };
    Journey game(BigRigs);
    OpenMine(game, {.gold = 99'995, .tier = 25, .tools = {{ECurrency::MiniGameMiningPickaxe, 9}}});
    ASSERT_TRUE(isOnSale(game));
    game.Tap("LiveEvent/Pickaxe/More");
    game.Tap("MiniGameBoosters/Offer#1/Buy");
    game.Services().store->answerSeconds = 15;
    game.Tap("SandboxStore/Confirm");
    game.Tap("MiniGameBoosters/Close");
    game.Tap(CellAt(2, 0));
    game.Tap(CellAt(2, 1));
    game.WaitFor(Tr("LiveEvent.MiniGame.Mining.Complete"));
    EXPECT_FALSE(isOnSale(game));
    game.Wait(2);
    game.Tap("LiveEvent/Pickaxe/More");
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::MiniGameBoosters));

    game.WaitUntil([&] { return game.Services().store->refunds == 1; }, "the refund");
    game.WaitFor(Tr("Shop.Payment.Refunded"));
    game.WaitUntilInGame();
    EXPECT_TRUE(game.Managers().Store->GetOffersByPlacement(EDynamicOfferPlacement::LiveEventMiniGameBoosters).empty());
    EXPECT_FALSE(isOnSale(game));
}

TEST(Mining, ARestartDeepInTheShaftChangesNothing) {
    Journey game(BigRigs);
    OpenMine(game, {.tools = {{ECurrency::MiniGameMiningDrill, 12}}});
    int deepest = 2;
    while (game.Balance(ECurrency::MiniGameMiningDrill) > 0) {
        game.Tap("Tools/Drill");
        while (FindCell(game, 0, deepest)->IsOpen()) {
            ++deepest;
        }
        game.Tap(CellAt(0, deepest));
        game.Wait(4);
    }
    game.Wait(4);
    game.Shot("mining-deep");
    EXPECT_GT(deepest, 20);
    const std::string depth = game.Text("Depth/Distance");
    const std::string gold = game.Text("Bar/Text");
    // What has scrolled out further up is gone after a restart.
    const std::string board = BoardFrom(game, deepest - 1, 8);
    game.Restart();
    OpenMine(game);
    game.Shot("mining-deep-again");
    EXPECT_EQ(game.Text("Depth/Distance"), depth);
    EXPECT_EQ(game.Text("Bar/Text"), gold);
    EXPECT_EQ(BoardFrom(game, deepest - 1, 8), board);
}

TEST(Mining, AutoMiningTakesThePassAndStopsForAnything) {
    Journey game(BigRigs);
    OpenMine(game, {.tools = {{ECurrency::MiniGameMiningPickaxe, 120}}});
    game.Tap("Auto/AutoMining");
    game.Wait(1);
    game.Shot("mining-auto-locked");
    game.Tap("AutoMining/Start");
    game.Wait(1);
    PayInStore(game, "BuyEventPass/Premium/Buy");
    game.Wait(4);
    game.Shot("mining-auto-unlocked");
    const auto start = [&] {
        game.Tap("AutoMining/Start");
        game.WaitFor("StopAutoMining");
        game.Wait(5);
    };
    start();
    game.Shot("mining-auto");
    game.Tap(CellAt(0, std::stoi(game.Text("Depth/Distance"))));
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.AutoMining.BlockManually")));

    // Its button stops a run, and so does any menu.
    game.Tap("StopAutoMining");
    game.Wait(1);
    const int left = game.Balance(ECurrency::MiniGameMiningPickaxe);
    EXPECT_LT(left, 115);
    game.Wait(2);
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), left);
    game.Tap("Auto/AutoMining");
    start();
    game.Tap("MiniGamePage/Rewards");
    game.Wait(2);
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.AutoMining.Stopped")));
    game.Tap("MiniGameRewards/Close");
    game.Wait(1);
    game.Tap("Auto/AutoMining");
    start();
    game.Tap("LiveEvent/Close");
    game.Wait(1);
    const int leftAtClose = game.Balance(ECurrency::MiniGameMiningPickaxe);
    game.Wait(2);
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), leftAtClose);
    ReconnectAndCompare(game);
}

} // namespace tramvik
