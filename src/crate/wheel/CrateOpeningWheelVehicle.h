#pragma once

#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class GameObject;

/// The wheel of the vehicle crates.
class CCrateOpeningWheelVehicle final : public CCrateOpeningWheelBase {
public:
    ECrateOpeningType Type() const override { return ECrateOpeningType::Vehicle; }
    GameObject& CreateReward(GameObject& parent, int id) const override;
    ERarity RarityOf(int id) const override;
    void OpenWheelMenu() override;
    void OpenShowcaseMenu() override;

private:
    using Vehicles = std::vector<EVehicleId>;

    std::vector<CCrateOpeningItemBase> GetInitWheelItems() const override;
    /// At times a near miss: just short of a neighbour that the player would rather have, or just past one.
    float ComputeVariableRotation(const CCrateOpeningItemBase& rewardItem) const override;
    void ShowInMenu(const CCrateOpeningItemBase& middle) override;

    bool IsOfOneRarity() const;
    Vehicles GetCrateVehicles() const;
    Vehicles GetEventVehicles() const;
    Vehicles GetRarityVehicles(ERarity rarities) const;
    /// Brings the rarest vehicle that the player lacks to the middle.
    void RotateVehicles(std::vector<CCrateOpeningItemBase>& items) const;
    bool IsItemNew(const CCrateOpeningItemBase& item) const;
    int GetRemainingVehiclesInCrate() const;
};

} // namespace tramvik
