#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Vector.h"

namespace tramvik {

class CAudioSourceWrapper;
class CCameraController;
class CTrafficManager;
enum class EAudioSound : int;

/// A sound that stands somewhere on a map. It is forgotten when it ends, since its source is pooled.
class CTrafficSound {
public:
    /// 1 on the camera's line of sight and 0 at right angles to it.
    static float Facing(const CCameraController& camera, Vec3 position);

    bool IsPlaying() const;
    /// Nothing plays while sounds are muted. All of them hang on the traffic's object, and end with it: on its vehicle,
    /// each would have to find room among the children.
    void Play(EAudioSound sound, CTrafficManager& traffic, Vec3 position, bool loop, float maxDistance);
    void MoveTo(Vec3 position) const;
    /// As a share of its usual volume.
    void SetVolume(float share) const;
    void SetPitch(float pitch) const;
    void Stop(float fadeSeconds);

private:
    Ref<CAudioSourceWrapper> source;
    /// How many sounds the source had finished when this one began.
    int soundsBefore = 0;
};

} // namespace tramvik
