#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class ScrollRect;

/// Lets a grid that is too wide for the screen scroll beside the safe, and centres a smaller one.
class CMenuSafeDynamicPartsLayout final : public UiComponent, public IMenuPartOpenStart, public IMenuPartCloseStart {
public:
    static CMenuSafeDynamicPartsLayout& Build(GameObject& root, RectTransform& grid);

    void Init(CMenuLiveEventMiniGameSafes& tab);
    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;
    /// A new safe's grid starts at its left end.
    void Refresh();

private:
    bool IsTooWide() const;
    void Arrange();

    Ref<ScrollRect> scrollRect;
    Ref<RectTransform> gridRect;
    Ref<CMenuLiveEventMiniGameSafes> parentMenu;
    int activeTier = 0;
};

} // namespace tramvik
