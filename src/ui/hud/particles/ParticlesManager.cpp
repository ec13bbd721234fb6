/*
 * Sends particles flying from a place on the screen to a target and lets numbers pop up where
 * something was gained. Materials and special items draw their modules from pools, while other
 * kinds have one fixed module each in `modules`. `EmitGain` joins the two effects: `Item` finds
 * the module, `CParticleAmounts` sets the count and `ShowGain` shows the amount itself. `Init`
 * must run first, as it creates the pools.
 */
#include "ui/hud/particles/ParticlesManager.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "core/assets/Looks.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/Canvas.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

EParticleModule CParticlesManager::CurrencyToParticles(ECurrency currency) {
    const EParticleModule kind = CParticleSourcePositions::FindParticles(currency);
    // The error is logged and `None` still goes back to the caller, who has to expect it.
    if (kind == EParticleModule::None) {
        CDebug::LogError(Format("The currency {0} has no particles, so none fly", currency));
    }
    return kind;
}

EParticleModule CParticlesManager::KindOf(EMaterialId material) {
    return CConfigStatic::Materials().IsMaterialSpecialItemType(material) ? EParticleModule::SpecialItems
                                                                          : EParticleModule::Materials;
}

void CParticlesManager::Init() {
    for (auto* swapper : Object().FindAllInChildren<ILiveEventGraphicsSwapper>()) {
        swapper->Set();
    }
    constexpr int ModulesAhead = 3;
    using Module = CUiSheetParticleModulePooled;
    materialsPool.emplace(Template<Module>("Materials", &Module::Build, false), ModulesAhead, *pooledModulesParent);
    specialMaterialsPool.emplace(Template<Module>("SpecialItems", &Module::Build, true), ModulesAhead,
                                 *pooledModulesParent);
    SkipItFadeoutParticles.Init(Object());
}

CParticlesManager::ModulePool* CParticlesManager::PoolOf(EParticleModule type) {
    // Null means that the kind has no pool. Before `Init` the pools are empty optionals, and
    // `value()` would throw.
    return type == EParticleModule::Materials      ? &materialsPool.value()
           : type == EParticleModule::SpecialItems ? &specialMaterialsPool.value()
                                                   : nullptr;
}

CUiSheetParticleModule* CParticlesManager::Item(EParticleModule kind) {
    if (ModulePool* pool = PoolOf(kind)) {
        // Each call takes another module out of the pool, to be given back through `ReturnModule`;
        // a fixed module below is the same one every time.
        return &pool->Get().item;
    }
    const auto module = modules.find(kind);
    if (module == modules.end()) {
        CDebug::LogError(Format("There are no particles {0}", kind));
        return nullptr;
    }
    return module->second.Get();
}

CUiSheetParticleModulePooled& CParticlesManager::TakeModule(EParticleModule type, EMaterialId material,
                                                            EImageSize size) {
    // The type must be one that has a pool, because the result is used as a pooled module without
    // a test.
    auto& module = *Ref(Item(type)).As<CUiSheetParticleModulePooled>();
    module.SetSprite(SpriteOf(material, size), false, false);
    module.SetSpecialItem(material);
    return module;
}

void CParticlesManager::ReturnModule(EParticleModule type, CUiSheetParticleModulePooled& module) {
    if (ModulePool* pool = PoolOf(type)) {
        pool->Return(module);
    } else {
        CDebug::LogError(Format("The particles {0} came from no pool and are not returned", type));
    }
}

int CParticlesManager::EmitGain(EParticleModule kind, int amount, const RectTransform& source, Transform& target,
                                const Action<const SParticleModuleData&>& onArrival) {
    CUiSheetParticleModule* module = Item(kind);
    // Without a module no number pops up either, and the 0 tells the caller that no arrival will
    // follow.
    if (!module) {
        return 0;
    }
    const int count = CParticleAmounts::Convert(amount, kind);
    ShowGain(amount, source);
    module->Emit(count, 0, CRectTransformExtensions::WorldSpaceCenterPosition(source), &target, onArrival);
    return count;
}

