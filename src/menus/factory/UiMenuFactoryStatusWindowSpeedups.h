#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CAdButton;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class CUiHardCurrencyConfirmOverlay;
class CUiMenuFactory;
class CUiMenuFactoryStatusWindow;

/// Finishes the running production for hard currency, or for nothing during the tutorial.
class CUiMenuFactoryStatusWindowSpeedupForCurrency final : public UiComponent, public IMenuPartAutoEnable {
public:
    static CUiMenuFactoryStatusWindowSpeedupForCurrency& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus);
    void Init(CUiMenuFactory& menu, CUiMenuFactoryStatusWindow& status);
    /// When another order enters production.
    void SetData();

private:
    void Update() override { RepaintPrice(); }
    bool IsFree() const;
    int Price() const;
    void RepaintPrice();
    void button_Click();
    void SpeedUp();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CUiMenuFactory> factoryMenu;
    Ref<CUiMenuFactoryStatusWindow> statusWindow;
    Ref<CPriceButton> button;
    Ref<CUiHardCurrencyConfirmOverlay> hardCurrencyConfirm;
};

/// Finishes the running production for watching an advert.
class CUiMenuFactoryStatusWindowSpeedupForAd final : public UiComponent {
public:
    static CUiMenuFactoryStatusWindowSpeedupForAd& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init(CUiMenuFactory& menu, CUiMenuFactoryStatusWindow& status);
    /// Whenever the production's end may have moved.
    void SetData();

private:
    bool OnClick();
    void OnAdSuccess();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CUiMenuFactory> factoryMenu;
    Ref<CUiMenuFactoryStatusWindow> statusWindow;
    Ref<CAdButton> adButton;
};

} // namespace tramvik
