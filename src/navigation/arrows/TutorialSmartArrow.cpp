#include "navigation/arrows/TutorialSmartArrow.h"

#include "art/kit/Kit.h"
#include "engine/math/Math.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/scene/Time.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <algorithm>

namespace tramvik {

CTutorialSmartArrowWorld& CTutorialSmartArrowWorld::Build(GameObject& root) {
    auto& built = root.Add<CTutorialSmartArrowWorld>();
    built.BuildArrow(root, "📍");
    kit::Node(root)["Pointer"].Add<CTweener>(tweenAssets::Bob());
    return built;
}

bool CTutorialSmartArrowWorld::ShouldBeVisible() const {
    const bool isCovered =
        menuManagerGlobal->IsActive() && !menuManagerGlobal->IsMenuActive(EGlobalMenuId::FollowVehicle);
    return CSmartArrowWorld::ShouldBeVisible() && !isCovered;
}

bool CTutorialSmartArrowWorld::Follow(const SSmartArrowScreen& screen, Vec3 target) {
    constexpr float DistanceFromTarget = 170;
    constexpr float SecondsBeforeSettling = 0.4f;
    constexpr Vec3 HalfAnArrow{0, 70, 0};
    // One that is in view from the start is settled on at once.
    if (std::exchange(followedPos, targetWorldPos) != targetWorldPos) {
        inViewSince = 0;
    }
    // Not with its upper half behind the status bar.
    bool isInView = screen.Shows(target) && screen.Shows(target + HalfAnArrow);
    float settledDegrees = 0;
    const Vec3 site = target - Vec3(screenOffset, 0);
    const Vec3 middleOfTag = site + Vec3(MiddleOfItsTag, 0);
    const bool isTagShown =
        std::ranges::any_of(screen.names, [&](const Rect& name) { return name.Contains(Vec2(middleOfTag)); });
    if (!isInView && isTagShown && screen.Shows(middleOfTag)) {
        // There is no room above a tag near the upper edge, so the arrow points up at it.
        target = site - HalfAnArrow;
        isInView = true;
        settledDegrees = 180;
    }
    ShowDisc(!isInView);
    if (!isInView) {
        inViewSince.reset();
        return CSmartArrowWorld::Follow(screen, target);
    }
    inViewSince = inViewSince.value_or(Time::Now());
    const float haste = CMath::Clamp01(1 - 3 * SecondsShown());
    if (Time::Now() > *inViewSince + SecondsBeforeSettling) {
        Ease(target, haste + 8 * Time::Delta(), settledDegrees, haste + 5 * Time::Delta());
        return true;
    }
    const Vec2 way = screen.DirectionTo(target);
    Ease(Vec2(target) - way * DistanceFromTarget, haste + 10 * Time::Delta(),
         glm::degrees(std::atan2(way.y, way.x)) + 90, haste + 5 * Time::Delta());
    return true;
}

} // namespace tramvik
