#include "menus/safes/MenuSafeDynamicPartsLayout.h"

#include "art/kit/Node.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CMenuSafeDynamicPartsLayout& CMenuSafeDynamicPartsLayout::Build(GameObject& root, RectTransform& grid,
                                                                GameObject& moreSign) {
    auto& layout = root.Add<CMenuSafeDynamicPartsLayout>();
    layout.scrollRect = root.Get<ScrollRect>();
    layout.gridRect = grid;
    layout.scrollbar = kit::Node(root)["Scrollbar"];
    layout.more = moreSign;
    return layout;
}

void CMenuSafeDynamicPartsLayout::Init(CMenuLiveEventMiniGameSafes& tab) {
    parentMenu = tab;
    // Also when the window is resized.
    GetRectTransform().OnResized.AddListener(Bind(this, &CMenuSafeDynamicPartsLayout::Arrange));
    scrollRect->OnValueChanged.AddListener(Bind(this, &CMenuSafeDynamicPartsLayout::ShowWhetherThereIsMore));
}

void CMenuSafeDynamicPartsLayout::OnMenuOpenStart() {
    Arrange();
}

void CMenuSafeDynamicPartsLayout::OnMenuCloseStart() {
    scrollRect->SetEnabled(false);
}

bool CMenuSafeDynamicPartsLayout::IsTooWide() const {
    return scrollRect->Content()->Width() > GetRectTransform().Width();
}

void CMenuSafeDynamicPartsLayout::Refresh() {
    Arrange();
    if (parentMenu->TierNumber() == std::exchange(activeTier, parentMenu->TierNumber())) {
        return;
    }
    if (IsTooWide()) {
        scrollRect->StopMovement();
        tweens::ScrollX(*scrollRect, 0, 0.5f);
    }
}

void CMenuSafeDynamicPartsLayout::Arrange() {
    constexpr float Margin = 20;
    RectTransform& content = *scrollRect->Content();
    if (parentMenu->IsMiniGameComplete()) {
        // No boxes are left to scroll to.
        parentMenu->Grid().CutBoardTo(GetRectTransform().Width() - Margin);
    }
    content.SetWidth(gridRect->Width() + Margin);
    scrollRect->SetEnabled(IsTooWide());
    scrollbar->SetActive(IsTooWide());
    if (!IsTooWide()) {
        content.SetAnchoredPosition({(GetRectTransform().Width() - content.Width()) / 2, 0});
    }
    ShowWhetherThereIsMore();
}

void CMenuSafeDynamicPartsLayout::ShowWhetherThereIsMore() {
    constexpr float NearlyAtTheEnd = 0.95f;
    more->SetActive(IsTooWide() && scrollRect->NormalizedPosition().x < NearlyAtTheEnd);
}

} // namespace tramvik
