#pragma once

#include "crate/menus/MenuWheelBase.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

class CCrateRewardCard;
class CCrateRewardCards;
class CDropdownMenuRegion;
class CMenuBase;
class CMenuManagerBase;
class CMenuWheelVehicleGlass;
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

    CMenuWheelVehicleGlass& Glass() const { return *glass; }
    CDropdownMenuRegion& RegionDropdownMenu() const { return *dropdownMenu; }

private:
    void ShowShards(int held);
    void OnPaneBroken(int held);
    bool PulsesHardCurrency() const override;
    void OnInfoButtonClick() override;
    void MenuCloseEnd() override;

    Ref<CDropdownMenuRegion> dropdownMenu;
    Ref<CCrateRewardCard> card;
    Ref<CMenuWheelVehicleGlass> glass;
    Ref<GameObject> shards;
    Ref<Slider> shardBar;
    Ref<Label> shardCount;
    Ref<Label> labelShard;
    Ref<Label> shardNews;
    Ref<GameObject> miniEvent;
    Ref<Label> miniEventText;
};

/// The screw wheel's menu.
class CMenuWheelScrew final : public CMenuWheelBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::ScrewWheel;
    static CMenuWheelScrew& Build(GameObject& root);

    void UpdateScrew(int count, ERarity rarity);

private:
    Ref<CCrateRewardCard> card;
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

    Ref<CCrateRewardCards> cards;
};

} // namespace tramvik
