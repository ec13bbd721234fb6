/*
 * Checks that each listed kind of player action moves on the story task that asks for it. One
 * player is first arranged so that all the actions are possible at once, with finished work and
 * contracts ready to collect. Then, for each kind, the story is set to the task just before a
 * matching one, the action is sent, and the progress of the following task must have risen.
 */
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/contracts/ContractHits.h"
#include "protocol/factories/FactoryHits.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/league/LeagueHits.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/vehicles/VehicleHits.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Records.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {

namespace {

// Finds the first task whose successor has the given requirement. It throws if there is none, so a
// kind that the story does not use fails the test and is not passed over.
EStoryProgressionTaskId TaskBefore(EStoryProgressionRequirement kind) {
    for (const EStoryProgressionTaskId id : EnumValues<EStoryProgressionTaskId>()) {
        const auto* next = CConfigStatic::StoryProgression().GetNextTask(id);
        if (next && next->Requirement.Requirement == kind) {
            return id;
        }
    }
    throw Exception("No task asks for " + EnumName(kind));
}

} // namespace

TEST(SandboxStory, EachKindOfActionBringsItsTaskOn) {
    using enum EStoryProgressionRequirement;
    constexpr ERegion Region = ERegion::Region3;
    constexpr EFactoryBuildingId Factory = EFactoryBuildingId::MailFactory;
    SandboxRig rig;
    // This snapshot predates the arrangement below, so its last contract is one of the preset's
    // own, and discarding it leaves the added ones to be collected.
    const CTransportUserInfoDto start = rig.client.Connect(ELikeABossPreset::PlayerLevel75);
    const auto buildingOf = [&](ECityBuildingId kind) {
        return FindBy(start.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, kind)->BuildingId;
    };
    const int house = buildingOf(ECityBuildingId::ClassicTownhouse);
    const int workshop = buildingOf(ECityBuildingId::Workshop);
    rig.server.Arrange([&](SPlayer& player) {
        for (const EContractType type : {EContractType::Casual, EContractType::Vip, EContractType::League}) {
            // The name of the type serves as the id, which is why the actions below can ask for
            // "Vip", "League" and "Casual".
            player.state.Contracts.Contracts.push_back({.Id = EnumName(type), .Type = type, .Region = Region});
        }
        // The League contract was added last, so it is the one that pays the silver coins.
        player.state.Contracts.Contracts.back().Rewards.Rewards = {{ECurrency::SoftCurrency, 1}};
        // A completion time of 1 is long past, so the upgrade can be claimed at once.
        FindBy(player.state.City.Buildings, &CPlayerDataBuildingDto::BuildingId, house)->UpgradeCompleteTime = 1;
        player.state.EvolutionMerge.RunningMerges = {{1, workshop, EMaterialId::PlaneEngine2}};
        player.state.Factories = {{.Factory = Factory, .MaterialsInFinalState = {{"made", 75, EMaterialId::MailSack}}}};
        player.state.QueuedReward.QueuedReward =
            CPlayerQueuedRewardDto{.SourceReward = ERewardId::SpecialItemBox, .Guid = "box"};
    });
    rig.SetBalance(ECurrency::LeagueCoin, 10'000);

    // The request is copied into the returned function, because the parameter is gone by the time
    // the action runs.
    const auto send = [&](auto request) { return [&, request] { rig.client.Send(request); }; };
    const std::pair<EStoryProgressionRequirement, std::function<void()>> actions[] = {
        {UpgradeAnyEconomyOrSupportBuilding, send(CHitClaimBuildingUpgradeRequest(house))},
        {CompleteVipContract, send(CHitCollectContractRequest("Vip", std::nullopt))},
        {GainSilverCoins, send(CHitCollectContractRequest("League", std::nullopt))},
        {OpenSpecialItemBox, send(CRewardSeenRequest("box"))},
        {DiscardContract, send(CHitDiscardContractRequest(start.Contracts.Contracts.back().Id, false, false))},
        {BuyItemFromLeagueShop, send(CHitBuyFromLeagueShopRequest(start.LeagueShop.Items.front().Guid, Region))},
        {MergeEvolutionItem, send(CHitClaimEvolutionItemMergeRequest(workshop, false))},
        {CompleteCasualContractInSpecificRegion, send(CHitCollectContractRequest("Casual", std::nullopt))},
        {MakeMaterialInFactory, send(CHitFactoryCollectRequest({Factory, "made", rig.client.Now()}))},
    };
    for (const auto& [kind, act] : actions) {
        const EStoryProgressionTaskId before = TaskBefore(kind);
        // Clearing the active tasks each time keeps progress from an earlier action from counting
        // for this one.
        rig.server.Arrange([before](SPlayer& player) { player.state.StoryProgression = {before, {}}; });
        act();
        CStoryProgressionDto story = rig.State().StoryProgression;
        const EStoryProgressionTaskId task = CConfigStatic::StoryProgression().GetNextTask(before)->TaskId;
        // A task that the action never touched is added here with no progress, so it fails the
        // comparison and does not break the lookup. This is why the story is a copy that can be
        // changed.
        EXPECT_GT(FindOrAdd(story.ActiveTasks, &CStoryProgressionTaskDto::Id, task).Progress, 0) << EnumName(kind);
    }
}

} // namespace tramvik::sandbox
