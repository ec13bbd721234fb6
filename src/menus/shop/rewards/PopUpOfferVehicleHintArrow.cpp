#include "menus/shop/rewards/PopUpOfferVehicleHintArrow.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

constexpr float DistanceFromTarget = 60;

} // namespace

CPopUpOfferVehicleHintArrow& CPopUpOfferVehicleHintArrow::Build(GameObject& root) {
    auto& hint = root.Add<CPopUpOfferVehicleHintArrow>();
    const auto place = kit::Node(root).Size(0, 0).At(anchor::Center);
    // It comes from the right, since the offer's title stands close above.
    place.GetRectTransform().SetLocalEulerAngles({0, 0, -90});
    hint.canvasGroup = place.Add<CanvasGroup>();
    hint.canvasGroup->SetShown(false);
    hint.arrow = kit::PointerArrow(place, "Arrow").At(anchor::Center, {0, DistanceFromTarget});
    return hint;
}

void CPopUpOfferVehicleHintArrow::Enable(RectTransform& target) {
    constexpr float BounceLength = 50;
    GetTransform().SetPosition(target.TransformPoint(Vec3(target.LocalRect().Center(), 0)));
    canvasGroup->SetAlpha(0);
    tweens::Fade(*canvasGroup, 1, 0.2f);
    if (!bounce.IsActive()) {
        bounce = tweens::LocalMoveY(*arrow, BounceLength, 0.5f)
                     .SetRelative()
                     .SetEase(Ease::InOutCubic)
                     .SetLoops(Tween::Forever, LoopType::Yoyo);
    }
}

void CPopUpOfferVehicleHintArrow::Disable() {
    tweens::Kill(*canvasGroup);
    canvasGroup->SetShown(false);
    bounce.Kill();
    arrow->SetAnchoredPosition({0, DistanceFromTarget});
}

} // namespace tramvik
