#pragma once

#include "platform/scene/Component.h"

#include <optional>

namespace tramvik {

struct CConfigLightmapping {
    /// The height between objects that are lifted apart for baking.
    static constexpr float C_INCRESING_Y_VALUE = 200;
};

/// Lifts its object clear of its neighbours while light is baked, and puts it back afterwards.
class CLightMapSettings final : public Component {
public:
    void SetState(int yCounter);
    /// Back to how things stood before the first `SetState`.
    void Revert();

    /// The height to lift to when it does not follow from the counter.
    float yValue = 0;
    bool automaticSetYValue = true;

private:
    void RewindAnimation();
    void MoveToHeight(float height);

    std::optional<float> prevPositionY;
    std::optional<bool> prevActive;
};

/// Marks an object for the check of light probes.
class CLightProbesChecker final : public Component {};

} // namespace tramvik
