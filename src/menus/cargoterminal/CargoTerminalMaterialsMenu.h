#pragma once

#include "core/input/InputLock.h"
#include "menus/cargoterminal/CargoMaterialMenuContentNavigator.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "protocol/ids/MaterialId.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CCargoTerminalMaterialCard;
class CCargoTerminalMaterialsPoolManager;
class CHintArrowController;
class CHintButton;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class Container;
class GameObject;

/// The cargo terminal's front page: a card for each of its materials.
class CCargoTerminalMaterialsMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CCargoTerminalMaterialsMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows, CMenuManagerGlobal& globalMenus,
                   Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

    /// Scrolls the material's card to the middle of the view, or to its right edge. A negative duration means the usual
    /// one.
    void SetFocusOnMaterial(EMaterialId materialId, float scrollDuration, bool targetCenterView, bool useRoutineDelay,
                            bool useHintArrow);

    // For the tutorial.
    void ScrollToFirstMaterialCard(float delay, float duration, const Action<>& onComplete = {});
    /// Null while it is out of sight.
    CCargoTerminalMaterialCard* GetMaterialCard(EMaterialId materialId) const;
    void SetEnableScrollContent(bool isEnable);
    /// As it opens.
    bool AreCardsComingIn() const { return animationCardsRoutine.IsRunning(); }
    /// While one is held, the back key does not leave the menu.
    void AddEscapeBlocker(const CInputLock& lock) { escapeBlockers.Add(lock); }

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    void InitMaterialsPoolManager();
    void MarkMaterialsSeen();
    float GetMaterialCardPosition(int orderIndex, bool targetCenterView) const;
    Routine FocusOnMaterial(EMaterialId materialId, float scrollDuration, bool targetCenterView, bool useRoutineDelay,
                            bool useHintArrow);
    void TryFocusToTutorialMaterial();
    Routine ShowAnimationCards();
    void RefreshMaterialCards(CMenuBase& closingMenu);
    void OnMaterialsAmountChanged(const CPlayerDataMaterialsManager::CMaterialChangeData& change);
    void OpenDescriptionsMenu();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CHintArrowController> hintArrowController;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<Container> diContainer;
    Ref<CCargoTerminalMaterialsPoolManager> materialsPoolManager;
    Ref<CHintButton> hintButton;
    CCargoMaterialMenuContentNavigator contentNavigator;
    RoutineHandle animationCardsRoutine;
    RoutineHandle focusMaterialRoutine;
    CInputLockHelper escapeBlockers;
};

} // namespace tramvik
