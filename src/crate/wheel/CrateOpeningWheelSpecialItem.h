/*
 * Declares the wheel that draws special items. The base class works through the overrides, and a
 * private lookup turns an id into its item.
 */
#pragma once

#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"

namespace tramvik {

struct CSpecialItem;
class GameObject;

/// The wheel of the box of spare parts.
class CCrateOpeningWheelSpecialItem final : public CCrateOpeningWheelBase {
public:
    ECrateOpeningType Type() const override { return ECrateOpeningType::SpecialItem; }
    GameObject& CreateReward(GameObject& parent, int id) const override;
    ERarity RarityOf(int id) const override;
    void OpenWheelMenu() override;
    void OpenShowcaseMenu() override;

private:
    std::vector<CCrateOpeningItemBase> GetInitWheelItems() const override;
    void ShowInMenu(const CCrateOpeningItemBase& middle) override;
    // Looks in the queued reward first and falls back to the lookup by id, so a won item is found
    // even off the strip.
    const CSpecialItem& GetSpecialItem(int id) const;
};

} // namespace tramvik
