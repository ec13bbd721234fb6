#pragma once

#include "city/roads/RoadBuilder.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "engine/input/InputController.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <map>

namespace tramvik {

class Button;
class CInputController;
class CMainMenu;
class CMenuManagerCity;
class CPlayerDataProgressManager;
class CRoadBuilder;
class CTutorialTextTooltipsPool;
class GameObject;
class Label;

/// What lies over the city while roads are drawn and removed.
class CBuildRoadMenu final : public CMenuTramvikBase, public IBuildRoadMenu {
public:
    static CBuildRoadMenu& Build(GameObject& root);

    void Construct(CMainMenu& menu, CRoadBuilder& builder, CMenuManagerCity& menus,
                   CPlayerDataProgressManager& progress, CTutorialTextTooltipsPool& tooltips, CInputController& input);
    /// Takes the changes back too, when it allows that.
    bool CanBeClosedByEscape() const override;
    void SetTutorialState(EBuilRoadTutorialState state) override;

private:
    struct CBuildRoadTab {
        ERoadBuilderState state;
        Ref<Button> button;
    };

    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void ChangeBuildState(ERoadBuilderState state);
    void OnTabClick(ERoadBuilderState state);
    void OnAcceptButtonClick();
    void OnCancelButtonClick() const;
    void OnUndoButtonClick();
    void ReturnToCatalogue() const;
    void ShowHand(float delay);
    void OnPointer(EInputKeyState state);

    Ref<CMainMenu> mainMenu;
    Ref<CRoadBuilder> roadBuilder;
    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CTutorialTextTooltipsPool> tooltipsPool;
    Ref<Button> acceptButton;
    Ref<Button> cancelButton;
    Ref<Button> undoButton;
    Ref<Label> labelInfo;
    std::vector<CBuildRoadTab> tabs;
    std::map<EBuilRoadTutorialState, Ref<GameObject>> tutorialPanels;
    EBuilRoadTutorialState tutorialState = EBuilRoadTutorialState::None;
    /// Accepted or cancelled, which the back key's question does too.
    mutable bool inProgress = false;
};

} // namespace tramvik
