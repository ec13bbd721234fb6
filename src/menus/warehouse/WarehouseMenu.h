#pragma once

#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CAdsAccessibilityManager;
class CMainMenu;
class CMenuBase;
class CMenuManagerBase;
class CPlayerDataManagerFacade;
class CWarehouseTabButton;
class Label;
class Slider;

/// What the player has in store, and how much room is left.
class CWarehouseMenu final : public CTabMenuBase, public IUnderlayMenu {
public:
    static CWarehouseMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CAdsAccessibilityManager& ads);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// Waits until the menu has opened.
    void PulseDestroyButtons();

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    void EnableTabAnimations(bool state);
    void OnButtonUpgrade();
    void SetSlider();
    int UpgradeMarkerValue() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CAdsAccessibilityManager> adsAccessibilityManager;
    Ref<Slider> capacitySlider;
    Ref<Label> sliderText;
    Ref<GameObject> upgradeButton;
    std::vector<Ref<CWarehouseTabButton>> tabButtons;
    CUiMarkerWrapper upgradeMarker;
};

} // namespace tramvik
