/*
 * Keeps the label of stored amount and capacity in step with the player's materials, and runs the
 * particle flights that go with a change. A change arrives in UpdateWarehouseValue, which may
 * start a flight and then a count. After a flight the count waits until PulseOnParticle reports a
 * landing, then steps toward the total frame by frame. currentWarehouseValue is the number shown
 * and TargetValue the real one, and they differ while a count is pending or running. Outgoing
 * flights go through SendOut, which leaves the label alone.
 */
#include "ui/hud/statusbar/WarehouseHUD.h"

#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/ads/AdsAccessibilityManager.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/hud/statusbar/WarehouseMaterialDetail.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CWarehouseHUD::Construct(CMenuManagerGlobal& globalMenus, CMainMenu& menu, CPlayerDataManagerFacade& facade,
                              CGameModeManager& modes, CAdsAccessibilityManager& ads) {
    menuManager = globalMenus;
    mainMenu = menu;
    playerDataManagerFacade = facade;
    gameModeManager = modes;
    adsAccessibilityManager = ads;
}

void CWarehouseHUD::Init() {
    CPlayerDataManagerFacade& facade = *playerDataManagerFacade;
    materialDetail->Init(*facade.Materials);
    warehouseButton->OnClick.AddListener(Bind(this, &CWarehouseHUD::OpenWarehouse));
    facade.Materials->OnWarehouseCapacityChange += Bind(this, &CWarehouseHUD::OnWarehouseCapacityChange);
    facade.League->OnLeagueChanged += Bind(this, &CWarehouseHUD::OnWarehouseCapacityChange);
    facade.Materials->OnMaterialChanged += Bind(this, &CWarehouseHUD::UpdateWarehouseValue);
    gameModeManager->OnGameModeChange += Bind(materialDetail.Get(), &CWarehouseMaterialDetail::TryHideOnGameModeChange);

    // These events cover what UpgradeMarkerValue looks at, such as money, the tutorial and the ad.
    // A new condition there needs its event here, or the marker goes stale.
    const auto setMarker = Bind(this, &CWarehouseHUD::SetMarker);
    facade.City->OnPopulationChange += setMarker;
    facade.Currency->OnChangeSpecific.At(ECurrency::SoftCurrency) += setMarker;
    facade.Progress->OnTutorialStateCityBuildingUpgradeChanged += setMarker;
    facade.Profile->OnWarehouseUpgradeSeen += setMarker;
    adsAccessibilityManager->RegisterOnAdReady(EAdType::BuySpecialItemWarehouseIncrease, setMarker);

    // From here on OnEnable may read the facade; before Construct and Init it has nothing to show.
    isInitialized = true;
    SetMainValue(TargetValue());
    SetMarker();
}

void CWarehouseHUD::OnEnable() {
    // Deactivating it has ended any count.
    if (isInitialized) {
        SetMainValue(TargetValue());
    }
}

void CWarehouseHUD::OnHidden() {
    // While this is set, gains change the number without a flight to this counter, and the sidebar
    // has its materials entry enabled instead.
    isHidden = true;
    mainMenu->CurrenciesSidebar->EnableCurrency(ESidebarCurrencyType::Materials);
}

void CWarehouseHUD::OnUnhidden() {
    isHidden = false;
    mainMenu->CurrenciesSidebar->DisableCurrency(ESidebarCurrencyType::Materials);
}

void CWarehouseHUD::OpenWarehouse() {
    menuManager->OpenWarehouseMenu();
}

int CWarehouseHUD::TargetValue() const {
    return playerDataManagerFacade->Materials->GetTotalMaterialsAmount();
}

void CWarehouseHUD::SetMainValue(int value) {
    currentWarehouseValue = value;
    const int capacity = playerDataManagerFacade->Materials->WarehouseMaxCapacity();
    std::string stored = CValueFormatter::ToStringIntFormat(value);
    // A store that is exactly full is coloured too: 120 of 120 gets the colour, 119 of 120 does
    // not.
    if (value >= capacity) {
        stored = "<color=#" + CResources::Instance().ConfigColors.InsufficientAmount.Code() + ">" + stored + "</color>";
    }
    currentSlashTotalCapacity->SetText(stored + "/" + CValueFormatter::ToStringIntFormat(capacity));
}

void CWarehouseHUD::OnWarehouseCapacityChange() {
    // Passes the number shown, not the total, so that a running count is not cut short.
    SetMainValue(currentWarehouseValue);
    SetMarker();
}

void CWarehouseHUD::SetMarker() {
    mainMenu->MarkerManager->SetMarker(Bind(this, &CWarehouseHUD::UpgradeMarkerValue), upgradeMarker,
                                       *upgradeMarkerHolder, EUiMarkerType::Critical,
                                       EUiMarkerTextType::ExclamationMark);
}

