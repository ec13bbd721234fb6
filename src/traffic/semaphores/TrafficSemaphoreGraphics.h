#pragma once

#include "traffic/semaphores/TrafficSemaphoreIntersection.h"

namespace tramvik {

class Animator;

/// The moving scenery of a crossing: an animator with the states "Open" and "Close".
class CTrafficSemaphoreGraphics final : public Component {
public:
    /// From the middle of a bridge to either end, and from that of a level crossing to its barriers.
    static constexpr float BridgeReach = 10;
    static constexpr float BarrierReach = 3.2f;

    // Each lies about its object's origin, with the blocked way along z.
    static CTrafficSemaphoreGraphics& BuildBarriers(GameObject& root);
    static CTrafficSemaphoreGraphics& BuildBascule(GameObject& root);
    static CTrafficSemaphoreGraphics& BuildLift(GameObject& root, ETrafficVehicleType carried);
    /// One of the bridges that come with the site of their story.
    static CTrafficSemaphoreGraphics& BuildInjected(GameObject& root, ETrafficInjectType bridge);
    /// Bare piers behind road blocks, for a bridge that is still to be built.
    static void BuildBridgeWorks(GameObject& root);

    explicit CTrafficSemaphoreGraphics(Ref<Animator> player) : animator(std::move(player)) {}

    /// Tries both movements, since a clip allocates when it is first played.
    void Init();
    void Show(ETrafficCrossingState newState, float time);

    ETrafficInjectType type = ETrafficInjectType::None;

private:
    void OnEnable() override;
    void Update() override;

    Ref<Animator> animator;
    ETrafficCrossingState state = ETrafficCrossingState::Open;
};

} // namespace tramvik