void CParticlesManager::ShowGain(int amount, const RectTransform& source) {
    ShowPopNumber("+" + CValueFormatter::ToStringIntFormat(amount), source);
}

void CParticlesManager::ShowPopNumber(std::string_view content, const RectTransform& source) {
    ShowPopNumber(content, CRectTransformExtensions::WorldSpaceCenterPosition(source));
}

void CParticlesManager::ShowPopNumber(std::string_view content, Vec3 worldPosition) {
    // A number that has finished is used again, so the pool grows only to the most that were ever
    // shown at once.
    const auto available = std::ranges::find_if(popUpNumbersPool, &CPopUpNumber::IsAvailable);
    CPopUpNumber& number =
        available != popUpNumbersPool.end()
            ? *available
            : popUpNumbersPool.emplace_back(CPopUpNumber{BuildPopUpNumber(Object().CreateChild("PopNumber"))});
    Label& text = *number.Text;
    text.SetText(content);
    // A label used before still has the scale and colour of its last run, so both go back to the
    // start.
    text.SetColor(theme::White.WithAlpha(0));
    text.GetTransform().SetLocalScale({0, 0, 1});
    // The text must be set by now, since the search for a place measures its width.
    text.GetTransform().SetLocalPosition(
        Vec3(FindPlaceFor(text, Vec2(GetTransform().InverseTransformPoint(worldPosition))), 0));
    // The number grows over its whole stay while the fades lie at both ends. With a stay of 1
    // second and a fade of 0.2, it fades in from 0 to 0.2 and out from 0.8 to 1.
    number.Sequence =
        tweens::Sequence(text)
            .Append(tweens::Scale(text.GetTransform(), 1, popUpNumberStayTime))
            .Insert(0, tweens::Fade(text, 1, popUpNumberFadeTime))
            .Insert(popUpNumberStayTime - popUpNumberFadeTime, tweens::Fade(text, 0, popUpNumberFadeTime));
}

Vec2 CParticlesManager::FindPlaceFor(const Label& text, Vec2 wanted) const {
    constexpr float LineHeight = 64;
    constexpr int MostLines = 5;
    const Vec2 size{text.PreferredWidth() + theme::Gap, LineHeight};
    const Rect screen = RectOf(*this).LocalRect();
    // Keeps the centre half a number away from each edge, so that the whole text stays on the
    // screen.
    wanted = glm::clamp(wanted, screen.Min() + size / 2.f, screen.Max() - size / 2.f);

    const auto isTaken = [&](Vec2 place) {
        return std::ranges::any_of(popUpNumbersPool, [&](const CPopUpNumber& other) {
            const Vec2 distance = glm::abs(Vec2(other.Text->GetTransform().LocalPosition()) - place);
            // Numbers on neighbouring lines are 64 apart; the 1 taken off keeps a rounding error
            // from making them collide.
            return !other.IsAvailable() && distance.y < LineHeight - 1 &&
                   distance.x < (size.x + other.Text->PreferredWidth()) / 2;
        });
    };
    // Lines stack upwards if all five fit, otherwise downwards. With the upper edge at 540, a
    // number at 200 goes up, as 200 + 320 = 520, and one at 300 goes down, as 620 is too high.
    const float step = wanted.y + MostLines * LineHeight < screen.Max().y ? LineHeight : -LineHeight;
    for (int line = 0; line < MostLines; ++line) {
        if (const Vec2 place = wanted + Vec2(0, step * static_cast<float>(line)); !isTaken(place)) {
            return place;
        }
    }
    // All five lines are taken, so the number overlaps another rather than being left out.
    return wanted;
}

void CParticlesManager::SetParticlesVisible(bool state) {
    canvas->SetEnabled(state);
}

} // namespace tramvik
