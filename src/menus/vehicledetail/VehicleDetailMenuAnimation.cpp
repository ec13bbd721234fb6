/*
 * Plays the repair effect: a spanner visits four spots over the picture, striking sparks at each.
 * The object is active just for the length of a run, and the end of a run, natural or forced,
 * hides it and calls the caller's callback.
 */
#include "menus/vehicledetail/VehicleDetailMenuAnimation.h"

#include "art/kit/Kit.h"
#include "menus/vehicledetail/VehicleDetailBurst.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CVehicleDetailMenuAnimation& CVehicleDetailMenuAnimation::Build(GameObject& root) {
    auto& animation = root.Add<CVehicleDetailMenuAnimation>();
    const auto node = kit::Node(root).Fill().Hidden();
    animation.sparks = node.Part<CVehicleDetailBurst>("Sparks", 110.f);
    animation.spanner = node.Icon("Spanner", theme::IconHuge, "🔧").At(anchor::Center);
    return animation;
}

// Each spot takes 0.25 s to reach and 0.5 s of shaking, so the four last 3 s, as long as the
// refill of the reliability bar that runs beside it.
void CVehicleDetailMenuAnimation::PlayRepairAnim(Action<> onComplete) {
    constexpr Vec2 workSpots[] = {{-150, 10}, {20, -30}, {160, 20}, {0, 40}};
    // Completing an earlier run hides the object and calls that run's callback, so this has to
    // come before the object is made active again.
    ForceStopAnimation();
    Object().SetActive(true);
    repairAnim = tweens::Sequence(*this);
    for (const Vec2& spot : workSpots) {
        repairAnim.Append(tweens::AnchoredMove(*spanner, spot, 0.25f))
            .AppendCallback(Bind(this, [this] { sparks->Play(*spanner); }))
            .Append(tweens::PunchRotation(*spanner, {0, 0, 40}, 0.5f, 6));
    }
    repairAnim.OnComplete(Bind(this, [this, onComplete] {
        sparks->Stop();
        Object().SetActive(false);
        onComplete();
    }));
}

} // namespace tramvik
