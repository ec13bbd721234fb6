/*
 * Writes values into a stored player that the configuration does not know, such as strange
 * numbers, ids and levels, and checks that the player can still connect. The tests share one path:
 * Connect creates the player, Arrange edits the stored copy, and the next Connect has to cope with
 * it. What cannot be used is expected to move from the player's state into its unknown items. Once
 * an item there has a value that is known, a further Connect has to bring it back.
 */
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Records.h"
#include "support/ExpectedErrors.h"
#include "support/protocol/StrangeNumbers.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

/// From another version, or a damaged one.
TEST(StrangeSave, IsServedTodayAndTomorrow) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    SPlayer player = rig.server.Player();
    // Each case begins again from this text, so that a strange number from one case does not
    // remain in the next.
    const std::string saved = ToJson(player);
    const ExpectedErrors errors{""};

    for (const SStrangeCase& strange : StrangeCasesOf(player, {})) {
        SCOPED_TRACE(Format("{0}... are {1}", strange.places.front(), strange.number));
        rig.server.Arrange([&](SPlayer& stored) {
            stored = FromJson<SPlayer>(saved);
            PutNumber(stored, strange.places, strange.number);
        });
        EXPECT_EQ(rig.client.TryConnect()->Error, EErrorState::Ok);
        // The second start falls on the next day, so that whatever is renewed daily also has to
        // cope with the number.
        rig.server.Clock().Advance(CServerData::SecondsPerDay);
        EXPECT_EQ(rig.client.TryConnect()->Error, EErrorState::Ok);
        // An Ok alone would also come from a server that had quietly replaced the player by a new
        // one.
        EXPECT_EQ(rig.server.Player().state.Profile.PublicUid, player.state.Profile.PublicUid) << "another player";
        // Takes back the day that was added above, so that the cases run at the same time and not
        // one day later each.
        rig.server.Clock().Advance(-CServerData::SecondsPerDay);
    }
}

TEST(StrangeSave, MayHoldALeaderboardThatItsEventDoesNotHave) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    // Goes on day by day until a live event with a leaderboard is running, as the lines below
    // dereference it.
    while (!rig.client.Connect().LiveEvents.Leaderboard) {
        rig.server.Clock().Advance(CServerData::SecondsPerDay);
    }
    rig.SetBalance(ECurrency::EventToken, 100);
    ASSERT_FALSE(rig.client.Connect().LiveEvents.Leaderboard->Players.empty());
    // The numbers stay in the same player, each replacing the one before: one below zero, zero
    // itself and one far above.
    for (const int number : {-1, 0, 99}) {
        rig.server.Arrange(
            [=](SPlayer& player) { player.state.LiveEvents.Leaderboard->CurrentLeaderboardsInOrder = number; });
        EXPECT_EQ(rig.client.TryConnect()->Error, EErrorState::Ok) << number;
    }
}

