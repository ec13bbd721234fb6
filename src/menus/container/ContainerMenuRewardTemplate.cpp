#include "menus/container/ContainerMenuRewardTemplate.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "engine/logging/Debug.h"
#include "menus/container/ContainerMenu.h"
#include "platform/animation/Ease.h"
#include "platform/base/Random.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

#include <utility>

namespace tramvik {

namespace {

constexpr float BoxStep = 0.5f;

} // namespace

Tween CContainerMenuRewardTemplate::Run(Tween animation) {
    animations.push_back(animation.SetTimeScale(parentMenu->IsSpedUp() ? SpeedUpTimeScale : 1));
    return animation;
}

void CContainerMenuRewardTemplate::SpeedUp() {
    for (const Tween& animation : animations) {
        animation.SetTimeScale(SpeedUpTimeScale);
    }
}

void CContainerMenuRewardTemplate::StopAnimations() {
    for (const Tween& animation : std::exchange(animations, {})) {
        animation.Kill();
    }
}

RectTransform& CContainerMenuRewardTemplate::RewardIcon() const {
    return rewardIcon->GetRectTransform();
}

void CContainerMenuRewardTemplate::SetInitialState(const CConfigStaticWasteContainerReward& reward) {
    StopAnimations();
    boxObject->SetShown(false);
    unpackedObject->SetAlpha(1);
    unpackedObject->GetTransform().SetLocalScale(1.0f);
    confetti->StopAndClear();
    SetReward(reward);
    TurnRays(10);
}

void CContainerMenuRewardTemplate::SetReward(const CConfigStaticWasteContainerReward& reward) {
    if (reward.Currency.Id != ECurrency::None) {
        rewardIcon->SetSprite(SpriteOf(reward.Currency.Id, EImageSize::L_or_Xl));
        evolutionStars->SetStarsToShow(0);
    } else if (reward.Material.Id != EMaterialId::None) {
        rewardIcon->SetSprite(SpriteOf(reward.Material.Id, EImageSize::L_or_Xl));
        evolutionStars->SetStarsToShow(CConfigStatic::Merging().GetStarsCount(reward.Material.Id));
    } else {
        return CDebug::LogError("A container's reward has neither material nor currency, so its tile stays empty");
    }
    rewardValue->SetText(Format("x{0}", reward.GetRewardValue(parentMenu->RewardRegion())));
}

void CContainerMenuRewardTemplate::TurnRays(float secondsPerTurn) {
    rays->Object().SetActive(true);
    Run(tweens::LocalRotate(*rays, {0, 0, 360}, secondsPerTurn)
            .SetRelative()
            .SetEase(Ease::Linear)
            .SetLoops(Tween::Forever));
}

void CContainerMenuRewardTemplate::HideReward() {
    Run(tweens::Fade(*unpackedObject, 0, BoxStep));
}

void CContainerMenuRewardTemplate::PullOutBox(const RectTransform& container, float delay) {
    StopAnimations();
    unpackedObject->SetAlpha(0);
    rays->Object().SetActive(false);
    boxObject->SetAlpha(1);
    boxGlow->SetColor(theme::Sand);
    box->SetLocalScale(0.0f);
    box->SetLocalEulerAngles({0, 0, 0});
    box->SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(container));
    Run(tweens::Sequence(*this)
            .AppendInterval(delay)
            .Append(tweens::AnchoredJump(*box, {0, 0}, 200, 1, BoxStep))
            .Join(tweens::Scale(*box, 1.0f, BoxStep))
            .OnComplete(Bind(this, &CContainerMenuRewardTemplate::OnBoxLanded)));
}

void CContainerMenuRewardTemplate::OnBoxLanded() {
    boxObject->SetShown(true);
    Run(tweens::PunchScale(boxGlow->GetTransform(), Vec3(0.05f), 2, 0, 0).SetLoops(Tween::Forever));
    Run(tweens::DelayedCall(*this, SharedRandom::Range(0.0f, 1.0f),
                            Bind(this, &CContainerMenuRewardTemplate::Levitate)));
}

void CContainerMenuRewardTemplate::Levitate() {
    Run(tweens::Sequence(*this)
            .Append(tweens::AnchoredMoveY(*box, 25, 1).SetEase(Ease::OutSine))
            .Join(tweens::PunchRotation(*box, {0, 0, 5}, 1, 0, 0))
            .Append(tweens::AnchoredMoveY(*box, 0, 1).SetEase(Ease::OutSine))
            .Join(tweens::PunchRotation(*box, {0, 0, -5}, 1, 0, 0))
            .SetLoops(Tween::Forever));
}

void CContainerMenuRewardTemplate::OnDifferentRewardChosen() {
    StopAnimations();
    boxObject->SetBlocksRaycasts(false);
    Run(tweens::Sequence(*this)
            .Append(tweens::Fade(*boxGlow, 0, BoxStep))
            .Join(tweens::AnchoredMove(*box, {0, 0}, BoxStep))
            .Join(tweens::Scale(*box, 1.0f, BoxStep))
            .Join(tweens::LocalRotate(*box, {0, 0, 0}, BoxStep)));
}

void CContainerMenuRewardTemplate::Open(const CConfigStaticWasteContainerReward& reward) {
    constexpr float Shake = 1.5f;
    StopAnimations();
    SetReward(reward);
    boxObject->SetBlocksRaycasts(false);
    Run(tweens::Sequence(*this)
            .Append(tweens::ShakePosition(*box, {20, 20, 0}, Shake))
            .Join(tweens::Scale(*box, 1.1f, Shake))
            .OnComplete(Bind(this, &CContainerMenuRewardTemplate::Reveal)));
}

void CContainerMenuRewardTemplate::Reveal() {
    unpackedObject->GetTransform().SetLocalScale(0.0f);
    unpackedObject->SetAlpha(1);
    TurnRays(5);
    boxGlow->SetColor(boxGlow->GetColor().WithAlpha(0));
    confetti->Play();
    Run(tweens::Sequence(*this)
            .Append(tweens::Fade(*boxObject, 0, BoxStep))
            .Join(tweens::Scale(unpackedObject->GetTransform(), 1.0f, BoxStep))
            .AppendCallback(Bind(parentMenu.Get(), &CContainerMenu::RevealOtherRewards))
            .AppendInterval(2)
            .OnComplete(Bind(parentMenu.Get(), &CContainerMenu::ClaimReward)));
}

void CContainerMenuRewardTemplate::SetRevealNonWiningReward(const CConfigStaticWasteContainerReward& reward) {
    SetReward(reward);
    Run(tweens::Fade(*boxObject, 0.85f, BoxStep));
    Run(tweens::Fade(*unpackedObject, 0.75f, BoxStep));
}

} // namespace tramvik
