/*
 * Builds the overlay on which gains fly to their counters, with the objects drawn there: a
 * particle module for each kind that is not pooled, the pooled material modules, the pop-up
 * number's label and the spent-token number. The manager's Build hands each module a template
 * around BuildParticleOfKind, which takes its picture from SpriteOfKind. Pooled modules bring a
 * template of their own and add a star backdrop in CreateParticle. The builders also fill
 * references that the runtime methods dereference, so these components have to be made through
 * Build.
 */
#include "ui/hud/particles/ParticlesManager.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "core/scenes/CanvasOrder.h"
#include "engine/sheetparticles/UiSheetParticle.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "ui/hud/sidebar/SidebarCurrencyType.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

namespace {

constexpr float FlyingIconSize = 64;
constexpr float FlyingPictureSize = 140;

CUiSheetParticle& BuildParticleOfKind(GameObject& root, EParticleModule kind) {
    using enum EParticleModule;
    const bool isPicture = kind == Dispatchers || kind == Buildings || kind == Frames;
    auto& particle = CUiSheetParticle::Build(root, CParticlesManager::SpriteOfKind(kind),
                                             Vec2(isPicture ? FlyingPictureSize : FlyingIconSize));
    if (kind == HardCurrencySplash) {
        // What is spent scatters and fades where it is.
        auto splash = std::make_shared<CUiSheetParticle::SSettings>();
        splash->stayDistanceMinMax = {60, 220};
        splash->popDurationMinMax = {0.5f, 0.8f};
        // Opaque up to 0.6 of the curve, then down to 0 at its end.
        splash->popAlphaCurves = {Curve{{0, 1}, {0.6f, 1}, {1, 0}}};
        splash->popScaleCurves = {Curve{{0, 0.4f}, {0.4f, 0.8f}, {1, 0.3f}}};
        // No stay, a move of 0.01 and a constant scale of 0 together leave nothing to see of a
        // flight to the target. Without the zero scale the icon would flash on its way there.
        splash->stayTimeMinMax = {0, 0};
        splash->moveDurationMinMax = {0.01f, 0.01f};
        splash->moveScaleCurves = {Curve::Constant(0)};
        particle.settings = splash;
    }
    return particle;
}

} // namespace

// The emoji table is asked first and the sidebar kinds second, so a row in the table wins. A kind
// found in neither gives null.
SpritePtr CParticlesManager::SpriteOfKind(EParticleModule kind) {
    using enum EParticleModule;
    // clang-format off
    static const std::map<EParticleModule, const char*> emoji = {
        {Exp,                   "⭐"},
        {Materials,             "📦"},
        {SpecialItems,          "🧰"},
        {WarehouseUpgradeCoins, "🪙"},
        {Dispatchers,           "🧑‍✈️"},
        {Buildings,             "🏠"},
        {LeaguePoints,          "🏆"},
        {Frames,                "🖼️"},
        {WeekendBuildingToken,  "🧱"},
        {WeekendLevelUp,        "🎖️"},
        {MiniGameMiningGold,    "💰"},
    };
    // clang-format on
    if (const auto row = emoji.find(kind); row != emoji.end()) {
        return IconSprite(row->second);
    }
    const auto kinds = SSidebarKind::All();
    // The splash is looked up as HardCurrency, so hard currency looks the same whether it is spent
    // or gained.
    const auto row =
        std::ranges::find(kinds, kind == HardCurrencySplash ? HardCurrency : kind, &SSidebarKind::particles);
    return row == kinds.end() ? nullptr : SpriteOf(row->currency);
}

CParticlesManager& CParticlesManager::Build(GameObject& root) {
    auto& manager = root.Add<CParticlesManager>();
    manager.canvas = MakeScreenLayer(root, canvasOrder::Particles);
    // The layer lies in front of the menus and would otherwise take the taps meant for them.
    root.Add<CanvasGroup>().SetBlocksRaycasts(false);
    for (const EParticleModule kind : EnumValues<EParticleModule>()) {
        if (kind != EParticleModule::None && kind != EParticleModule::Materials &&
            kind != EParticleModule::SpecialItems) {
            const Template<CUiSheetParticle> particle("Particle", &BuildParticleOfKind, kind);
            manager.modules[kind] =
                root.CreateChild(Format("{0}Particles", kind)).Add<CUiSheetParticleModule>(particle);
        }
    }
    // Must follow the loop: indexing a kind that has no module yet would insert an empty
    // reference, and this line dereferences it.
    manager.modules[EParticleModule::EventTokens]->Object().Add<CLiveEventTokenParticles>();
    manager.pooledModulesParent = root.CreateChild("PooledParticles");
    return manager;
}

Label& CParticlesManager::BuildPopUpNumber(GameObject& root) {
    RectOf(root).SetSize({600, 100});
    return root.Add<Label>(theme::OnScene(theme::Display.Sized(60)));
}

CUiSheetParticleModulePooled& CUiSheetParticleModulePooled::Build(GameObject& root, bool forSpecialItems) {
    const auto buildParticle = [forSpecialItems](GameObject& particle) {
        const float size = forSpecialItems ? 96 : 80;
        CUiSheetParticle::Build(particle, IconSprite("📦"), Vec2(size));
    };
    auto& module = root.Add<CUiSheetParticleModulePooled>(Template<CUiSheetParticle>("Particle", buildParticle));
    // Set after the component is added, so a particle created before this line would get no stars.
    module.showsStars = forSpecialItems;
    return module;
}

CUiSheetParticle& CUiSheetParticleModulePooled::CreateParticle() {
    CUiSheetParticle& particle = CUiSheetParticleModule::CreateParticle();
    if (showsStars) {
        GameObject& backdrop = particle.Object().CreateChild("Stars");
        backdrop.SetAsFirstSibling();
        // The count is bound as a function and not copied, so particles that already exist follow
        // later changes of StarCount, including its reset in Disable.
        CUiSpecialItemGraphicsResponsive::Build(backdrop, 112).starCount = Bind(this, [this] { return StarCount; });
    }
    return particle;
}

CSkipItFadeoutParticle& CSkipItFadeoutParticle::Build(GameObject& root) {
    auto& particle = root.Add<CSkipItFadeoutParticle>();
    const auto amount =
        kit::Amount(kit::Node(root).Hug(), "Spent", SpriteOf(ECurrency::SkipItToken), theme::OnScene(theme::Heading));
    particle.text = amount["Text"];
    particle.canvasGroup = root.Add<CanvasGroup>();
    return particle;
}

} // namespace tramvik
