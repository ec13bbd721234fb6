#pragma once

#include "menus/shop/strip/ContinuousTabSegment.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class CShopMenuScrewBox;
class CShopMenuScrewBoxBig;
class CShopMenuVehicleBox;

/// The boxes: a column of the two screw boxes, and then those of vehicles and parts.
class CVehiclesShopSegment final : public CContinuousTabSegmentBase {
public:
    static CVehiclesShopSegment& Build(GameObject& root);

    void Init() override;
    void SetVisible() override;
    void SetInvisible() override;

    // For an open shop. `CShopMenu` has the forms that wait for it to open.
    void PulseSpecialBox();
    void PulseVehicleBoxes(bool ignoreAdvancedVehicleBox, bool showPointingHand);
    void PulsePremiumVehicleBox(bool showPointingHand);
    void PulseScrewsBoxes(bool freeBoxOnly, bool hcBoxOnly, bool allAvailable);
    void PulseKeyButtons(ECurrency keyType);

    // For the tutorial.
    CShopMenuVehicleBox& VehicleBox() const { return *vehicleBox; }
    RectTransform& TutorialCrateTransform() const;
    RectTransform& TutorialKeysButtonTransform() const;

private:
    void UpdateLayout(bool animate) override;
    void PulseKeyBoxes(bool ignoreAdvancedVehicleBox, bool showPointingHand);

    Ref<CShopMenuScrewBox> screwBoxFree;
    Ref<CShopMenuScrewBoxBig> screwBoxBig;
    Ref<CShopMenuVehicleBox> vehicleBox;
    Ref<CShopMenuVehicleBox> advancedVehicleBox;
    Ref<CShopMenuVehicleBox> specialItemBox;
    Ref<CShopMenuVehicleBox> premiumVehicleBox;
    bool isActive = false;
};

} // namespace tramvik
