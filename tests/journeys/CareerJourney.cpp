#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "core/requests/ServerHits.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/materials/MaterialHits.h"
#include "protocol/profile/ProgressHits.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/player/Records.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"
#include "sandbox/warehouse/Warehouse.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"

namespace tramvik::sandbox {
namespace {

/// Plays through the game's managers with one dispatcher and no gifts. It reads the server's player to decide.
class CareerBot {
public:
    CareerBot() { Look(); }

    int Level() const { return player.state.Progress.LastSeenLevel; }

    /// Completes the contract that gives the most for its size, and spends what it earned.
    void PlayContract() {
        const CContractItemDto* best = nullptr;
        const auto worth = [](const CContractItemDto& each) {
            return std::pair(each.Type == EContractType::Story, 1.0 * each.Rewards.Xp / each.InitialMaterialAmount);
        };
        for (const CContractItemDto& each : player.state.Contracts.Contracts) {
            if (each.MaterialToTransport != EMaterialId::Mail && IsContractOpen(Turn(), each) &&
                (CanObtain(Turn(), each.MaterialToTransport) ||
                 Turn().Stock(each.MaterialToTransport) >= each.RemainingMaterialAmount) &&
                VehicleFor(each) && (!best || worth(each) > worth(*best))) {
                best = &each;
            }
        }
        if (!best) {
            throw Exception("No contract can be played");
        }
        Deliver(*best);
        ClaimLevels();
        OpenCrates();
        UpgradeFleet();
        FollowStoryTasks();
    }

    EStoryProgressionTaskId LastStoryTask() const {
        return player.state.StoryProgression.HighestCompletedStoryProgressionTaskId;
    }

private:
    CPlayerDataManagerFacade& Managers() { return game.Managers(); }
    CTurn Turn() { return {player, game.Server().Clock().Now(), {}}; }

    /// Waits for the answers, and throws when one was a refusal.
    void Look() {
        game.Settle();
        if (const std::vector<std::string> refusals = game.Server().Refusals(); !refusals.empty()) {
            throw Exception(refusals.front());
        }
        player = game.Server().Player();
    }

    /// For what only a menu sends. The managers learn of it at the next connect.
    template <class Request> void SendDirectly(Request request) {
        request.DoCheckDataConsistencyBeforeResponseArrived = false;
        CServerHitsExtensions::SendHit(std::move(request), [](typename Request::Response&) {});
        Look();
    }

    /// The timers of the client ring a second late.
    void WaitUntil(std::int64_t time) { PassTime(game, time - game.Server().Clock().Now() + 2); }

    void FinishTrip(EDispatcherErrorState sent) {
        if (sent != EDispatcherErrorState::EverythingOk) {
            throw Exception(Format("A vehicle could not be sent: {0}", sent));
        }
        const std::int64_t arrival = Managers().Dispatchers->GetBusyDispatchers().at(0)->CompletionTime();
        Look();
        WaitUntil(arrival);
    }

    /// The largest that can go; a broken one only when there is no other.
    const CVehicleItemDto* VehicleFor(ERegion region, ETransportType accepted, ERarity rarity) const {
        const auto rank = [](const CVehicleItemDto& each) { return std::pair(!IsBroken(each), CapacityOf(each)); };
        const CVehicleItemDto* best = nullptr;
        for (const CVehicleItemDto& each : player.state.Vehicles.Vehicles) {
            if (CanServe(each, region, accepted, rarity) && (!best || rank(each) > rank(*best))) {
                best = &each;
            }
        }
        return best;
    }
    const CVehicleItemDto* VehicleFor(const CContractItemDto& contract) const {
        const auto& position = *CConfigStatic::ContractsPositions().GetContractPosition(contract.ContractPosition);
        return VehicleFor(position.Region, position.AcceptedTransport, contract.Rarity);
    }

    /// As the game asks of a player, because the experience of a contract changes.
    void RestartIfTheWeekendTurned() {
        const CPlayerDataWeekendMiniEventManager& weekend = *Managers().WeekendMiniEvents;
        if (weekend.ShouldStartEvent() || (weekend.IsEventActiveInThisSession && weekend.IsLocked())) {
            game.Reconnect();
        }
    }

