/*
 * Places a pooled tag over a point of the scene and decides whether it is shown. Two fades work
 * side by side: Cull fades the root and switches the canvas, while SetActive, Hide and AvoidPanels
 * change flags that RefreshContent turns into a fade of the content. Init comes once, after the
 * view is built; then OnNameTagSpawned resets the tag for each use, and OnNameTagReleased clears
 * it for the next one.
 */
#include "ui/tags/UiNameTagBase.h"

#include "core/camera/CameraController.h"
#include "engine/localisation/Translation.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/tags/UiNameTagButton.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "ui/tags/UiNameTagText.h"

#include <algorithm>

namespace tramvik {

CUiNameTagAnimationTween::CUiNameTagAnimationTween(const Ref<RectTransform>& part)
    : Origin(part->AnchoredPosition()), Transform(part) {}

// Release first puts the part back at Origin, so restarts do not add up. With the 20 and 1.5 of
// TweenHoverNameTag, it rises 20 units in 1.5 seconds and sinks back in the next 1.5, without end.
void CUiNameTagAnimationTween::Start(float height, float seconds) {
    Release();
    Tween = tweens::AnchoredMoveY(*Transform, Origin.y + height, seconds)
                .SetEase(Ease::InOutQuad)
                .SetLoops(Tween::Forever, LoopType::Yoyo);
}

void CUiNameTagAnimationTween::Release() {
    Tween.Kill();
    Transform->SetAnchoredPosition(Origin);
}

void CUiNameTagBase::Init(CUiNameTagManagerBase& owner, int tagIndex) {
    manager = owner;
    index = tagIndex;
    // The lists are appended to and the language event is subscribed to below, so a second call
    // would register the same parts twice. Inactive parts count too, or those shown later would
    // not be set up.
    for (auto* button : Object().FindAllInChildren<CUiNameTagButton>(Inactive::Include)) {
        button->Init(*this);
        buttons.emplace_back(button);
    }
    for (auto* text : Object().FindAllInChildren<CUiNameTagText>(Inactive::Include)) {
        nameTagTexts.emplace_back(text);
    }
    ownCanvas->SetEnabled(false);
    canvasGroupRoot->SetShown(false);
    canvasGroupContent->SetShown(false);
    CTranslation::Instance().OnLanguageChanged += Bind(this, [this] { OnLanguageChanged(); });
}

// The shift is added after the projection, so it is a distance on the canvas whatever the camera
// does, and a new SetShift shows at the next call.
void CUiNameTagBase::UpdateElement() {
    GetTransform().SetLocalPosition(
        manager->CameraController->ConvertWorldToScreenLocal(worldPosition, manager->GetCanvas()) + Vec3(shift, 0, 0));
}

void CUiNameTagBase::SetActive(bool active) {
    if (active != isActive) {
        isActive = active;
        RefreshContent(isCulled);
    }
}

void CUiNameTagBase::UpdateData(const CNameTagDataBase& data) {
    worldPosition = data.WorldPosition;
    UpdateElement();
}

void CUiNameTagBase::OnNameTagSpawned(const CNameTagDataBase& data) {
    // Must precede UpdateData, which places the tag, or it would appear with the shift of its
    // previous use.
    shift = 0;
    for (const Ref<CUiNameTagText>& text : nameTagTexts) {
        text->Spawn();
    }
    for (const Ref<CUiNameTagButton>& button : buttons) {
        button->OnNameTagSpawned();
    }
    UpdateData(data);
}

void CUiNameTagBase::OnNameTagReleased() {
    cullTween.Complete();
    contentTween.Complete();
    isHidden = false;
    isCovered = false;
}

void CUiNameTagBase::Hide(bool state, bool force) {
    if (state == isHidden) {
        return;
    }
    isHidden = state;
    OnVisibilityChanged(IsVisible());
    RefreshContent(force || isCulled);
}

void CUiNameTagBase::AvoidPanels(std::span<const Rect> panels) {
    // Half a tag at a panel's edge is no use either.
    constexpr float LeastPixelsFromMiddle = 12;
    // A long name loses its words long before its middle.
    constexpr float BearableShare = 0.03f;
    const Rect tag = tutorialRectTransform->ScreenRect();
    // A tag of 100 by 40 pixels bears 120 square pixels: an overlap of 10 by 10 is ignored, one of
    // 10 by 20 counts as covered.
    const float bearable = tag.width * tag.height * BearableShare;
    const bool covered = std::ranges::any_of(panels, [&](const Rect& panel) {
        const Vec2 common = panel.Intersection(tag).Size();
        return common.x * common.y > bearable || panel.Expanded(LeastPixelsFromMiddle).Contains(tag.Center());
    });
    if (std::exchange(isCovered, covered) != covered) {
        OnVisibilityChanged(IsVisible());
        RefreshContent(isCulled);
    }
}

void CUiNameTagBase::RefreshContent(bool atOnce) {
    const bool shown = IsContentShown();
    // An earlier fade must be over before a new one starts, or its last step could set the old
    // state on top of this one.
    contentTween.Complete();
    if (atOnce) {
        canvasGroupContent->SetShown(shown);
        return;
    }
    contentTween = tweens::Fade(*canvasGroupContent, shown ? 1 : 0, FadeDuration).OnComplete(Bind(this, [this, shown] {
        canvasGroupContent->SetShown(shown);
    }));
}

void CUiNameTagBase::Cull(bool isInvisible) {
    cullTween.Complete();
    // Coming into view clears the flag now, so the canvas is on for the fade in. Going out leaves
    // it false until onFaded sets it, so the canvas still draws the fade out.
    isCulled = isCulled && isInvisible;
    ownCanvas->SetEnabled(!isCulled);
    const auto onFaded = [this, isInvisible] {
        canvasGroupRoot->SetShown(!isInvisible);
        isCulled = isInvisible;
        ownCanvas->SetEnabled(!isCulled);
        OnVisibilityChanged(IsVisible());
    };
    cullTween = tweens::Fade(*canvasGroupRoot, isInvisible ? 0 : 1, FadeDuration).OnComplete(Bind(this, onFaded));
}

bool CUiNameTagBase::IsButtonEnabled() const {
    // A tag that is fading away still stops taps, but no longer stands for anything.
    return IsContentShown() && manager->ButtonsEnabled();
}

RectTransform& CUiNameTagBase::ContentRectTransform() const {
    return RectOf(*canvasGroupContent);
}

CPlayerDataManagerFacade& CUiNameTagBase::Facade() const {
    return *manager->PlayerDataFacade;
}

CUiNameTagManagerCity& CUiNameTagBase::CityTags() const {
    return *manager.As<CUiNameTagManagerCity>();
}

CUiNameTagManagerWorld& CUiNameTagBase::WorldTags() const {
    return *manager.As<CUiNameTagManagerWorld>();
}

void CUiNameTagBaseText::SetNameTagText(std::string_view text) {
    nameTagText->SetText(text);
}

} // namespace tramvik
