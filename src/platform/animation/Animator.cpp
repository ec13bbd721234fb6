/*
 * Runs layers of clip state machines and poses an object from them. An evaluation steps the layers
 * in order, which moves their playheads, ends fades that are over and takes at most one transition
 * per layer. Then it poses the object from all layers, and only after that raises the clip events
 * and behaviours that the steps gathered in one shared list. Parameters are shared by all layers
 * too. States must be added before the transitions that name them.
 */
#include "platform/animation/Animator.h"

#include "platform/animation/Pose.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <algorithm>
#include <cmath>
#include <deque>

namespace tramvik {

AnimatorState& AnimatorState::Speed(float value) {
    speed = value;
    return *this;
}

AnimatorState& AnimatorState::SpeedParameter(std::string name, float initial) {
    speedParameter = std::move(name);
    initialSpeedFactor = initial;
    return *this;
}

AnimatorState& AnimatorState::OnEnter(Action<Animator&> behaviour) {
    onEnter = std::move(behaviour);
    return *this;
}

AnimatorState& AnimatorState::OnExit(Action<Animator&> behaviour) {
    onExit = std::move(behaviour);
    return *this;
}

AnimatorTransition& AnimatorTransition::OnTrigger(std::string name) {
    // The value 1 is what `SetTrigger` stores, and the flag has the parameter set back to 0 once
    // the transition is taken.
    conditions.push_back({std::move(name), 1, true});
    return *this;
}

AnimatorTransition& AnimatorTransition::When(std::string name, int value) {
    conditions.push_back({std::move(name), static_cast<float>(value), false});
    return *this;
}

AnimatorTransition& AnimatorTransition::AtTime(float normalizedTime) {
    exitTime = normalizedTime;
    return *this;
}

AnimatorTransition& AnimatorTransition::Fade(float seconds) {
    fadeSeconds = seconds;
    return *this;
}

/// One layer: its states and where it stands among them.
class Animator::Machine {
public:
    struct Run {
        const AnimatorState* state = nullptr;
        Playhead playhead;

        AnimatorStatus Status() const {
            return state ? AnimatorStatus{state->clip->Name(), static_cast<float>(playhead.time), state->clip->Length()}
                         : AnimatorStatus{};
        }
    };

    /// Events and behaviours go to `due`, since they may steer the animator and so must wait for the step's end.
    Machine(Animator& animator, std::vector<ClipEvent>& due) : animator(animator), due(due) {}

    // Where two clips share a name, the one added first is found.
    const AnimatorState* Find(std::string_view name) const {
        for (const AnimatorState& state : states) {
            if (state.clip->Name() == name) {
                return &state;
            }
        }
        return nullptr;
    }

    const AnimatorState& Get(std::string_view name) const {
        if (const AnimatorState* state = Find(name)) {
            return *state;
        }
        throw Exception(Format("The animator of {0} has no state '{1}'", animator.Object().Path(), name));
    }

    /// The state that it is in, or on its way to. It enters its first state when first asked, so that builders can
    /// still give that state its behaviours.
    const Run& Destination() {
        if (!current.state && !states.empty()) {
            current = Enter(states.front());
        }
        return next.state ? next : current;
    }

    // At most two states are in play, so a running fade is finished first: switching to C while A
    // fades into B queues A's exit behaviour, makes B current and fades from B to C.
    void Switch(const AnimatorState& state, float seconds) {
        FinishFade();
        next = Enter(state);
        fadeSeconds = seconds;
        fadeElapsed = 0;
        // A fade that goes on therefore has a length above 0, which `Sample` needs for its
        // division.
        if (seconds <= 0 || !current.state) {
            FinishFade();
        }
    }

    void Step(float seconds) {
        if (!Destination().state) {
            return;
        }
        double timeBefore = current.playhead.time;
        Advance(current, seconds);
        if (next.state) {
            // If the fade ends in this step, the incoming run becomes the current one, and its own
            // earlier time is the one to compare with.
            timeBefore = next.playhead.time;
            Advance(next, seconds);
            // A fade goes forward even when the animator's speed is negative.
            fadeElapsed += std::abs(seconds);
            if (fadeElapsed >= fadeSeconds) {
                FinishFade();
            }
        }
        TakeTransition(timeBefore);
    }

    /// Nothing moves here but a loop, if anything.
    bool IsEndless() {
        const Run& run = Destination();
        return !run.state || (!next.state && (run.playhead.wraps || run.playhead.time == 1));
    }

    void Sample(Pose& pose) {
        if (next.state) {
            pose.SampleBlend(animator.Object(), current.playhead, next.playhead, fadeElapsed / fadeSeconds);
        } else if (Destination().state) {
            // `Destination` enters the first state if need be, so that a pose can be shown before
            // any step.
            pose.Sample(animator.Object(), current.playhead);
        }
    }

