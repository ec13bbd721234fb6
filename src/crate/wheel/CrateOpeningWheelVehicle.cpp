/*
 * Builds the strip of a vehicle crate and decides how far off centre the wheel stops. The reward
 * id of the crate selects the vehicles, which are repeated to fill the strip and then turned so
 * that a rare missing one starts in the middle. The stop angle is worked out later from the queue,
 * by comparing the reward with its two neighbours. Ownership is read afresh from the player data
 * at each step, so the result depends on whether the won vehicle has been added yet.
 */
#include "crate/wheel/CrateOpeningWheelVehicle.h"

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuWheels.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningQueue.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/logging/Logger.h"
#include "platform/base/Lists.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Random.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {
namespace {

/// How often each vehicle stands on the strip of a crate that holds one rarity only.
constexpr int PassesOfOneRarity = 6;
// Compared with the number of different missing vehicles on the strip, with 6 itself still
// counting as few.
constexpr int MinVehiclesToApplyVariableRotation = 6;
constexpr float NotOwnedVehicleVariableRotationChance = 0.8f;
constexpr float OwnedVehicleVariableRotationChance = 0.4f;
constexpr float NotOwnedLegendaryVehicleVariableRotationChance = 0.8f;
constexpr float VehicleNextToLegendaryVariableRotationChance = 0.4f;

// Goes from the back and swaps each place with a random one from 0 up to itself, so every order is
// equally likely. Lists of no or one vehicle are left as they are.
void ShuffleVehicles(std::vector<EVehicleId>& vehicles) {
    for (int last = CountOf(vehicles) - 1; last > 0; --last) {
        std::swap(vehicles[last], vehicles[SharedRandom::Range(0, last + 1)]);
    }
}

} // namespace

GameObject& CCrateOpeningWheelVehicle::CreateReward(GameObject& parent, int id) const {
    const auto vehicle = static_cast<EVehicleId>(id);
    GameObject& model = AddModel(parent, vehicle, crateStage::LengthToFit(vehicle, 1.45f));
    model.GetTransform().SetLocalRotation(Euler({0, 125, 0}));
    model.SetLayer(Layer::PlanarReflection);
    return model;
}

ERarity CCrateOpeningWheelVehicle::RarityOf(int id) const {
    return CConfigStatic::Vehicles().RequireVehicle(static_cast<EVehicleId>(id)).Rarity;
}

void CCrateOpeningWheelVehicle::OpenWheelMenu() {
    Manager->MenuManager->OpenWheelVehicle(CrateOpeningData);
}

void CCrateOpeningWheelVehicle::OpenShowcaseMenu() {
    // With a compensation, the podium opens its menu once the vehicle has dissolved.
    if (Manager->GetCompensation().empty()) {
        Manager->MenuManager->OpenShowcaseVehicle(CrateOpeningData, static_cast<EVehicleId>(Manager->GetRewardId()),
                                                  CrateOpeningData->Region, true);
    }
}

std::vector<CCrateOpeningItemBase> CCrateOpeningWheelVehicle::GetInitWheelItems() const {
    const Vehicles vehicles = GetCrateVehicles();
    if (vehicles.empty()) {
        CEngineDebug::LogError(
            Format("Crate opening: {0} has no vehicles to draw from, so the wheel is empty", CrateOpeningData->Region));
        return {};
    }
    const int vehicleCount = CountOf(vehicles);
    // With 4 vehicles, a crate of one rarity gets 6 * 4 = 24 places. Other crates get at least
    // ItemCount places, and more if they hold more vehicles, so that each vehicle appears at least
    // once.
    const int itemCount = IsOfOneRarity() ? PassesOfOneRarity * vehicleCount : std::max(vehicleCount, ItemCount);
    std::vector<CCrateOpeningItemBase> items;
    for (int i = 0; i < itemCount; ++i) {
        // The modulo starts the list over when it runs out, which keeps equal vehicles a full list
        // apart.
        const EVehicleId vehicle = vehicles[i % vehicleCount];
        items.push_back({ToUnderlying(vehicle), RarityOf(ToUnderlying(vehicle))});
    }
    // Comes last because it compares the rarities of the finished strip. The early return above
    // also keeps its modulo from dividing by zero.
    RotateVehicles(items);
    return items;
}

