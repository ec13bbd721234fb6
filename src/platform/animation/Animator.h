#pragma once

#include "platform/animation/Animation.h"
#include "platform/base/Callback.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

class AnimationClip;
class Animator;

/// A clip as a state of an `Animator`, named after the clip.
struct AnimatorState {
    AnimatorState& Speed(float value);
    /// Multiplies the speed by a float parameter, which starts at `initial`: 0 holds the state, -1 runs it backwards.
    AnimatorState& SpeedParameter(std::string name, float initial = 1);
    /// Called after the step in which the state began to be faded in, or was left for good.
    AnimatorState& OnEnter(Action<Animator&> behaviour);
    AnimatorState& OnExit(Action<Animator&> behaviour);

    std::shared_ptr<const AnimationClip> clip;
    float speed = 1;
    std::string speedParameter;
    float initialSpeedFactor = 1;
    Action<Animator&> onEnter;
    Action<Animator&> onExit;
};

/// A way from one state to another, taken when all of its conditions hold. With none, at the end of the clip.
struct AnimatorTransition {
    struct Condition {
        std::string parameter;
        float value = 1;
        bool isTrigger = false;
    };

    AnimatorTransition& OnTrigger(std::string name);
    /// While a bool or int parameter has this value.
    AnimatorTransition& When(std::string name, int value = true);
    /// Not before this normalised time; in a looping state, only as each lap passes it.
    AnimatorTransition& AtTime(float normalizedTime = 1);
    AnimatorTransition& Fade(float seconds);

    std::string from;
    std::string to;
    std::vector<Condition> conditions;
    std::optional<float> exitTime;
    float fadeSeconds = 0;
};

/// Where a layer stands. The name is empty when there is no such state.
struct AnimatorStatus {
    std::string_view name;
    /// 0 to 1; in a looping state it counts on.
    float normalizedTime = 0;
    /// Seconds at speed 1.
    float length = 0;
};

/// A state machine of clips, in layers that play at once; a higher layer wins where two animate the same thing.
/// What the states in play do not animate goes back to how it was built. Disabling the component pauses it, and
/// deactivating its object resets it. Naming a state that the layer lacks throws.
class Animator final : public Animation {
public:
    static constexpr std::string_view AnyState = "*";

    Animator();
    ~Animator() override;

    /// A layer starts in the first state added to it.
    AnimatorState& AddState(AnimationClip clip, int layer = 0);
    /// Transitions are tried in the order in which they were added.
    AnimatorTransition& AddTransition(std::string_view from, std::string_view to, int layer = 0);

    /// Stays set until a transition uses it up.
    void SetTrigger(std::string_view name) { SetFloat(name, 1); }
    void ResetTrigger(std::string_view name) { SetFloat(name, 0); }
    void SetBool(std::string_view name, bool value) { SetFloat(name, value ? 1 : 0); }
    void SetInt(std::string_view name, int value) { SetFloat(name, static_cast<float>(value)); }
    void SetFloat(std::string_view name, float value);
    bool GetBool(std::string_view name) const { return GetFloat(name) != 0; }
    float GetFloat(std::string_view name) const;

    /// Switches at once. Without a time, a state that is playing already just goes on.
    void Play(std::string_view state, int layer = 0, std::optional<float> normalizedTime = {});
    /// Nothing happens when the layer is in, or on its way to, that state.
    void CrossFade(std::string_view state, float seconds, int layer = 0);
    /// The same over a share of the length of the state being left.
    void CrossFadeNormalized(std::string_view state, float share, int layer = 0);
    /// A step of 0 only poses.
    void Evaluate(float seconds) override;
    /// Back to the first states and the initial parameters, and looks for the clips' objects again.
    void Rebind();

    /// During a cross-fade, `Current` is the state being left and `Next` the one being entered.
    AnimatorStatus Current(int layer = 0) const;
    AnimatorStatus Next(int layer = 0) const;
    bool IsIn(std::string_view state, int layer = 0) const { return Current(layer).name == state; }
    bool IsInTransition(int layer = 0) const { return !Next(layer).name.empty(); }
    bool HasState(std::string_view state, int layer = 0) const;

    float Speed() const { return speed; }
    void SetSpeed(float value) { speed = value; }

private:
    class Machine;
    struct Playback;

    void OnEnable() override;
    void OnDisable() override;
    bool IsEndless() const override;

    Machine& MachineToEdit(int layer);
    Machine& MachineOf(int layer) const;
    void ShowPose();

    std::unique_ptr<Playback> playback;
    float speed = 1;
};

} // namespace tramvik
