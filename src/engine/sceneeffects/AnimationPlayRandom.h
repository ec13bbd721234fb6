#pragma once

#include <memory>
#include <string>
#include <vector>

namespace tramvik {

class Animator;
struct AnimatorState;

/// Sets an animator's parameter to one of some values at random. Copies share their settings.
class CAnimationRandomParameter {
public:
    CAnimationRandomParameter(std::string parameter, std::vector<int> ids);

    void Draw(Animator& animator) const;

private:
    struct SShared {
        std::string parameter;
        std::vector<int> ids;
        bool inited = false;
    };

    std::shared_ptr<SShared> shared;
};

/// Picks the next variant of an animation, as an int parameter, whenever a state is entered or left.
class CAnimationPlayRandom final : public CAnimationRandomParameter {
public:
    using CAnimationRandomParameter::CAnimationRandomParameter;

    void AttachTo(AnimatorState& state) const;
};

/// Picks a blend, as a float parameter, whenever a state is entered.
class CAnimationPlayRandomBlend final : public CAnimationRandomParameter {
public:
    using CAnimationRandomParameter::CAnimationRandomParameter;

    void AttachTo(AnimatorState& state) const;
};

} // namespace tramvik
