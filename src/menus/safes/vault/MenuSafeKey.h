#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Image;

/// The picture of a key, in its lock or on the way there.
class CMenuSafeKey final : public UiComponent, public ISimplePoolable {
public:
    static CMenuSafeKey& Build(GameObject& root);

    void Enable() override;
    /// A key that still flies arrives first.
    void Disable(Action<> onComplete) override;

    void SetIcon(const SpritePtr& keySprite);
    void PlaceIn(RectTransform& slot, Vec2 size);
    /// From a place in the world into the slot. The angle is how it lay there, as seen from the slot.
    void Animate(const RectTransform& from, RectTransform& slot, float initialRotation, Vec2 finalSize,
                 const Action<>& onComplete);

private:
    void EnterSlot(RectTransform& slot);

    Ref<Image> icon;
    Tween sequence;
};

} // namespace tramvik