    // A deque, because runs point to their states and builders hold references to them, and adding
    // another at the end must not move them.
    std::deque<AnimatorState> states;
    std::deque<AnimatorTransition> transitions;
    Run current;
    Run next;

private:
    float SpeedOf(const AnimatorState& state) const {
        return state.speed * (state.speedParameter.empty() ? 1 : animator.GetFloat(state.speedParameter));
    }

    void Advance(Run& run, float seconds) { run.playhead.Advance(seconds * SpeedOf(*run.state), due); }

    Run Enter(const AnimatorState& state) {
        Queue(state.onEnter);
        // A state that runs backwards starts at its end.
        return {&state, {state.clip, SpeedOf(state) < 0 ? 1.0 : 0.0, state.clip->IsLooping()}};
    }

    // An empty `next` means that no fade is on. The exit behaviour is queued here, not when the
    // fade begins, and there is none to queue if the layer had no state before.
    void FinishFade() {
        if (!next.state) {
            return;
        }
        if (current.state) {
            Queue(current.state->onExit);
        }
        current = std::exchange(next, {});
    }

    void Queue(const Action<Animator&>& behaviour) {
        if (behaviour) {
            due.push_back({0, Bind(&animator, [behaviour, owner = &animator] { behaviour(*owner); })});
        }
    }

    // A loop reaches a time of up to 1 anew as a step crosses it: with 0.75, going from 1.7 to 1.8
    // changes the floor from 0 to 1, while going on to 1.9 leaves it at 1. Otherwise the way
    // covered counts, so a clip running backwards has reached 0.75 when it stands at 0.25.
    bool HasReached(float exitTime, double timeBefore) const {
        const double time = current.playhead.time;
        if (current.playhead.wraps && exitTime <= 1) {
            return std::floor(time - exitTime) != std::floor(timeBefore - exitTime);
        }
        return (SpeedOf(*current.state) < 0 ? 1 - time : time) >= exitTime;
    }

    bool IsOpen(const AnimatorTransition& transition, double timeBefore) const {
        // During a fade only transitions from `AnyState` can start, and they look at the state
        // being entered.
        const AnimatorState& heading = next.state ? *next.state : *current.state;
        const bool isTimed = transition.exitTime || transition.conditions.empty();
        bool hasTrigger = false;
        for (const AnimatorTransition::Condition& condition : transition.conditions) {
            // Values must match exactly. A parameter that was never set reads as 0, unless a state
            // gives it an initial speed factor.
            if (animator.GetFloat(condition.parameter) != condition.value) {
                return false;
            }
            hasTrigger |= condition.isTrigger;
        }
        // A bool that stays set must not restart its state in every frame.
        const bool startsHere = transition.from == AnyState ? hasTrigger || transition.to != heading.clip->Name()
                                                            : !next.state && transition.from == heading.clip->Name();
        return startsHere && (!isTimed || HasReached(transition.exitTime.value_or(1), timeBefore));
    }

    // The first open transition wins, and only its triggers are used up. A trigger taken by a
    // lower layer is already 0 when a higher layer looks for it in the same evaluation.
    void TakeTransition(double timeBefore) {
        for (const AnimatorTransition& transition : transitions) {
            if (!IsOpen(transition, timeBefore)) {
                continue;
            }
            for (const AnimatorTransition::Condition& condition : transition.conditions) {
                if (condition.isTrigger) {
                    animator.ResetTrigger(condition.parameter);
                }
            }
            Switch(Get(transition.to), transition.fadeSeconds);
            return;
        }
    }

