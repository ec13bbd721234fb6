/*
 * Declares the manager for the wheels and showcases of crate opening. Showcase requests share
 * OpenOrRefill, which opens a menu only when IsActiveOrBusy is false, while descriptions are
 * passed on to the global manager.
 */
#pragma once

#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/managers/MenuManagerTramvik.h"

namespace tramvik {

class CCrateOpeningItemSpecialItem;
class CGameModeDataCrateOpening;

/// The menus of the crate-opening scene. One that is showing already is given the new data instead.
class CMenuManagerCrateOpening final : public CMenuManagerTramvik {
public:
    using Data = std::shared_ptr<CGameModeDataCrateOpening>;

    CMenuManagerCrateOpening() : CMenuManagerTramvik(EMenuSet::CrateOpening) {}
    static CMenuManagerCrateOpening& Build(GameObject& root);

    // Adds the Global set's CurrencyExchange and MissingDollars to its own templates before the
    // base Init. Their numbers, 30 and 66, do not collide with this set's 0 to 8.
    void Init() override;
    EGameMode GetParentGameMode() const override { return EGameMode::CrateOpening; }

    void OpenMultiSpin();
    void OpenWheelVehicle(const Data& data);
    void OpenWheelScrew(const Data& data);
    void OpenWheelSpecialItem(const Data& data);
    void OpenShowcaseVehicle(const Data& data, EVehicleId vehicle, ERegion overrideRegion, bool closeCurrent);
    // Opens the showcase, closing the current menu, only if it is neither active nor held back by
    // queued actions.
    void RefreshShowcaseVehicle(const Data& data, EVehicleId vehicle, ERegion overrideRegion);
    void OpenShowcaseScrewCompensation(const Data& data, const std::vector<SCurrency>& currencies);
    void OpenShowcaseScrew(const Data& data, ERarity rarity, int screwCount);
    void OpenShowcaseSpecialItem(const Data& data, CCrateOpeningItemSpecialItem& item);
    void OpenDescription(SMenuId description);
    void OpenCurrencyExchangeMenu(ECurrency currency, int totalRequiredAmount);

private:
    bool ShouldFreezeRenderer() override;
    // Also true while any action is queued, whichever menu it is for.
    bool IsActiveOrBusy(ECrateOpeningMenuId id) const;
    void OpenOrRefill(ECrateOpeningMenuId id, ECurrent current, const Action<CMenuBase&>& fill);
};

} // namespace tramvik
