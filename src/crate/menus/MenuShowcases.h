#pragma once

#include "crate/menus/MenuShowcaseBase.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

class Button;
class CDropdownMenuRegion;
class CMenuBase;
class CMenuManagerBase;
struct CSpecialItem;
class GameObject;
class Label;

/// A vehicle that has been won, is offered, or is only being looked at.
class CMenuShowcaseVehicle final : public CMenuShowcaseBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::VehicleShowcase;
    static CMenuShowcaseVehicle& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// After `InitData`. An offer's screws are listed under the vehicle.
    void InitVehicleData(EVehicleId vehicle, ERegion overrideRegion);
    void EnableDropDownMenu(ERegion region);
    void PlayRegionAnim();

private:
    void InitProduct();
    void MenuCloseEnd() override;

    Ref<Label> regionName;
    Ref<GameObject> screwCanvas;
    Ref<Button> buttonInfo;
    Ref<CDropdownMenuRegion> dropDownMenu;
};

/// The screws from a screw box.
class CMenuShowcaseScrew final : public CMenuShowcaseBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::ScrewShowcase;
    static CMenuShowcaseScrew& Build(GameObject& root);

    void InitScrewData(ERarity rarity, int screwCount);
};

/// The screws that a vehicle has dissolved into.
class CMenuShowcaseScrewCompensation final : public CMenuShowcaseBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::ScrewCompensationShowcase;
    static CMenuShowcaseScrewCompensation& Build(GameObject& root);

    void InitScrewData(const std::vector<SCurrency>& currencies);
};

/// The spare parts from their box.
class CMenuShowcaseSpecialItem final : public CMenuShowcaseBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::SpecialItemShowcase;
    static CMenuShowcaseSpecialItem& Build(GameObject& root);

    void UpdateSpecialItem(const CSpecialItem& item);
};

} // namespace tramvik
