/*
 * Builds the object trees that the tag classes work on and fills their references. A tag is
 * nested: the root carries the canvas and the fade for culling, the content inside it the button
 * and the fade for hiding, and the bubble the icon. BuildContent must run before BuildBubble,
 * which needs canvasGroupContent, and before Init, which switches the canvas and both groups.
 */
#include "ui/tags/UiNameTagBase.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/events/PartOfScene.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/text/Label.h"
#include "ui/tags/UiNameTagButton.h"
#include "ui/tags/UiNameTagItemBase.h"
#include "ui/tags/UiNameTagMarks.h"
#include "ui/tags/UiNameTagText.h"

namespace tramvik {

kit::Node CUiNameTagBase::BuildContent(float gap) {
    const auto root = kit::Node(Object()).Column(0).At(anchor::Center);
    // UpdateElement moves this pivot onto the projected point, so the tag stands on it and grows
    // upwards.
    root.GetRectTransform().SetPivot(anchor::Bottom);
    canvasGroupRoot = root.Add<CanvasGroup>();
    ownCanvas = root.Add<Canvas>();
    root.Add<PartOfScene>();

    const auto content = root.Column("Content", gap).Align(anchor::Bottom);
    canvasGroupContent = content.Add<CanvasGroup>();
    content.Add<CUiNameTagButton>();
    // Stands until BuildBubble narrows it to the bubble, which AvoidPanels then measures instead
    // of the whole content.
    tutorialRectTransform = content;
    return content;
}

kit::Node CUiNameTagBase::BuildBubble(kit::Node content, float iconSize) {
    const auto bubble = kit::NameTag(content, "Bubble");
    bubble.Get<LayoutElement>().SetIgnoreLayout(false);
    bubble.GetRectTransform().SetPivot(anchor::Center);
    bubble["Text"].Object().DestroyNow();
    icon = bubble["Icon"].Size(iconSize, iconSize);
    // The button sits on the content, yet the face and tail of the bubble are what darkens under a
    // finger.
    canvasGroupContent->Object().Get<CUiNameTagButton>().highlights = {bubble["Face"].Solid(), bubble["Tail"]};
    tutorialRectTransform = bubble;
    return bubble;
}

CUiNameTagText& CUiNameTagText::Build(GameObject& root, ENameTagTextType type, float size) {
    const TextStyle style = theme::Strong.Sized(size);
    auto& text = root.Add<CUiNameTagText>();
    text.textMesh = root.Add<Label>(type == ENameTagTextType::Outline ? theme::OnScene(style) : style);
    text.Refresh();
    return text;
}

CUiNameTagItemBase& CUiNameTagItemBase::Build(GameObject& root, float size) {
    auto& item = root.Add<CUiNameTagItemBase>();
    item.icon = kit::Node(root).Size(size, size).Icon("Material", size);
    return item;
}

void CUiNameTagItemBase::BuildRing(float size) {
    // Later boxes cover earlier ones: the track, the fill, then a middle that leaves 5 units of
    // ring. At size 50 the middle is 40 across and the icon 32.
    const auto item = kit::Node(Object()).Size(size, size).Paint(theme::Track, theme::Round);
    fillImage = item.Box("Fill").Fill().Paint(ProcessingColor, theme::Round);
    fillImage->SetFillMethod(FillMethod::Clockwise);
    item.Box("Middle").Fill(Padding::All(5)).Paint(theme::Card, theme::Round);
    icon = item.Icon("Material", size * 0.64f).At(anchor::Center);
}

CUiNameTagUpgradeState& CUiNameTagUpgradeState::Build(GameObject& root) {
    auto& mark = root.Add<CUiNameTagUpgradeState>();
    const auto ring = kit::Node(root).Size(50, 50).At(anchor::TopLeft, {5, -5}).Paint(theme::Card, theme::Round);
    ring.GetRectTransform().SetPivot(anchor::Center);
    mark.imageOutline = ring.Box("Middle").Fill(Padding::All(4)).Paint(theme::Confirm, theme::Round);
    const auto picture = ring.Icon("State", 28).At(anchor::Center, {0, -2});
    mark.imageState = picture;
    // Made after At has placed the picture, as the constructor takes the current position for the
    // one to return to.
    mark.bounce = CUiNameTagAnimationTween(picture);
    ring.Hidden();
    return mark;
}

} // namespace tramvik
