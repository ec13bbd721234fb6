/*
 * Builds the object trees behind the tutorial's pointers: the caption card with its arrow, the
 * dragging finger, and the canvas on which a pool puts them. Each Build adds the component to the
 * given root, creates the children and stores references to the parts that are moved or faded
 * later. The tooltip and the hand both start hidden through their CanvasGroup. BuildUnderline adds
 * a bar to a card that Build has already made.
 */
#include "ui/guidance/TutorialTextTooltip.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/GradualTextEffect.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/menubase/ScreenLayer.h"

namespace tramvik {

CTutorialTextTooltip& CTutorialTextTooltip::Build(GameObject& root) {
    auto& tooltip = root.Add<CTutorialTextTooltip>();
    const auto screen = kit::Node(root).Fill();
    tooltip.canvasGroup = root.Add<CanvasGroup>();
    tooltip.canvasGroup->SetShown(false);

    const auto arrow = screen.Box("Arrow").Size(0, 0).At(anchor::Center);
    // The bob runs on an inner box, so it does not compete with whoever places or turns the outer
    // one, which is what the tooltip keeps as its arrow.
    const auto bobbing = arrow.Box("Bob").Size(0, 0).At(anchor::Center);
    bobbing.Add<CTweener>(tweenAssets::Bob());
    kit::PointerArrow(bobbing, "Head").GetRectTransform().SetPivot(anchor::Center);
    tooltip.arrow = arrow;

    const auto box = kit::Card(screen, "Caption").Width(520).MinHeight(128).Align(anchor::Center).At(anchor::Center);
    box.Paint({.corners = theme::CardCorner,
               .borderWidth = 5,
               .borderColor = theme::Spend,
               .shadowColor = theme::Shadow,
               .shadowOffset = {0, -6},
               .shadowBlur = 24});
    TextStyle ruled = theme::Heading.Sized(30).Wrapped();
    // Wider line spacing leaves room for the bars from BuildUnderline between the lines of a
    // wrapped caption.
    ruled.lineHeight = 1.55f;
    const auto words = box.Label("Text", ruled);
    tooltip.text = words.Add<CGradualTextEffect>(words);
    tooltip.textHolderGraphics = box;
    return tooltip;
}

GameObject& CTutorialTextTooltip::BuildUnderline() {
    const auto bar = kit::Node(textHolderGraphics->Object()).Box("Underline");
    bar.Dock(anchor::Top, 3, Padding::Symmetric(theme::GapLarge, 0)).Paint(theme::Sand, theme::Round);
    // Put ahead of the label among the card's children, so that the bar lies under the words.
    bar.Object().SetAsFirstSibling();
    return bar;
}

CTutorialHand& CTutorialHand::Build(GameObject& root) {
    auto& hand = root.Add<CTutorialHand>();
    hand.canvasGroup = root.Add<CanvasGroup>();
    hand.canvasGroup->SetShown(false);
    const auto finger =
        kit::Node(root).Size(0, 0).At(anchor::Center).Icon("Finger", theme::IconHuge, "👆").At(anchor::Center);
    // The pivot sits at the tip of the raised finger, near the top and a little left of the
    // middle, so the tip and not the picture's centre rests on the hand's position.
    finger.GetRectTransform().SetPivot({0.4f, 0.95f});
    hand.finger = finger;
    return hand;
}

void CTutorialTextTooltipsPoolBase::BuildCanvas(GameObject& root) {
    MakeScreenLayer(root, canvasOrder::TutorialPointers);
    tutorialHand = kit::Node(root).Part<CTutorialHand>("Hand");
}

CTutorialTextTooltipsPool& CTutorialTextTooltipsPool::Build(GameObject& root) {
    auto& pool = root.Add<CTutorialTextTooltipsPool>();
    pool.BuildCanvas(root);
    return pool;
}

CTutorialTextTooltipsPoolForDispatchersButton& CTutorialTextTooltipsPoolForDispatchersButton::Build(GameObject& root) {
    auto& pool = root.Add<CTutorialTextTooltipsPoolForDispatchersButton>();
    pool.BuildCanvas(root);
    return pool;
}

} // namespace tramvik
