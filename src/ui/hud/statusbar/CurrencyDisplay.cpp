/*
 * Keeps a currency counter in step with the player's balance. A change reaches UpdateValue, which
 * sends particles for a gain, starts a count-down for a loss, or sets the number directly when
 * neither can be shown. Each finished particle adds its share of the difference. While the counter
 * is active and not hidden, it disables its currency in the sidebar, and hands it back otherwise.
 * Init has to run first, as it supplies the menu and the player data that the rest uses.
 */
#include "ui/hud/statusbar/CurrencyDisplay.h"

#include "core/audio/AudioController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToShop.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CCurrencyDisplay::Init(CMainMenu& menu, CPlayerDataManagerFacade& facade) {
    mainMenu = menu;
    playerDataManagerFacade = facade;
    // Null selects the icon, so particles have a target before the first change can arrive.
    SetParticlesTarget(nullptr);
    RegisterChangeCallback();
    ParticleModule().OnParticleFinished += Bind(this, &CCurrencyDisplay::OnParticleFinish);
    SetValue(TargetValue());
    if (shopButton) {
        shopButton->OnClick.AddListener(Bind(this, &CCurrencyDisplay::OnButtonClick));
    }
}

void CCurrencyDisplay::OnEnable() {
    // Deactivating it has ended any count-down.
    if (mainMenu && particlesLeft == 0) {
        SetValue(TargetValue());
    }
    if (!isHidden) {
        TellSidebar(true);
    }
}

void CCurrencyDisplay::OnDisable() {
    if (!isHidden) {
        TellSidebar(false);
    }
}

void CCurrencyDisplay::RegisterChangeCallback() {
    playerDataManagerFacade->Currency->OnChangeSpecific.At(type) += Bind(this, &CCurrencyDisplay::UpdateValue);
}

void CCurrencyDisplay::UnregisterChangeCallback() {
    playerDataManagerFacade->Currency->OnChangeSpecific.At(type) -= Bind(this, &CCurrencyDisplay::UpdateValue);
}

void CCurrencyDisplay::OnHidden() {
    isHidden = true;
    TellSidebar(false);
}

void CCurrencyDisplay::OnUnhidden() {
    isHidden = false;
    // If it is unhidden while inactive, the sidebar keeps showing the gains until OnEnable takes
    // over.
    TellSidebar(Object().IsActiveInHierarchy());
}

void CCurrencyDisplay::TellSidebar(bool showsGains) const {
    // Covers calls before Init as well as a menu without a sidebar.
    if (!mainMenu || !mainMenu->CurrenciesSidebar) {
        return;
    }
    if (showsGains) {
        mainMenu->CurrenciesSidebar->DisableCurrency(type);
    } else {
        mainMenu->CurrenciesSidebar->EnableCurrency(type);
    }
}

int CCurrencyDisplay::TargetValue() const {
    return playerDataManagerFacade->Currency->GetCurrencyAmount(type);
}

CUiSheetParticleModule& CCurrencyDisplay::ParticleModule() const {
    return *Ref(mainMenu->ParticlesManager->Item(particlesType));
}

void CCurrencyDisplay::SetValue(int value) {
    currentValue = value;
    text->SetText(CValueFormatter::ToStringIntFormat(value));
}

void CCurrencyDisplay::SetParticlesTarget(Transform* target) {
    particleTarget = target ? target : icon.Get();
}

void CCurrencyDisplay::SetVisible(bool state) {
    if (auto* canvasGroup = Object().Find<CanvasGroup>()) {
        canvasGroup->SetShown(state);
    }
}

void CCurrencyDisplay::UpdateValue(int difference, RectTransform* particleStart) {
    const bool wasCountingDown = subtractRoutine.IsRunning();
    if (wasCountingDown || particlesLeft > 0) {
        StopRoutine(subtractRoutine);
        // Cuts the running animation short and goes to the balance just before this change. If a
        // gain of 30 makes it 130, the number jumps to 100 and the new animation starts there.
        SetValue(TargetValue() - difference);
    }
    const bool isActive = Object().IsActiveInHierarchy();
    if (difference > 0 && particleStart && useParticles && !isHidden && isActive) {
        // Adds to the particles still in flight, so old and new ones share the remaining
        // difference.
        particlesLeft +=
            mainMenu->ParticlesManager->EmitGain(particlesType, difference, *particleStart, *particleTarget);
    } else if (difference < 0 && isActive) {
        subtractRoutine = StartRoutine(AnimateSubtract());
    } else if (difference != 0) {
        // Reached by a gain without a source, with particles off, or while hidden, and by any
        // change while inactive.
        SetValue(TargetValue());
    }
}

