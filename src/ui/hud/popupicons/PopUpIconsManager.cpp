/*
 * Receives gains into pop-up icons that stand in for main menu buttons. The manager passes a gain
 * to the icon of its type, and the icon's routine emits the particles, counts arrivals per
 * particle kind and hides the icon again after a short stay. Gains of a kind still in flight join
 * the running count. The manager needs Construct before Init, which subscribes to the building
 * stash.
 */
#include "ui/hud/popupicons/PopUpIconsManager.h"

#include "engine/logging/Debug.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Time.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CPopUpIcon::Construct(CMainMenu& menu) {
    mainMenu = menu;
}

void CPopUpIcon::LateUpdate() {
    if (lockers > 0) {
        // It would cover the number on the original.
        likeness->SetAlpha(IsOriginalInSight() ? 0 : 1);
    }
}

bool CPopUpIcon::IsOriginalInSight() const {
    const GameObject& button = mainMenu->ButtonRect(original).Object();
    // A button that is even partly faded counts as out of sight, so the likeness stays up until
    // the original is fully opaque.
    return button.IsActiveInHierarchy() && CanvasGroup::AlphaOf(button) == 1;
}

void CPopUpIcon::Run(CParticlesManager& particles, DataPtr data) {
    StartRoutine(Receive(particles, std::move(data)));
}

Routine CPopUpIcon::Receive(Ref<CParticlesManager> particles, DataPtr data) {
    // Lets one gain per frame through: the first to pass stamps the frame below, and the others
    // wait for the next one.
    co_await WaitWhile([this] { return lastEmissionFrame == Time::FrameCount(); });
    // The source may have gone during the wait.
    if (!data->Source) {
        co_return;
    }
    lastEmissionFrame = Time::FrameCount();
    const EParticleModule kind = data->ParticleModule();
    // Start and end both begin at the initial amount, and each gain then adds to the end. A gain
    // of 5 on 20, joined by one of 3, runs from 20 to 28; the initial amount of the second is
    // ignored.
    const bool isFirst =
        contexts.try_emplace(kind, CParticleContext{kind, data->InitialAmount, data->InitialAmount}).second;
    CParticleContext& context = contexts.at(kind);
    context.totalParticles +=
        valueVisual->EmitParticles(*particles, *data, Bind(this, [this, kind] { OnArrival(kind); }));
    context.endValue += data->Amount;
    valueVisual->UpdateVisual(context);
    // The routine that opened the context also waits for the joined particles, so just that one
    // locks and releases the icon.
    if (!isFirst) {
        co_return;
    }
    CaptureIcon();
    // The reference outlives the wait because a map keeps its elements in place when other kinds
    // are added or erased.
    co_await WaitWhile([&context] { return context.IsAbsorbingParticles(); });
    contexts.erase(kind);
    co_await WaitSeconds(stayTime);
    TryReturnIcon();
}

void CPopUpIcon::OnArrival(EParticleModule kind) {
    // Particles that land during a pulse do not start another, so punches do not pile up on the
    // scale.
    if (!pulseTween.IsActive()) {
        pulseTween = CTweenExtensions::DoSmallPunchScaleXY(
            IsOriginalInSight() ? mainMenu->ButtonRect(original) : likeness->GetRectTransform(), 0.2f);
    }
    CParticleContext& context = contexts.at(kind);
    ++context.particlesSoFar;
    valueVisual->UpdateVisual(context);
}

void CPopUpIcon::CaptureIcon() {
    // Lockers counts the contexts that need the icon, so with two kinds in flight the icon stays
    // until the second has finished its stay.
    if (lockers++ == 0) {
        icon->Object().SetActive(true);
        valueVisual->SetVisible(true);
    }
}

void CPopUpIcon::TryReturnIcon() {
    if (--lockers == 0) {
        icon->Object().SetActive(false);
        valueVisual->SetVisible(false);
    }
}

void CPopUpIconsManager::Construct(CMainMenu& menu, CPlayerDataCityManager& city) {
    mainMenu = menu;
    cityManager = city;
}

void CPopUpIconsManager::Init() {
    cityManager->OnBuildingAddedToStash += Bind(this, &CPopUpIconsManager::OnBuildingAdd);
}

void CPopUpIconsManager::OnBuildingAdd(ECityBuildingId id, RectTransform* source) {
    Run(EPopUpIconType::Buildings, std::make_shared<CPopUpBuildingData>(id, source, 0, 1));
}

void CPopUpIconsManager::Run(EPopUpIconType type, CPopUpIcon::DataPtr data) {
    if (!data->Source) {
        return;
    }
    // Checked first because at() would throw for a type without an icon, such as None.
    if (!icons.contains(type)) {
        CDebug::LogError(Format("There is no pop-up icon {0} to show", type));
        return;
    }
    icons.at(type)->Run(*mainMenu->ParticlesManager, std::move(data));
}

} // namespace tramvik