// Ids that are unknown take a building and a vehicle out of the game, but not out of the save.
// With the ids known again, both have to return.
TEST(StrangeSave, KeepsWhatItDoesNotKnowForAVersionThatDoes) {
    SandboxRig rig;
    // This starts the game each time, so a call does not merely count: it also makes the server go
    // through the stored player once more.
    const auto count = [&rig] {
        const CTransportUserInfoDto state = rig.client.Connect();
        return std::pair(state.City.Buildings.size(), state.Vehicles.Vehicles.size());
    };
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    const auto before = count();
    ECityBuildingId building{};
    EVehicleId vehicle{};
    rig.server.Arrange([&](SPlayer& player) {
        // The exchange puts the unknown id in and hands the old one out, which is needed further
        // down to make the item known again.
        building = std::exchange(player.state.City.Buildings.back().CityBuildingId, ECityBuildingId{99'999});
        vehicle = std::exchange(player.state.Vehicles.Vehicles.back().Id, EVehicleId{99'999});
        player.state.Dispatchers.front().Status = EDispatcherStatus::GoForMaterial;
        // The dispatcher is under way with a vehicle that is about to disappear, so it would have
        // nothing to drive.
        player.state.Dispatchers.front().Vehicle = EVehicleId{99'999};
    });
    EXPECT_EQ(count(), std::pair(before.first - 1, before.second - 1));
    // The same once more, since a second start must neither set aside another item nor bring the
    // first ones back.
    EXPECT_EQ(count(), std::pair(before.first - 1, before.second - 1));
    EXPECT_EQ(rig.server.Player().state.Dispatchers.front().Status, EDispatcherStatus::Free);

    rig.server.Arrange([&](SPlayer& player) {
        // Gives the items that were set aside their old ids, as if 99,999 had become known. The
        // next start then has to put them back, and the counts are those from the beginning.
        player.unknown.buildings.at(0).CityBuildingId = building;
        player.unknown.vehicles.at(0).Id = vehicle;
    });
    EXPECT_EQ(count(), before);
}

TEST(StrangeSave, KeepsOrdersWithoutARecipeFromStoppingTheLine) {
    const auto unit = [](EMaterialId material, const char* guid) {
        return CFactoryMaterialDto{.MaterialGuid = guid, .MaterialProductionStartLevel = 19, .MaterialId = material};
    };
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    const auto factory = [&rig] { return rig.client.Connect().Factories.at(0); };
    const std::int64_t start = rig.client.Now();
    // The unknown material is first in the only slot, with the steel waiting behind it. It began a
    // minute ago and would end in a minute, and another unknown unit is already finished.
    rig.server.Arrange([&](SPlayer& player) {
        player.state.Factories = {
            {.Factory = EFactoryBuildingId::SmeltFactory,
             .QueueSlots = 1,
             .MaterialsInQueue = {unit(EMaterialId{99'999}, "new"), unit(EMaterialId::Steel, "steel")},
             .MaterialsInFinalState = {unit(EMaterialId{99'999}, "done")},
             .StartTime = start - 60,
             .CompletionTime = start + 60}};
    });
    const CFactoryItemDto served = factory();
    EXPECT_EQ(served.MaterialsInQueue.size(), 1u);
    EXPECT_TRUE(served.MaterialsInFinalState.empty());
    // The steel may begin now at the earliest. The 60 seconds that had passed for the unknown
    // material must not count for it.
    EXPECT_GE(served.StartTime, start);

    // Only the queued unit becomes known here. So the queue has two units again, while the
    // finished one stays among the unknown items.
    rig.server.Arrange(
        [](SPlayer& player) { player.unknown.factories.at(0).MaterialsInQueue.at(0).MaterialId = EMaterialId::Steel; });
    EXPECT_EQ(factory().MaterialsInQueue.size(), 2u);
    EXPECT_EQ(rig.server.Player().unknown.factories.at(0).MaterialsInFinalState.size(), 1u);
}

// Values above the highest known one are lowered for play, and the originals are kept beside them.
// They come back as soon as they are within range.
TEST(StrangeSave, IsPlayedAtTheTopLevelsUntilAVersionKnowsMore) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    const std::int64_t tomorrow = rig.client.Now() + CServerData::SecondsPerDay;
    rig.server.Arrange([&](SPlayer& player) {
        CPlayerDataBuildingDto& hub = *FindBy(player.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId,
                                              ECityBuildingId::TrainStation);
        hub.Level = 500;
        // With the level cut to the highest, there is nothing left to upgrade to, so this running
        // upgrade has to be shown as none, which is -1.
        hub.UpgradeCompleteTime = tomorrow;
        player.state.Profile.WarehouseLevel = 5000;
        player.state.Progress.HighestUnlockedRegion = ERegion{50};
        player.state.StandaloneMiniGames.MiniGameId = EStandAloneMiniGame{50};
    });
    CTransportUserInfoDto state = rig.client.Connect();
    const CPlayerDataBuildingDto& hub =
        *FindBy(state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, ECityBuildingId::TrainStation);
    EXPECT_EQ(hub.Level, CConfigStatic::CityBuildings().RequireBuilding(hub.CityBuildingId).MaxLevel());
    EXPECT_EQ(hub.UpgradeCompleteTime, -1);
    // Warehouse levels count from 0, so the last one is one less than their number. With 10
    // levels, 5000 would become 9.
    EXPECT_EQ(state.Profile.WarehouseLevel, CConfigStatic::Profile().WarehouseLevels() - 1);
    EXPECT_EQ(state.Progress.HighestUnlockedRegion, CConfigStaticRegions::LastRegion);
    EXPECT_EQ(state.StandaloneMiniGames.MiniGameId, EStandAloneMiniGame::None);

    // Nothing was lost by lowering: the old level, the end of the upgrade and the other values are
    // still there as they were written.
    const SUnknownItems kept = rig.server.Player().unknown;
    EXPECT_EQ(kept.upgrades.at(0).level, 500);
    EXPECT_EQ(kept.upgrades.at(0).completeTime, tomorrow);
    EXPECT_EQ(kept.warehouseLevel, 5000);
    EXPECT_EQ(kept.highestUnlockedRegion, ERegion{50});
    ASSERT_TRUE(kept.miniGame);

    // As a version would find them that had one level fewer.
    rig.server.Arrange([](SPlayer& player) {
        // The kept level is now 2 with no upgrade running, and the city has 1. As 2 is within
        // range, the next start has to raise the building to it and drop the kept entry.
        player.unknown.upgrades.at(0) = {player.unknown.upgrades.at(0).building, 2, -1};
        FindBy(player.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, ECityBuildingId::TrainStation)
            ->Level = 1;
        player.unknown.miniGame->MiniGameId = EStandAloneMiniGame::DeliveryNegotiation;
    });
    state = rig.client.Connect();
    EXPECT_EQ(
        FindBy(state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, ECityBuildingId::TrainStation)->Level, 2);
    EXPECT_EQ(state.StandaloneMiniGames.MiniGameId, EStandAloneMiniGame::DeliveryNegotiation);
    EXPECT_TRUE(rig.server.Player().unknown.upgrades.empty());
}

} // namespace
} // namespace tramvik::sandbox