void CCurrencyDisplay::OnParticleFinish() {
    // The module also reports what others have sent.
    if (particlesLeft == 0 && (!useParticles || isHidden)) {
        return;
    }
    if (!ParticleModule().BlendOutForced()) {
        PlayParticleFinishSound();
        if (!pulseTween.IsActive()) {
            pulseTween = CTweenExtensions::DoSmallPunchScaleXY(GetTransform(), 0.2f);
        }
    }
    if (particlesLeft > 0) {
        // Divides what is left by the particles left, so the last one lands exactly on the
        // balance. From 100 to 130 with 3 particles, it shows 110, 120 and 130.
        SetValue(currentValue + (TargetValue() - currentValue) / particlesLeft--);
    }
}

void CCurrencyDisplay::PlayParticleFinishSound() {
    CAudioController::Instance().PlayCurrencyGain(type);
}

Routine CCurrencyDisplay::AnimateSubtract() {
    // Small losses run shorter: with the defaults, a loss of 10 takes 10 / 50 of a second, and 50
    // or more takes a full second.
    const int loss = std::min(updateDurationUpperCap, currentValue - TargetValue());
    targetAnimationTime =
        Time::Now() + updateDuration * static_cast<float>(loss) / static_cast<float>(updateDurationUpperCap);
    increasePartialStep = 0;
    // Stops once no more than a frame's time is left, which keeps the divisor in GetIncreaseSpeed
    // above zero.
    while (TargetValue() < currentValue && targetAnimationTime - Time::Now() > Time::Delta()) {
        SetValue(std::max(currentValue + GetIncreaseSpeed(), 0));
        co_await WaitFrame();
    }
    // Settles any remainder that the rounded steps have left.
    SetValue(TargetValue());
}

int CCurrencyDisplay::GetIncreaseSpeed() {
    const float remaining = static_cast<float>(TargetValue() - currentValue) - increasePartialStep;
    // Carries the fraction between frames, so slow counts still progress. With 10 to lose, 0.2 s
    // left and a frame of 0.016 s, it becomes -0.8; the step is -1 and 0.2 is carried over.
    increasePartialStep += Time::Delta() * remaining / (targetAnimationTime - Time::Now());
    const int step = CMath::RoundToInt(increasePartialStep);
    increasePartialStep -= static_cast<float>(step);
    return step;
}

void CCurrencyDisplay::OnButtonClick() {
    const auto request = std::make_shared<CGoToShop>();
    // Both key currencies lead to boxes in the Vehicles tab instead of to a currency offer.
    if (type == ECurrency::HardKey) {
        request->SetGoToSpecial(EShopMenuTab::Vehicles, CGoToShop::ESpecialFlag::SpecialItemBox);
    } else if (type == ECurrency::SoftKey) {
        request->SetGoToSpecial(EShopMenuTab::Vehicles, CGoToShop::ESpecialFlag::ShowBasicVehicleBoxes);
    } else {
        request->SetGoToShopCurrency(type);
    }
    SendGoTo(*this, request, CGoToSource(EGoToSource::MainMenuCurrencyBubble));
}

void CHardCurrencyDisplay::UpdateValue(int difference, RectTransform* particleStart) {
    CCurrencyDisplay::UpdateValue(difference, particleStart);
    // The splash is only an effect on top of the base count-down, so its particles are not added
    // to particlesLeft.
    if (difference < 0 && particleStart) {
        // The difference is negative here, so its sign is turned to get the amount spent.
        const int count = CParticleAmounts::Convert(-difference, splashParticlesType);
        mainMenu->ParticlesManager->Item(splashParticlesType)
            ->Emit(count, 0, CRectTransformExtensions::WorldSpaceCenterPosition(*particleStart), icon.Get());
    }
}

} // namespace tramvik