    Animator& animator;
    std::vector<ClipEvent>& due;
    float fadeSeconds = 0;
    float fadeElapsed = 0;
};

struct Animator::Playback {
    // A deque, because machines hold references and are referred to, so they must stay in place as
    // layers are added.
    std::deque<Machine> layers;
    std::map<std::string, float, std::less<>> parameters;
    std::vector<ClipEvent> due;
    Pose pose;
};

Animator::Animator() : playback(std::make_unique<Playback>()) {}

Animator::~Animator() = default;

AnimatorState& Animator::AddState(AnimationClip clip, int layer) {
    AnimatorState& state = MachineToEdit(layer).states.emplace_back();
    state.clip = std::make_shared<const AnimationClip>(std::move(clip));
    return state;
}

AnimatorTransition& Animator::AddTransition(std::string_view from, std::string_view to, int layer) {
    Machine& machine = MachineOf(layer);
    AnimatorTransition transition;
    transition.from = from == AnyState ? AnyState : machine.Get(from).clip->Name();
    transition.to = machine.Get(to).clip->Name();
    return machine.transitions.emplace_back(std::move(transition));
}

void Animator::SetFloat(std::string_view name, float value) {
    playback->parameters[std::string(name)] = value;
}

// A value that was set comes first, then the initial factor of the first state that names the
// parameter, searched from the lowest layer up. If two states name it with 1 and 0, both run at
// the first one's factor until it is set.
float Animator::GetFloat(std::string_view name) const {
    if (const auto found = playback->parameters.find(name); found != playback->parameters.end()) {
        return found->second;
    }
    for (const Machine& machine : playback->layers) {
        for (const AnimatorState& state : machine.states) {
            if (state.speedParameter == name) {
                return state.initialSpeedFactor;
            }
        }
    }
    return 0;
}

void Animator::Play(std::string_view state, int layer, std::optional<float> normalizedTime) {
    Machine& machine = MachineOf(layer);
    const AnimatorState& wanted = machine.Get(state);
    // A running fade counts as not being there yet, even a fade to this very state, which then
    // starts anew. On a layer that has entered nothing so far, the first state is passed over and
    // its behaviours are not queued.
    if (machine.current.state != &wanted || machine.next.state) {
        machine.Switch(wanted, 0);
    }
    if (normalizedTime) {
        machine.current.playhead.Place(*normalizedTime);
    }
}

void Animator::CrossFade(std::string_view state, float seconds, int layer) {
    Machine& machine = MachineOf(layer);
    if (const AnimatorState& wanted = machine.Get(state); machine.Destination().state != &wanted) {
        machine.Switch(wanted, seconds);
    }
}

void Animator::CrossFadeNormalized(std::string_view state, float share, int layer) {
    // A running fade is finished by the switch, so its destination is the state being left. A
    // share of 0.25 of a clip of 2 seconds fades for 0.5 seconds.
    CrossFade(state, share * MachineOf(layer).Destination().Status().length, layer);
}

void Animator::Evaluate(float seconds) {
    for (Machine& machine : playback->layers) {
        machine.Step(seconds * speed);
    }
    // The list is taken out before anything is called, because a behaviour may call `Play` and so
    // queue more. Such additions wait for the next evaluation and do not disturb this loop. Posing
    // comes first, so callbacks find the objects as this step left them.
    const std::vector<ClipEvent> due = std::exchange(playback->due, {});
    ShowPose();
    RaiseClipEvents(*this, due);
}

// States are dropped without their exit behaviours, and behaviours still waiting are discarded.
// The next call to `Destination` enters the first state again and queues its enter behaviour.
void Animator::Rebind() {
    for (Machine& machine : playback->layers) {
        machine.current = machine.next = {};
    }
    playback->parameters.clear();
    playback->due.clear();
    playback->pose.ForgetBindings();
}

AnimatorStatus Animator::Current(int layer) const {
    Machine& machine = MachineOf(layer);
    // Called for its effect: it enters the first state if the layer has none yet.
    machine.Destination();
    return machine.current.Status();
}

AnimatorStatus Animator::Next(int layer) const {
    return MachineOf(layer).next.Status();
}

bool Animator::HasState(std::string_view state, int layer) const {
    return static_cast<size_t>(layer) < playback->layers.size() && MachineOf(layer).Find(state);
}

// Posing takes no step, so time stands still, and an enter behaviour queued here waits for the
// next evaluation.
void Animator::OnEnable() {
    Animation::OnEnable();
    // This frame's animation phase may be over, and the object must not be drawn once in its unanimated pose.
    ShowPose();
}

void Animator::OnDisable() {
    if (!Object().IsActiveInHierarchy()) {
        Rebind();
    }
}

bool Animator::IsEndless() const {
    return std::ranges::all_of(playback->layers, &Machine::IsEndless);
}

// Adds the layers up to this one, so asking for layer 2 first makes 0 and 1 as well. They stay
// empty and pose nothing until they get states.
Animator::Machine& Animator::MachineToEdit(int layer) {
    while (static_cast<int>(playback->layers.size()) <= layer) {
        playback->layers.emplace_back(*this, playback->due);
    }
    return MachineOf(layer);
}

Animator::Machine& Animator::MachineOf(int layer) const {
    // The cast turns a negative layer into a huge number, so this one test rejects it too.
    if (static_cast<size_t>(layer) >= playback->layers.size()) {
        throw Exception(Format("The animator of {0} has no layer {1}", Object().Path(), layer));
    }
    return playback->layers[static_cast<size_t>(layer)];
}

void Animator::ShowPose() {
    playback->pose.Begin();
    for (Machine& machine : playback->layers) {
        machine.Sample(playback->pose);
    }
    playback->pose.Write(Pose::Leftovers::Restore);
}

} // namespace tramvik
