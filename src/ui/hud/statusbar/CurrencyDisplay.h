#pragma once

#include "platform/canvas/UiComponent.h"
#include "playerdata/rewards/ParticleSourcePositions.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"

namespace tramvik {

class Button;
class CMainMenu;
class CPlayerDataManagerFacade;
class CUiSheetParticleModule;
class Label;

/// The counter of one currency: gains fly in and count it up, losses count it down, and a tap leads to the shop.
class CCurrencyDisplay : public UiComponent, public CMainMenuButtonsLayout::IHidableMenuButton {
public:
    /// Whether a tap on the pill leads to the shop, and whether a plus sign says so.
    enum class EShopButton { None, Pill, Plus };

    static CCurrencyDisplay& Build(GameObject& root, ECurrency currency, EShopButton shop = EShopButton::Plus);

    /// Once, by its owner. Gains fly to it only after `OnUnhidden`.
    virtual void Init(CMainMenu& menu, CPlayerDataManagerFacade& facade);
    void OnHidden() override;
    void OnUnhidden() override;
    virtual void SetValue(int value);
    virtual void UpdateValue(int difference, RectTransform* particleStart);

    /// Null for the icon.
    void SetParticlesTarget(Transform* target);
    void SetVisible(bool state);
    void EnableParticles(bool state) { useParticles = state; }

    ECurrency Type() const { return type; }
    int CurrentValue() const { return currentValue; }

protected:
    /// For views: makes its own object a pill, and sets the fields below.
    void BuildPill(ECurrency currency, EShopButton shop);

    virtual int TargetValue() const;
    virtual void PlayParticleFinishSound();
    virtual void RegisterChangeCallback();
    virtual void UnregisterChangeCallback();
    virtual void OnButtonClick();
    void OnEnable() override;
    void OnDisable() override;
    /// Whether gains are shown here, or by the sidebar.
    virtual void TellSidebar(bool showsGains) const;
    CUiSheetParticleModule& ParticleModule() const;

    ECurrency type = ECurrency::None;
    EParticleModule particlesType = EParticleModule::None;
    Ref<Label> text;
    Ref<Button> shopButton;
    Ref<RectTransform> icon;
    /// A loss of the cap or more takes the whole duration.
    float updateDuration = 1;
    int updateDurationUpperCap = 50;
    bool useParticles = true;

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    int currentValue = 0;
    bool isHidden = true;

private:
    void OnParticleFinish();
    Routine AnimateSubtract();
    int GetIncreaseSpeed();

    Ref<Transform> particleTarget;
    Tween pulseTween;
    RoutineHandle subtractRoutine;
    float targetAnimationTime = 0;
    float increasePartialStep = 0;
    int particlesLeft = 0;
};

/// The counter of hard currency, where spending makes a splash.
class CHardCurrencyDisplay final : public CCurrencyDisplay {
public:
    static CHardCurrencyDisplay& Build(GameObject& root);

    void UpdateValue(int difference, RectTransform* particleStart) override;

private:
    EParticleModule splashParticlesType = EParticleModule::HardCurrencySplash;
};

} // namespace tramvik
