/*
 * Gives pooled waste its shared life cycle: PoolInit notes the home parent, Enable shows the
 * object, Set moves it under a marker, and Disable brings it home.
 */
#include "city/waste/WasteObjectBase.h"

#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CWasteObjectBase::PoolInit() {
    poolParent = Object().Parent();
}

void CWasteObjectBase::Enable() {
    // Set leaves the marker's scale on the root and the collect animation leaves the mesh at 0, so
    // a reused object needs both back at 1.
    GetTransform().SetLocalScale(1);
    meshTransform->SetLocalScale(1);
    Object().SetActive(true);
}

void CWasteObjectBase::Disable(Action<> onComplete) {
    Object().SetParent(poolParent.Get(), KeepPose::Local);
    Object().SetActive(false);
    onComplete();
}

void CWasteObjectBase::Set(float scale, GameObject& marker, bool isInCity) {
    IsInCity = isInCity;
    SpawnPositionName = marker.Name();
    Object().SetParent(marker, KeepPose::Local);
    GetTransform().SetLocalScale(scale);
}

Vec3 CWasteObjectBase::WorldPosition() const {
    return GetTransform().Position();
}

void CWasteObjectBase::DoAnimationOnCollect(Action<> onComplete) {
    constexpr float stepSeconds = 0.5f;
    // A call during the animation also drops its onComplete, which then never runs.
    if (!onCollectSequence.IsActive()) {
        onCollectSequence = tweens::Sequence(*this)
                                .Append(tweens::Scale(*meshTransform, 1.5f, stepSeconds))
                                .Append(tweens::Scale(*meshTransform, 0.0f, stepSeconds))
                                .OnComplete(std::move(onComplete));
    }
}

} // namespace tramvik
