/*
 * Keeps a row of action buttons next to the building being placed and forwards their taps to the
 * menu. The menu feeds in the request, the validity of the position and the tutorial step, and
 * RepaintButtons derives from these which buttons are blocked. While the tab is active, LateUpdate
 * projects a point beside the building onto the screen, and KeepClear shifts it to where the row
 * fits.
 */
#include "menus/placement/MenuBuildBuildingFloatingTab.h"

#include "art/kit/Faces.h"
#include "art/sounds/AudioSound.h"
#include "art/theme/Theme.h"
#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "menus/placement/MenuBuildBuilding.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <utility>

namespace tramvik {

// The role is read through face, so face has to stay declared before role in the class.
CMenuBuildBuildingFloatingTabButton::CMenuBuildBuildingFloatingTabButton(const kit::Node& button)
    : face(button.Get<kit::ButtonFace>()), role(face->GetRole()) {}

void CMenuBuildBuildingFloatingTabButton::SetState(bool enabled) {
    isBlocked = !enabled;
    face->SetRole(enabled ? role : kit::Role::Unavailable);
}

RectTransform& CMenuBuildBuildingFloatingTabButton::GetRectTransform() const {
    return RectOf(*face);
}

void CMenuBuildBuildingFloatingTab::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CMenuBuildBuildingFloatingTab::InitData(const SBuildingBuilderRequest& request) {
    building = request.Building;
    const auto& config = CConfigStatic::CityBuildings().RequireBuilding(building->BuildingId());
    // One more than the longer side, so a 3 by 2 building gives 4 and the point falls outside its
    // footprint.
    offset = static_cast<float>(std::max(config.Size.x, config.Size.y) + 1);
    // A building that is just being built cannot be stashed, even if its configuration allows it.
    canStash = config.CanBeInStash && request.Type != EBuilderRequestType::Build;
    isPositionValid = true;
    RepaintButtons();
}

void CMenuBuildBuildingFloatingTab::SetState(bool state) {
    if (std::exchange(isActive, state) == state) {
        return;
    }
    fade.Kill();
    // The handler reads isActive when the fade ends, so it applies the latest request and not the
    // one that began the fade.
    fade = tweens::Fade(*canvasGroup, state ? 1.0f : 0.0f, 0.5f).OnComplete(Bind(this, [this] {
        canvasGroup->SetShown(isActive);
    }));
}

void CMenuBuildBuildingFloatingTab::UpdateAcceptButton(bool isValid) {
    isPositionValid = isValid;
    RepaintButtons();
}

void CMenuBuildBuildingFloatingTab::SetTutorial(EBuildingBuilderTutorialState state) {
    tutorialState = state;
    RepaintButtons();
}

// Outside the tutorial, accepting depends on the position and stashing on canStash. In the
// Building step accepting alone is open, and in any other step all three are blocked.
void CMenuBuildBuildingFloatingTab::RepaintButtons() {
    const bool isFree = tutorialState == EBuildingBuilderTutorialState::None;
    acceptButton.SetState(isFree ? isPositionValid : tutorialState == EBuildingBuilderTutorialState::Building);
    cancelButton.SetState(isFree);
    stashButton.SetState(isFree && canStash);
}

void CMenuBuildBuildingFloatingTab::LateUpdate() {
    if (!isActive || !building) {
        return;
    }
    // Flattens the camera's direction onto the ground. A forward of (0.6, -0.8, 0) has a level of
    // 0.6 and becomes (1, 0, 0), so with an offset of 4 the point lies 4 units from the centre
    // towards the camera. Looking straight down, level is near zero; the check avoids dividing by
    // it and leaves the point at the centre.
    const Vec3 forward = cameraController->CameraTransform->Forward();
    const float level = std::hypot(forward.x, forward.z);
    const Vec3 ahead = level > 1e-5f ? Vec3(forward.x / level, 0, forward.z / level) : Vec3(0);
    const Canvas& canvas = *GetRectTransform().RootCanvas();
    const Vec3 place = cameraController->ConvertWorldToScreenLocal(building->CenterPosition() - ahead * offset, canvas);
    GetRectTransform().SetAnchoredPosition(KeepClear(place));
}

Vec2 CMenuBuildBuildingFloatingTab::KeepClear(Vec2 place) const {
    const RectTransform& screen = RectOf(*Object().Parent());
    const Rect room = screen.LocalRect();
    const Rect info = menu->InfoPanel().RectIn(screen);
    const Vec2 size = GetRectTransform().Size();
    const Vec2 margin(size.x / 2 + theme::Gap, theme::Gap);
    // The pivot is at the top, so place is the middle of the row's upper edge and the lower limit
    // needs the full height. For a row of 400 by 120 and a gap of 16, x stays 216 from either side
    // and y at least 136 above the bottom.
    place = glm::clamp(place, room.Min() + margin + Vec2(0, size.y), room.Max() - margin);
    // When the row's lower edge would fall below the top of the information panel, the row moves
    // right until its left edge clears the panel by a gap.
    if (place.y - size.y < info.YMax()) {
        place.x = std::max(place.x, info.XMax() + margin.x);
    }
    return place;
}

void CMenuBuildBuildingFloatingTab::Accept() {
    // The blocked case comes first, so that a tap on the grey button explains itself instead of
    // doing nothing.
    if (acceptButton.IsBlocked()) {
        CUiSimpleTooltip::Shared().ShowLocalized("BuildBuildingMenu.Error");
    } else if (isActive) {
        menu->AcceptEdit();
    }
}

void CMenuBuildBuildingFloatingTab::Cancel() {
    if (isActive && !cancelButton.IsBlocked()) {
        menu->CancelEdit();
        PlaySound(EAudioSound::BuildCancel);
    }
}

// Has no blocked state to check, so turning stays possible throughout the tutorial.
void CMenuBuildBuildingFloatingTab::Rotate() {
    if (isActive) {
        menu->Rotate();
        PlaySound(EAudioSound::BuildRotate);
    }
}

void CMenuBuildBuildingFloatingTab::Stash() {
    if (stashButton.IsBlocked()) {
        CUiSimpleTooltip::Shared().ShowLocalized("BuildBuildingMenu.StashError");
    } else if (isActive) {
        menu->Stash();
        PlaySound(EAudioSound::BuildStash);
    }
}

} // namespace tramvik
