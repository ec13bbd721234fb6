#include "menus/shop/vehicles/VehiclesShopSegment.h"

#include "core/assets/Looks.h"
#include "menus/shop/tiles/ShopTile.h"
#include "menus/shop/vehicles/ShopMenuScrewBoxes.h"
#include "menus/shop/vehicles/ShopMenuVehicleBox.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

void PointAtBox(CShopMenuCrateBase& box, bool showArrow = true) {
    box.DoPulse();
    if (showArrow) {
        box.ShowHintArrow();
    }
}

void PointAtBoxOnSale(CShopMenuVehicleBox& box, bool showArrow = true) {
    if (box.IsVisible() && !box.ShouldBeLocked()) {
        PointAtBox(box, showArrow);
    }
}

} // namespace

void CVehiclesShopSegment::Init() {
    for (CShopMenuCrateBase* box : Object().FindAllInChildren<CShopMenuCrateBase>(Inactive::Include)) {
        box->Init();
    }
}

void CVehiclesShopSegment::SetVisible() {
    Object().SetActive(true);
    isActive = true;
    UpdateSegment();
}

void CVehiclesShopSegment::SetInvisible() {
    isActive = false;
    UpdateSegment();
    Object().SetActive(false);
}

void CVehiclesShopSegment::UpdateLayout(bool animate) {
    screwBoxFree->SetActive(isActive);
    screwBoxBig->SetActive(isActive);
    const float column = vehicleBox->GetRectTransform().Width();
    float width = column;
    for (const Ref<CShopMenuVehicleBox>& box : {vehicleBox, advancedVehicleBox, specialItemBox, premiumVehicleBox}) {
        box->SetActive(isActive);
        width += box->IsVisible() ? shop::TileGap + column : 0;
    }
    SetWidth(width, animate);
}

void CVehiclesShopSegment::PulseSpecialBox() {
    ScrollHere(0.5f);
    PointAtBoxOnSale(*specialItemBox);
    if (!specialItemBox->IsVisible()) {
        // Without a tile, nothing else here would say why the player was led to the shop.
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", NameOf(ERewardId::SpecialItemBox),
                                                 specialItemBox->UnlockLevel());
    }
}

void CVehiclesShopSegment::PulseVehicleBoxes(bool ignoreAdvancedVehicleBox, bool showPointingHand) {
    ScrollHere();
    PulseKeyBoxes(ignoreAdvancedVehicleBox, showPointingHand);
}

void CVehiclesShopSegment::PulseKeyBoxes(bool ignoreAdvancedVehicleBox, bool showPointingHand) {
    PointAtBoxOnSale(*vehicleBox, showPointingHand);
    if (!ignoreAdvancedVehicleBox) {
        PointAtBoxOnSale(*advancedVehicleBox, showPointingHand);
    }
}

void CVehiclesShopSegment::PulsePremiumVehicleBox(bool showPointingHand) {
    PointAtBoxOnSale(*premiumVehicleBox, showPointingHand);
}

void CVehiclesShopSegment::PulseScrewsBoxes(bool freeBoxOnly, bool hcBoxOnly, bool allAvailable) {
    ScrollHere(0);
    if (allAvailable ? screwBoxFree->IsAvailable() : !hcBoxOnly) {
        PointAtBox(*screwBoxFree);
    }
    if (allAvailable || !freeBoxOnly) {
        PointAtBox(*screwBoxBig);
    }
}

void CVehiclesShopSegment::PulseKeyButtons(ECurrency keyType) {
    if (keyType == ECurrency::SoftKey) {
        ScrollHere(0);
        PulseKeyBoxes(false, true);
    } else if (keyType == ECurrency::HardKey) {
        PulseSpecialBox();
    }
}

RectTransform& CVehiclesShopSegment::TutorialCrateTransform() const {
    return vehicleBox->GetRectTransform();
}

RectTransform& CVehiclesShopSegment::TutorialKeysButtonTransform() const {
    return vehicleBox->KeysButtonTransform();
}

} // namespace tramvik
