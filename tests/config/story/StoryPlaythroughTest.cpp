/*
 * Simulates a player to find out whether the story can be finished with what it gives. The player
 * finishes contracts, which add XP, keys, vehicles and material sites, and these in turn decide
 * which contracts can be done next. One method repeats this until nothing more is possible, while
 * another finishes a named contract without any check, for tests that follow a fixed order.
 * Materials are treated as obtainable or not; stock and quantities are left out, so the tutorial
 * test works out its coal separately.
 */
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticVehicle.h"

#include <gmock/gmock.h>
#include <set>

namespace tramvik {
namespace {

/// A player who does nothing but story contracts, with the starting vehicles and those that the story gives.
class CStoryPlayer {
public:
    using Contract = CConfigStaticStoryContractItem;

    CStoryPlayer() {
        for (const auto& vehicle : CConfigStaticVehicle::InitialPlayerVehicles) {
            vehicles.insert(vehicle.Vehicleid);
        }
    }

    /// Also gives every vehicle that the ordinary crates hold.
    void OpenAllCrates() {
        // The ids are added to a set, so vehicles that the player already owns stay single.
        const auto regular = CConfigStatic::Vehicles().GetVehicles(false);
        vehicles.insert(regular.begin(), regular.end());
    }

    /// Finishes contracts until none is left that can be done at the level.
    void FinishAllUpTo(int atLevel) {
        // The list is fetched once for the given level. Levels that the player gains on the way do
        // not extend it, so callers who want that must call again with the new level.
        const auto contracts = CConfigStatic::StoryContracts().GetContractsUpToLevel(
            atLevel, CConfigStatic::Regions().GetMaxRegion(atLevel));
        // One pass is not enough, because a contract late in the list can supply the dependency,
        // vehicle or site for an earlier one. Each further pass needs at least one newly finished
        // contract, so the loop ends at the latest when all are finished.
        for (bool progressed = true; progressed;) {
            progressed = false;
            for (const Contract* contract : contracts) {
                if (!finished.contains(contract->StoryContract) && CanFinish(*contract, atLevel)) {
                    Finish(contract->StoryContract);
                    progressed = true;
                }
            }
        }
    }

    // Checks neither whether the contract is possible nor whether it is already finished, so a
    // second call would pay its rewards twice.
    void Finish(EStoryContract id) {
        const Contract& contract = *CConfigStatic::StoryContracts().GetStoryContract(id);
        for (const auto& task : contract.Tasks) {
            Receive(task.Reward.Xp, task.Reward.Rewards);
        }
        if (contract.FinalReward) {
            sites.insert(contract.FinalReward->WorldBuilding);
            // Goes in without a check; HasVehicle() skips an id that has no vehicle row.
            vehicles.insert(contract.FinalReward->VehicleId);
        }
        finished.insert(id);
    }

    void Receive(int gainedXp, const std::vector<SCurrency>& currencies) {
        for (const SCurrency& currency : currencies) {
            // Soft keys are the one currency that the tests count.
            softKeys += currency.Id == ECurrency::SoftKey ? currency.Value : 0;
        }
        xp += gainedXp;
        // Holds XP within the current level, not a lifetime total. If 30 are needed and 70 are
        // there, the recursive call takes off 30, raises the level by one, adds the currencies of
        // that level's reward and then compares the remaining 40 with the next threshold. The
        // threshold must be read before the level goes up, or the wrong amount would be
        // subtracted.
        if (const int needed = CConfigStatic::Profile().GetXpNeededForNextLevel(level); xp >= needed) {
            Receive(-needed, CConfigStatic::Profile().GetLevelReward(++level)->Currencies);
        }
    }