bool CCrateOpeningWheelVehicle::IsOfOneRarity() const {
    return CrateOpeningData->RewardId == ERewardId::EpicVehicleBox ||
           CrateOpeningData->RewardId == ERewardId::LegendaryVehicleBox;
}

// Only the lists that reach the end are shuffled. Crates of one rarity and event crates return
// early and keep the order in which their source lists the vehicles.
CCrateOpeningWheelVehicle::Vehicles CCrateOpeningWheelVehicle::GetCrateVehicles() const {
    Vehicles vehicles;
    switch (CrateOpeningData->RewardId) {
    case ERewardId::EpicVehicleBox:
        return GetRarityVehicles(ERarity::Epic);
    case ERewardId::LegendaryVehicleBox:
        return GetRarityVehicles(ERarity::Legendary);
    case ERewardId::PremiumVehicleBox:
        vehicles = GetRarityVehicles(ERarity::Rare | ERarity::Epic | ERarity::Legendary);
        break;
    case ERewardId::VehicleBox:
    case ERewardId::AdvancedVehicleBox:
    case ERewardId::SpecialOffer_VehicleCrates:
        vehicles = GetRarityVehicles(ERarity::All);
        break;
    default:
        if (CConfigStaticStoreSortiment::IsLiveEventReward(CrateOpeningData->RewardId)) {
            return GetEventVehicles();
        }
        vehicles = GetRarityVehicles(ERarity::All);
    }
    ShuffleVehicles(vehicles);
    return vehicles;
}

CCrateOpeningWheelVehicle::Vehicles CCrateOpeningWheelVehicle::GetEventVehicles() const {
    const CPlayerDataLiveEventsManager& events = *Manager->PlayerDataFacade->LiveEvents;
    const auto* crate = CConfigStatic::Rewards()[CrateOpeningData->RewardId].As<CRewardGeneratedVehicle>();
    const std::vector<EVehicleId>& current = events.GetActiveEventVehicles();
    const auto won = static_cast<EVehicleId>(Manager->GetRewardId());
    // Before anything is won the id is None, which counts as belonging to the current run.
    const bool isOfOtherRun = won != EVehicleId::None && !Contains(current, won);
    // The null check must stay first, as the rest reads crate->EventId. The current set serves a
    // reward that is no generated vehicle, or a crate of the running event whose draw fits that
    // set.
    if (!crate || (crate->EventId == events.ActiveLiveEvent() && !isOfOtherRun)) {
        return current;
    }
    // A crate outlives its event, even until that returns. What was drawn tells from which of its runs it is.
    for (const auto& [run, vehicles] : CConfigStatic::LiveEvents().GetEventConfig(crate->EventId)->AllVehicleSets) {
        if (Contains(vehicles, won)) {
            return vehicles;
        }
    }
    // Reached when nothing was won yet or no run lists the vehicle, so the strip takes the
    // vehicles of the whole event.
    return CConfigStatic::Vehicles().GetVehicles(crate->EventId);
}

CCrateOpeningWheelVehicle::Vehicles CCrateOpeningWheelVehicle::GetRarityVehicles(ERarity rarities) const {
    return CConfigStatic::Vehicles().GetVehicles(CrateOpeningData->Region, rarities, false);
}

void CCrateOpeningWheelVehicle::RotateVehicles(std::vector<CCrateOpeningItemBase>& items) const {
    int chosen = 0;
    // Starting at Common with a strict comparison means that a common vehicle is never chosen and
    // that the first of equally rare ones wins. If none qualifies, the item at 0 goes to the
    // middle.
    ERarity best = ERarity::Common;
    for (int index = 0; index < CountOf(items); ++index) {
        if (items[index].Rarity > best && IsItemNew(items[index])) {
            best = items[index].Rarity;
            chosen = index;
        }
    }
    // With 10 items, a middle place of 3 and the chosen one at 1, the strip starts at (1 - 3 + 10)
    // % 10 = 8, which puts the chosen one at 3. Adding the count keeps the start from going
    // negative, provided that MiddlePlace is no larger than chosen plus the count.
    std::ranges::rotate(items,
                        items.begin() + (chosen - CCrateOpeningQueue::MiddlePlace + CountOf(items)) % CountOf(items));
}

