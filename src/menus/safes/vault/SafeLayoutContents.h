#pragma once

#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMenuSafeLockSlot;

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
