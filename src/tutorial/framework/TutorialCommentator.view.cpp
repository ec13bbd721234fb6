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
#include "platform/canvas/events/RapidTaps.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/effects/AnimaRenderer.h"

#include <algorithm>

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

/// A round picture of her head, which leaves all below a window's header free.
constexpr float PortraitSize = 204;
constexpr Vec2 PortraitCorner{20, -16};
constexpr Vec2 BesideHerPortrait{PortraitCorner.x + PortraitSize + 4, PortraitCorner.y - PortraitSize / 2};

Vec2 Towards(Vec2 side, Vec2 offset) {
    return side == anchor::BottomRight ? Vec2(-offset.x, offset.y) : offset;
}

Vec2 Above(Vec2 side) {
    return {side.x, anchor::Top.y};
}

CTutorialCommentatorRenderSource& RenderSource(const kit::Node& frame) {
    frame.Add<RawImage>().raycastTarget = false;
    return frame.Add<CTutorialCommentatorRenderSource>();
}

kit::Node Portrait(const kit::Node& screen, Vec2 side) {
    constexpr float Rim = 6;
    const auto portrait = screen.Box("Portrait").Size(PortraitSize, PortraitSize).Paint(theme::White, theme::Round);
    portrait.At(Above(side), Towards(side, PortraitCorner)).Hidden();
    portrait.Box("Inside").Fill(Padding::All(Rim)).Paint(theme::Sky, theme::Round).Clip(PortraitSize / 2 - Rim);
    return portrait;
}

} // namespace

CUiMenuTutorialCommentator& CUiMenuTutorialCommentator::Build(GameObject& root, Vec2 side) {
    MakeScreenLayer(root, canvasOrder::TutorialCommentator);
    auto& menu = root.Add<CUiMenuTutorialCommentator>();
    const kit::Node screen(root);
    const auto everywhere = screen.Box("Continue").Fill().Solid();
    menu.continueButton = everywhere;
    everywhere.Add<Button>().OnClick.AddListener(Bind(&menu, &CUiMenuTutorialCommentator::button_Continue));
    everywhere.Add<RapidTaps>(RapidTaps::Harmless);

    const auto advisor = screen.Box("Advisor").Size(AdvisorSize).At(side, Towards(side, AdvisorCorner));
    menu.commentatorRenderSource = RenderSource(advisor);
    const auto portrait = Portrait(screen, side);
    menu.portrait = portrait;
    menu.portraitRenderSource =
        RenderSource(portrait["Inside"].Box("Head").Size(AdvisorSize * 0.7f).At(anchor::Bottom, {0, -222}));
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

void CUiIngameTutorialTooltip::PointAtAdvisor(ETutorialBubblePosition bubbleType) {
    if (bubbleType == ETutorialBubblePosition::Bottom) {
        kit::PointBubble(bubble->Object(), anchor::Top, TailShift());
    } else {
        kit::PointBubble(bubble->Object(), advisorSide == anchor::BottomRight ? anchor::Right : anchor::Left);
    }
}

void CUiIngameTutorialTooltip::Place(ETutorialBubblePosition bubbleType) {
    Vec2 corner = advisorSide;
    Vec2 tip = Towards(advisorSide, BesideHerFace);
    if (bubbleType == ETutorialBubblePosition::Header) {
        corner = Above(advisorSide);
        tip = Towards(advisorSide, BesideHerPortrait);
    } else if (bubbleType == ETutorialBubblePosition::Bottom) {
        tip = Towards(advisorSide, UnderHerChin) - Vec2(TailShift(), 0);
        // Many lines push it up.
        tip.y = std::max(tip.y, bubble->Height() + theme::Gap);
    }
    bubble->SetAnchors(corner, corner);
    bubble->SetAnchoredPosition(tip);
}

float CUiIngameTutorialTooltip::TailShift() const {
    // How far the tail is from the middle of a bubble that hangs under her chin.
    constexpr float Outwards = 250;
    return advisorSide == anchor::BottomRight ? Outwards : -Outwards;
}

} // namespace tramvik
