#pragma once

#include "core/input/InputLock.h"
#include "platform/tween/Tween.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CAutoMiningSelectablePickaxesButton;
class CGoToController;
class CMainMenu;
class CPlayerDataManagerFacade;
class CUiLockAnim;
class CanvasGroup;

/// Asks how many pickaxes auto-mining may spend. It takes the event's premium pass.
class CAutoMiningMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CAutoMiningMenu& Build(GameObject& root);

    void Construct(CMainMenu& menu, CGoToController& goTo, CPlayerDataManagerFacade& facade);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// For the next opening. Called after the menu has closed.
    void SetOnStartAutoMining(Action<int> callback) { onStartAutoMiningAction = std::move(callback); }
    void SetSelected(CAutoMiningSelectablePickaxesButton& button);

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

    bool IsPremiumEnabled() const;
    void OnCurrencyChanged();
    void SetSelectedDefaultButton();
    void UpdateStartButton();
    void TryStartAutoMining();
    void TryStartUnlockAnimation();
    void OnUnlocked();

    std::vector<Ref<CAutoMiningSelectablePickaxesButton>> selectableButtons;
    Ref<CAutoMiningSelectablePickaxesButton> selectedButton;
    Ref<GameObject> startButton;
    Ref<CanvasGroup> lockContent;
    Ref<CUiLockAnim> lockAnimation;

    Ref<CMainMenu> mainMenu;
    Ref<CGoToController> goToController;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Action<int> onStartAutoMiningAction;
    bool isAutoMiningActivated = false;
    Tween unlocking;
    CInputLock inputLock{"AutoMiningMenu"};
};

} // namespace tramvik
