#pragma once

#include "ui/hints/UiMarker.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/tabs/TabMenuBase.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class CPulseController;

/// A tab of the shop, with its level lock and its marker.
class CShopTabButton final : public CTabButton {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CPulseController& pulses);
    void Refresh();

private:
    EShopMenuTab Tab() const { return static_cast<EShopMenuTab>(TabIndex()); }
    int UnlockLevel() const;
    void ShowTooltipOnTabLocked() override;
    bool HasNews() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CPulseController> pulseController;
    CUiMarkerWrapper marker;
};

/// The status bar's way into the shop, which counts the boxes that wait there.
class CShopMainMenuButton final : public Component {
public:
    void Init(CMainMenu& menu, CPlayerDataManagerFacade& managers);

private:
    void RefreshMarker();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    CUiMarkerWrapper marker;
};

} // namespace tramvik
