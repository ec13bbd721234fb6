#include "ui/guidance/TutorialTextTooltip.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/camera/CameraController.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/timers/Routines.h"
#include "engine/utils/Extension.h"
#include "engine/widgets/GradualTextEffect.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "platform/text/TextLayout.h"
#include "platform/tween/Tweens.h"
#include "ui/guidance/ArrowPlace.h"
#include "ui/guidance/BalancedLines.h"
#include "ui/guidance/Neighbours.h"
#include "ui/guidance/Reach.h"
#include "ui/hud/mainmenu/MainMenu.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

auto CTutorialTextTooltip::STutorialTooltipData::Beside(float edge, std::string captionKey, Vec2 captionAt)
    -> STutorialTooltipData {
    constexpr float HalfArrow = 70;
    return {
        std::move(captionKey), true, captionAt, {edge + std::copysign(HalfArrow, edge), 0}, edge < 0 ? 90.f : -90.f};
}

void CTutorialTextTooltip::ShowAt(const STutorialTooltipData& data, RectTransform& target, float delay,
                                  Callback<bool()> condition) {
    targetRect = target;
    lastTooltipData = data;
    shouldBeVisible = std::move(condition);
    textHolderGraphics->Object().SetActive(false);
    arrow->Object().SetActive(false);
    StopRoutine(delayRoutine);
    delayRoutine = CTimerExtensionsForComponent::Timer(*this, Bind(this, &CTutorialTextTooltip::Reveal), delay);
}

void CTutorialTextTooltip::Reveal() {
    const STutorialTooltipData& data = lastTooltipData;
    if (!data.textContent.empty()) {
        textHolderGraphics->Object().SetActive(true);
        text->SetText(RichText::Capitals(data.isLocalized ? Tr(data.textContent) : data.textContent), false);
        BalanceLines(*textHolderGraphics, text->Object().Get<Label>(), 520, 360);
        RuleLines();
        text->DoPlayAnim();
    }
    if (data.findsPlace && targetRect) {
        FindPlace();
    }
    arrow->Object().SetActive(data.useArrow);
    canvasGroup->SetAlpha(0);
    if (IsWanted()) {
        tweens::Fade(*canvasGroup, 1, 0.4f);
    }
}

void CTutorialTextTooltip::FindPlace() {
    placedFor = {targetRect->RectIn(GetTransform()), GetRectTransform().Size()};
    const Vec2 caption = lastTooltipData.textContent.empty() ? Vec2(0) : textHolderGraphics->Size() + theme::Gap;
    const SArrowPlace place = FindArrowPlace(placedFor.target, placedFor.screen, caption, NeighboursOfTarget());
    lastTooltipData.arrowOffset = place.arrow;
    lastTooltipData.arrowRotation = place.rotation;
    lastTooltipData.tooltipOffset = place.caption;
}

std::vector<Rect> CTutorialTextTooltip::NeighboursOfTarget() const {
    const Component* menu = targetRect->Object().FindInParents<CMenuBase>();
    if (!menu && lastTooltipData.textContent.empty()) {
        // Among the buttons over the map, captions need the side with the most room.
        menu = targetRect->Object().FindInParents<CMainMenu>();
    }
    return menu ? WordsAndButtonsAround(*targetRect, menu->Object(), GetTransform()) : std::vector<Rect>();
}

void CTutorialTextTooltip::RuleLines() {
    constexpr float UnderBaseline = 9;
    Layout::RebuildNow(*textHolderGraphics);
    const Label& caption = text->Object().Get<Label>();
    const RectTransform& words = caption.GetRectTransform();
    const float origin = words.LocalPosition().y - textHolderGraphics->LocalRect().YMax();
    size_t used = 0;
    for (const TextLine& line : caption.Arranged().Lines()) {
        if (line.characterCount == 0) {
            continue;
        }
        if (used == underlines.size()) {
            underlines.emplace_back(RectOf(BuildUnderline()));
        }
        underlines[used++]->SetAnchoredPosition({0, origin + line.baseline - UnderBaseline});
    }
    for (size_t i = 0; i < underlines.size(); ++i) {
        underlines[i]->Object().SetActive(i < used);
    }
}

void CTutorialTextTooltip::LateUpdate() {
    if (targetRect) {
        const Vec2 middle = targetRect->RectIn(GetTransform()).Center();
        const Vec2 reach =
            glm::max((GetRectTransform().Size() - textHolderGraphics->Size()) / 2.f - theme::Gap, Vec2(0));
        textHolderGraphics->SetAnchoredPosition(glm::clamp(middle + lastTooltipData.tooltipOffset, -reach, reach));
        arrow->SetAnchoredPosition(middle + lastTooltipData.arrowOffset);
        arrow->SetLocalEulerAngles({0, 0, lastTooltipData.arrowRotation});
    }
    // Several can point at once, and finding the menus in front of a target takes a while.
    constexpr double LookInterval = 0.1;
    if (!tweens::IsTweening(*canvasGroup) && Time::Unscaled() >= nextLook) {
        canvasGroup->SetAlpha(IsWanted() ? 1 : 0);
        if (lastTooltipData.findsPlace && targetRect) {
            // Its window may still have been opening, or its list moving.
            const SSurroundings now{targetRect->RectIn(GetTransform()), GetRectTransform().Size()};
            if (std::exchange(lastSeen, now) == now && now != placedFor) {
                FindPlace();
            }
        }
        nextLook = Time::Unscaled() + LookInterval;
    }
}

