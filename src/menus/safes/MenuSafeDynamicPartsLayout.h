#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class ScrollRect;

/// Lets a grid that is too wide for the screen scroll beside the safe, and centres a smaller one.
class CMenuSafeDynamicPartsLayout final : public UiComponent, public IMenuPartOpenStart, public IMenuPartCloseStart {
public:
    /// `moreSign` shows while the grid goes on to the right.
    static CMenuSafeDynamicPartsLayout& Build(GameObject& root, RectTransform& grid, GameObject& moreSign);

    void Init(CMenuLiveEventMiniGameSafes& tab);
    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;
    /// A new safe's grid starts at its left end.
    void Refresh();

private:
    bool IsTooWide() const;
    void Arrange();
    void ShowWhetherThereIsMore();

    Ref<ScrollRect> scrollRect;
    Ref<RectTransform> gridRect;
    Ref<GameObject> scrollbar;
    Ref<GameObject> more;
    Ref<CMenuLiveEventMiniGameSafes> parentMenu;
    int activeTier = 0;
};

} // namespace tramvik
