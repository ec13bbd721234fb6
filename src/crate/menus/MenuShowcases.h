#pragma once

#include "crate/menus/MenuShowcaseBase.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

class CDropdownMenuRegion;
class CHintButton;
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
    /// Only for a vehicle that goes where the player wants it.
    void EnableDropDownMenu(ERegion region);
    /// Turns the card over; `onTurned` refills it while it is edge on.
    void PlayRegionAnim(Action<> onTurned);

private:
    void InitProduct();
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

    Ref<Label> regionName;
    Ref<GameObject> screwCanvas;
    Ref<CHintButton> buttonInfo;
    Ref<CDropdownMenuRegion> dropDownMenu;
    Tween regionAnim;
    bool goesAnywhere = false;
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
