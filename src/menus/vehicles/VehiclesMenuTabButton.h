#pragma once

#include "protocol/ids/Region.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabButton.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;

/// A tab of the vehicles menu, with a count of the vehicles behind it that want attention.
class CVehiclesMenuTabButtonBase : public CTabButton, public InjectedBase<CVehiclesMenuTabButtonBase> {
public:
    void Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu);
    /// Locks or unlocks it for the player's progress.
    virtual void RefreshActiveStatus() = 0;
    void RefreshMarker();
    void OnMenuOpenStart() override { RefreshMarker(); }
    void OnMenuCloseStart() override { marker.Recycle(); }

    CUiMarkerWrapper marker;

protected:
    virtual int MarkerNumber() const = 0;

    Ref<CPlayerDataManagerFacade> playerDataFacade;

private:
    Ref<CMainMenu> mainMenu;
};

/// The tab of a region. It shows from the time that the region before it is open.
class CVehiclesMenuTabButton final : public CVehiclesMenuTabButtonBase {
public:
    CVehiclesMenuTabButton(ERegion region, const Ref<Label>& caption) : tabButtonRegion(region), tabName(caption) {}

    void RefreshActiveStatus() override;
    void SetState(ETabMenuState state) override;

private:
    int MarkerNumber() const override;
    void ShowTooltipOnTabLocked() override;

    ERegion tabButtonRegion;
    Ref<Label> tabName;
};

/// The tab of the broken vehicles, locked until vehicles begin to wear.
class CBrokenVehiclesMenuTabButton final : public CVehiclesMenuTabButtonBase {
public:
    void RefreshActiveStatus() override;

private:
    int MarkerNumber() const override;
    void ShowTooltipOnTabLocked() override;
};

} // namespace tramvik
