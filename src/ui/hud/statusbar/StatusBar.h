#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CCurrencyDisplay;
class CKeysCurrencyDisplay;
class CMainMenu;
class CMenuManagerGlobal;
class CPlainTextHintBubble;
class CPlayerDataManagerFacade;
class CPulseController;
class CWarehouseHUD;
class CXPBar;

/// The strip along the top of the screen: the level, the warehouse, the currencies and the shop.
class CStatusBar final : public UiComponent {
public:
    static CStatusBar& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade, CMainMenu& menu,
                   CPlainTextHintBubble& bubble, CPulseController& pulses);
    void Init();

    RectTransform& SilverKeysButtonTransform() const;
    RectTransform& ShopButtonTransform() const { return *shopButton; }
    RectTransform& WarehouseButton() const;

    Ref<CXPBar> XPBar;
    Ref<CWarehouseHUD> WarehouseHUD;
    Ref<CCurrencyDisplay> SoftCurrencyDisplay;
    Ref<CKeysCurrencyDisplay> KeysCurrencyDisplay;

private:
    /// On a narrower screen the whole strip is drawn smaller.
    static constexpr float MinWidth = 1760;

    void Update() override;
    void OnLevelChanged(int level);

    Ref<CCurrencyDisplay> hardCurrencyDisplay;
    Ref<CCurrencyDisplay> goldKeysDisplay;
    Ref<RectTransform> shopButton;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMainMenu> mainMenu;
    Ref<CPlainTextHintBubble> hintBubble;
    Ref<CPulseController> pulseController;
};

} // namespace tramvik
