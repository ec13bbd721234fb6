/*
 * Runs one counter from its first gain until it is free again. The Run methods lead to StartGain,
 * which sets the pictures, launches Emit and makes sure Show is running. Arriving particles call
 * OnParticleFinished, which moves their share of the gain into the number and prolongs the stay.
 * Show waits for both the time and the particles, slides the pill out and lets Free reset the
 * state. Construct and Init have to come before the first gain.
 */
#include "ui/hud/sidebar/CurrenciesSidebarItem.h"

#include "art/kit/Icons.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CCurrenciesSidebarItem::Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu) {
    playerDataManagerFacade = facade;
    mainMenu = menu;
}

void CCurrenciesSidebarItem::Init(float staySeconds, float height) {
    stayDuration = staySeconds;
    // Has to be read while the pill is still at its off-screen position, because both slides are
    // computed from it.
    hiddenPosition = GetRectTransform().AnchoredPosition().x;
    GetRectTransform().SetAnchoredPosition({hiddenPosition, height});
    Free();
}

void CCurrenciesSidebarItem::RunDispatcher(EDispatcher id, RectTransform& source) {
    // A dispatcher counts as a gain of one and flies with its own sprite.
    StartGain(ESidebarCurrencyType::Dispatcher, {1, source, SpriteOf(id)});
}

void CCurrenciesSidebarItem::RunFrame(ECompanyIconFrame id, RectTransform& source) {
    StartGain(ESidebarCurrencyType::Frame, {1, source, CResources::Instance().PlayerFrames[id].Frame()});
}

void CCurrenciesSidebarItem::RunAvatar(ECompanyIcon id, RectTransform& source) {
    StartGain(ESidebarCurrencyType::Avatar, {1, source, CResources::Instance().PlayerIcons[id].Icon()});
}

void CCurrenciesSidebarItem::RunMaterial(EMaterialId id, int amount, RectTransform& source) {
    StartGain(ESidebarCurrencyType::Materials, {amount, source, SpriteOf(id, EImageSize::L_or_Xl), id});
}

void CCurrenciesSidebarItem::RunMaterialsGrouped(EMaterialId id, int amount, RectTransform& source) {
    // Without a picture the item shows the sprite of the Materials particle kind, while the id
    // still selects the module in Emit.
    StartGain(ESidebarCurrencyType::MaterialsGrouped, {amount, source, nullptr, id});
}

void CCurrenciesSidebarItem::StartGain(ESidebarCurrencyType type, const SGain& gain) {
    currentType = type;
    material = gain.material;
    // Free left the object inactive, so it is switched on before the routines start.
    Object().SetActive(true);
    SetImages(gain);
    finishTime = Time::NowPrecise() + stayDuration;

    // The number of particles, which can differ from the amount gained.
    const int count = CParticleAmounts::Convert(gain.amount, SSidebarKind::Of(type).particles);
    // Added rather than assigned, because a second gain may join while particles of the first are
    // still flying.
    runningParticles += count;
    runningAmount += gain.amount;
    // The start position is taken now, so Emit does not depend on where the source is after its
    // wait.
    StartRoutine(Emit(gain, CRectTransformExtensions::WorldSpaceCenterPosition(*gain.source), count));
    WriteValue();

    // A gain can come during the slide-out. Show has already ended by then, so it is started again
    // and brings the pill back from where it is.
    hideTween.Kill();
    // A Show that is still waiting needs no restart: it sees the later finishTime and the added
    // particles.
    if (!showRoutine.IsRunning()) {
        showRoutine = StartRoutine(Show());
    }
}

void CCurrenciesSidebarItem::SetImages(const SGain& gain) {
    const SSidebarKind& kind = SSidebarKind::Of(currentType);
    SpritePtr home = kind.home ? IconSprite(kind.home) : nullptr;
    SpritePtr picture = gain.picture ? gain.picture : CParticlesManager::SpriteOfKind(kind.particles);
    // Kinds without a home emoji borrow the button picture of the running live event. If no event
    // is active, home stays null and its box is hidden below.
    if (!kind.home && playerDataManagerFacade->LiveEvents->IsEventActive()) {
        const CConfigLiveEvent& event =
            CResources::Instance().LiveEvents[playerDataManagerFacade->LiveEvents->ActiveLiveEvent()];
        home = event.GetGraphicsForPlacement(ELiveEventGraphicsPlacement::MainMenuButton);
        // Event tokens look different in each event, so the event's own token replaces the general
        // sprite.
        if (currentType == ESidebarCurrencyType::EventToken) {
            picture = event.GetGraphicsForPlacement(ELiveEventGraphicsPlacement::TokenM);
        }
    }
    buttonImage->SetSprite(home);
    buttonImage->Object().Parent()->SetActive(home != nullptr);
    iconImage->SetSprite(picture);
    frameBg->SetActive(currentType == ESidebarCurrencyType::Frame);
    // A grouped item has no single amount to show.
    amountText->Object().SetActive(currentType != ESidebarCurrencyType::MaterialsGrouped);
}

