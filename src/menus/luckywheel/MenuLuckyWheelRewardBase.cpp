/*
 * Runs a prize segment of the wheel from its filling to its return to the pool. Init hands it the
 * menu and leaves it hidden, InitData gives it an amount and shows it, and Release undoes
 * highlight, particles and scale for the next use. The booster and currency types differ in their
 * icon and in how they treat the value.
 */
#include "menus/luckywheel/MenuLuckyWheelRewardBase.h"

#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/daily/LuckyWheelPreset.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "menus/luckywheel/MenuLuckyWheel.h"
#include "menus/luckywheel/MenuLuckyWheelText.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CMenuLuckyWheelRewardBase::Init(CMenuLuckyWheel& owner) {
    menu = owner;
    Release();
}

// Kills the running tweens as well, or they would go on changing the segment after it has been
// filled again.
void CMenuLuckyWheelRewardBase::Release() {
    SetRewardState(false, false);
    SetState(false);
    Scale(1);
}

void CMenuLuckyWheelRewardBase::InitData(const CConfigLuckyWheelReward& reward) {
    value = reward.Value;
    label->SetValue(value);
    SetState(true);
}

void CMenuLuckyWheelRewardBase::InitRotation(float degrees) {
    rotation = degrees;
    GetRectTransform().SetLocalEulerAngles({0, 0, degrees});
}

RectTransform& CMenuLuckyWheelRewardBase::RewardSource() const {
    return icon->GetRectTransform();
}

void CMenuLuckyWheelRewardBase::SetRewardState(bool active, bool animate) {
    constexpr float FadeDuration = 0.4f;
    // A fade that is still running would overwrite the new alpha.
    highlighting.Kill();
    if (animate) {
        highlighting = tweens::Fade(*activeCanvasGroup, active ? 1 : 0, FadeDuration);
    } else {
        activeCanvasGroup->SetAlpha(active ? 1 : 0);
    }
}

void CMenuLuckyWheelRewardBase::SetState(bool enabled) {
    canvasGroup->SetShown(enabled);
    if (!enabled) {
        lightningParticle->StopAndClear();
    }
}

void CMenuLuckyWheelRewardBase::Scale(float scale) {
    tweens::Kill(*scaleTransform);
    scaleTransform->SetLocalScale(scale);
}

Tween CMenuLuckyWheelRewardBase::ScaleAnimation(float target, bool isSpeedUp) {
    return tweens::Scale(*scaleTransform, target, isSpeedUp ? 0.2f : 0.4f);
}

// Four yoyo loops go up to 1.25 and back twice, so the prize ends at the scale it began with. This
// takes 1.2 seconds, or 0.72 when sped up. An odd number of loops would leave it enlarged.
Tween CMenuLuckyWheelRewardBase::PlayAnimation(bool isSpeedUp) {
    constexpr float PulseScale = 1.25f;
    return tweens::Scale(*scaleTransform, PulseScale, isSpeedUp ? 0.18f : 0.3f)
        .SetLoops(4, LoopType::Yoyo)
        .SetEase(Ease::InQuad);
}

void CMenuLuckyWheelRewardBase::PlayBoostParticle() {
    lightningParticle->Play();
    PlaySound(EAudioSound::SpinShocks);
}

ELuckyWheelRewardType CMenuLuckyWheelRewardBooster::Type() const {
    return ELuckyWheelRewardType::Boost;
}

void CMenuLuckyWheelRewardBooster::InitData(const CConfigLuckyWheelReward& reward) {
    CMenuLuckyWheelRewardBase::InitData(reward);
    // A multiplier of 2 gets two bolts, and any other gets three.
    icon->SetSprite(IconSprite({.emoji = "⚡", .copies = value == 2 ? 2 : 3}));
}

ELuckyWheelRewardType CMenuLuckyWheelRewardCurrency::Type() const {
    return ELuckyWheelRewardType::Currency;
}

// Needs the menu from Init, because the configured amount is adjusted to the highest unlocked
// region. The base's raw amount is replaced before the method returns.
void CMenuLuckyWheelRewardCurrency::InitData(const CConfigLuckyWheelReward& reward) {
    CMenuLuckyWheelRewardBase::InitData(reward);
    value = CConfigStatic::Regions()
                .GetModifiedCurrency({reward.Currency, reward.Value}, menu->HighestUnlockedRegion(), false)
                .Value;
    label->SetValue(value);
    icon->SetSprite(SpriteOf(reward.Currency, EImageSize::L_or_Xl));
}

void CMenuLuckyWheelRewardCurrency::BoostReward(int multiplier, bool animate) {
    // The value jumps at once and only the label takes its time, so Value() is right during the
    // animation. Boosts add up by multiplying: 150 becomes 300 after x2, and 900 after a further
    // x3.
    value *= multiplier;
    if (animate) {
        label->SetTargetValue(value);
    } else {
        label->SetValue(value);
    }
}

} // namespace tramvik
