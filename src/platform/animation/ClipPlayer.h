#pragma once

#include "platform/animation/Animation.h"

#include <memory>
#include <string_view>
#include <vector>

namespace tramvik {

class AnimationClip;

/// What a playing clip does at its end.
enum class ClipEnd {
    /// Stays on the last frame and stops.
    Stop,
    /// Stays on the last frame and counts as playing.
    Hold,
    Loop,
};

/// Plays one clip at a time on its object, while it is enabled. For states and blending, see `Animator`.
class ClipPlayer final : public Animation {
public:
    ClipPlayer();
    ~ClipPlayer() override;

    /// The first clip added is the default one.
    ClipPlayer& Add(AnimationClip clip);
    /// Plays the default clip whenever the player is enabled while nothing plays.
    ClipPlayer& SetPlaysAutomatically(bool automatically = true);

    /// Plays from the start (from the end at a negative speed), unless that clip is playing already. No name means the
    /// default clip; an unknown one throws.
    void Play(std::string_view name = {});
    /// Leaves the objects as they are. Deactivating the object stops the player too.
    void Stop();
    /// Moves the current clip to its start; `Sample` or the next frame shows it.
    void Rewind() { SetNormalizedTime(0); }
    /// Poses the objects now as the current clip stands, whether it plays or not.
    void Sample();
    void Evaluate(float seconds) override;

    /// With no name, whether any clip plays.
    bool IsPlaying(std::string_view name = {}) const;
    bool IsDone() const { return !IsPlaying(); }
    /// In seconds at speed 1. With no name, of the current clip.
    float Length(std::string_view name = {}) const;

    /// 0 to 1; a loop counts on.
    float NormalizedTime() const;
    void SetNormalizedTime(float time);
    float Speed() const { return speed; }
    void SetSpeed(float value) { speed = value; }
    /// For the current play. Each `Play` starts with `Loop` or `Stop`, as the clip says.
    void SetEnd(ClipEnd value);

private:
    struct Playback;

    void OnEnable() override;
    void OnDisable() override;

    const std::shared_ptr<const AnimationClip>& ClipNamed(std::string_view name) const;
    void Select(const std::shared_ptr<const AnimationClip>& clip);

    std::vector<std::shared_ptr<const AnimationClip>> clips;
    std::unique_ptr<Playback> playback;
    float speed = 1;
    ClipEnd end = ClipEnd::Stop;
    bool isPlaying = false;
    bool playsAutomatically = false;
};

} // namespace tramvik
