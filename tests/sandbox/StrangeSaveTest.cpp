#include "protocol/values/ServerData.h"
#include "support/ExpectedErrors.h"
#include "support/protocol/StrangeNumbers.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

/// From another version, or a damaged one.
TEST(StrangeSave, IsServedTodayAndTomorrowOrRefusedWithAnError) {
    const std::vector<std::string> vital{"state.Profile.WarehouseLevel", "state.League.CurrentLeague",
                                         "state.StandaloneMiniGames.MiniGameId"};
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    SPlayer player = rig.server.Player();
    const std::string saved = ToJson(player);
    const ExpectedErrors errors{""};

    for (const SStrangeCase& strange : StrangeCasesOf(player, vital)) {
        SCOPED_TRACE(Format("{0}... are {1}", strange.places.front(), strange.number));
        rig.server.Arrange([&](SPlayer& stored) {
            stored = FromJson<SPlayer>(saved);
            PutNumber(stored, strange.places, strange.number);
            // Otherwise the player would be deleted.
            stored.account.deletionTime = 0;
        });
        const bool isVital = strange.places.size() == 1;
        const EErrorState expected = isVital ? EErrorState::InternalServerError : EErrorState::Ok;
        EXPECT_EQ(rig.client.TryConnect()->Error, expected);
        rig.server.Clock().Advance(CServerData::SecondsPerDay);
        EXPECT_EQ(rig.client.TryConnect()->Error, expected);
        rig.server.Clock().Advance(-CServerData::SecondsPerDay);
    }
}

TEST(StrangeSave, KeepsWhatItDoesNotKnowForAVersionThatDoes) {
    SandboxRig rig;
    const auto count = [&rig] {
        const CTransportUserInfoDto state = rig.client.Connect();
        return std::pair(state.City.Buildings.size(), state.Vehicles.Vehicles.size());
    };
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    const auto before = count();
    ECityBuildingId building{};
    EVehicleId vehicle{};
    rig.server.Arrange([&](SPlayer& player) {
        building = std::exchange(player.state.City.Buildings.back().CityBuildingId, ECityBuildingId{99'999});
        vehicle = std::exchange(player.state.Vehicles.Vehicles.back().Id, EVehicleId{99'999});
        player.state.Dispatchers.front().Status = EDispatcherStatus::GoForMaterial;
        player.state.Dispatchers.front().Vehicle = EVehicleId{99'999};
    });
    EXPECT_EQ(count(), std::pair(before.first - 1, before.second - 1));
    EXPECT_EQ(count(), std::pair(before.first - 1, before.second - 1));
    EXPECT_EQ(rig.server.Player().state.Dispatchers.front().Status, EDispatcherStatus::Free);

    rig.server.Arrange([&](SPlayer& player) {
        player.unknown.buildings.at(0).CityBuildingId = building;
        player.unknown.vehicles.at(0).Id = vehicle;
    });
    EXPECT_EQ(count(), before);
}

} // namespace
} // namespace tramvik::sandbox
