/*
 * Builds the scene objects for factories and for the building sites that precede them, and runs a
 * factory's smoke and fan. The two kinds share one controller class and differ in whether it has
 * an animation controller, which `Init` and the click handler both test. `Init` has to follow
 * building, since it hands over the zone and the factory data that the later handlers use. From
 * then on, changes to the factory or to the game mode lead to `UpdateAnimations`, which picks
 * between the production state and a full stop.
 */
#include "city/factories/FactoryBuildingController.h"

#include "art/buildings/BuildingModels.h"
#include "art/city/CityModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "city/buildings/CityBuildingBatchBase.h"
#include "city/factories/IndustrialZoneController.h"
#include "city/landscape/CityLooks.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "platform/animation/AnimatedProperty.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/Ease.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CFactoryBuildingAnimationController& CFactoryBuildingAnimationController::Build(GameObject& root,
                                                                                const BuildingModel& model) {
    auto& controller = root.Add<CFactoryBuildingAnimationController>();
    for (const Vec3& chimney : model.smoke) {
        // The smoke systems are kept in a list so that all chimneys start and stop together with
        // the fan.
        controller.particleSystems.emplace_back(cityLooks::AddSmoke(root, chimney, 0.7f));
    }
    MeshBuilder fan;
    fan.Cylinder({}, 0.07f, 0.75f, palette::Slate, 6);
    fan.Around(3, [&] { fan.Box({0.22f, 0.7f, 0}, {0.44f, 0.04f, 0.14f}, palette::Yellow); });
    // The name has to match the one in the clip below, which turns the child called "Fan". The
    // position is 0.4 in from the low x and z edges of a footprint centred on the root: a width of
    // 4 gives x = 0.4 - 2 = -1.6.
    cityLooks::AddFlat(root, "Fan", fan.Build())
        .GetTransform()
        .SetLocalPosition({0.4f - model.footprint.x / 2, 0, 0.4f - model.footprint.y / 2});
    // 0 and 360 degrees are the same pose and the easing is linear, so the loop turns at an even
    // speed with no visible jump.
    controller.animation = root.Add<ClipPlayer>().Add(
        AnimationClip("Work").Rotation("Fan", Axes::Y, {{0, 0}, {1, 360, Ease::Linear}}).Loop());
    return controller;
}

// Stores the factory before the first update, which reads it. The update then applies the current
// state at once, so a factory that is already producing does not wait for its next change.
void CFactoryBuildingAnimationController::Init(CPlayerDataFactoryDecorator& factory) {
    factoryDecorator = factory;
    UpdateAnimationsAndParticles();
}

void CFactoryBuildingAnimationController::UpdateAnimationsAndParticles() {
    factoryDecorator->IsMaterialInProcess() ? StartFactoryAnimationAndParticles() : StopFactoryAnimationAndParticles();
}

void CFactoryBuildingAnimationController::StartFactoryAnimationAndParticles() {
    // The flag is set and its old value tested in one step, so repeated calls while running do
    // nothing. Without this, each factory change during production would call `Play` again on the
    // smoke and the fan.
    if (!std::exchange(isActive, true)) {
        for (const auto& smoke : particleSystems) {
            smoke->Play();
        }
        animation->Play();
    }
}

void CFactoryBuildingAnimationController::StopFactoryAnimationAndParticles() {
    // Does nothing before the first start, because the flag begins as false.
    if (std::exchange(isActive, false)) {
        for (const auto& smoke : particleSystems) {
            smoke->Stop();
        }
        animation->Stop();
    }
}

CFactoryBuildingController& CFactoryBuildingController::Build(GameObject& root, EFactoryBuildingId id) {
    const BuildingModel& model = BuildingModels::Of(id);
    auto& factory = root.Add<CFactoryBuildingController>();
    factory.BatchBase = CCityBuildingBatchBase::Build(root, model.mesh);
    factory.animationController = CFactoryBuildingAnimationController::Build(root, model);
    cityLooks::AddTapBox(root, model.footprint, 2);
    return factory;
}

// Leaves `animationController` unset, and that is what marks the result as a building site. The
// tap box has a height argument of 1 instead of the 2 used for a factory.
CFactoryBuildingController& CFactoryBuildingController::BuildConstructionSite(GameObject& root, int look) {
    auto& site = root.Add<CFactoryBuildingController>();
    site.BatchBase =
        CCityBuildingBatchBase::Build(root, cityModels::ConstructionSite(BuildingModels::FactoryFootprint, look));
    cityLooks::AddTapBox(root, BuildingModels::FactoryFootprint, 1);
    return site;
}

void CFactoryBuildingController::Init(CIndustrialZoneController& zone, EFactoryBuildingId id) {
    industrialZoneController = zone;
    factoryBuildingId = id;
    // A building site stops here: it keeps its zone and id for the click, but subscribes to
    // nothing.
    if (animationController) {
        CPlayerDataFactoryDecorator& factory = zone.PlayerDataFactoriesManager->GetOrAddFactory(id);
        animationController->Init(factory);
        factory.OnFactoryChanged +=
            Bind(this, [this](CPlayerDataFactoryDecorator&, const CFactoryDataPrototype&) { UpdateAnimations(); });
        zone.GameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) { UpdateAnimations(); });
    }
}

// Leaving the city mode stops the effects even while production goes on. Coming back reads the
// factory again, so the effects resume only if a material is still in process.
void CFactoryBuildingController::UpdateAnimations() {
    if (industrialZoneController->GameModeManager->ActiveGameMode() == EGameMode::City) {
        animationController->UpdateAnimationsAndParticles();
    } else {
        animationController->StopFactoryAnimationAndParticles();
    }
}

void CFactoryBuildingController::OnPointerClick() {
    if (animationController) {
        PlaySound(EAudioSound::ButtonDefault);
        industrialZoneController->MenuManagerCity->OpenFactoryMenu(factoryBuildingId, EFactoryOpenSource::NameTag);
    } else if (const auto* factory = CConfigStatic::Factories().GetFactory(factoryBuildingId)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", NameOf(factoryBuildingId), factory->UnlockLevel);
        // The pulse on the level goes with the tooltip, which names the level that the player
        // still has to reach.
        industrialZoneController->PulseController->Pulse(EPulseTarget::Level);
    }
}

} // namespace tramvik
