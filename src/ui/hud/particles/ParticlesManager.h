#pragma once

#include "core/assets/ids/ImageSize.h"
#include "engine/pools/SimplePool.h"
#include "platform/tween/Tween.h"
#include "ui/hud/particles/ParticleAmounts.h"
#include "ui/hud/particles/SkipItFadeoutParticle.h"
#include "ui/hud/particles/UiSheetParticleModulePooled.h"

#include <map>

namespace tramvik {

class Canvas;
class Label;

/// Flies gains across the screen to their counters, and pops their amounts up where they were made.
class CParticlesManager final : public Component {
public:
    /// A canvas with a module for every kind, in front of the menus.
    static CParticlesManager& Build(GameObject& root);

    /// Logs an error, and gives `None`, for a currency that has no particles.
    static EParticleModule CurrencyToParticles(ECurrency currency);
    /// What flies for a kind, unless its emitter sets something else.
    static SpritePtr SpriteOfKind(EParticleModule kind);
    static bool IsScrew(EParticleModule kind) {
        return kind >= EParticleModule::CommonScrew && kind <= EParticleModule::LegendaryScrew;
    }
    /// `SpecialItems` or `Materials`.
    static EParticleModule KindOf(EMaterialId material);

    void Init();

    /// The one module of a kind; null, with an error, for `None`. For the two pooled kinds it is a free one each time,
    /// to be handed back by `ReturnModule`.
    CUiSheetParticleModule* Item(EParticleModule kind);
    /// A module of a pooled kind that shows the material.
    CUiSheetParticleModulePooled& TakeModule(EParticleModule type, EMaterialId material,
                                             EImageSize size = EImageSize::L_or_Xl);
    void ReturnModule(EParticleModule type, CUiSheetParticleModulePooled& module);

    /// The usual gain: its pop number, and its particles from the source's middle. Returns how many fly.
    int EmitGain(EParticleModule kind, int amount, const RectTransform& source, Transform& target,
                 const Action<const SParticleModuleData&>& onArrival = {});

    void ShowPopNumber(std::string_view content, const RectTransform& source);
    void ShowPopNumber(std::string_view content, Vec3 worldPosition);
    /// "+1 500".
    void ShowGain(int amount, const RectTransform& source);
    void SetParticlesVisible(bool state);

    CSkipItFadeoutParticlePool SkipItFadeoutParticles;
    float popUpNumberStayTime = 1;
    float popUpNumberFadeTime = 0.3f;

private:
    struct CPopUpNumber {
        Ref<Label> Text;
        Tween Sequence{};

        bool IsAvailable() const { return !Sequence.IsActive(); }
    };

    using ModulePool = CSimplePool<CUiSheetParticleModulePooled>;

    static Label& BuildPopUpNumber(GameObject& root);

    /// On screen, and on a line of its own where other numbers are in the way.
    Vec2 FindPlaceFor(const Label& text, Vec2 wanted) const;
    /// Null for a kind that is not pooled.
    ModulePool* PoolOf(EParticleModule type);

    std::map<EParticleModule, Ref<CUiSheetParticleModule>> modules;
    std::optional<ModulePool> materialsPool;
    std::optional<ModulePool> specialMaterialsPool;
    std::vector<CPopUpNumber> popUpNumbersPool;
    Ref<GameObject> pooledModulesParent;
    Ref<Canvas> canvas;
};

} // namespace tramvik
