/*
 * Builds a live event and works out which vehicles its runs can give. The constructor takes its
 * own set of standard challenges and shuffles each category. Vehicle sets and reward overrides are
 * looked up by run, and reward ids are resolved through the global reward configuration, which
 * must therefore be available when the override methods are called.
 */
#include "config/liveevents/ConfigStaticLiveEvent.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEventChallenges.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Lists.h"

namespace tramvik {

CConfigStaticLiveEvent::CConfigStaticLiveEvent(ELiveEvent eventId, SYearIndependentData dateRange, EBundleId bundle,
                                               CConfigStaticLiveEventPass pass)
    : EventId(eventId), DateRange(dateRange), Bundle(bundle),
      AllEventChallenges(CConfigStaticLiveEventChallenges::MakeCategories()),
      FirstPremiumChallenge(CConfigStaticLiveEventChallenges::FirstPremiumChallenge), PassData(std::move(pass)) {
    for (CLiveEventChallengesCategory& category : AllEventChallenges) {
        category.ShuffleChallenges();
    }
}

std::vector<ERewardId> CConfigStaticLiveEvent::AllRewards() const {
    std::vector<ERewardId> rewards = AdditionalEventRewards;
    rewards.push_back(EventCrate);
    return rewards;
}

// The span refers to the vector inside AllVehicleSets and does not own it, so it must not outlive
// the event or a change to that set.
std::span<const EVehicleId> CConfigStaticLiveEvent::GetVehiclesSet(ELiveEventOrderIndex run) const {
    const auto* vehicles = AllVehicleSets.Find(run);
    return vehicles ? std::span(*vehicles) : std::span<const EVehicleId>();
}

// Pass overrides come first, then those of the mini-game if there is one. Constant rewards add
// each vehicle they hold; reward types other than the two handled here add nothing.
std::vector<EVehicleId> CConfigStaticLiveEvent::GetAllVehiclesInOverride(ELiveEventOrderIndex run) const {
    std::vector<EVehicleId> vehicles;
    const auto addVehiclesOf = [&](const std::vector<ERewardId>& rewardIds) {
        for (const ERewardId rewardId : rewardIds) {
            const CRewardDataBase& reward = CConfigStatic::Rewards()[rewardId];
            if (const auto* constant = reward.As<CRewardConstant>()) {
                for (const CRewardVehicle& vehicle : constant->vehicles) {
                    vehicles.push_back(vehicle.vehicleId);
                }
            } else if (reward.As<CRewardGeneratedVehicle>()) {
                std::ranges::copy(GetVehiclesSet(run), std::back_inserter(vehicles));
            }
        }
    };

    for (const CEventPassItem* item : PassData.GetItemOverrides(run)) {
        addVehiclesOf(item->Rewards);
    }
    if (MiniGame) {
        addVehiclesOf(MiniGame->Rewards.GetRewardOverrides(run));
    }
    return vehicles;
}

void CConfigStaticLiveEvent::ValidateMiniGameVehicleSet() const {
    if (!MiniGame) {
        return;
    }
    // Only runs with a vehicle set are visited, so overrides of other runs are not checked.
    for (const auto& [run, vehicleSet] : AllVehicleSets) {
        for (const ERewardId rewardId : MiniGame->Rewards.GetRewardOverrides(run)) {
            const auto* constant = CConfigStatic::Rewards()[rewardId].As<CRewardConstant>();
            // Rewards that are not constant are skipped, as they name no fixed vehicle to compare.
            // HasVehicleReward has to be tested before front(), which is undefined on an empty
            // list. Only the first vehicle is compared with the set.
            if (!constant ||
                (constant->HasVehicleReward() && Contains(vehicleSet, constant->vehicles.front().vehicleId))) {
                continue;
            }
            LogConfigError("Run {0} of the event {1} replaces {2}, a vehicle outside the event's set", run, EventId,
                           rewardId);
        }
    }
}

} // namespace tramvik