int CWarehouseHUD::UpgradeMarkerValue() const {
    const CPlayerDataProfileManager& profile = *playerDataManagerFacade->Profile;
    // A level without info ends the upgrades. At level 5 the lookup asks for level 6, and if there
    // is none the marker stays at 0.
    if (playerDataManagerFacade->Progress->TutorialStateCityBuilding() != ETutorialStateCityBuilding::Done ||
        !CConfigStatic::Profile().GetWarehouseLevelInfo(profile.WarehouseLevel() + 1)) {
        return 0;
    }
    const bool offersAd = adsAccessibilityManager->IsAccessible(EAdType::BuySpecialItemWarehouseIncrease) &&
                          !profile.WarehouseUpgradeSeenToday();
    // The condition takes in both sides of the "or", so either reason alone gives 1: an ad offer
    // not seen today, or requirements that are met.
    return offersAd || !profile.HasMissingRequirementsToUpgradeWarehouse(false) ? 1 : 0;
}

void CWarehouseHUD::UpdateWarehouseValue(const MaterialChange& data) {
    if (data.Amount == 0) {
        SetMainValue(currentWarehouseValue);
        return;
    }
    if (Object().IsActiveInHierarchy()) {
        const bool flies = data.ParticleSourceOrTarget && data.Amount > 0 && !isHidden;
        if (flies) {
            FlyToWarehouse(data);
        }
        // A running count is not started again, since it reads TargetValue afresh in each step and
        // so takes in the new change.
        if (!valuesAnimationRoutine.IsRunning() && currentWarehouseValue != TargetValue()) {
            valuesAnimationRoutine = StartRoutine(AnimateValues(flies, data.Id));
        }
    } else {
        // There is no count on an inactive object, so the number jumps to the total.
        SetMainValue(TargetValue());
    }
    if (CParticlesManager::KindOf(data.Id) == EParticleModule::SpecialItems) {
        SetMarker();
    }
}

void CWarehouseHUD::FlyToWarehouse(const MaterialChange& data) {
    const int count = CParticleAmounts::Convert(data.Amount, EParticleModule::Materials);
    for (int i = 0; i < count; ++i) {
        PlaySound(EAudioSound::MaterialPopUp);
    }
    mainMenu->ParticlesManager->ShowGain(data.Amount, *data.ParticleSourceOrTarget);
    StartRoutine(DOParticleEmit(data.Id, count,
                                CRectTransformExtensions::WorldSpaceCenterPosition(*data.ParticleSourceOrTarget)));
}

// The arguments are taken by value because the routine can resume in a later frame, when the
// caller's change data may be gone.
Routine CWarehouseHUD::DOParticleEmit(EMaterialId material, int count, Vec3 start) {
    // Lets one emission out per frame, so three gains in the same frame leave in three different
    // ones.
    co_await WaitWhile([this] { return lastEmissionFrame == Time::FrameCount(); });
    lastEmissionFrame = Time::FrameCount();

    CParticlesManager& particles = *mainMenu->ParticlesManager;
    const EParticleModule kind = CParticlesManager::KindOf(material);
    CUiSheetParticleModulePooled& module = particles.TakeModule(kind, material);
    // The module belongs to this flight until the last callback returns it, under the same kind it
    // was taken with.
    module.Emit(count, 0, start, warehouseIcon.Get(), Bind(this, &CWarehouseHUD::PulseOnParticle),
                Bind(&particles, [&particles, &module, kind] { particles.ReturnModule(kind, module); }));
}

void CWarehouseHUD::PulseOnParticle() {
    hasParticleLanded = true;
    PlaySound(EAudioSound::Warehouse);
    // Landings during a pulse do not stack a second one. OnKill puts the scale back to 1, so a
    // pulse that is cut off leaves no odd size.
    if (!pulseTween.IsActive()) {
        pulseTween = CTweenExtensions::DoSmallPunchScaleXY(GetTransform(), 0.2f).OnKill(Bind(this, [this] {
            GetTransform().SetLocalScale(1);
        }));
    }
}

