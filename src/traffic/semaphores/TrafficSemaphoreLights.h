#pragma once

#include "traffic/semaphores/TrafficSemaphoreBase.h"
#include <optional>

namespace tramvik {

class MeshRenderer;

TRAMVIK_ENUM(ETrafficLightState, int, None = 0, Red = 1, Orange = 2, Green = 4)

/// A signal on a post.
class CTrafficLight final : public Component {
public:
    static CTrafficLight& Build(GameObject& root);

    void SetState(ETrafficLightState state);
    void SetVisible(bool visible);

private:
    Ref<MeshRenderer> lamps;
};

/// Lets one group of curves drive at a time, and changes to the group that has waited longest.
class CTrafficSemaphoreLights final : public CTrafficSemaphoreBase {
public:
    enum class ETrafficSemaphoreState { None, Running, Waiting };

    struct STrafficSemaphoreSequence {
        Curves CurveSegments;
        std::vector<Ref<CTrafficLight>> TrafficLights;
    };

    /// Seconds of orange, for which nobody drives.
    static constexpr float WaitingDuration = 1;

    void Init(CTrafficManager& traffic) override;
    void InitData() override;
    void Release() override;
    void CreateRequest(int trafficId, const CCurveSegmentBase& origin, int priority) override;
    std::span<const STrafficCollision> GetActiveCollisions() override;

    /// The lights are hidden until it is open, but they still regulate.
    ERegion region = ERegion::None;
    std::vector<STrafficSemaphoreSequence> sequences;

private:
    struct SRequest {
        int firstFrame;
        int refreshFrame;
    };

    struct SGroup {
        /// Of all the other groups.
        std::vector<STrafficCollision> collisions;
        std::optional<SRequest> request;
    };

    void LateUpdate() override;
    void RefreshGraphics() override;
    bool ShouldSwitch() const;
    void ChooseNextSequence();
    void ChangeState(ETrafficSemaphoreState newState);

    std::vector<SGroup> groups;
    std::vector<STrafficCollision> fullCollisions;
    ETrafficSemaphoreState state = ETrafficSemaphoreState::None;
    float stateTime = 0;
    size_t activeSequence = 0;
    size_t nextSequence = 0;
};

} // namespace tramvik
