#include "menus/vehiclecard/VehicleBrokenSticker.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

CVehicleBrokenSticker& CVehicleBrokenSticker::Build(GameObject& root, float size) {
    auto& sticker = root.Add<CVehicleBrokenSticker>();
    const auto disc = kit::Node(root).Size(size, size).Hidden().Box("Disc");
    disc.Paint({.corners = theme::Round,
                .top = theme::Lighter(theme::Danger, 0.2f),
                .bottom = theme::Danger,
                .borderWidth = 4});
    disc.Icon("Icon", size * 0.62f, IconRecipe{.emoji = "🔧", .tint = theme::White});
    sticker.pulseTweener = disc.Add<CTweener>(tweenAssets::Pulse(), false);
    return sticker;
}

void CVehicleBrokenSticker::SetActive(bool isBroken) {
    onRepairCompleteSequence.Kill();
    GetTransform().SetLocalScale(Vec3(1));
    Object().SetActive(isBroken);
    CTweenerExtensions::TweenOrStopCarefully(*pulseTweener, isBroken);
}

void CVehicleBrokenSticker::AnimateOnRepairComplete() {
    pulseTweener->Stop();
    onRepairCompleteSequence.Kill();
    onRepairCompleteSequence = tweens::Sequence(*this)
                                   .Append(tweens::Scale(GetTransform(), 1.2f, 0.2f))
                                   .Append(tweens::Scale(GetTransform(), 0, 0.3f))
                                   .OnComplete(Bind(this, [this] { SetActive(false); }));
}

} // namespace tramvik
