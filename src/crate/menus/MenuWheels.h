#pragma once

#include "crate/menus/MenuWheelBase.h"
#include "crate/scene/CrateOpeningState.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

class CDropdownMenuRegion;
class CMenuBase;
class CMenuManagerBase;
struct CSpecialItem;
class GameObject;
class Label;
class Slider;

/// The vehicle wheel's menu: the vehicle in front, its shards, the region and the weekend bonus.
class CMenuWheelVehicle final : public CMenuWheelBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::VehicleWheel;
    static CMenuWheelVehicle& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void InitData(const Data& data) override;
    void UpdateVehicle(EVehicleId vehicle);
    /// Breaks one more quarter off the glass that is in `state`.
    void BreakGlass(ECrateOpeningGlassState state);

private:
    void OnInfoButtonClick() override;
    void MenuCloseEnd() override;

    Ref<CDropdownMenuRegion> dropdownMenu;
    Ref<GameObject> shards;
    Ref<Slider> shardBar;
    Ref<Label> labelShard;
    Ref<GameObject> miniEvent;
    Ref<Label> miniEventText;
};

/// The screw wheel's menu.
class CMenuWheelScrew final : public CMenuWheelBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::ScrewWheel;
    static CMenuWheelScrew& Build(GameObject& root);

    void UpdateScrew(int count, ERarity rarity);
};

/// The menu of the wheel of spare parts.
class CMenuWheelSpecialItem final : public CMenuWheelBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::SpecialItemWheel;
    static CMenuWheelSpecialItem& Build(GameObject& root);

    void InitData(const Data& data) override;
    void UpdateSpecialItem(const CSpecialItem& item);

private:
    void OnInfoButtonClick() override;
};

} // namespace tramvik
