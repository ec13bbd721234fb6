#pragma once

#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/managers/MenuManagerTramvik.h"

namespace tramvik {

struct CSpecialItem;
class CGameModeDataCrateOpening;

/// The menus of the crate-opening scene. One that is showing already is given the new data instead.
class CMenuManagerCrateOpening final : public CMenuManagerTramvik {
public:
    using Data = std::shared_ptr<CGameModeDataCrateOpening>;

    CMenuManagerCrateOpening() : CMenuManagerTramvik(EMenuSet::CrateOpening) {}
    static CMenuManagerCrateOpening& Build(GameObject& root);

    void Init() override;
    EGameMode GetParentGameMode() const override { return EGameMode::CrateOpening; }

    template <class TMenu> TMenu& Menu() { return *Ref<TMenu>(GetMenu<TMenu>(TMenu::Id)); }

    void OpenMultiSpin();
    void OpenWheelVehicle(const Data& data);
    void OpenWheelScrew(const Data& data);
    void OpenWheelSpecialItem(const Data& data);
    void OpenShowcaseVehicle(const Data& data, EVehicleId vehicle, ERegion overrideRegion, bool closeCurrent);
    void RefreshShowcaseVehicle(const Data& data, EVehicleId vehicle, ERegion overrideRegion);
    void OpenShowcaseScrewCompensation(const Data& data, const std::vector<SCurrency>& currencies);
    void OpenShowcaseScrew(const Data& data, ERarity rarity, int screwCount);
    void OpenShowcaseSpecialItem(const Data& data, const CSpecialItem& item);
    void OpenDescription(SMenuId description);
    void OpenCurrencyExchangeMenu(ECurrency currency, int totalRequiredAmount);

private:
    bool ShouldFreezeRenderer() override;
    template <class TMenu, class Fill> void OpenOrRefill(ECurrent current, Fill fill);
};

} // namespace tramvik
