/*
 * Declares the world map's menu manager, which keeps the state that the rest of the map's code
 * reads: the targets of the two dispatch menus, an event about the contract one, and a flag that
 * holds openings back. The targets are public, but the Open methods are the way to change them,
 * since they also open or refresh the menu.
 */
#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/WorldBuildingId.h"
#include "ui/managers/MenuManagerTramvik.h"

namespace tramvik {

class CCameraEffectController;
class CMovement;
class CTutorialContractClickAnalytics;

/// The menus of the world map, where the materials list is what shows when nothing else does.
class CMenuManagerWorld final : public CMenuManagerTramvik {
public:
    CMenuManagerWorld() : CMenuManagerTramvik(EMenuSet::World) {}
    static CMenuManagerWorld& Build(GameObject& root);

    void Construct(CMovement* cameraMovement, CCameraEffectController& cameraEffects);
    void Init() override;
    EGameMode GetParentGameMode() const override { return EGameMode::World; }
    bool IsAnyFullscreenMenuOpened() const override;
    bool ProcessEscape() override;
    void OpenPopup(SMenuId popupId, std::optional<int> strategy = {}) override;
    void OnMenuClosed(CMenuBase& menu) override;

    /// The action receives the `CMaterialMenu`.
    void OpenMaterialMenu(Action<CMenuBase&> onOpen = {});
    void OpenMaterialMenuIfNothingIsShown();
    void OpenNewMaterialMenu(EMaterialId material);
    void OpenNewRegionMenu(ERegion region);

    bool CanOpenDispatchForMaterialMenu() const;
    void OpenDispatchForMaterialMenu(EWorldBuildingId worldBuilding);
    /// False when it cannot be opened just now.
    bool OpenDispatchForContractMenu(const std::string& contractId, bool isClickedFromContractMenu);
    bool IsDispatchForContractMenuActive(const std::string& contractId) const;

    bool IsAnyMenuOpenBlocked() const { return isMenuOpenBlocked; }
    // Works on the same flag as loading, so a block set here is lifted when a loading screen
    // finishes.
    void SetBlockAnyMenuToOpen(bool state) { isMenuOpenBlocked = state; }

    /// What the two dispatch menus are about.
    EWorldBuildingId MaterialTargetId{};
    // Keeps its value after the menu has closed; IsDispatchForContractMenuActive tells whether it
    // is current.
    std::string ContractTargetId;
    // Raised with the contract's id when its dispatch menu is asked to open, and again after it
    // has closed.
    CEvent<const std::string&> OnDispatchForContractMenuChanged;

private:
    void OnLoadingStarted();
    void RetargetDispatchMenu(EWorldMenuId id);
    bool IsClosing(EWorldMenuId id) const;
    bool IsActiveOrQueued(EWorldMenuId id) const;

    // May be null, as Construct takes it by pointer.
    Ref<CMovement> movement;
    Ref<CCameraEffectController> cameraEffectController;
    std::shared_ptr<CTutorialContractClickAnalytics> tutorialAnalyticsBase;
    bool isMenuOpenBlocked = false;
};

} // namespace tramvik
