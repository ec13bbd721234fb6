/*
 * Scales objects down and up, singly or as a group that `Init` gathers from a parent, inactive
 * children included.
 */
#include "ui/widgets/effects/UiScaleAnim.h"

#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

#include <cmath>
#include <utility>

namespace tramvik {

void CUiScaleAnim::CUiScaleAnims::Init(GameObject& parent) {
    for (CUiScaleAnim* anim : parent.FindAllInChildren<CUiScaleAnim>(Inactive::Include)) {
        // Appends without clearing, so a second call for the same parent would list its animations
        // twice.
        anims.emplace_back(*anim);
    }
}

void CUiScaleAnim::CUiScaleAnims::ScaleDown() const {
    for (const auto& anim : anims) {
        anim->ScaleDown();
    }
}

void CUiScaleAnim::CUiScaleAnims::ScaleUp() const {
    for (const auto& anim : anims) {
        anim->ScaleUp();
    }
}

void CUiScaleAnim::PingPong(Action<> onScaledDown) {
    ScaleDown(Bind(this, [this, onScaledDown = std::move(onScaledDown)] {
        onScaledDown();
        ScaleUp();
    }));
}

void CUiScaleAnim::ScaleTo(float scale, Action<> onComplete) {
    Transform& scaled = GetTransform();
    tweens::Kill(scaled);
    // `duration` is the time for a change of 1, which keeps the speed constant: at 0.4 s, going
    // from 1 to 0.5 takes 0.2 s, and turning round midway takes only the remaining share.
    tweens::Scale(scaled, scale, duration * std::abs(scale - scaled.LocalScale().x)).OnComplete(std::move(onComplete));
}

} // namespace tramvik
