#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"

#include <cstdint>

namespace tramvik {

class ClipPlayer;

/// The looping props of one region.
class CRegionDynamicPropsMovementManager final : public Component {
public:
    /// Sailing boats and a balloon.
    static CRegionDynamicPropsMovementManager& Build(GameObject& root, ERegion region);

    std::vector<Ref<ClipPlayer>> Animations;
};

/// Makes the props look as if they had kept moving while the player was elsewhere.
class CDynamicPropsMovementController final : public Component {
public:
    /// Where a looping clip stands, in seconds, after running for `elapsed`.
    static std::int64_t ClipTime(std::int64_t elapsed, float clipLength);

    void Init();
    void AddRegionAnimations(const std::vector<Ref<ClipPlayer>>& animations);
    void CalculateThePositions();

private:
    std::vector<Ref<ClipPlayer>> worldAnimations;
    std::int64_t seenWorldFirstTime = 0;
};

} // namespace tramvik