// The cases run from the most to the least specific, and a failed draw falls through to the next.
// A missing legendary that fails its 0.8 draw gets another of 0.8 when few vehicles remain, so
// 0.96 in all for even draws between 0 and 1.
float CCrateOpeningWheelVehicle::ComputeVariableRotation(const CCrateOpeningItemBase& rewardItem) const {
    const CCrateOpeningItemBase& previous = queue.GetItemIndex(rewardItem.Index - 1);
    const CCrateOpeningItemBase& next = queue.GetItemIndex(rewardItem.Index + 1);
    const ERewardId crate = CrateOpeningData->RewardId;
    const bool isNew = IsItemNew(rewardItem);
    const bool previousDiffers = IsItemNew(previous) != isNew;
    const auto isWanted = [this](const CCrateOpeningItemBase& item) {
        return item.Rarity == ERarity::Legendary && IsItemNew(item);
    };
    const auto happens = [](float chance) { return SharedRandom::Value() < chance; };
    // The sign picks the side: a draw of 14 stops at half a segment minus 14 towards the previous
    // item, or plus 14 towards the next.
    const auto nearMiss = [](bool towardsPrevious) {
        return SegmentAngle / 2 + (towardsPrevious ? -1.0f : 1.0f) * SharedRandom::Range(13.5f, 14.55f);
    };

    const bool isGuaranteed = Manager->PlayerDataFacade->PityGatcha->TryGetRewardCount(crate) == 1;
    const bool isEarlyShard =
        Manager->UsesShards() &&
        Manager->GetVehicleGlassState(static_cast<EVehicleId>(rewardItem.Id)) <= ECrateOpeningGlassState::Half;
    // A near miss needs a neighbour whose ownership differs from the reward's. From here on at
    // least one does, so when previousDiffers is false it is the next one that differs, and
    // nearMiss(previousDiffers) always leans to a differing side.
    if (isGuaranteed || isEarlyShard || (!previousDiffers && IsItemNew(next) == isNew)) {
        return CCrateOpeningWheelBase::ComputeVariableRotation(rewardItem);
    }

    const bool fewRemain = GetRemainingVehiclesInCrate() <= MinVehiclesToApplyVariableRotation;
    // No chance is drawn for these crates: with few vehicles missing, the near miss is certain.
    if (IsOfOneRarity()) {
        return fewRemain ? nearMiss(previousDiffers) : CCrateOpeningWheelBase::ComputeVariableRotation(rewardItem);
    }
    if (isWanted(rewardItem) && happens(NotOwnedLegendaryVehicleVariableRotationChance)) {
        return nearMiss(previousDiffers);
    }
    // If both neighbours are missing legendaries, the previous one is favoured.
    if (!isNew && (isWanted(previous) || isWanted(next)) && happens(VehicleNextToLegendaryVariableRotationChance)) {
        return nearMiss(isWanted(previous));
    }
    if (fewRemain && happens(isNew ? NotOwnedVehicleVariableRotationChance : OwnedVehicleVariableRotationChance)) {
        return nearMiss(previousDiffers);
    }
    return CCrateOpeningWheelBase::ComputeVariableRotation(rewardItem);
}

void CCrateOpeningWheelVehicle::ShowInMenu(const CCrateOpeningItemBase& middle) {
    Manager->MenuManager->Menu<CMenuWheelVehicle>().UpdateVehicle(static_cast<EVehicleId>(middle.Id));
}

bool CCrateOpeningWheelVehicle::IsItemNew(const CCrateOpeningItemBase& item) const {
    return !Manager->PlayerDataFacade->Vehicles->ContainsVehicle(static_cast<EVehicleId>(item.Id));
}

// Counts different vehicles, not places, because the strip repeats them: 4 missing vehicles on 24
// places give 4. It reads the queue, so the queue must be filled before the rotation is computed.
int CCrateOpeningWheelVehicle::GetRemainingVehiclesInCrate() const {
    OrderedSet<int> missing;
    for (const CCrateOpeningItemBase& item : queue.Items()) {
        if (IsItemNew(item)) {
            missing.Add(item.Id);
        }
    }
    return missing.Count();
}

} // namespace tramvik
