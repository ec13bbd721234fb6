#include "navigation/arrows/SmartArrowAtEdge.h"

#include "art/kit/Kit.h"
#include "core/camera/Movement.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Time.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

void CSmartArrowAtEdge::Construct(CMovement& cameraMovement) {
    movement = cameraMovement;
}

void CSmartArrowAtEdge::BuildArrow(GameObject& root, const Picture& shown) {
    constexpr float Diameter = 104;
    constexpr float HeadScale = 0.62f;
    canvasGroup = root.Add<CanvasGroup>();
    canvasGroup->SetShown(false);
    const auto place = kit::Node(root).Fill().Box("Arrow").Size(Diameter, Diameter).At(anchor::BottomLeft).Tappable();
    place.GetRectTransform().SetPivot(anchor::Center);
    place.Add<CUiButtonSound>();
    place.Get<Button>().OnClick.AddListener(Bind(this, &CSmartArrowAtEdge::button_OnClick));
    arrow = place;

    const auto turning = place.Box("Turn").Size(0, 0).At(anchor::Center);
    const auto head = kit::PointerArrow(turning, "Head").At(anchor::Center, {0, -Diameter / 2 - 34});
    head.GetRectTransform().SetPivot(anchor::Center);
    head.GetRectTransform().SetLocalScale(HeadScale);
    arrowRotator = turning;

    const auto disc = place.Box("Disc").Fill().Paint({.corners = theme::Round,
                                                      .borderWidth = 6,
                                                      .borderColor = theme::Spend,
                                                      .shadowColor = theme::Shadow,
                                                      .shadowOffset = {0, -4},
                                                      .shadowBlur = 14});
    picture = disc.Icon("Picture", 68, shown).At(anchor::Center);
}

bool CSmartArrowAtEdge::Follow(const SSmartArrowScreen& screen, Vec3 target) {
    constexpr float Reach = 96;
    constexpr float JumpingSeconds = 1;
    constexpr float Speed = 15;
    if (screen.Shows(target)) {
        return false;
    }
    const Vec2 way = screen.DirectionTo(target);
    const float share = SecondsShown() < JumpingSeconds ? 1 : Speed * Time::Delta();
    Ease(screen.GetPointOnBounds(target, Reach), share, glm::degrees(std::atan2(way.y, way.x)) + 90, 1);
    return true;
}

void CSmartArrowAtEdge::button_OnClick() {
    movement->MoveToWorldPosition(targetWorldPos);
}

} // namespace tramvik
