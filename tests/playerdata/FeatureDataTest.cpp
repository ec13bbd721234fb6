/*
 * Checks how several parts of the player data take in server data and local changes. Each test
 * builds one part from a protocol object, applies a few updates and reads the result. Many values
 * exist as a local and a server copy, and the update type picks which one is written. Bad entries
 * are expected to be logged or left out while the rest stays usable.
 */
#include <gtest/gtest.h>
#include <string>

#include "platform/base/Format.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/challenges/PlayerDataChallenges.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewards.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewards.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "playerdata/league/PlayerDataLeaderboardPlayer.h"
#include "playerdata/league/PlayerDataLeague.h"
#include "playerdata/materials/PlayerDataMaterials.h"
#include "playerdata/messages/PlayerDataMessages.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/vehicles/PlayerDataVehicles.h"
#include "protocol/competition/CompetitionPlayerDto.h"
#include "protocol/factories/FactoryItemDto.h"
#include "protocol/ids/League.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/inbox/MessagesData.h"
#include "protocol/logistics/HyperloopDto.h"
#include "protocol/passes/LeaguePassDto.h"
#include "protocol/passes/TransportPassDataDto.h"
#include "support/ExpectedErrors.h"

namespace tramvik {

TEST(MaterialData, StockNeverGoesBelowZeroAndNewStockAwaitsTheServer) {
    CPlayerDataMaterials materials({{EMaterialId::Coal, 4}});
    // Taking 9 from a stock of 4 stops at 0, and only the local copy changes. The remote call then
    // raises the server's copy from 4 to 5.
    materials.AddMaterial(EMaterialId::Coal, -9, EPlayerDataType::Local);
    materials.AddMaterial(EMaterialId::Coal, 1, EPlayerDataType::Remote);
    EXPECT_EQ(materials.GetOwnedMaterial(EMaterialId::Coal)->Amount.ToString(), CDataInt(0, 5).ToString());

    EXPECT_FALSE(materials.GetOwnedMaterial(EMaterialId::IronOre));
    materials.AddMaterial(EMaterialId::IronOre, 5, EPlayerDataType::All);
    // For a material not owned before, even an update of both copies leaves the server's at 0
    // until the server itself reports the stock.
    EXPECT_EQ(materials.GetOwnedMaterial(EMaterialId::IronOre)->Amount.ToString(), CDataInt(5, 0).ToString());
}

TEST(VehicleData, UnknownAndRepeatedVehiclesAreLoggedAndLeftOut) {
    // The first entry of a repeated id wins, so the capacity stays 4 and not 9. Dropping two of
    // the three entries must not make the collection inconsistent either.
    const ExpectedErrors errors{"Duplicate id Petercar351", "987654"};
    const CPlayerDataVehicles fleet({.Vehicles = {{.Id = EVehicleId::Petercar351, .CurrentCapacity = 4},
                                                  {.Id = EVehicleId::Petercar351, .CurrentCapacity = 9},
                                                  {.Id = EVehicleId{987654}}}});
    ASSERT_EQ(fleet.AllVehicles.Count(), 1);
    EXPECT_EQ(fleet.AllVehicles.Collection.At(EVehicleId::Petercar351)->CurrentCapacity.LocalValue, 4);
    EXPECT_TRUE(fleet.AllVehicles.IsConsistent());
}

TEST(FactoryData, HoldsNothingThatTheFactoryCannotMake) {
    const std::vector<CFactoryMaterialDto> units{{.MaterialGuid = "coal", .MaterialId = EMaterialId::Coal},
                                                 {.MaterialGuid = "steel", .MaterialId = EMaterialId::Steel}};
    // The same two units go into the queue and into the finished goods, to show that both lists
    // are filtered.
    const CFactoryItem factory(CFactoryItemDto{
        .Factory = EFactoryBuildingId::SmeltFactory, .MaterialsInQueue = units, .MaterialsInFinalState = units});
    EXPECT_EQ(factory.MaterialsInQueue.size(), 1u);
    EXPECT_EQ(factory.MaterialsInFinalState.size(), 1u);
}

TEST(CargoTerminalData, SlotsFindTheirPlacesAndMisfitsAreDropped) {
    // The second entry for slot 2 comes too late, and 4 and -1 lie outside the slots that exist
    // after resizing. These misfits are logged by the resize, which is why the errors are expected
    // only from the next line on.
    CCargoTerminalMaterial coal({EMaterialId::Coal, {{EVehicleId::LX4Heavy, 2}, {{}, 0}, {{}, 2}, {{}, 4}, {{}, -1}}});
    const ExpectedErrors errors{"no room for slot 2", "no room for slot 4", "no room for slot -1", "no slot 4"};
    coal.TryResizeSlots(3);
    // Updating a slot that does not exist is logged and must not create it.
    coal.UpdateVehicleSlot(4, EVehicleId::Petercar351);

    std::string open;
    for (const auto& slot : coal.Slots()) {
        open += Format("{0}{1}", slot->SlotIndex, slot->IsAvailable ? "+" : "-");
    }
    // Slots come out in order of their index. 0 and 2 were in the data and are available, while 1
    // and 3 fill the gaps and are not.
    EXPECT_EQ(open, "0+1-2+3-");
    EXPECT_EQ(coal.GetSlot(2)->VehicleId, EVehicleId::LX4Heavy);
}

TEST(HyperloopData, MovesToTheNextTaskThenWaitsForANewerOne) {
    const auto task = [](int order) { return CHyperloopRequirementDto{.TaskOrder = order}; };
    CPlayerDataHyperloop hyperloop({.CurrentRequirement = task(1), .NextRequirement = task(2)});

    hyperloop.ActivateHyperloop(100, {7200, false, 1000});
    hyperloop.CompleteHyperloop(true, {7200, false, 1010});
    // The run started at 1000 and lasts 100, so the wait of 7200 counts from its end at 1100, not
    // from the call at 1010.
    EXPECT_EQ(hyperloop.NextAvailableTime.LocalValue, 1100 + 7200);
    EXPECT_EQ(hyperloop.CurrentRequirements.TaskOrder, 2);
    EXPECT_FALSE(hyperloop.NeedDataFromServer);

    hyperloop.ActivateHyperloop(100, {7200, false, 1020});
    hyperloop.CompleteHyperloop(false, {20, true, 1030});
    // Here the wait of 20 counts from the call at 1030, and the completion is not added to the
    // total.
    EXPECT_EQ(hyperloop.NextAvailableTime.LocalValue, 1050);
    EXPECT_EQ(hyperloop.CompletedHyperloops.LocalValue, 1);

    hyperloop.UpdateData({.CurrentRequirement = task(2)}, EPlayerDataType::Remote);
    // Task 2 has already been used up, so an answer that still carries it does not end the
    // waiting. Only task 3 does.
    EXPECT_TRUE(hyperloop.NeedDataFromServer);
    hyperloop.UpdateData({.CurrentRequirement = task(3)}, EPlayerDataType::Remote);
    EXPECT_FALSE(hyperloop.NeedDataFromServer);
}

TEST(LeaderboardData, RanksByPointsThenTimeThenIdAndMergesInPlace) {
    const auto player = [](const char* uid, int points, int time) {
        return CCompetitionPlayerDto{.Points = points, .PointsChangeTime = time, .PublicUid = uid};
    };
    CLeaderboardRows rows({player("d", 10, 1), player("c", 120, 5), player("b", 120, 5), player("z", 120, 4)});
    const auto order = [&] {
        std::string uids;
        for (const auto& row : rows.Collection) {
            uids += row->PublicUID;
        }
        return uids;
    };
    // Three players share 120 points: "z" reached them earlier, and "b" and "c" are also level in
    // time, so the id decides.
    EXPECT_EQ(order(), "zbcd");

    // Merging replaces the row of "d" instead of adding a second one, then sorts again: 200 points
    // bring it from last to first.
    rows.Merge({player("d", 200, 9), player("n", 50, 9)});
    EXPECT_EQ(order(), "dzbcn");
}

TEST(LeagueData, APassOfNoLeagueKeepsTheOldValues) {
    CPlayerDataLeague::CLeaguePass pass;
    pass.Replace(CLeaguePassDto{.LeaguePoints = 30,
                                .LeagueFromWhichIsGenerated = ELeague::Gold1,
                                .PassData = CTransportPassDataDto{.FreeItems = {{}, {}}}});
    EXPECT_TRUE(pass.Available);

    // Without a league the pass only becomes unavailable. The 99 points and the missing rewards
    // must not overwrite the 30 points and two rewards held so far.
    pass.Replace(CLeaguePassDto{.LeaguePoints = 99});
    EXPECT_FALSE(pass.Available);
    EXPECT_EQ(pass.LeaguePassPoints.LocalValue, 30);
    EXPECT_EQ(pass.FreeRewards.ServerItemsCount, 2);
}

TEST(ChallengeData, ACompletedChallengeDoesNotComeBack) {
    CPlayerDataChallenges challenges(
        {.ActiveChallenges = {{.Guid = "done"}, {.Guid = "open", .TargetProgressPoints = 3}}});
    challenges.AddCompletedChallenge("done");
    // The challenge leaves the active ones but is remembered as completed, so a server list that
    // still contains it cannot bring it back.
    challenges.RemoveChallenge("done");
    // Ten points are more than the target of 3, while the update below reports exactly 3.
    challenges.ActiveChallenges.Collection.At("open")->AddProgressPoints(10);

    const auto added = challenges.Update({{.Guid = "done"}, {.Guid = "open", .ProgressPoints = 3}, {.Guid = "new"}},
                                         EPlayerDataType::Remote);
    // Only challenges that were not there before are returned: "open" is merely updated.
    ASSERT_EQ(added.size(), 1u);
    EXPECT_EQ(added[0]->Guid, "new");
    EXPECT_TRUE(challenges.ActiveChallenges.IsConsistent());
}

TEST(DailyRewardData, DaysFollowThePlayersTimeZone) {
    CPlayerDataDailyRewards login({});
    login.SetRewardClaimed(1'000'000, 3600);
    // In the player's zone it is 1,003,600, on day 11. Day 12 begins there at 12 * 86,400 =
    // 1,036,800, which is 1,033,200 without the offset.
    EXPECT_EQ(login.TimeToClaimNextReward.LocalValue, 1'033'200);

    CPlayerDataWelcomeRewards welcome({});
    // The last second of day 0 becomes the first of day 1 once the offset is a single second.
    welcome.SetNextRewardClaimed(86'399, 0);
    EXPECT_EQ(welcome.LastAvailableClaimDay.LocalValue, 0);
    welcome.SetNextRewardClaimed(86'399, 1);
    EXPECT_EQ(welcome.LastAvailableClaimDay.LocalValue, 1);
}

TEST(MessageData, AKnownMessageIsOverwrittenInPlace) {
    CPlayerDataMessages inbox(
        {.Messages = {{.Type = EMessageType::News, .Guid = "a", .Url = CMessageUrlDto{"url", "text"}},
                      {.Type = EMessageType::News, .Guid = "b"}}});
    // Keeps the message itself, to show later that the update changed this same object and that
    // whoever holds it sees the new content.
    const auto first = inbox.Messages[0];
    inbox.Replace({.Messages = {{.Type = EMessageType::News, .Guid = "c"},
                                {.Type = EMessageType::News, .Guid = "a", .Header = "New"}}});

    // "a" is updated at its old place, "c" is added, and "b" stays although the new list does not
    // mention it.
    EXPECT_EQ(inbox.Messages.size(), 3u);
    EXPECT_EQ(first, inbox.Messages[0]);
    EXPECT_EQ(first->Header, "New");
    // The new data has no link, so the old one is cleared rather than kept.
    EXPECT_FALSE(first->CustomUrl);
}

} // namespace tramvik
