/*
 * Declares a factory's scene controller and the helper that animates it. The static `Build`
 * functions add the components to a given object, and `Init` must follow before a click or an
 * update can use the references. The zone keeps the controller informed of the game mode, while
 * the factory data decides whether the helper runs.
 */
#pragma once

#include "core/input/CollisionHandler.h"
#include "platform/scene/Component.h"
#include "protocol/ids/FactoryBuildingId.h"

namespace tramvik {

class CCityBuildingBatchBase;
class CIndustrialZoneController;
class CPlayerDataFactoryDecorator;
class ClipPlayer;
class GameObject;
class ParticleSystem;
struct BuildingModel;

/// Smokes and turns a factory's fan while it produces.
class CFactoryBuildingAnimationController final : public Component {
public:
    static CFactoryBuildingAnimationController& Build(GameObject& root, const BuildingModel& model);

    void Init(CPlayerDataFactoryDecorator& factory);
    void UpdateAnimationsAndParticles();
    void StopFactoryAnimationAndParticles();

private:
    void StartFactoryAnimationAndParticles();

    // One entry for each chimney of the model; a model without chimneys leaves the list empty and
    // only the fan moves.
    std::vector<Ref<ParticleSystem>> particleSystems;
    Ref<ClipPlayer> animation;
    Ref<CPlayerDataFactoryDecorator> factoryDecorator;
    // Whether smoke and fan are running now, so that a repeated start or stop has no effect.
    bool isActive = false;
};

/// A factory, or the building site that stands for it until it opens.
class CFactoryBuildingController final : public Component, public ICollisionHandler {
public:
    static CFactoryBuildingController& Build(GameObject& root, EFactoryBuildingId id);
    static CFactoryBuildingController& BuildConstructionSite(GameObject& root, int look);

    void Init(CIndustrialZoneController& zone, EFactoryBuildingId id);
    void OnPointerClick() override;

    // Public because the zone adds it to the building batcher and takes it out again before a site
    // is destroyed.
    Ref<CCityBuildingBatchBase> BatchBase;

private:
    void UpdateAnimations();

    /// A building site has none.
    Ref<CFactoryBuildingAnimationController> animationController;
    Ref<CIndustrialZoneController> industrialZoneController;
    EFactoryBuildingId factoryBuildingId{};
};

} // namespace tramvik
