#pragma once

#include "platform/canvas/UiComponent.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;

/// Counts, on the main menu's tile, the vehicles that are broken or whose next upgrade can be paid.
class CVehiclesMainMenuButton final : public UiComponent, public IMainMenuButton {
public:
    static CVehiclesMainMenuButton& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu);
    void Init() override;

private:
    void LateUpdate() override;
    void MarkStale() { isStale = true; }
    int MarkerNumber() const;

    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CMainMenu> mainMenu;
    CUiMarkerWrapper marker;
    /// One upgrade changes three currencies and a vehicle; the fleet is counted once for them all.
    bool isStale = false;
};

} // namespace tramvik