    std::set<EStoryContract> finished;
    int level = 1;
    int softKeys = 0;

private:
    // The contract it depends on must be finished, and each task needs both an obtainable material
    // and a suitable vehicle.
    bool CanFinish(const Contract& contract, int atLevel) const {
        if (contract.DependsOnContract != EStoryContract::None && !finished.contains(contract.DependsOnContract)) {
            return false;
        }
        const auto& position = *CConfigStatic::ContractsPositions().GetContractPosition(contract.Position);
        return std::ranges::all_of(contract.Tasks, [&](const auto& task) {
            // The first delivery cannot depend on production, so its excavator buckets count as
            // already in stock. The exception is tied to the exact amount: if the task asks for
            // another number, the material must be obtainable like any other.
            const bool inStartingStock =
                contract.StoryContract == EStoryContract::Region1_RoadClosed &&
                task.MaterialId == EMaterialId::ExcavatorBucket &&
                task.MaterialAmount == CConfigStaticStoryContract::FirstContractExcavatorBucket;
            return (inStartingStock || CanObtain(task.MaterialId, atLevel)) &&
                   HasVehicle(position.Region, position.AcceptedTransport, task.RarityOnly);
        });
    }

    // Follows a material back to its source. A factory product needs an open factory and, by
    // recursion, each of its inputs; other materials need a site. The recursion ends only if no
    // recipe leads back to its own product.
    bool CanObtain(EMaterialId material, int atLevel) const {
        if (CConfigStatic::Materials().GetMaterial(material)->UnlockLevel > atLevel) {
            return false;
        }
        const auto& factories = CConfigStatic::Factories();
        if (const auto* factory = factories.GetFactory(factories.GetFactoryThatCanMake(material))) {
            return factory->UnlockLevel <= atLevel &&
                   std::ranges::all_of(factory->GetFactoryMaterial(material)->RequiredMaterials,
                                       [&](const auto& input) { return CanObtain(input.Id, atLevel); });
        }
        const auto* site = CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
        // Sites enter the set through final rewards alone, so the building must have been earned
        // by a finished contract, and a vehicle must be able to fetch from it.
        return site && sites.contains(site->Id) && HasVehicle(site->Region, site->AcceptedTransport, site->Rarity);
    }

    bool HasVehicle(ERegion region, ETransportType transport, ERarity rarity) const {
        return std::ranges::any_of(vehicles, [&](EVehicleId id) {
            const auto* vehicle = CConfigStatic::Vehicles().GetVehicle(id);
            // Transport and rarity are flag sets, so one shared flag is enough. A rarity of None
            // sets no limit and has to be tested separately, as it has no flag to share.
            return vehicle && vehicle->Region == region && HasAnyFlag(transport, vehicle->Type) &&
                   (rarity == ERarity::None || HasAnyFlag(rarity, vehicle->Rarity));
        });
    }

