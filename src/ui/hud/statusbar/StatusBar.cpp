/*
 * Wires the counters to the player data and the menus, and fits the strip to the screen. Construct
 * just stores references that Init goes on to use, so it must come first, and Build must have
 * filled in the parts by then. From there on the strip follows the last seen level, which governs
 * the gold keys, and the width of its parent, which Update compares each time.
 */
#include "ui/hud/statusbar/StatusBar.h"

#include "config/game/ConfigStaticGame.h"
#include "menus/shop/ShopMainMenuButton.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/KeysCurrencyDisplay.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/hud/statusbar/XPBar.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/HintBubble.h"

namespace tramvik {

void CStatusBar::Construct(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade, CMainMenu& menu,
                           CPlainTextHintBubble& bubble, CPulseController& pulses) {
    menuManager = globalMenus;
    playerDataManagerFacade = facade;
    mainMenu = menu;
    hintBubble = bubble;
    pulseController = pulses;
}

void CStatusBar::Init() {
    CPlayerDataProgressManager& progress = *playerDataManagerFacade->Progress;
    progress.OnSeenLevelChanged += Bind(this, &CStatusBar::OnLevelChanged);
    WarehouseHUD->Init();
    XPBar->Init(*menuManager, *mainMenu, progress, *hintBubble);
    SoftCurrencyDisplay->Init(*mainMenu, *playerDataManagerFacade);
    hardCurrencyDisplay->Init(*mainMenu, *playerDataManagerFacade);
    KeysCurrencyDisplay->Init(*mainMenu, *playerDataManagerFacade);
    goldKeysDisplay->Init(*mainMenu, *playerDataManagerFacade);
    // Build makes the plain button; its behaviour needs the managers that came with Construct.
    shopButton->Object().Add<CShopMainMenuButton>().Init(*menuManager, *mainMenu, *playerDataManagerFacade);

    pulseController->AddTarget(EPulseTarget::Level, XPBar->GetTransform());
    pulseController->AddTarget(EPulseTarget::Warehouse, WarehouseHUD->GetTransform());
    // The event tells only of later changes, so the present level is applied by hand.
    OnLevelChanged(progress.LastSeenLevel());
}

void CStatusBar::Update() {
    RectTransform& strip = GetRectTransform();
    const float room = strip.ParentRect()->Width();
    // A parent 1320 wide gives a strip of 1760 at scale 0.75, which fills 1320 again; one of 2000
    // gives 2000 at scale 1. The width is at least MinWidth, so the division has no zero below it.
    const float width = std::max(room, MinWidth);
    if (strip.Width() != width || strip.LocalScale().x != room / width) {
        strip.SetWidth(width);
        strip.SetLocalScale(room / width);
    }
}

void CStatusBar::OnLevelChanged(int level) {
    goldKeysDisplay->SetVisible(level >= CConfigStaticGame::SpecialItemsUnlockLevel);
    goldKeysDisplay->Object().SetActive(level >= CConfigStaticGame::SpecialItemsUnlockLevel);
}

RectTransform& CStatusBar::SilverKeysButtonTransform() const {
    return KeysCurrencyDisplay->GetRectTransform();
}

RectTransform& CStatusBar::WarehouseButton() const {
    return WarehouseHUD->GetRectTransform();
}

} // namespace tramvik
