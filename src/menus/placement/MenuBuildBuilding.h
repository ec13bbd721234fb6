/*
 * Declares the placement overlay and the sliding panels it owns. The builder reaches the menu
 * through IBuildBuildingMenu, and the menu answers through its reference to the builder, so
 * control runs both ways. The menu passes each state on to its panels and its floating tab, which
 * decide for themselves whether to show. Construct must come before Init, and InitData before the
 * first ChangeState.
 */
#pragma once

#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingBuilderComponent.h"
#include "city/builder/BuildingBuilderTutorial.h"
#include "config/buildings/CityBuildingType.h"
#include "engine/input/InputController.h"
#include "menus/placement/MenuBuildBuildingFloatingTab.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/values/Int2.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <map>

namespace tramvik {

class CBuildingBuilder;
class CGameModeControllerCity;
class CHintButton;
class CInputController;
class CMainMenu;
class CMenuBase;
class CMenuBuildBuildingFloatingTab;
class CMenuManagerBase;
class CPlayerDataProgressManager;
class CTutorialTextTooltipsPool;
class GameObject;
class Image;
class Label;
class RectTransform;
struct SBuildingBuilderRequest;

/// A panel that slides up from the bottom edge while the builder is in one state.
class CMenuBuildBuildingState final : public UiComponent {
public:
    // A new panel counts as hidden, so a first ChangeState to some other state moves nothing.
    explicit CMenuBuildBuildingState(EBuildBuildingState shownIn) : state(shownIn) {}

    void ChangeState(EBuildBuildingState builderState);

    // Both heights are anchored positions, so a full slide covers 292 units, from -260 to 32.
    static constexpr float ShownY = 32;
    static constexpr float HiddenY = -260;

private:
    EBuildBuildingState state;
    // Kept so that a new slide can stop the one still running.
    Tween stateTween;
    // The target of the slide, not what is on screen: it turns false as soon as the panel starts
    // to leave.
    bool isActive = false;
};

/// What lies over the city while a building is placed or moved. The builder drives it.
class CMenuBuildBuilding final : public CMenuTramvikBase, public IBuildBuildingMenu {
public:
    static CMenuBuildBuilding& Build(GameObject& root);

    void Construct(CBuildingBuilder& buildingBuilder, CGameModeControllerCity& city, CMainMenu& menu,
                   CPlayerDataProgressManager& progress, CTutorialTextTooltipsPool& tooltips, CInputController& input);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// Ends the placement too, when it allows that.
    bool CanBeClosedByEscape() const override;

    void InitData(const SBuildingBuilderRequest& request) override;
    void ChangeState(EBuildBuildingState state) override;
    void UpdateAcceptButton(bool isValid) override;
    void UpdateInfo(EBuildingReward reward, int count, int bonus, ECityBuildingType buildingType) override;
    void SetTutorial(EBuildingBuilderTutorialState state) override;
    RectTransform& AcceptButtonTransform() const override;
    // The floating tab measures this panel to stay off it. Build must have set the reference,
    // since it is dereferenced unchecked.
    const RectTransform& InfoPanel() const { return *infoPanel; }

    void AcceptEdit();
    void CancelEdit();
    void Stash();
    void Rotate();
    // Const because CanBeClosedByEscape, itself const, calls it.
    void Cancel() const;

private:
    // The plain count and the bonus are separate labels, so one can be blank while the other still
    // shows.
    struct CMenuBuildBuildingInfoRow {
        Ref<Label> label;
        Ref<Label> labelBonus;
    };

    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void OnButtonClose() override;
    void ShowView();
    void ShowHelp();
    // Gates Escape, and makes the first accepted building end the placement.
    bool IsTutorialDone() const;
    void ShowHand(float delay);
    void OnPointer(EInputKeyState state);
    void OnBuildingMoved(SInt2 position);

    Ref<CBuildingBuilder> builder;
    Ref<CGameModeControllerCity> controllerCity;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CTutorialTextTooltipsPool> tooltipsPool;
    Ref<CInputController> inputController;
    Ref<CMenuBuildBuildingFloatingTab> floatingTab;
    Ref<CHintButton> hintButton;
    Ref<RectTransform> infoPanel;
    Ref<Image> icon;
    Ref<Label> label;
    CMenuBuildBuildingFloatingTabButton buttonClose;
    // Filled once by Build. Its keys decide which rewards UpdateInfo can show.
    std::map<EBuildingReward, CMenuBuildBuildingInfoRow> rows;
    // Build adds one for Edit and one for View, so a change between those two slides one out and
    // the other in.
    std::vector<Ref<CMenuBuildBuildingState>> statePanels;
    // The last value given to SetTutorial. The pointer and movement handlers act only while it is
    // Moving.
    EBuildingBuilderTutorialState tutorialState = EBuildingBuilderTutorialState::None;
    // Taken from the building's configuration by InitData. It selects the hint and the help text.
    bool isSupport = false;
};

} // namespace tramvik
