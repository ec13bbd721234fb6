#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "city/tags/UiNameTagFactory.h"
#include "city/tags/UiNameTagHyperloop.h"
#include "city/tags/UiNameTagLiveEvent.h"
#include "city/tags/UiNameTagMarked.h"
#include "core/assets/Looks.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "ui/tags/UiNameTagText.h"

namespace tramvik {

CUiNameTagItemFactory& CUiNameTagItemFactory::Build(GameObject& root, float size) {
    auto& item = root.Add<CUiNameTagItemFactory>();
    item.BuildRing(size);
    const kit::Node slot(root);
    item.elementText = slot.Part<CUiNameTagText>("Count", ENameTagTextType::Outline, theme::SmallestType)
                           .At(anchor::BottomRight, {4, -10});
    item.warning = kit::Marker(slot, "Warning").At(anchor::Top, {0, 32}).Hidden();
    return item;
}

CUiNameTagFactory& CUiNameTagFactory::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagFactory>();
    const auto content = tag.BuildContent(2);
    tag.nameTagText = content.Part<CUiNameTagText>("Time", ENameTagTextType::Outline);
    const auto bubble = tag.BuildBubble(content, 88).Pad({4, 6, -2, 12});
    for (Ref<CUiNameTagItemFactory>& item : tag.items) {
        item = bubble.Part<CUiNameTagItemFactory>("Slot", ItemWidth).Hidden();
    }
    return tag;
}

void CUiNameTagMarked::BuildView(const char* emoji) {
    const auto bubble = BuildBubble(BuildContent());
    icon->SetSprite(IconSprite(emoji));
    const auto dot = kit::Marker(bubble).At(anchor::TopRight, {18, 18}).Hidden();
    dot.Add<CTweener>(tweenAssets::Pulse());
    marker = dot;
}

CUiNameTagCargoTerminal& CUiNameTagCargoTerminal::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagCargoTerminal>();
    tag.BuildView("🚛");
    return tag;
}

CUiNameTagDronePort& CUiNameTagDronePort::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagDronePort>();
    tag.BuildView("🎁");
    return tag;
}

CUiNameTagTradeCenter& CUiNameTagTradeCenter::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagTradeCenter>();
    tag.BuildView("⚖️");
    return tag;
}

CUiNameTagHyperloop& CUiNameTagHyperloop::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagHyperloop>();
    const auto content = tag.BuildContent(4);
    const auto time = kit::Chip(content, "TimePanel", theme::HudPill);
    tag.timeCanvasGroup = time.Add<CanvasGroup>();
    tag.timeCanvasGroup->SetAlpha(0);
    tag.timeText = time.Part<CUiNameTagText>("Time", ENameTagTextType::Standard, 24.f);

    const auto bubble = tag.BuildBubble(content);
    tag.icon->SetSprite(IconSprite("🚄"));
    tag.nameTagText = bubble.Part<CUiNameTagText>("Name", ENameTagTextType::Standard);
    tag.states = {{ENameTagHyperLoopState::Waiting, bubble.Icon("Waiting", 44, "⏳")},
                  {ENameTagHyperLoopState::Package, bubble.Icon("Package", 44, "📦")},
                  {ENameTagHyperLoopState::Claim, bubble.Icon("Claim", 44, "✅")}};
    tag.bonusLabel = bubble.Icon("Bonus", 48, "🌟").At(anchor::TopRight, {20, 22}).Hidden();
    return tag;
}

CUiNameTagLiveEvent& CUiNameTagLiveEvent::Build(GameObject& root) {
    // The event stands at the right of the first view, so its long name reaches to the left.
    constexpr float tailFromRight = 96;
    auto& tag = root.Add<CUiNameTagLiveEvent>();
    const auto content = tag.BuildContent();
    const auto bubble = tag.BuildBubble(content);
    tag.icon->SetSprite(IconSprite("🎪"));
    const auto words = bubble.Column("Words", 0);
    tag.nameTagText = words.Part<CUiNameTagText>("Name", ENameTagTextType::Standard);
    tag.timeText = words.Part<CUiNameTagText>("Time", ENameTagTextType::Standard, theme::SmallestType);
    tag.timeText->SetTextColor(theme::SoftInk);

    const kit::Node onPoint(*content.Object().Parent());
    onPoint.Pad({.right = -tailFromRight}).GetRectTransform().SetPivot(anchor::BottomRight);
    RectTransform& tail = bubble["Tail"].GetRectTransform();
    tail.SetAnchors(anchor::BottomRight, anchor::BottomRight);
    tail.SetAnchoredPosition({-tailFromRight, tail.AnchoredPosition().y});
    return tag;
}

} // namespace tramvik
