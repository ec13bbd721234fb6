#pragma once

#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningState.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class GameObject;

/// The vehicle wheel's podium, on which a vehicle that the player has already dissolves into screws.
class CCrateOpeningPodiumVehicle final : public CCrateOpeningPodiumBase {
public:
    void ChangeState(ECrateOpeningState state) override;

private:
    GameObject& CreateReward(int rewardId) override;
    void ReleaseReward() override;
    Routine DissolveIntoScrews(std::vector<SCurrency> compensation);
    /// The screws turn into the vehicle that is now in front.
    Routine Reassemble();
    void PlaceScrews(std::span<const SCurrency> compensation);
    /// From 0, the whole vehicle, to 1, only screws.
    void SetDissolve(float amount);

    Ref<GameObject> screws;
};

} // namespace tramvik
