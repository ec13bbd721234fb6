/*
 * Places an arrow near the screen's edge for a target out of view and flies the camera there on a
 * tap. BuildArrow makes the parts; Follow then runs from the base's LateTick, asks the screen for
 * a free spot, aims from it and hands place and angle to Ease. Returning false, as when the target
 * is in view, makes the base hide the arrow.
 */
#include "navigation/arrows/SmartArrowAtEdge.h"

#include "art/kit/Kit.h"
#include "core/camera/Movement.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Time.h"
#include "ui/widgets/buttons/UiButtonSound.h"

#include <algorithm>
#include <iterator>

namespace tramvik {

namespace {

constexpr float DiscDiameter = 104;
constexpr Vec2 SizeOfATag{220, 180};

} // namespace

void CSmartArrowAtEdge::Construct(CMovement& cameraMovement) {
    movement = cameraMovement;
}

void CSmartArrowAtEdge::BuildArrow(GameObject& root, const Picture& shown) {
    canvasGroup = root.Add<CanvasGroup>();
    canvasGroup->SetShown(false);
    const auto place = kit::Node(root).Fill().Box("Place").Size(0, 0).At(anchor::BottomLeft);
    arrow = place;

    // Only this box is rotated, so the head swings round the centre while the disc and its
    // picture, outside it, stay upright.
    const auto turning = place.Box("Turn").Size(0, 0).At(anchor::Center);
    arrowRotator = turning;
    const auto atRim = turning.Box("Head").Size(0, 0).At(anchor::Center);
    head = atRim;
    kit::PointerArrow(atRim, "Pointer").GetRectTransform().SetPivot(anchor::Center);

    const auto button = place.Box("Arrow").Size(DiscDiameter, DiscDiameter).At(anchor::Center);
    button.Paint({.corners = theme::Round,
                  .borderWidth = 6,
                  .borderColor = theme::Spend,
                  .shadowColor = theme::Shadow,
                  .shadowOffset = {0, -4},
                  .shadowBlur = 14});
    button.Tappable().Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(Bind(this, &CSmartArrowAtEdge::button_OnClick));
    picture = button.Icon("Picture", 68, shown).At(anchor::Center);
    disc = button;
    ShowDisc(true);
}

void CSmartArrowAtEdge::ShowDisc(bool shown) {
    constexpr float HeadScale = 0.62f;
    disc->SetActive(shown);
    // With the disc the head sits 86 below the centre, 104 / 2 + 34, clear of the rim; without it,
    // at the centre.
    head->SetAnchoredPosition({0, shown ? -DiscDiameter / 2 - 34 : 0});
    head->SetLocalScale(shown ? HeadScale : 1);
}

bool CSmartArrowAtEdge::Follow(const SSmartArrowScreen& screen, Vec3 target) {
    constexpr float JumpingSeconds = 1;
    constexpr float Speed = 15;
    if (screen.Shows(target)) {
        return false;
    }
    SSmartArrowScreen room = screen;
    const Vec2 site = Vec2(target) - screenOffset;
    if (target.z > 0) {
        // The target's tag may be in sight, in part, where the target counts as out of it.
        const Rect tag{site.x - SizeOfATag.x / 2, site.y, SizeOfATag.x, SizeOfATag.y};
        room.blockedRects.push_back(tag);
        // There is no way round a bubble over the tag, so the arrow stops short of it, as of a panel.
        const auto coversTag = [&](const Rect& bubble) { return bubble.Overlaps(tag); };
        std::ranges::copy_if(screen.bubbles, std::back_inserter(room.blockedRects), coversTag);
        std::erase_if(room.bubbles, coversTag);
    }
    constexpr float OutOfSight = 5000;
    const Vec2 edge = room.GetPointOnBounds(target, Reach);
    // Behind the camera the projected site is no guide, so the aim is a far point in the target's
    // direction instead.
    const Vec2 aim = target.z > 0 ? site + MiddleOfItsTag : edge + screen.DirectionTo(target) * OutOfSight;
    const Vec2 place = room.ClearOfNames(edge, aim, DiscDiameter / 2 + theme::GapSmall, Reach);
    const Vec2 way = aim - place;
    // For the first second the arrow jumps to its place; later it covers a quarter of the way per
    // frame at 60 frames a second.
    const float share = SecondsShown() < JumpingSeconds ? 1 : Speed * Time::Delta();
    // The unturned head points down, so a way to the right, 0 degrees, needs a turn of 90.
    Ease(place, share, glm::degrees(std::atan2(way.y, way.x)) + 90, 1);
    return true;
}

void CSmartArrowAtEdge::button_OnClick() {
    movement->MoveToWorldPosition(targetWorldPos);
}

} // namespace tramvik
