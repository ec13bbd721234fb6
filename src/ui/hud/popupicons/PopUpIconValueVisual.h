#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "ui/hud/popupicons/PopUpIconData.h"

namespace tramvik {

class CParticlesManager;
class Image;
class Label;

/// The particles of one kind that are flying into an icon, and the counter's values before and after them.
struct CParticleContext {
    int CurrentValue() const;
    bool IsAbsorbingParticles() const { return particlesSoFar < totalParticles; }

    EParticleModule particleModule = EParticleModule::None;
    int startValue = 0;
    int endValue = 0;
    int totalParticles = 0;
    int particlesSoFar = 0;
};

/// Where the particles of a pop-up icon land, and what it shows of them.
class CPopUpIconValueVisualBase : public UiComponent {
public:
    virtual void SetVisible(bool /*state*/) {}
    virtual void UpdateVisual(const CParticleContext& /*context*/) {}
    /// Returns how many fly.
    virtual int EmitParticles(CParticlesManager& particles, const CPopUpIconData& data, const Action<>& onArrival);
};

/// A counter of screws.
class CPopUpIconValueVisualScrew final : public CPopUpIconValueVisualBase {
public:
    static CPopUpIconValueVisualScrew& Build(GameObject& root);

    void SetVisible(bool state) override;
    void UpdateVisual(const CParticleContext& context) override;

    bool IsVisible = false;
    CEvent<> OnVisibilityChanged;

private:
    Ref<Label> text;
    Ref<Image> icon;
};

/// Takes one picture of a building, or of a dispatcher, and counts nothing.
class CPopUpIconValueVisualBuilding final : public CPopUpIconValueVisualBase {
public:
    int EmitParticles(CParticlesManager& particles, const CPopUpIconData& data, const Action<>& onArrival) override;
};

} // namespace tramvik