bool CTutorialTextTooltip::IsWanted() const {
    return (!shouldBeVisible || shouldBeVisible()) && targetRect && IsOnScreen(*targetRect) &&
           !IsBehindMenu(*targetRect);
}

void CTutorialTextTooltip::Enable() {
    Object().SetActive(true);
}

void CTutorialTextTooltip::Disable(Action<> onComplete, bool doAnimation) {
    StopRoutine(delayRoutine);
    shouldBeVisible = {};
    tweens::Kill(*canvasGroup);
    const Action<> finish = Bind(this, [this, onComplete] {
        canvasGroup->SetAlpha(0);
        Object().SetActive(false);
        onComplete();
    });
    if (doAnimation && canvasGroup->Alpha() > 0) {
        tweens::Fade(*canvasGroup, 0, canvasGroup->Alpha() * 0.15f).OnComplete(finish);
    } else {
        finish();
    }
}

void CTutorialHand::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CTutorialHand::ShowAt(Vec3 origin, Vec3 target, float delay) {
    isActive = true;
    movement.Kill();
    tweens::Kill(*canvasGroup);
    canvasGroup->SetAlpha(1);
    finger->SetAlpha(0);
    movement = tweens::DelayedCall(*this, delay, Bind(this, [=, this] { StartMoving(origin, target); }));
}

void CTutorialHand::StartMoving(Vec3 origin, Vec3 target) {
    constexpr float PressSeconds = 0.15f;
    GetTransform().SetLocalPosition(ToCanvas(origin));
    movement =
        tweens::Sequence(*this)
            .Append(tweens::Fade(*finger, 1, FadeDuration))
            .Append(tweens::Scale(finger->GetTransform(), 0.85f, PressSeconds))
            .Append(tweens::LocalMove(GetTransform(), ToCanvas(target), AnimationDuration).SetEase(Ease::InOutQuad))
            .Append(tweens::Scale(finger->GetTransform(), 1, PressSeconds))
            .Append(tweens::Fade(*finger, 0, FadeDuration))
            .OnComplete(Bind(this, [=, this] { StartMoving(origin, target); }));
}

Vec3 CTutorialHand::ToCanvas(Vec3 scenePoint) const {
    return cameraController->ConvertWorldToScreenLocal(scenePoint, CExtension::GetRootCanvas(*this));
}

void CTutorialHand::Release() {
    if (std::exchange(isActive, false)) {
        movement.Kill();
        tweens::Fade(*canvasGroup, 0, 0.2f);
    }
}

void CTutorialTextTooltipsPoolBase::Initialize() {
    tutorialTooltips.emplace(Template<CTutorialTextTooltip>("TutorialTooltip", &CTutorialTextTooltip::Build), 2,
                             Object());
    SetActive(false);
}

CTutorialTextTooltip&
CTutorialTextTooltipsPoolBase::AddTextTooltip(const CTutorialTextTooltip::STutorialTooltipData& data,
                                              RectTransform& target, float delay, Callback<bool()> shouldBeVisible) {
    SetActive(true);
    CTutorialTextTooltip& tooltip = tutorialTooltips->Get().item;
    tooltip.ShowAt(data, target, delay, std::move(shouldBeVisible));
    return tooltip;
}

void CTutorialTextTooltipsPoolBase::AddHandTooltip(Vec3 origin, Vec3 target, float delay) {
    SetActive(true);
    tutorialHand->ShowAt(origin, target, delay);
}

void CTutorialTextTooltipsPoolBase::ClearTooltip(CTutorialTextTooltip& tooltip, bool doAnimation) {
    if (!Contains(tutorialTooltips->UsedItems(), &tooltip)) {
        return;
    }
    if (!doAnimation) {
        tooltip.Disable({}, false);
    }
    tutorialTooltips->Return(tooltip);
}

void CTutorialTextTooltipsPoolBase::ClearAllTooltips() {
    tutorialHand->Release();
    tutorialTooltips->ReturnAllRunningInstances();
}

bool CTutorialTextTooltipsPoolBase::IsActive() const {
    return tutorialTooltips && !tutorialTooltips->AllInstancesInactive();
}

bool CTutorialTextTooltipsPoolBase::IsPointing() const {
    return IsActive() && std::ranges::any_of(tutorialTooltips->UsedItems(), &CTutorialTextTooltip::IsWanted);
}

RectTransform* CTutorialTextTooltipsPoolBase::PointedAt() const {
    return IsActive() ? tutorialTooltips->UsedItems().back()->Target() : nullptr;
}

void CTutorialTextTooltipsPoolBase::SetActive(bool state) {
    Object().Get<Canvas>().SetEnabled(state);
}

} // namespace tramvik
