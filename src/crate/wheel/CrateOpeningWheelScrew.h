#pragma once

#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"

namespace tramvik {

class GameObject;

/// The wheel of the screw boxes.
class CCrateOpeningWheelScrew final : public CCrateOpeningWheelBase {
public:
    ECrateOpeningType Type() const override { return ECrateOpeningType::Screw; }
    GameObject& CreateReward(GameObject& parent, int id) const override;
    ERarity RarityOf(int id) const override;
    void OpenWheelMenu() override;
    void OpenShowcaseMenu() override;

    /// How many screws the pile is worth in the current box.
    int GetScrewReward(CCrateOpeningScrew screw) const;

private:
    std::vector<CCrateOpeningItemBase> GetInitWheelItems() const override;
    void ShowInMenu(const CCrateOpeningItemBase& middle) override;
};

} // namespace tramvik
