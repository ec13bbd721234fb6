/*
 * Turns a gain into particles and turns their arrivals into what the pop-up icon shows. The screw
 * counter moves from the old value to the new one as particles land; the building visual sends a
 * single picture and plays a sound when it lands. EmitParticles returns the number of arrivals the
 * caller has to wait for.
 */
#include "ui/hud/popupicons/PopUpIconValueVisual.h"

#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

int CParticleContext::CurrentValue() const {
    if (!IsAbsorbingParticles()) {
        return endValue;
    }
    // With 100 before, 110 after and 2 of 4 particles landed, this gives 105. The cast keeps 2 / 4
    // from becoming 0 in integer division, and the check above rules out a total of 0.
    return CMath::RoundToInt(startValue +
                             static_cast<double>(particlesSoFar) / totalParticles * (endValue - startValue));
}

int CPopUpIconValueVisualBase::EmitParticles(CParticlesManager& particles, const CPopUpIconData& data,
                                             const Action<>& onArrival) {
    return particles.EmitGain(data.ParticleModule(), data.Amount, *data.Source, GetTransform(),
                              Bind(this, [onArrival] { onArrival(); }));
}

void CPopUpIconValueVisualScrew::SetVisible(bool state) {
    IsVisible = state;
    OnVisibilityChanged.Invoke();
}

void CPopUpIconValueVisualScrew::UpdateVisual(const CParticleContext& context) {
    text->SetText(std::to_string(context.CurrentValue()));
    if (CParticlesManager::IsScrew(context.particleModule)) {
        icon->SetSprite(CParticlesManager::SpriteOfKind(context.particleModule));
    } else {
        CDebug::LogError(Format("{0} are no screws, so the icon stays as it is", context.particleModule));
    }
}

int CPopUpIconValueVisualBuilding::EmitParticles(CParticlesManager& particles, const CPopUpIconData& data,
                                                 const Action<>& onArrival) {
    // Null means a dispatcher. Data of a third type would make the reference cast below throw.
    const auto* building = dynamic_cast<const CPopUpBuildingData*>(&data);
    const auto onLanded = [onArrival, sound = building ? EAudioSound::BuildingFromDaily : EAudioSound::Screws] {
        PlaySound(sound);
        onArrival();
    };
    CUiSheetParticleModule& module = *particles.Item(data.ParticleModule());
    // The module is shared by all flights of its kind, so the picture is set before each emission.
    module.SetSprite(building ? SpriteOf(building->Id) : SpriteOf(dynamic_cast<const CPopUpDispatcherData&>(data).Id),
                     true, false);
    module.Emit(1, 0, CRectTransformExtensions::WorldSpaceCenterPosition(*data.Source), &GetTransform(),
                Bind(this, onLanded));
    // Matches the single particle emitted above; a larger number would leave the icon waiting for
    // arrivals that never come.
    return 1;
}

} // namespace tramvik
