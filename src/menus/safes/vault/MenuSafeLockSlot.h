#pragma once

#include "menus/safes/vault/SafeLayoutContents.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Image;
class RectTransform;

/// One lock of a safe, in the shape of its key.
class CMenuSafeLockSlot final : public UiComponent {
public:
    static CMenuSafeLockSlot& Build(GameObject& root, ESafePositionElement kind, float keyLength);

    /// For a key or a wheel that the safe needs.
    void Use(EMiniGameSafeItem wanted);
    void Hide();
    /// Anticlockwise.
    void SetRotation(float angle);
    float Rotation() const;
    Vec2 IconSize() const;

    ESafePositionElement Id() const { return id; }
    bool IsUsed() const { return PositionElement != EMiniGameSafeItem::None; }
    RectTransform& SlotImageRectTransform() const;

    EMiniGameSafeItem PositionElement = EMiniGameSafeItem::None;
    bool HasKeyAssigned = false;

private:
    ESafePositionElement id{};
    float length = 0;
    Ref<Image> slotImage;
};

} // namespace tramvik