    void Deliver(CContractItemDto contract) {
        while (contract.RemainingMaterialAmount > 0) {
            const CVehicleItemDto vehicle = *VehicleFor(contract);
            const int load = std::min(contract.RemainingMaterialAmount, CapacityOf(vehicle));
            Obtain(contract.MaterialToTransport, load);
            RepairIfBroken(*FindVehicle(Turn(), vehicle.Id));
            FinishTrip(
                Managers().Vehicles->SendVehicleWithMaterial(vehicle.Id, contract.MaterialToTransport, contract.Id));
            contract.RemainingMaterialAmount -= load;
        }
        RestartIfTheWeekendTurned();
        if (!Managers().Contracts->RequestCollectContractRewards(contract.Id, {})) {
            throw Exception("A delivered contract could not be collected");
        }
        Look();
    }

    void Obtain(EMaterialId material, int amount) {
        wanted.push_back(material);
        const auto* site = FindBy(CConfigStatic::WorldBuildings().GetAllBuildings(),
                                  &CConfigStaticWorldBuildingItem::GeneratedMaterial, material);
        while (Turn().Stock(material) < amount) {
            site&& IsSiteOpen(Turn(), site->Id) ? Fetch(*site) : Make(material);
        }
        wanted.pop_back();
    }

    /// The parts that are missing are bought for gems.
    void RepairIfBroken(CVehicleItemDto vehicle) {
        if (!IsBroken(vehicle)) {
            return;
        }
        const SVehicleRepairPrice price =
            Managers().Vehicles->GetRepairPrice(*Managers().Vehicles->GetVehicle(vehicle.Id));
        for (const SMaterialToRepair& part : price.Materials) {
            if (const int missing = part.Count - Turn().Stock(part.Material); missing > 0) {
                Managers().Materials->RequestBuyMaterialForHc(part.Material, missing, nullptr, false, false, nullptr);
            }
        }
        Managers().Vehicles->RequestVehicleRepair(*Managers().Vehicles->GetVehicle(vehicle.Id));
        Look();
    }

    void Fetch(const CConfigStaticWorldBuildingItem& site) {
        const CVehicleItemDto* vehicle = VehicleFor(site.Region, site.AcceptedTransport, site.Rarity);
        if (!vehicle) {
            throw Exception(Format("No vehicle can go to {0}", site.Id));
        }
        const int load = CapacityOf(*vehicle);
        const EVehicleId id = vehicle->Id;
        RepairIfBroken(*vehicle);
        FinishTrip(Managers().Vehicles->SendVehicleForMaterial(id, site.GeneratedMaterial));
        MakeRoom(load);
        Managers().Dispatchers->CollectMaterial(
            *Managers().Dispatchers->GetDispatchersWaitingToCollectMaterial().at(0));
        Look();
    }

    void Make(EMaterialId material) {
        for (const EFactoryBuildingId factory : CConfigStatic::Factories().GetFactoriesUpToLevel(Level())) {
            const auto& recipes = CConfigStatic::Factories().GetFactory(factory)->FactoryMaterials;
            if (const auto* recipe = FindBy(recipes, &CConfigStaticFactoryMaterial::Id, material)) {
                return Make(factory, *recipe);
            }
        }
        throw Exception(Format("No factory makes {0}", material));
    }

    void Make(EFactoryBuildingId factory, const CConfigStaticFactoryMaterial& recipe) {
        const auto& parts = recipe.RequiredMaterials;
        std::ranges::for_each(parts, [&](const auto& part) { wanted.push_back(part.Id); });
        // One part may be made of another.
        while (std::ranges::any_of(parts, [&](const auto& part) { return Turn().Stock(part.Id) < part.Amount; })) {
            std::ranges::for_each(parts, [&](const auto& part) { Obtain(part.Id, part.Amount); });
        }
        wanted.resize(wanted.size() - parts.size());
        Managers().Factories->RequestFactoryMakeMaterial(Managers().Factories->GetOrAddFactory(factory), recipe.Id);
        Look();
        const CFactoryItemDto line = RequireBy(player.state.Factories, &CFactoryItemDto::Factory, factory, "factory");
        WaitUntil(line.CompletionTime);
        MakeRoom(recipe.Amount);
        Managers().Factories->RequestFactoryCollect(factory, line.MaterialsInQueue.at(0).MaterialGuid, nullptr, {});
        Look();
    }

    /// Throws away what the job in hand does not need.
    void MakeRoom(int amount) {
        if (Managers().Materials->GetWarehouseSpaceLeft() >= amount) {
            return;
        }
        for (const CMaterialItemDto& held : std::vector(player.state.Materials)) {
            if (const int stock = Turn().Stock(held.Id); stock > 0 && !Contains(wanted, held.Id)) {
                SendDirectly(CHitDestroyMaterialRequest({held.Id, stock}));
            }
        }
        game.Reconnect();
    }