Routine CWarehouseHUD::AnimateValues(bool showParticles, EMaterialId changedMaterial) {
    const bool isUpwards = currentWarehouseValue < TargetValue();
    const int amount = std::min(updateDurationUpperCap, std::abs(TargetValue() - currentWarehouseValue));
    if (isUpwards && showParticles) {
        // Cleared before the wait, or an earlier landing would end it at once.
        hasParticleLanded = false;
        co_await WaitUntil([this] { return hasParticleLanded; });
    }
    // Worked out after the wait, so the flight takes nothing off the counting time. A change of 10
    // gets 10 / 50 * 2 = 0.4 seconds; one of 80 is capped at 50 and gets 2. Without the cast, 10 /
    // 50 would be 0 in whole numbers. A later end that is already set is kept.
    targetAnimationTime =
        std::max(targetAnimationTime,
                 Time::NowPrecise() + static_cast<double>(amount) / updateDurationUpperCap * updateDuration);
    increasePartialStep = 0;

    const auto isShort = [&] {
        return isUpwards ? currentWarehouseValue < TargetValue() : currentWarehouseValue > TargetValue();
    };
    // Stops once no more than a frame's time is left, so GetIncreaseSpeed divides by more than
    // Delta and its share stays below the whole.
    while (isShort() && targetAnimationTime - Time::NowPrecise() > Time::Delta()) {
        const int step = GetIncreaseSpeed();
        // The detail follows step by step only if it shows the material that started this count.
        if (materialDetail->IsSpecificMaterialShown() && materialDetail->MaterialShownInAddition() == changedMaterial) {
            materialDetail->TryUpdateValuePartial(step);
        }
        SetMainValue(currentWarehouseValue + step);
        co_await WaitFrame();
    }
    if (materialDetail->IsSpecificMaterialShown()) {
        materialDetail->SetCurrentValue();
    }
    // Settles on the exact total, also when the stock has meanwhile passed the number shown and
    // ended the loop early.
    SetMainValue(TargetValue());
}

int CWarehouseHUD::GetIncreaseSpeed() {
    const double remaining = TargetValue() - currentWarehouseValue - increasePartialStep;
    increasePartialStep += remaining / (targetAnimationTime - Time::NowPrecise()) * Time::Delta();
    const int step = CMath::RoundToInt(increasePartialStep);
    increasePartialStep -= step;
    return step;
}

void CWarehouseHUD::EmitParticlesFromWarehouse(const MaterialChange& data,
                                               Action<const SParticleModuleData&> onEmitCompleted,
                                               Action<const std::string&> onComplete, float emitDuration) {
    if (playerDataManagerFacade->Progress->TutorialState() < warehouseTutorialStateBasedItem->UnlockState()) {
        return;
    }
    CParticlesManager& particles = *mainMenu->ParticlesManager;
    const EParticleModule kind = CParticlesManager::KindOf(data.Id);
    SendOut(particles, kind, particles.TakeModule(kind, data.Id), data, emitDuration, onEmitCompleted, onComplete);
}

void CWarehouseHUD::EmitParticlesFromWarehouseToFactory(const MaterialChange& data, float emitDuration,
                                                        float moveSpeedMod) {
    if (playerDataManagerFacade->Progress->TutorialState() < warehouseTutorialStateBasedItem->UnlockState()) {
        return;
    }
    CParticlesManager& particles = *mainMenu->FactoryParticlesManager;
    CUiSheetParticleModulePooled& module =
        particles.TakeModule(EParticleModule::Materials, data.Id, EImageSize::S_or_M);
    module.SetMoveSpeedMod(moveSpeedMod);
    SendOut(particles, EParticleModule::Materials, module, data, emitDuration, {}, {});
}

void CWarehouseHUD::SendOut(CParticlesManager& particles, EParticleModule kind, CUiSheetParticleModulePooled& module,
                            const MaterialChange& data, float emitDuration,
                            const Action<const SParticleModuleData&>& onArrival,
                            const Action<const std::string&>& onComplete) {
    const auto onLanded = [&module, onArrival](const SParticleModuleData& arrival) {
        // After a forced blend-out arrivals are no longer passed on, while onAllLanded still
        // reports the end and returns the module.
        if (!module.BlendOutForced()) {
            onArrival(arrival);
        }
    };
    // Both callbacks outlive this call, so they copy the actions. The module and the manager are
    // held by reference and must last until the flight ends.
    const auto onAllLanded = [this, &particles, &module, kind, onComplete](const std::string& emission) {
        onComplete(emission);
        particles.ReturnModule(kind, module);
        std::erase(activeModulesEmittingFromWarehouse, &module);
    };
    // Entered before Emit, so that onAllLanded finds the entry to erase however soon it comes.
    activeModulesEmittingFromWarehouse.emplace_back(module);
    // The sign does not matter here: -30 and 30 send out the same number of particles.
    module.Emit(CParticleAmounts::Convert(std::abs(data.Amount), EParticleModule::Materials), emitDuration,
                warehouseIcon->Position(), data.ParticleSourceOrTarget.Get(), Bind(this, onLanded),
                Bind(this, onAllLanded));
}

void CWarehouseHUD::BlendOutEmittingParticlesFromWarehouse() {
    // onAllLanded erases from this vector, so a flight must not end inside SetForcedBlendOut.
    for (const Ref<CUiSheetParticleModulePooled>& module : activeModulesEmittingFromWarehouse) {
        module->SetForcedBlendOut(0.05f);
    }
}

} // namespace tramvik
