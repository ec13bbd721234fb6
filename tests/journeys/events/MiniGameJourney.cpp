/*
 * Exercises the mining, safe and negotiation mini games, both their rules on the client and their
 * agreement with the sandbox server. The two board tests run the biome generator on its own and
 * compare its result with a fixed drawing. The journeys play through the managers, reconnect, and
 * check that boards, progress and refusals come out the same. Small helpers carry the moves:
 * ClearBiome digs a biome, while Place and SolveTier fill negotiation rows.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "core/connection/ConfigServer.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Lists.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/mining/MiniGameMiningBiomeGeneratorManager.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/shop/ShopHits.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

using DigStatus = EMiningCellProcessClaimStatus;
using NegotiationGame = CPlayerDataStandaloneDeliveryNegotiationMiniGame;

/// A floor a word: `o` is hollow and `.` is broken.
std::string Drawn(const CMiniGameMiningBiomeFacade& biome) {
    std::string text;
    for (int floor = 0; floor < biome.CountFloors(); ++floor) {
        text += floor > 0 ? " " : "";
        for (const auto& cell : biome.GetFloorCells(floor)) {
            // The hollow test comes first, so a cell that is both hollow and broken is drawn as
            // `o`. For the rest the numeric value of the type picks the character: 2 gives G and 5
            // gives the question mark. A type added to the enum needs a character at its own
            // position.
            text += cell->IsDungeon() ? 'o' : cell->IsBroken() ? '.' : " CGRD?X"[ToUnderlying(cell->Type())];
        }
    }
    return text;
}

// Generates a board without a running game. The same index, seed, used cells and lowest biome have
// to give the same text each time, which is what lets the tests compare whole boards.
std::string Generated(const CMiningMiniGameBiomeDto& biome, int lowestBiome = 0) {
    const CConfigStaticMiningBiomesWrapper templates;
    return Drawn(*CMiniGameMiningBiomeGeneratorManager::Generate(
        templates.GetBiome(biome.Index), std::make_shared<CPlayerDataMiningBiome>(biome), 0, lowestBiome));
}

// Goes through the mediator of the current managers, so it has to be called again after a
// reconnect. The journey needs a live event that brings the mining game.
CPlayerDataLiveEventsManagerMining& MineOf(Journey& game) {
    return *game.Managers().LiveEvents->MiniGameMediator.Mining;
}

/// Digs out every cell, floor by floor.
void ClearBiome(CPlayerDataLiveEventsManagerMining& mine, int index) {
    const auto biome = mine.GetOrGenerateNextBiome(index);
    if (biome->CountGoldRewardValue > 0) {
        mine.RequestClaimGoldReward(index);
    }
    for (int floor = 0; floor < biome->CountFloors(); ++floor) {
        for (const auto& cell : biome->GetFloorCells(floor)) {
            // A cell can take more than one hit, hence the loop. Any status other than Success
            // ends it without an error, including a lack of pickaxes, so the caller must provide
            // enough of them. Working from the top floor down opens the way to locked cells.
            while (mine.CanBreakCell(*cell, ECurrency::MiniGameMiningPickaxe) == DigStatus::Success) {
                mine.RequestUsePickaxe(*cell);
            }
        }
    }
}

NegotiationGame& NegotiationOf(Journey& game) {
    return *game.Managers().StandaloneMiniGames->DeliveryNegotiation();
}

// The order of the list is the solution: the material at position n belongs in slot n.
std::vector<EMaterialId> Wanted(Journey& game) {
    std::vector<EMaterialId> wanted;
    for (const auto& material : NegotiationOf(game).GetAllMaterials()) {
        wanted.push_back(material->MaterialId);
    }
    return wanted;
}

// Spends one patience and then sends the placement, in the same order for each move. The caller
// has to set fillsRow on the placement that completes a row, as nothing here works it out.
void Place(Journey& game, EMaterialId material, int slot, bool fillsRow = false) {
    NegotiationOf(game).PatienceManager.SpendPatience();
    NegotiationOf(game).RequestAssignMaterialToSlot(material, slot, CBaseGameShortcut::EpochTime(), fillsRow);
}

void SolveTier(Journey& game) {
    // Copied before the first move, because the last placement completes the tier and the list
    // then belongs to the next one.
    const std::vector<EMaterialId> wanted = Wanted(game);
    for (int slot = 0; slot < CountOf(wanted); ++slot) {
        // With three materials, slot 2 gives 2 + 1 == 3 and marks the row as full.
        Place(game, wanted[slot], slot, slot + 1 == CountOf(wanted));
    }
}

} // namespace

TEST(MiningBoard, ASeedGivesTheServersBoard) {
    // Two floors of six cells. Since both sides derive the board from the seed, a change in the
    // order in which the generator draws its random numbers would show up here.
    EXPECT_EQ(Generated({.Index = 0, .GenerationSeed = 1}), "CCCCCC CCGCCC");
    EXPECT_EQ(Generated({.Index = 1, .GenerationSeed = 12345}), "GGCCCC GoooCC CC?CCC CCCCCC");
    EXPECT_EQ(Generated({.Index = 12, .GenerationSeed = 777}), "DRRDCD ?RRDDR oRoDo? DoD?RR RRXXRR DRRRDC");
    EXPECT_EQ(Generated({.Index = 8, .GenerationSeed = 5}), "oooooo oooooo");
}

TEST(MiningBoard, TheLowestActiveBiomeGetsAnEntrance) {
    // The same seed as for biome 12 above, now as the lowest biome and with a used cell in column
    // 5 on floor 3. The last column is broken from floor 0 down to floor 3, and all other cells
    // stay as they were.
    EXPECT_EQ(Generated({.UsedCells = {{{5, 3}, 0}}, .Index = 12, .GenerationSeed = 777}, 12),
              "DRRDC. ?RRDD. oRoDo. DoD?R. RRXXRR DRRRDC");
    // Without a used cell the entrance is just the first cell of the top floor: GGCCCC turns into
    // .GCCCC.
    EXPECT_EQ(Generated({.Index = 1, .GenerationSeed = 12345}, 1), ".GCCCC GoooCC CC?CCC CCCCCC");
}

TEST(MiningJourney, AShaftIsDugAndItsGoldClaimed) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel20,
                  .event = ELiveEvent::BigRigs,
                  .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::MiniGameMiningPickaxe, 2000});
                      Give(player, {ECurrency::MiniGameMiningDynamite, 1});
                  }});
    CPlayerDataLiveEventsManagerMining& mine = MineOf(game);
    const auto vein = mine.GetOrGenerateNextBiome(0)->GetCell(2, 1);
    // The cell is on the second floor and cannot be reached yet, which stops the pickaxe. For the
    // drill, the same cell reports the missing currency.
    EXPECT_EQ(mine.CanBreakCell(*vein, ECurrency::MiniGameMiningPickaxe), DigStatus::Locked);
    EXPECT_EQ(mine.CanBreakCell(*vein, ECurrency::MiniGameMiningDrill), DigStatus::NotEnoughCurrency);
    mine.RequestClaimGoldReward(8, [](DigStatus status) { EXPECT_EQ(status, DigStatus::Locked); });

    // The blast covers the locked cell and the one right above it, so the dynamite gets to a place
    // that the pickaxe could not.
    const SMiningBlastTarget blast[] = {{vein}, {mine.GetOrGenerateNextBiome(0)->GetCell(2, 0)}};
    mine.RequestUseBooster(blast, ECurrency::MiniGameMiningDynamite, false);
    EXPECT_GE(mine.CountGold(), 10);
    for (int index = 0; index <= 8; ++index) {
        ClearBiome(mine, index);
    }
    // Noted before the reorganization, which makes 5 the lowest biome and has to bring new ones
    // beyond this index.
    const int held = mine.MaxBiomeIndex();
    mine.RequestReorganizationBiomes(5);
    ASSERT_TRUE(mine.GetRewardTier(1)->CanBeClaimed());
    mine.RequestClaimRewardTier(1);
    game.Settle();
    EXPECT_GT(mine.MaxBiomeIndex(), held);
    // Tier, gold and the drawn board are copied as values, as the manager they come from is not
    // used after the reconnect.
    const std::pair progress{mine.CurrentTier(), mine.CountGold()};
    const std::string board = Drawn(*mine.GetOrGenerateNextBiome(7));

    ReconnectAndCompare(game);
    CPlayerDataLiveEventsManagerMining& again = MineOf(game);
    EXPECT_EQ(std::pair(again.CurrentTier(), again.CountGold()), progress);
    EXPECT_TRUE(again.GetRewardTier(1)->IsClaimed);
    EXPECT_EQ(again.MinBiomeIndex(), 5);
    EXPECT_EQ(Drawn(*again.GetOrGenerateNextBiome(7)), board);
    Nullable<CMiniGameMiningCellFacade> last;
    again.GetStartBiomesSequence(last);
    // The sequence ends in biome 8, the last one cleared, with both of its two floors complete.
    EXPECT_EQ(again.GetHighestCompletedFloor(*last).InOwnBiome, 2);
    EXPECT_EQ(last->ParentBiome->Index(), 8);
}

TEST(SafesJourney, ASafeIsOpenedAndClaimed) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel20,
                  .event = ELiveEvent::Halloween,
                  .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::MiniGameSafesHammer, 20});
                      Give(player, {ECurrency::MiniGameSafesLightning, 1});
                  }});
    CPlayerDataLiveEventsManagerSafes& safes = *game.Managers().LiveEvents->MiniGameMediator.Safes;
    // Used to turn a running index into column and row. In a safe three cells wide, index 7 would
    // be column 1, row 2.
    const int width = static_cast<int>(safes.GetServerConfig()->GetSafe(1).Size.width);
    // Describes a find of a bronze key part in an intact wooden box at the given index.
    const auto key = [&](int index) {
        return CPlayerDataSafesCellDiscovered{
            .Position = {index % width, index / width},
            .Item = EMiniGameSafeItem::SmallKeyBronze,
            .ItemPart = EMiniGameSafeItemPart::Part1,
            .BoxState = {EMiniGameSafeBoxType::Wooden, EMiniGameSafeBoxDurability::Intact}};
    };
    // Two moves are refused on purpose: the second hammer on cell 0 and the second claim of safe
    // 1.
    const ExpectedErrors refusals{"is open already", "The reward of safe 1 is not paid again"};

    safes.RequestUseHammer(key(0));
    safes.RequestUseHammer(key(0));
    // One lightning opens three cells at once. With cells 0, 1 and 3 opened by hammer that makes
    // six different ones, which completes the first safe and activates the second.
    safes.RequestUseBooster(ECurrency::MiniGameSafesLightning, std::array{key(2), key(6), key(8)});
    safes.RequestUseHammer(key(1));
    safes.RequestUseHammer(key(3));
    ASSERT_EQ(safes.ActiveTier->Tier, 2);
    safes.RequestClaimRewardOnSafeComplete(1);
    safes.RequestClaimRewardOnSafeComplete(1);

    // Cell 0 can be opened again because the active safe is now the second one. The copy keeps the
    // position and box but holds the special reward in place of a key.
    auto gift = key(0);
    gift.Item = EMiniGameSafeItem::Reward;
    gift.RewardId = CConfigStaticLiveEventMiniGameSafes::SpecialRewardIn2ndTier;
    safes.RequestUseHammer(gift);
    safes.RequestClaimRewardSpecial(gift.Position);

    ReconnectAndCompare(game);
    const CPlayerDataLiveEventsManagerSafes& again = *game.Managers().LiveEvents->MiniGameMediator.Safes;
    EXPECT_TRUE(again.GetSafe(1)->IsClaimed);
    EXPECT_EQ(again.ActiveTier->Tier, 2);
    EXPECT_TRUE(again.IsSpecialItemUsed(gift.Position));
}

TEST(NegotiationJourney, MaterialsAreTakenBackOnlyFromTheRowInProgress) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    const std::vector<EMaterialId> wanted = Wanted(game);
    // No material is in its right slot here: slot 0 gets the one for slot 1, slot 1 the one for
    // slot 2, and slot 2 the one for slot 0.
    const std::vector firstRow{wanted[1], wanted[2], wanted[0]};
    for (int slot = 0; slot < 3; ++slot) {
        Place(game, firstRow[slot], slot, slot == 2);
    }
    EXPECT_TRUE(NegotiationOf(game).AttemptTiersManager.CheckDuplicateMaterialOnSlotWithPreviousAttempts(0, wanted[1]));

    // Both materials also lie in the finished first row. Taking them back must empty the second
    // row and leave the first as it was.
    for (const EMaterialId material : {wanted[0], wanted[2]}) {
        Place(game, material, 0);
        NegotiationOf(game).RequestReturnMaterialFromSlot(material);
    }
    EXPECT_EQ(NegotiationOf(game).AttemptTiersManager.Get(1).Materials, firstRow);
    // The first material was placed correctly for a moment. Taking it back also withdraws the mark
    // that its position is found.
    EXPECT_FALSE(NegotiationOf(game).GetAllMaterials()[0]->IsPositionFound);
    EXPECT_EQ(NegotiationOf(game).GetAvailableMaterials().size(), 3u);

    Place(game, wanted[0], 0);
    Place(game, wanted[2], 1);
    // The reconnect falls in the middle of a row, with two slots filled and one material left to
    // place.
    ReconnectAndCompare(game);
    ASSERT_EQ(NegotiationOf(game).GetAvailableMaterials().size(), 1u);
    Place(game, wanted[1], 2, true);
    EXPECT_EQ(NegotiationOf(game).AttemptTiersManager.Get(2).Materials, (std::vector{wanted[0], wanted[2], wanted[1]}));
    // Slot 0 was right in the second row and stays solved, so the third row needs only slots 1 and
    // 2.
    Place(game, wanted[1], 1);
    Place(game, wanted[2], 2, true);

    ReconnectAndCompare(game);
    EXPECT_EQ(NegotiationOf(game).ActiveTier(), 2);
    EXPECT_EQ(game.Balance(ECurrency::StandaloneMiniGameToken), 1);
    // Ten placements cost ten patience, and the two taken back return one each: 10 - 2 = 8.
    EXPECT_EQ(game.Balance(ECurrency::DeliveryNegotiationPatience), 25 - 8);
    EXPECT_GE(game.Managers().StandaloneMiniGames->Leaderboard.GetMyPositionIndexInLeaderboard(), 0);
}

TEST(NegotiationJourney, ATierThatHasNotArrivedIsWaitedForAndPatienceComesBack) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    NegotiationGame& negotiation = NegotiationOf(game);
    std::vector<int> begun;
    negotiation.OnTierChanged += Unowned([&](NegotiationGame::Tier& tier) { begun.push_back(tier.Tier); });

    SolveTier(game);
    // Solved without waiting in between, so the client is ahead of the server and has no third
    // tier to show until the requests settle.
    SolveTier(game);
    EXPECT_TRUE(negotiation.IsWaitingForTier());
    game.Settle();
    EXPECT_EQ(begun, (std::vector{2, 3}));

    const int left = negotiation.PatienceManager.GetCount();
    // The skipped 3500 seconds are worth exactly two patience, which appear once TryGenerateNew is
    // called.
    game.Skip(3500);
    negotiation.PatienceManager.TryGenerateNew();
    EXPECT_EQ(negotiation.PatienceManager.GetCount(), left + 2);
    SolveTier(game);
    ReconnectAndCompare(game);
    EXPECT_EQ(NegotiationOf(game).ActiveTier(), 4);
}

TEST(NegotiationJourney, PatienceComesBackUnseenOnBothSides) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    SolveTier(game);
    PassTime(game, 1300);
    // Patience has come back during the 1300 seconds without any call that asks for it. The wheel
    // is an unrelated request, and the comparison afterwards must still find client and server in
    // agreement.
    game.Managers().LuckyWheel->ClaimReward(0, 1);
    ReconnectAndCompare(game);
}

TEST(NegotiationJourney, TheTutorialMakesOnlyTheFirstSlotRight) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.TutorialStates.TutorialStateDeliveryNegotiation =
                          ETutorialStateDeliveryNegotiation::Started;
                  }});
    // The setting belongs to a shared instance and would carry over into other tests. The old
    // value is kept here and put back after the two placements that need the tutorial.
    const ESkipTutorial skipped =
        std::exchange(CConfigServer::Instance().ConnectionData.SkipTutorial, ESkipTutorial::None);
    const std::vector<EMaterialId> wanted = Wanted(game);
    Place(game, wanted[2], 0);
    Place(game, wanted[1], 1);
    CConfigServer::Instance().ConnectionData.SkipTutorial = skipped;

    // The solution is rearranged around the player's moves: the material put in slot 0 now belongs
    // there, while the one in slot 1, which had been right, now belongs in slot 2.
    const std::vector rigged{wanted[2], wanted[0], wanted[1]};
    EXPECT_EQ(Wanted(game), rigged);
    ReconnectAndCompare(game);
    EXPECT_EQ(Wanted(game), rigged);
}

} // namespace tramvik
