/*
 * Plays the celebration when the menu opens: the title grows, the rays turn and the stars fly out
 * from the centre one after another. All tweens are collected in one list, which closing the menu
 * empties and kills.
 */
#include "menus/buildingdetail/MenuBuildingComplete.h"

#include "platform/animation/Ease.h"
#include "platform/base/Random.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"

#include <utility>

namespace tramvik {

void CMenuBuildingComplete::MenuOpenStart() {
    constexpr float ShownFor = 5;
    constexpr Vec3 Punch{0.1f, 0.1f, 0.1f};
    CMenuTramvikBase::MenuOpenStart();
    text->SetLocalScale(0.0f);
    // Assigning a new list drops the old entries. The first tween closes the menu by itself after
    // five seconds.
    animations = {
        tweens::DelayedCall(*this, ShownFor, Bind(this, [this] { QueuCloseThisMenu(); })),
        tweens::LocalRotate(*raysRoot, {0, 0, -360}, 9).SetRelative().SetEase(Ease::Linear).SetLoops(Tween::Forever),
        tweens::Scale(*text, 1.0f, 0.5f).SetDelay(0.1f),
    };

    // Sum of the flight times so far. With flights of 0.2 and 0.25 seconds, the second star leaves
    // at 0.2, lands at 0.45 and starts its endless pulse at 1.45.
    float landed = 0;
    for (const SStar& star : stars) {
        const float flight = SharedRandom::Range(0.15f, 0.3f);
        star.rect->SetLocalScale(0.0f);
        star.rect->SetAnchoredPosition({0, 0});
        animations.push_back(tweens::Sequence(*this)
                                 .AppendInterval(landed)
                                 .Append(tweens::AnchoredMove(*star.rect, star.endPosition, flight))
                                 .Join(tweens::Scale(*star.rect, 1.0f, flight))
                                 .Append(tweens::PunchScale(*star.rect, Punch, flight, 0, 0)));
        landed += flight;
        animations.push_back(tweens::PunchScale(*star.rect, Punch, 0.5f, 0, 0)
                                 .SetDelay(landed + 1)
                                 .SetLoops(Tween::Forever, LoopType::Yoyo));
    }
}

void CMenuBuildingComplete::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    // Killing the list also cancels the delayed close if the menu closes early, and ends the
    // endless tweens.
    for (const Tween& animation : std::exchange(animations, {})) {
        animation.Kill();
    }
}

} // namespace tramvik
