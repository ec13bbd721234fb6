#pragma once

#include <span>

#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMenuSafeKey;
class Image;
class RectTransform;

TRAMVIK_ENUM(ESafePositionElement, int, None = 0, Wheel = 1, SmallKey = 2, BigKey = 3)

// clang-format off
TRAMVIK_ENUM(ESafeContentLayoutType, int,
    None = 0,
    SmallSafeLayout = 1,
    NormalSafeLayout = 2,
    LargeSafeLayout = 3,
    GroupSmallKeys = 4,
    SmallSafeSingle = 5)
// clang-format on

struct CSafeContentLayoutRulesProvider {
    static ESafeContentLayoutType GetLayoutType(std::span<const CSafeTierItem> items);
};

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

/// The locks of one kind of safe.
class CSafeLayoutContent final : public UiComponent {
public:
    static CSafeLayoutContent& Build(GameObject& root, ESafeContentLayoutType type);

    static ESafePositionElement GetPositionByItem(EMiniGameSafeItem item);

    void Show(std::span<const CSafeTierItem> items);
    void Reset();
    /// Small keys, then big ones, then wheels.
    std::vector<CMenuSafeLockSlot*> GetUsedSlots() const;
    ESafeContentLayoutType Type() const { return safeContentType; }

private:
    void BuildSlots(GameObject& root);
    void RotateSmallKeys() const;

    ESafeContentLayoutType safeContentType{};
    std::vector<Ref<CMenuSafeLockSlot>> elements;
};

} // namespace tramvik
