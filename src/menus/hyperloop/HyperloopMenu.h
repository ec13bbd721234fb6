#pragma once

#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CHintArrowController;
class CHintButton;
class CHyperloopController;
class CHyperloopDoorsAnimation;
class CHyperloopMenuBusinessMan;
class CHyperloopMenuRequirements;
class CHyperloopMenuRequirementsTitle;
class CHyperloopMenuRewards;
class CHyperloopMenuStateInformation;
class CHyperloopMenuTitle;
class CMainMenu;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataHyperloopManager;
class CPlayerDataManagerFacade;
class GameObject;
class Graphic;
class GraphicRaycaster;
class Label;
class RectTransform;

/// The hyperloop's order and what it pays. Opening it calls a train whose time has come.
class CHyperloopMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    /// How the run was finished from this menu.
    enum class EClaimState { None, Claim, Skip };

    static CHyperloopMenu& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CHintArrowController& arrows, CHyperloopController& station,
                   CMainMenu& menu, CPlayerDataManagerFacade& managers);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    EHyperloopErrorState ActivateHyperloop(bool onSpeedup, RectTransform* particleExplosionSourceOnSpeedup);
    /// Sends the train off, loaded or empty.
    void OnDispatch(bool isClaim);
    bool AllRequirementsAreMet() const;
    int GetRequirementsNotMet() const;
    /// Now, or once the menu has opened.
    void HighlightDispatchButton();

    CPlayerDataHyperloopManager& HyperloopManager() const;
    /// While the player is asked whether to call the train before its time, the order is the one that it would bring.
    void ShowOrderOfCall(bool isOffered);
    bool IsOfferingCall() const { return isOfferingCall; }
    /// `None` but between a dispatch or a discard and the closing of the doors.
    EClaimState RewardClaimed() const { return rewardClaimed; }
    const CPlayerDataHyperloopRequirements& CurrentValidRequirements() const { return shownOrder; }

    Ref<CPlayerDataManagerFacade> PlayerDataManagerFacade;
    Ref<CMenuManagerGlobal> MenuManagerGlobal;
    Ref<CHintArrowController> ArrowController;

private:
    /// Follows the shape of the screen, which can change at any time.
    void LateUpdate() override;
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    void SetValidRequirements();
    void RepaintMenu(bool animate, bool animateRewardWindow);
    void ShowOrder();
    void ShowDesignInfo();
    void SetRewardClaimed(EClaimState state);
    void OnStateChanged(EHyperloopState state);
    void OnDoorsClosed();
    void OnInfoButtonClick();

    Ref<CHyperloopController> hyperloopController;
    Ref<CMainMenu> mainMenu;
    Ref<CHyperloopMenuTitle> menuTitle;
    Ref<CHyperloopMenuRequirementsTitle> requirementsTitle;
    Ref<CHyperloopMenuRequirements> requirements;
    Ref<CHyperloopMenuStateInformation> stateInformation;
    Ref<CHyperloopMenuRewards> rewards;
    Ref<CHyperloopMenuBusinessMan> businessMan;
    Ref<CHyperloopDoorsAnimation> doorsAnimation;
    Ref<Graphic> raycastBlocker;
    Ref<GraphicRaycaster> windowRaycaster;
    Ref<Label> completedHyperloopsText;
    Ref<CHintButton> hintButton;
    CPlayerDataHyperloopRequirements shownOrder{{}};
    EClaimState rewardClaimed = EClaimState::None;
    /// The train was called during this opening.
    bool recentlyActivated = false;
    bool isOfferingCall = false;
};

} // namespace tramvik
