/*
 * Turns an SFace into the look of the card. Paint sets every part for both outcomes, so a reused
 * card keeps nothing of its previous reward, and leaves the button to PaintButton. The pulse, the
 * punch and the marker go on after Paint returns, and StopAnimations ends them.
 */
#include "menus/liveevent/track/MiniGameRewardCardBase.h"

#include "art/kit/Faces.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/canvas/controls/Button.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/GraphicGroupShading.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/texts/TextWave.h"
#include "ui/widgets/texts/UiTextValueUnderWrapper.h"

namespace tramvik {

void CMiniGameRewardCardBase::Paint(const SFace& face, CUiMarkerManager& markers) {
    constexpr float AmountHeight = -84;
    constexpr float AmountHeightOverButton = -20;
    // The shade is lifted while sprites and the frame's material change, and the final one is set
    // after them.
    groupShading->SetIntensity(EShadeIntensity::Default);
    rewardIcon->Object().SetActive(face.icon.Sprite != nullptr);
    rewardIcon->SetSprite(face.icon.Sprite);
    rewardIcon->GetTransform().SetLocalScale(face.icon.OverrideScale.value_or(SMiniGameRewardIconData::UsualScale));

    rewardValue->Object().SetActive(face.value >= 1 && !face.isOver);
    rewardValue->SetValue(face.value);
    rewardValue->GetRectTransform().SetAnchoredPosition(
        {0, face.claimableCount > 0 ? AmountHeightOverButton : AmountHeight});

    const bool glitters = face.isSpecial && !face.isOver;
    // Made when the card first glitters and then kept for its later repaints.
    if (glitters && !waveMaterial) {
        waveMaterial = uiMaterials::CreateShine();
    }
    frameIcon->SetImage(face.isSpecial ? 1 : 0);
    frameIcon->Object().Get<Image>().SetMaterial(glitters ? waveMaterial : uiMaterials::Default());
    progressFrameBg->SetActive(face.isReached);
    claimedGraphics->SetActive(face.isTicked);
    groupShading->SetIntensity(face.isOver ? EShadeIntensity::I04 : EShadeIntensity::Default);
    PaintButton(face);
    markerWrapper.Set(markers, face.claimableCount);
}

void CMiniGameRewardCardBase::PaintButton(const SFace& face) {
    constexpr float ClaimWidth = 216;
    constexpr float PreviewWidth = 84;
    const bool isClaimable = face.claimableCount > 0;
    // This area covers the whole card. A crate can be tapped even when it is claimed, a vehicle
    // only until then; other rewards react through the button alone.
    previewArea->SetEnabled(face.value == 0 || (face.isSpecial && !face.isOver));

    // An unclaimed amount of 50 shows no button until it can be claimed, while a crate (0) or
    // another reward (-1) shows the narrow preview button before that.
    const bool isShown = !face.isOver && (isClaimable || face.value < 1);
    button->Object().SetActive(isShown);
    if (!isShown) {
        return buttonTweener->Stop();
    }
    auto& look = button->Object().Get<kit::ButtonFace>();
    look.SetRole(isClaimable ? kit::Role::Confirm : kit::Role::Navigate);
    look.SetIcon(isClaimable ? Picture() : Picture("👁️"));
    look.SetCaption(isClaimable ? face.claimCaption : "");
    kit::Node(button->Object()).Width(isClaimable ? ClaimWidth : PreviewWidth);
    // A pulse that is already running goes on, so a repaint does not make it jump back to its
    // start.
    if (!isClaimable) {
        buttonTweener->Stop();
    } else if (!buttonTweener->IsTweening()) {
        buttonTweener->Tween();
    }
}

void CMiniGameRewardCardBase::StopAnimations() {
    buttonTweener->Stop();
    markerWrapper.Recycle();
    KillPunchTween();
}

RectTransform& CMiniGameRewardCardBase::IconRect() const {
    return rewardIcon->GetRectTransform();
}

void CMiniGameRewardCardBase::PunchScale(float scale) {
    punchTween.Kill();
    // A killed tween leaves the scale where it was. Without this reset the new one would swing
    // back to that size instead of 1.
    rootPunchTransform->SetLocalScale(1);
    punchTween = tweens::Scale(*rootPunchTransform, scale, 0.2f).SetLoops(2, LoopType::Yoyo).SetEase(Ease::InOutSine);
}

void CMiniGameRewardCardBase::KillPunchTween() {
    // Completing, unlike killing, takes the scale to the end of the second yoyo loop, which is 1
    // again, so the card is not left swollen.
    punchTween.Complete();
}

} // namespace tramvik
