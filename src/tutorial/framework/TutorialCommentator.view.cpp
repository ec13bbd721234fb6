#include "tutorial/framework/TutorialCommentator.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/scenes/CanvasOrder.h"
#include "engine/menus/transitions/MenuStrategySlideIn.h"
#include "engine/widgets/GradualTextEffect.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/effects/AnimaRenderer.h"

namespace tramvik {

namespace {

const CMenuRegistration commentatorOnTheRight(EGlobalMenuId::TutorialCommentatorRight,
                                              Template<CUiMenuTutorialCommentator>("CommentatorRight",
                                                                                   &CUiMenuTutorialCommentator::Build,
                                                                                   anchor::BottomRight));
const CMenuRegistration commentatorOnTheLeft(EGlobalMenuId::TutorialCommentatorLeft,
                                             Template<CUiMenuTutorialCommentator>("CommentatorLeft",
                                                                                  &CUiMenuTutorialCommentator::Build,
                                                                                  anchor::BottomLeft));

/// From the corner in which she stands, for one on the left.
constexpr Vec2 AdvisorSize{390, 702};
constexpr Vec2 AdvisorCorner{24, -117};
constexpr Vec2 BesideHerFace{354, 335};
constexpr Vec2 UnderHerChin{218, 195};

Vec2 Towards(Vec2 side, Vec2 offset) {
    return side == anchor::BottomRight ? Vec2(-offset.x, offset.y) : offset;
}

} // namespace

CUiMenuTutorialCommentator& CUiMenuTutorialCommentator::Build(GameObject& root, Vec2 side) {
    MakeScreenLayer(root, canvasOrder::TutorialCommentator);
    auto& menu = root.Add<CUiMenuTutorialCommentator>();
    const kit::Node screen(root);
    const auto everywhere = screen.Box("Continue").Fill().Solid();
    menu.continueButton = everywhere;
    everywhere.Add<Button>().OnClick.AddListener(Bind(&menu, &CUiMenuTutorialCommentator::button_Continue));

    const auto advisor = screen.Box("Advisor").Size(AdvisorSize).At(side, Towards(side, AdvisorCorner));
    advisor.Add<RawImage>().raycastTarget = false;
    menu.commentatorRenderSource = advisor.Add<CTutorialCommentatorRenderSource>();
    menu.overrideRootTransform = advisor;
    menu.AddStrategy(CMenuStrategySlideIn());
    menu.tooltipBubble = screen.Part<CUiIngameTutorialTooltip>("Speech", side).Hidden();
    return menu;
}

CUiIngameTutorialTooltip& CUiIngameTutorialTooltip::Build(GameObject& root, Vec2 side) {
    auto& tooltip = root.Add<CUiIngameTutorialTooltip>();
    tooltip.advisorSide = side;
    const auto speech = kit::Bubble(kit::Node(root).Fill(), "Bubble").Width(752).At(side);
    const auto words = speech.Label("Text", theme::Strong.Sized(34).Left().Wrapped());
    tooltip.text = words.Add<CGradualTextEffect>(words);
    const auto hint = speech.Label("TapAnywhere", theme::SmallStrong.Colored(theme::Navigate), "Tutorial.TapAnywhere");
    tooltip.tapAnywhereText = hint.Add<CanvasGroup>();
    tooltip.bubble = speech;

    tooltip.anim = root.Add<ClipPlayer>();
    tooltip.anim->Add(AnimationClip(OpenClip).Scale("Bubble", {{0, Vec3(0.6f)}, {0.3f, Vec3(1), Ease::OutBack}}))
        .Add(AnimationClip(CloseClip).Scale("Bubble", {{0, Vec3(1)}, {0.15f, Vec3(0)}}));
    return tooltip;
}

void CUiIngameTutorialTooltip::Place(ETutorialBubblePosition bubbleType) {
    // How far the tail is from the middle of a bubble that hangs under her chin.
    constexpr float TailShift = 250;
    const bool isBeside = bubbleType == ETutorialBubblePosition::Top;
    const float outwards = advisorSide == anchor::BottomRight ? 1.0f : -1.0f;
    Vec2 tip = Towards(advisorSide, isBeside ? BesideHerFace : UnderHerChin);
    if (isBeside) {
        kit::PointBubble(bubble->Object(), advisorSide == anchor::BottomRight ? anchor::Right : anchor::Left);
    } else {
        kit::PointBubble(bubble->Object(), anchor::Top, outwards * TailShift);
        tip.x -= outwards * TailShift;
    }
    bubble->SetAnchoredPosition(tip);
}

} // namespace tramvik
