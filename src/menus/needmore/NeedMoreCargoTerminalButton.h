#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CCargoTerminalMaterialButtonsController;
class CGameModeManager;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class Image;
class Label;

/// What the cargo terminal can do for a missing material: a lock, a way there, or what its vehicles have brought.
class CNeedMoreCargoTerminalButton final : public UiComponent, public IMenuPartCloseStart {
public:
    static CNeedMoreCargoTerminalButton& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus, CGameModeManager& modes);
    void Init(Action<> onClaimed);
    void TryShow(EMaterialId shown);
    bool IsActive() const { return Object().IsActiveSelf(); }
    void OnMenuCloseStart() override { Hide(); }

private:
    void Hide();
    void ShowReason(const SpritePtr& locked, std::string_view reason);
    void AssignVehicleForMaterial();
    void TryNowClicked();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CGameModeManager> gameModeManager;
    Ref<GameObject> lockContent;
    Ref<Image> lockImage;
    Ref<Label> lockText;
    Ref<GameObject> assignButton;
    Ref<GameObject> tryNowButton;
    Ref<CCargoTerminalMaterialButtonsController> cargoTerminalMaterialButtonsController;
    EMaterialId material{};
};

} // namespace tramvik
