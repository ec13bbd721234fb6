#pragma once

#include "art/kit/Faces.h"
#include "art/kit/Node.h"
#include "city/builder/BuildingBuilderTutorial.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CCameraController;
class CCityBuildingBase;
class CMenuBuildBuilding;
class CanvasGroup;
class GameObject;
class RectTransform;
struct SBuildingBuilderRequest;

/// One of the four buttons beside the building that is being placed. A blocked one is grey, but still answers.
class CMenuBuildBuildingFloatingTabButton {
public:
    CMenuBuildBuildingFloatingTabButton() = default;
    explicit CMenuBuildBuildingFloatingTabButton(const kit::Node& button);

    void SetState(bool enabled);
    bool IsBlocked() const { return isBlocked; }
    RectTransform& GetRectTransform() const;

private:
    Ref<kit::ButtonFace> face;
    kit::Role role{};
    bool isBlocked = false;
};

/// The buttons that follow the building, on the camera's side of it.
class CMenuBuildBuildingFloatingTab final : public UiComponent {
public:
    static CMenuBuildBuildingFloatingTab& Build(GameObject& root, CMenuBuildBuilding& owner);

    void Construct(CCameraController& camera);
    void InitData(const SBuildingBuilderRequest& request);
    void SetState(bool state);
    void UpdateAcceptButton(bool isValid);
    void SetTutorial(EBuildingBuilderTutorialState state);
    RectTransform& GetAcceptButtonRectTransform() const { return acceptButton.GetRectTransform(); }

private:
    void LateUpdate() override;
    /// The nearest place for it on the screen that leaves the building's facts readable.
    Vec2 KeepClear(Vec2 place) const;
    void Accept();
    void Cancel();
    void Rotate();
    void Stash();
    void RepaintButtons();

    Ref<CMenuBuildBuilding> menu;
    Ref<CCameraController> cameraController;
    Ref<CCityBuildingBase> building;
    Ref<CanvasGroup> canvasGroup;
    CMenuBuildBuildingFloatingTabButton acceptButton;
    CMenuBuildBuildingFloatingTabButton cancelButton;
    CMenuBuildBuildingFloatingTabButton stashButton;
    Tween fade;
    EBuildingBuilderTutorialState tutorialState = EBuildingBuilderTutorialState::None;
    float offset = 0;
    bool isActive = false;
    bool isPositionValid = true;
    bool canStash = false;
};

} // namespace tramvik
