#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToParameters.h"

namespace tramvik {

/// To a waste dump, or else to a container.
class CGoToWasteObject final : public CGoToDataBase {
public:
    explicit CGoToWasteObject(bool findWasteDump) : FindWasteDump(findWasteDump) {}

    std::string GetData() const override { return Format("FindWasteDump: {0}", FindWasteDump); }

    const bool FindWasteDump;
};

/// To the warehouse or its upgrade.
class CGoToWarehouse final : public CGoToDataBase {
public:
    std::shared_ptr<CGoToWarehouse> SetShowUpgradeMenu(bool pointAtAdButtons) {
        ShowUpgradeWarehouseMenu = true;
        PointAtAdButtons = pointAtAdButtons;
        return Share(this);
    }

    std::shared_ptr<CGoToWarehouse> SetPulseDestroyButtons() {
        PulseDestroyButtons = true;
        return Share(this);
    }

    std::string GetData() const override {
        return CGoToParameters()
            .AddUnless("ShowUpgradeWarehouseMenu", ShowUpgradeWarehouseMenu)
            .AddUnless("PointAtAdButtons", PointAtAdButtons)
            .AddUnless("PulseDestroyButtons", PulseDestroyButtons)
            .Text();
    }

    bool ShowUpgradeWarehouseMenu = false;
    bool PointAtAdButtons = false;
    bool PulseDestroyButtons = false;
};

/// To the city hall's menu.
class CGoToCityHall final : public CGoToDataBase {
public:
    TRAMVIK_NESTED_ENUM(ESpecialFlag, int, None, ReachPopulation, CollectCoins, CollectMail)

    explicit CGoToCityHall(ESpecialFlag flag = ESpecialFlag::None) : SpecialFlag(flag) {}

    std::string GetData() const override { return Format("SpecialFlag: {0}", SpecialFlag); }

    ESpecialFlag SpecialFlag;
};

/// To the first plot that is for sale.
class CGoToBuyFreeLand final : public CGoToDataBase {
public:
    std::shared_ptr<CGoToBuyFreeLand> SetWatchAd() {
        WatchAd = true;
        return Share(this);
    }

    std::string GetData() const override { return Format("WatchAd: {0}", WatchAd); }

    bool WatchAd = false;
};

/// To the headquarters' menu.
class CGoToHeadquarters final : public CGoToDataBase {
public:
    std::string GetData() const override { return {}; }
};

/// To the dispatchers that have brought a material; `None` stands for any.
class CGoToDispatchers final : public CGoToDataBase {
public:
    explicit CGoToDispatchers(EMaterialId materialToClaim) : MaterialToClaim(materialToClaim) {}

    std::string GetData() const override { return Format("MaterialToClaim: {0}", MaterialToClaim); }

    EMaterialId MaterialToClaim;
};

/// To one material of the cargo terminal.
class CGotoCargoTerminalMaterialsMenu final : public CGoToDataBase {
public:
    explicit CGotoCargoTerminalMaterialsMenu(EMaterialId materialId) : SelectMaterialId(materialId) {}

    std::string GetData() const override { return Format("SelectMaterialId: {0}", SelectMaterialId); }

    EMaterialId SelectMaterialId;
};

/// To what the cargo terminal has gathered.
class CGotoCargoTerminalForClaimMaterialMenu final : public CGoToDataBase {
public:
    std::string GetData() const override { return {}; }
};

/// To the cargo terminal's slot that holds a vehicle.
class CGotoCargoTerminalSelectVehiclesMenu final : public CGoToDataBase {
public:
    explicit CGotoCargoTerminalSelectVehiclesMenu(EVehicleId vehicle) : SelectVehicleId(vehicle) {}

    std::string GetData() const override { return Format("SelectVehicleId: {0}", SelectVehicleId); }

    EVehicleId SelectVehicleId;
};

/// To the trade centre.
class CGoToTradeCenter final : public CGoToDataBase {
public:
    TRAMVIK_NESTED_ENUM(EGoToFlag, int, None, AdOffer, AnyScrewBox, AnyOffer)

    CGoToTradeCenter(EGoToFlag flag, ETradeOfferTabId tabId) : Flag(flag), TabId(tabId) {}

    std::string GetData() const override { return {}; }

    EGoToFlag Flag;
    ETradeOfferTabId TabId;
};

/// To any video that can be watched.
class CGoToAnyAd final : public CGoToDataBase {
public:
    explicit CGoToAnyAd(CGoToSource source) : Source(std::move(source)) {}

    std::string GetData() const override { return {}; }

    CGoToSource Source;
};

/// To anything that can be sped up.
class CGoToAnySpeedUp final : public CGoToDataBase {
public:
    explicit CGoToAnySpeedUp(CGoToSource source) : Source(std::move(source)) {}

    std::string GetData() const override { return {}; }

    CGoToSource Source;
};

} // namespace tramvik
