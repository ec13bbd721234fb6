/*
 * Connects players built from presets and checks that the state they receive is consistent and
 * playable. A preset is chosen through the connection's fields or as an argument of Connect, and
 * the server then stores the player under the device. The city check replays the placement of
 * roads and buildings on the land the player owns, and both the new player and the presets by
 * level go through it.
 */
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "platform/base/Lists.h"
#include "protocol/city/RoadString.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/profile/ProfileHits.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/player/Records.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

/// Every building and road stands on the player's land, alone on its cells, and every building is on the network.
void ExpectSoundCity(const CTransportUserInfoDto& state) {
    // Each cell taken below is cleared here, so one check catches both a cell outside the player's
    // land and a cell that two things share.
    CCellSet free = BuildableCells(state.OwnedLandForSale);
    const std::vector<SInt2> roads = ParseRoadString(state.City.RoadsString);
    const CCellSet network = HighwayNetwork(CCellSet(roads));
    const auto take = [&](SInt2 cell) {
        EXPECT_TRUE(free.Has(cell)) << cell.ToString();
        free.Set(cell, false);
    };
    for (const SInt2 road : roads) {
        take(road);
        EXPECT_TRUE(network.Has(road));
    }
    for (const CPlayerDataBuildingDto& building : state.City.Buildings) {
        const SFootprint footprint = SFootprint::Of(building);
        std::ranges::for_each(footprint.Cells(), take);
        // A building without cells needs no road. Any other must have at least one cell of its rim
        // on the network, which is computed from the roads alone.
        EXPECT_TRUE(footprint.Cells().empty() || network.HasAny(footprint.Rim())) << EnumName(building.CityBuildingId);
    }
    // This comes last, when the cells of all roads and buildings are gone from the set, so it
    // proves that nothing was built on the lot.
    for (const SInt2 cell : SFootprint{{12, -10}, {8, 4}}.Cells()) {
        EXPECT_TRUE(free.Has(cell)) << "the vacant lot, at " << cell.ToString();
    }
}

bool IsFinished(const CTransportUserInfoDto& state, EStoryContract story) {
    return Contains(state.StoryContracts.CompletedContracts, story);
}

TEST(SandboxPresets, ANewPlayerIsReadyForTheTutorial) {
    SandboxRig rig;
    // This must be set before connecting, as the rig otherwise skips the tutorials, which the next
    // test relies on.
    rig.client.connection.SkipTutorial = ESkipTutorial::None;
    const CTransportUserInfoDto state = rig.client.Connect();

    EXPECT_EQ(state.Progress.Level, 1);
    EXPECT_EQ(state.Progress.TutorialStates.TutorialStateGlobal, ETutorialState::None);
    EXPECT_EQ(state.Currencies.size(), 23u);
    ASSERT_EQ(state.Vehicles.Vehicles.size(), 2u);
    EXPECT_EQ(ToUnderlying(state.Vehicles.Vehicles[0].Id), 20002);
    EXPECT_EQ(ToUnderlying(state.Vehicles.Vehicles[1].Id), 30003);
    ASSERT_EQ(state.Contracts.Contracts.size(), 1u);
    EXPECT_EQ(ToUnderlying(state.Contracts.Contracts[0].ContractStoryContext.Story), 6);
    EXPECT_EQ(rig.Stock(EMaterialId::ExcavatorBucket), 3);
    ExpectSoundCity(state);
}

TEST(SandboxPresets, SkippingTheTutorialsGivesTheirVehicle) {
    SandboxRig rig;
    const CTransportUserInfoDto state = rig.client.Connect();
    EXPECT_EQ(state.Progress.TutorialStates.TutorialStateGlobal, ETutorialState::Done);
    EXPECT_EQ(state.Progress.TutorialStates.TutorialStateDeliveryNegotiation, ETutorialStateDeliveryNegotiation::Done);
    EXPECT_TRUE(FindBy(state.Vehicles.Vehicles, &CVehicleItemDto::Id, EVehicleId::Calypso));
}

TEST(SandboxPresets, EachLevelHasItsRegionsWorkToDoAndASoundCity) {
    SandboxRig rig;
    for (const int level : {3, 7, 10, 14, 15, 19, 30, 50, 100, 200, 300, 500, 699}) {
        SCOPED_TRACE(level);
        WireClient client(rig.server);
        // A device of its own for each level gives each preset a separate player on the one
        // server, for example "device 14" with "PlayerLevel14".
        client.connection.DeviceId = Format("device {0}", level);
        client.connection.ManualPlayerPreset = Format("PlayerLevel{0}", level);
        const CTransportUserInfoDto state = client.Connect();
        EXPECT_EQ(state.Progress.LastSeenLevel, level);
        EXPECT_EQ(state.Progress.LastRegionSeen, CConfigStatic::Regions().GetMaxRegion(level));
        EXPECT_TRUE(FindBy(state.Contracts.Contracts, &CContractItemDto::Type, EContractType::Story));
        // Below level 14 an empty city will do. From there on ten inhabitants per level are
        // needed: 140 at level 14 and 6990 at level 699.
        EXPECT_GE(Population(state.City), level < 14 ? 0 : 10 * level);
        for (const CContractItemDto& contract : state.Contracts.Contracts) {
            const auto* site = CConfigStatic::StoryContracts().GetStoryContractAt(contract.ContractPosition);
            // A casual contract may only come from a site whose story contract exists and is
            // completed. Contracts of other types pass at once.
            EXPECT_TRUE(contract.Type != EContractType::Casual || (site && IsFinished(state, site->StoryContract)))
                << EnumName(contract.ContractPosition);
        }
        ExpectSoundCity(state);
    }
}

TEST(SandboxPresets, APresetIsBuiltOnceAndThenPlayedOnAndReplacesNobody) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::Test_PlayerLevel20);
    rig.client.Send(CHitChangeCompanyNameRequest("Kept"));
    // The new name survives only if the second connect finds the stored player and does not build
    // the preset again.
    EXPECT_EQ(rig.client.Connect(ELikeABossPreset::Test_PlayerLevel20).Profile.Name, "Kept");

    // Asking for a different preset on a device that has a player throws, and the connect after it
    // shows that this player was left as it was.
    EXPECT_ANY_THROW(rig.client.Connect(ELikeABossPreset::PlayerLevel3));
    EXPECT_EQ(rig.client.Connect().Profile.Name, "Kept");

    WireClient other(rig.server);
    other.connection.DeviceId = "another";
    EXPECT_ANY_THROW(other.Connect(ELikeABossPreset::Epic_City));
}

} // namespace
} // namespace tramvik::sandbox
