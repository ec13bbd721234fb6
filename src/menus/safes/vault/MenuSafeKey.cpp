/*
 * A pooled picture of a key that sits in a lock or flies there. PlaceIn puts it into the slot at
 * once, while Animate makes it a child of the slot, moves it back to where it lay and lets a
 * sequence carry it home. Both begin with EnterSlot, which clears what an earlier use left behind.
 */
#include "menus/safes/vault/MenuSafeKey.h"

#include "platform/canvas/Image.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CMenuSafeKey& CMenuSafeKey::Build(GameObject& root) {
    auto& key = root.Add<CMenuSafeKey>();
    key.icon = root.Add<Image>();
    // Presses go through the picture to whatever lies behind it.
    key.icon->raycastTarget = false;
    return key;
}

void CMenuSafeKey::Enable() {
    Object().SetActive(true);
}

void CMenuSafeKey::Disable(Action<> onComplete) {
    // Completing the flight runs its callback inside this call, while the object is still active.
    // The caller of Disable is then answered at once, as there is nothing left to wait for.
    sequence.Complete();
    Object().SetActive(false);
    onComplete();
}

void CMenuSafeKey::SetIcon(const SpritePtr& keySprite) {
    icon->SetSprite(keySprite);
}

void CMenuSafeKey::EnterSlot(RectTransform& slot) {
    Object().SetParent(slot.Object(), KeepPose::Local);
    GetTransform().SetLocalEulerAngles({0, 0, 0});
    GetTransform().SetLocalScale(1);
    icon->maskable = true;
}

void CMenuSafeKey::PlaceIn(RectTransform& slot, Vec2 size) {
    EnterSlot(slot);
    GetRectTransform().Place(anchor::Center, {0, 0}, size);
}

void CMenuSafeKey::Animate(const RectTransform& from, RectTransform& slot, float initialRotation, Vec2 finalSize,
                           const Action<>& onComplete) {
    constexpr float HalfCell = 52.5f;
    EnterSlot(slot);
    icon->SetNativeSize();
    // The vault cuts off the safe where it ends, but not what flies in.
    icon->maskable = false;
    // Set in world space after the change of parent, so the key starts at its source although it
    // already belongs to the slot.
    GetTransform().SetPosition(from.Position());
    GetTransform().SetLocalEulerAngles({0, 0, initialRotation});

    // Moves are in world space but HalfCell is in canvas units, so the slot's scale converts them.
    const float unit = slot.WorldScale().x;
    // The swing bends towards the slot's height: if the source is at 5 and the slot at 2, the key
    // dips by 52.5 units, otherwise it rises by as much.
    const float dip = from.Position().y > slot.Position().y ? -HalfCell : HalfCell;
    const auto swing = [&](Vec2 way, Ease ease) {
        return tweens::Move(GetTransform(), Vec3(way * unit, 0), 0.3f).SetRelative().SetEase(ease);
    };
    // The steps take 0.5, 0.5, 0.3 and 0.5 seconds, so the key lands after 1.8. Joined tweens run
    // beside the step before them and add no time.
    sequence = tweens::Sequence(*this)
                   .AppendInterval(0.5f)
                   .Append(tweens::Scale(GetTransform(), 1.4f, 0.5f).SetEase(Ease::OutBounce))
                   .Append(swing({HalfCell, 0}, Ease::Linear))
                   .Join(swing({HalfCell, dip}, Ease::InSine))
                   .Append(tweens::Move(GetTransform(), slot.Position(), 0.5f).SetEase(Ease::OutSine))
                   .Join(tweens::Size(GetRectTransform(), finalSize, 0.5f))
                   .Join(tweens::Scale(GetTransform(), 1, 0.5f))
                   .Join(tweens::LocalRotate(GetTransform(), {0, 0, 0}, 0.5f))
                   .OnComplete(Bind(this, [this, onComplete] {
                       icon->maskable = true;
                       onComplete();
                   }));
}

} // namespace tramvik
