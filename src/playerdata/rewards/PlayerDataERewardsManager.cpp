/*
 * Gives the player a reward from the static table and reports what was given through a callback.
 * Generated vehicles and screws, and constant vehicles, go through the crate-opening scene, so
 * their callback comes later, when the player acts there. Currency and buildings are added at
 * once, and the callback runs before Claim returns. Construct must come first, since claims use
 * both the facade and the mode manager.
 */
#include "playerdata/rewards/PlayerDataERewardsManager.h"

#include <limits>

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/rewards/CurrencyReward.h"
#include "config/rewards/RewardData.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/modes/GameModeManager.h"
#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/base/Random.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"

namespace tramvik {

void CPlayerDataERewardsManager::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& gameModes) {
    facade = managers;
    gameModeManager = gameModes;
}

// Picks the path by the runtime type of the table's entry. A request for None is logged and
// dropped without calling onComplete, so a caller must not count on an answer in that case.
void CPlayerDataERewardsManager::Claim(const CClaimRequest& request, OnClaimed onComplete) {
    if (request.RewardId == ERewardId::None) {
        CDebug::LogError("A claim names no reward, so nothing is given");
        return;
    }
    const CRewardDataBase& reward = CConfigStatic::Rewards()[request.RewardId];
    if (reward.As<CRewardGeneratedVehicle>() || reward.As<CRewardGeneratedScrew>()) {
        const ERewardType type =
            reward.As<CRewardGeneratedVehicle>() ? ERewardType::VehicleBox : ERewardType::ScrewsBox;
        // The callback is captured by value because it outlives this call. It becomes the crate's
        // ClaimAction, so it runs when the player starts the crate, with the region of the visit
        // at that time.
        const Action<ERegion> onClaimed = Bind(this, [onComplete, type](ERegion region) {
            onComplete({.RewardType = type, .VehicleRegionOverride = region});
        });
        // The default price makes the crate free, and the final true ends the visit after this one
        // crate.
        gameModeManager->LoadGameMode(
            EGameMode::CrateOpening,
            std::make_shared<CGameModeDataCrateOpening>(request.RewardId, facade->Progress->HighestUnlockedRegion(),
                                                        SCurrency(), onClaimed, true));
    } else if (const auto* constant = reward.As<CRewardConstant>()) {
        ClaimConstant(*constant, request.ParticlesSource.Get(), onComplete);
    } else {
        throw Exception(Format("The reward {0} is a {1}, which cannot be claimed here", request.RewardId,
                               TypeName(typeid(reward))));
    }
}

// One branch runs, tested in the order currency, vehicle, building.
void CPlayerDataERewardsManager::ClaimConstant(const CRewardConstant& reward, RectTransform* source,
                                               const OnClaimed& onComplete) {
    if (reward.HasCurrencyReward()) {
        for (const SCurrencyReward& gain : reward.reward) {
            facade->Currency->AddCurrencyAmount(
                gain.GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), false), source);
        }
        // The first entry decides the type reported for the whole list, although each entry has
        // been added.
        const bool isScrews = CConfigStaticVehicle::IsScrew(reward.reward.front().currency);
        onComplete({.RewardType = isScrews ? ERewardType::Screws : ERewardType::Currency});
    } else if (reward.HasVehicleReward()) {
        const Action<ERegion> onClaimed = Bind(this, [this, onComplete](ERegion region) {
            // The scene is left before the result is reported, so onComplete runs after the return
            // has been requested. OnRewardClaim keeps its data alive through this.
            gameModeManager->LoadPreviousGameMode();
            onComplete({.RewardType = ERewardType::Vehicle, .VehicleRegionOverride = region});
        });
        const auto data = std::make_shared<CGameModeDataCrateOpening>(
            reward.vehicles.front().vehicleId, facade->Progress->HighestUnlockedRegion(), onClaimed, false);
        // Makes the region variable, so the one reported back may differ from the highest unlocked
        // region passed in above.
        gameModeManager->LoadGameMode(EGameMode::CrateOpening, data->SetTransportPassVehicleVariableRegion());
    } else if (reward.HasBuildingReward()) {
        // The seed is drawn here and reported in the result, so that the server can grant the same
        // building that the client has just added.
        const int seed = SharedRandom::Range(0, std::numeric_limits<int>::max());
        facade->City->AddBuilding(reward.buildings.front().buildingId, seed, source);
        onComplete({.RewardType = ERewardType::CityBuilding, .BuildingSeed = seed});
    }
}

} // namespace tramvik