    void ClaimLevels() {
        while (Level() < player.state.Progress.Level) {
            Managers().Progress->RequestClaimLevel(CConfigStatic::Regions().GetMaxRegion(Level() + 1), Level() + 1);
            Look();
            // Some levels load the game anew.
            game.Wait(0.5f);
            game.WaitUntilInGame();
        }
        if (player.state.Progress.LastRegionSeen < player.state.Progress.HighestUnlockedRegion) {
            SendDirectly(CHitRegionSeenRequest(player.state.Progress.HighestUnlockedRegion));
            game.Reconnect();
        }
    }

    /// False when it is too dear.
    bool Buy(EProductId product) {
        const SCurrency price =
            (*CConfigStatic::StoreSortiment().Products.Find(product))->As<CProductInternalStore>()->price;
        const bool canPay = Turn().Balance(price.Id) >= price.Value;
        if (canPay) {
            SendDirectly(CValidatePurchaseRequest({product, std::nullopt, product}, Turn().Region(), false, -1));
        }
        return canPay;
    }

    /// Does what the story's list asks for and a career does not bring by itself, and claims what is done. The list
    /// waits at its first task that needs a building.
    void FollowStoryTasks() {
        const auto& task =
            *CConfigStatic::StoryProgression().GetTask(Managers().StoryProgression->GetCurrentActiveTask());
        if (Level() < task.OpenLevel) {
            return;
        }
        switch (task.Requirement.Requirement) {
        case EStoryProgressionRequirement::BuyDispatcher:
            if (Buy(EProductId::DispatcherKiara)) {
                game.Reconnect();
            }
            break;
        case EStoryProgressionRequirement::ClearWasteDumps:
            if (Managers().WasteDumps->FreeWasteDumps() > 0 && Managers().Materials->GetWarehouseSpaceLeft() > 0) {
                Managers().WasteDumps->RequestClaimReward(nullptr);
            }
            break;
        case EStoryProgressionRequirement::CompleteDailyChallenge:
            ClaimChallenges();
            break;
        case EStoryProgressionRequirement::RemoveMaterial:
            MakeRoom(Managers().Materials->GetWarehouseSpaceLeft() + 1);
            break;
        default:
            break;
        }
        while (Managers().StoryProgression->HasTaskToClaim()) {
            Managers().StoryProgression->ClaimTask(Managers().StoryProgression->GetCurrentActiveTask());
            Look();
        }
    }

    void ClaimChallenges() {
        CPlayerDataChallengesManager::Buffer challenges(10);
        Managers().Challenges->GetChallengesByType(EChallengeType::Daily, challenges);
        for (const auto& challenge : std::vector(challenges.begin(), challenges.end())) {
            if (challenge->Data->ReadyToClaim()) {
                Managers().Challenges->ClaimChallenge(challenge->Data->Guid);
                Look();
            }
        }
    }

    void OpenCrates() {
        while (Buy(EProductId::VehicleBoxKeys)) {
        }
        if (player.state.QueuedReward.RewardsInQueue.empty()) {
            return;
        }
        while (!player.state.QueuedReward.RewardsInQueue.empty()) {
            SendDirectly(CClaimQueuedRewardRequest());
            SendDirectly(CRewardSeenRequest(player.state.QueuedReward.QueuedReward->Guid));
        }
        game.Reconnect();
    }

    void UpgradeFleet() {
        CPlayerDataVehiclesManager& vehicles = *Managers().Vehicles;
        for (const CVehicleItemDto& each : player.state.Vehicles.Vehicles) {
            while (RegionOf(each) == Turn().Region() && vehicles.IsNotMaxedAndHaveRequirementsForUpgrade(each.Id) &&
                   vehicles.RequestVehicleUpgrade(each.Id, vehicles.GetNextUpgrade(*vehicles.GetVehicle(each.Id)))) {
            }
        }
        Look();
    }

    Journey game;
    SPlayer player;
    std::vector<EMaterialId> wanted;
};

TEST(CareerJourney, ANewPlayerReachesLevel30WithoutARefusal) {
    CareerBot bot;
    while (bot.Level() < 30) {
        SCOPED_TRACE(bot.Level());
        bot.PlayContract();
    }
    EXPECT_EQ(bot.LastStoryTask(), EStoryProgressionTaskId::Region1_4);
}

} // namespace
} // namespace tramvik::sandbox