    std::set<EVehicleId> vehicles;
    std::set<EWorldBuildingId> sites;
    int xp = 0;
};

const CConfigStaticStoryContractTaskItem& OnlyTaskOf(EStoryContract id) {
    const auto& tasks = CConfigStatic::StoryContracts().GetStoryContract(id)->Tasks;
    // Cannot be an ASSERT, which works only in functions that return void. The task list must
    // therefore not be empty, as front() is called either way.
    EXPECT_EQ(tasks.size(), 1u);
    return tasks.front();
}

TEST(StoryPlaythrough, EveryContractCanBeDeliveredAtItsUnlockLevel) {
    CStoryPlayer player;
    player.OpenAllCrates();
    auto contracts = CConfigStatic::StoryContracts().GetContractsUpToLevel(INT_MAX, ERegion::Region9);
    // Levels must rise from call to call, so that each contract is tried with what was earned up
    // to its own unlock level and not with help from later ones.
    std::ranges::sort(contracts, {}, &CConfigStaticStoryContractItem::GetUnlockLevel);
    for (const auto* contract : contracts) {
        // The level is given from outside, so this shows that materials and vehicles suffice, not
        // that the XP does.
        player.FinishAllUpTo(contract->GetUnlockLevel());
        EXPECT_TRUE(player.finished.contains(contract->StoryContract)) << EnumName(contract->StoryContract);
    }
    EXPECT_EQ(player.finished.size(), 250u);
}

TEST(StoryPlaythrough, StoryAloneCarriesAPlayerWithoutCratesToCasualContracts) {
    CStoryPlayer player;
    // Starting below level 1 lets the first round run. The loop ends after a round without a new
    // level, when the story alone can carry the player no further.
    for (int levelBefore = 0; player.level > levelBefore;) {
        levelBefore = player.level;
        player.FinishAllUpTo(player.level);
    }
    EXPECT_GE(player.level, CConfigStaticContracts::UnlockLevelCasualContracts);
    EXPECT_TRUE(player.finished.contains(EStoryContract::Region1_CompletionTransloading));
}

TEST(StoryPlaythrough, TheFirstContractsFitTheTutorial) {
    using enum EStoryContract;
    const auto& vehicles = CConfigStatic::Vehicles();
    const int truckLoad = vehicles.GetInitialCapacity(ERarity::Common);
    const int trainLoad = vehicles.GetInitialCapacity(ERarity::Rare);
    // The sums below rely on coal being the first material in the reward for level 2.
    const int levelRewardCoal = CConfigStatic::Profile().GetLevelReward(2)->Materials.at(0).Amount;
    const auto coalFor = [](EStoryContract id) {
        EXPECT_EQ(OnlyTaskOf(id).MaterialId, EMaterialId::Coal);
        return OnlyTaskOf(id).MaterialAmount;
    };
    EXPECT_LE(coalFor(Region1_BuildingInfrastructure01), truckLoad);
    EXPECT_LE(coalFor(Region1_CoalForWaterPurifier), levelRewardCoal);
    // The most coal a player can hold after both deliveries: one load of each vehicle plus the
    // level reward, less what was handed in. The next contract must ask for more, so that the
    // player has to fetch coal again.
    const int mostCoalLeft = truckLoad + trainLoad + levelRewardCoal - coalFor(Region1_BuildingInfrastructure01) -
                             coalFor(Region1_CoalForWaterPurifier);
    EXPECT_GT(coalFor(Region1_IronOreMineFix), mostCoalLeft);
    EXPECT_EQ(OnlyTaskOf(Region1_BuildingInfrastructure02).MaterialId, EMaterialId::IronOre);

    const int cratePrice = CConfigStatic::StoreSortiment()
                               .GetProduct(EProductId::VehicleBoxKeys)
                               ->As<CProductInternalStore>()
                               ->price.Value;
    CStoryPlayer player;
    // Finished by name, since the test depends on this exact order and on the level after each
    // step.
    player.Finish(Region1_RoadClosed);
    player.Finish(Region1_BuildingInfrastructure01);
    EXPECT_EQ(player.level, 2);
    // The keys must match the price of one crate exactly. Setting them to 0 stands for buying it,
    // so the check at the end covers the second crate alone.
    EXPECT_EQ(std::exchange(player.softKeys, 0), cratePrice);

    player.Finish(Region1_CoalForWaterPurifier);
    player.Finish(Region1_IronOreMineFix);
    EXPECT_EQ(player.level, 2);
    player.Finish(Region1_BuildingInfrastructure02);
    EXPECT_EQ(player.level, 3);
    EXPECT_EQ(player.softKeys, cratePrice);
}

TEST(StoryPlaythrough, TheSmelterIsOpenWhenTheTutorialSendsThePlayerToTheCity) {
    using enum EStoryContract;
    CStoryPlayer player;
    player.FinishAllUpTo(1);
    player.Finish(Region1_BuildBridgeRight);
    player.Finish(Region1_RightBridgeRailroad);
    // Adds the XP of the first task and none of its currencies, as the contract is still under way
    // at this point.
    player.Receive(CConfigStatic::StoryContracts().GetStoryContract(Region1_NuclearPlantAccident)->Tasks[0].Reward.Xp,
                   {});
    EXPECT_GE(player.level, CConfigStatic::Factories().GetFirst().UnlockLevel);
}

} // namespace
} // namespace tramvik