// Takes the gain by value because the routine can outlive the temporary that the Run methods pass
// by reference.
Routine CCurrenciesSidebarItem::Emit(SGain gain, Vec3 start, int count) {
    // Lets an item emit once per frame. When two gains come in the same frame, the second waits
    // for a later one.
    co_await WaitWhile([this] { return lastEmissionFrame == Time::FrameCount(); });
    lastEmissionFrame = Time::FrameCount();

    CParticlesManager& particles = *mainMenu->ParticlesManager;
    const Action<const SParticleModuleData&> onArrival = Bind(this, &CCurrenciesSidebarItem::OnParticleFinished);
    particles.ShowPopNumber("+" + CValueFormatter::ToStringIntFormat(gain.amount), start);
    if (gain.material != EMaterialId::None) {
        const bool isGrouped = currentType == ESidebarCurrencyType::MaterialsGrouped;
        const EParticleModule kind = isGrouped ? EParticleModule::Materials : CParticlesManager::KindOf(gain.material);
        // Materials use a module taken from a pool for this emission, and the last callback hands
        // it back.
        CUiSheetParticleModulePooled& module = particles.TakeModule(kind, gain.material);
        module.Emit(count, 0, start, &iconImage->GetTransform(), onArrival,
                    Bind(&particles, [&particles, &module, kind] { particles.ReturnModule(kind, module); }));
        co_return;
    }
    CUiSheetParticleModule& module = *particles.Item(SSidebarKind::Of(currentType).particles);
    // The module belongs to the particle kind, not to this item. Frame and Avatar even share one,
    // so the picture is set before each such emission.
    if (gain.picture) {
        module.SetSprite(gain.picture, false, false);
    }
    module.Emit(count, 0, start, &iconImage->GetTransform(), onArrival);
}

void CCurrenciesSidebarItem::OnParticleFinished() {
    // Ignores arrivals after Free has cleared the counters, and keeps the division below from
    // dividing by zero.
    if (runningParticles == 0) {
        return;
    }
    PlayArrivalSound();
    // Each particle takes an equal share of what is left, and the last takes the rest, so rounding
    // loses nothing. A gain of 10 with 3 particles counts 3, 3 and 4.
    runningAmount -= runningAmount / runningParticles--;
    if (!punchTween.IsActive()) {
        punchTween = CTweenExtensions::DoSmallPunchScaleXY(iconImage->Object().Parent()->GetTransform(), 0.3f);
    }
    // Every counted arrival restarts the stay, so the final number remains readable for the full
    // duration.
    finishTime = Time::NowPrecise() + stayDuration;
    WriteValue();
}

void CCurrenciesSidebarItem::PlayArrivalSound() const {
    using enum ESidebarCurrencyType;
    // Materials and weekend points match none of these branches and arrive without a sound.
    if (const ECurrency currency = SSidebarKind::Of(currentType).currency; currency != ECurrency::None) {
        CAudioController::Instance().PlayCurrencyGain(currency);
    } else if (currentType == Dispatcher || currentType == Frame || currentType == Avatar) {
        PlaySound(EAudioSound::Screws);
    } else if (currentType == LeaguePoints) {
        PlaySound(EAudioSound::Trophy);
    }
}

int CCurrenciesSidebarItem::ShownValue() {
    using enum ESidebarCurrencyType;
    switch (currentType) {
    case Dispatcher:
        return playerDataManagerFacade->Dispatchers->TotalDispatchersCount();
    case LeaguePoints:
        return playerDataManagerFacade->League->LeaguePoints();
    case Frame:
    case Avatar:
        // Read once per showing and cleared by Free, so later changes of the unlocked count do not
        // move the number. With 7 unlocked, the item shows 8 - 1 = 7 while the gain is in flight
        // and 8 once it has landed.
        if (!visualsInitialValue) {
            visualsInitialValue = currentType == Frame ? playerDataManagerFacade->Profile->GetUnlockedFrames()
                                                       : playerDataManagerFacade->Profile->GetUnlockedIcons();
        }
        return *visualsInitialValue + 1;
    case Materials:
        return playerDataManagerFacade->Materials->GetAmount(material);
    case MaterialsGrouped:
        return 0;
    case WeekendCityBuildingPoint:
    case WeekendLevelUpPoint:
        return playerDataManagerFacade->WeekendMiniEvents->GetMyPoints();
    // The remaining kinds have a currency in the table. For None the lookup throws, so a free item
    // must not be asked for its value.
    default:
        return playerDataManagerFacade->Currency->GetCurrencyAmount(SSidebarKind::Of(currentType).currency);
    }
}

void CCurrenciesSidebarItem::WriteValue() {
    // The player data is taken to include the gain already, so the part still in flight is
    // subtracted. A balance of 150 after a gain of 50 starts at 100 and climbs to 150.
    amountText->SetText(std::to_string(ShownValue() - runningAmount));
}

Routine CCurrenciesSidebarItem::Show() {
    tweens::AnchoredMoveX(GetRectTransform(), hiddenPosition - SlideDistance, SlideSeconds);
    // Time alone is not enough, as slow particles would reach a pill that has left. Both values
    // are read anew at each check, so later gains extend the wait.
    co_await WaitUntil([this] { return Time::NowPrecise() >= finishTime && runningParticles == 0; });
    // The item keeps its kind until the slide has finished, so it does not count as free while
    // still visible.
    hideTween = tweens::AnchoredMoveX(GetRectTransform(), hiddenPosition, SlideSeconds)
                    .OnComplete(Bind(this, &CCurrenciesSidebarItem::Free));
}

void CCurrenciesSidebarItem::Free() {
    // This is what makes IsFree true.
    currentType = ESidebarCurrencyType::None;
    material = EMaterialId::None;
    runningParticles = 0;
    runningAmount = 0;
    visualsInitialValue.reset();
    Object().SetActive(false);
}

} // namespace tramvik
