#pragma once

#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"

#include <vector>

namespace tramvik {

class Image;

/// A flip-book of sprites on an image, in scaled time.
class CImageFramesAnimator final : public Component {
public:
    struct SFrameTime {
        int frameId = 0;
        float frameTime = 0;
    };

    bool IsRunning() const { return routine.IsRunning(); }
    /// From the first frame, unless it is running.
    void StartAnimate();
    void StopAnimate() { StopRoutine(routine); }

    Ref<Image> image;
    std::vector<SpritePtr> frames;
    /// The frames that have a time of their own.
    std::vector<SFrameTime> frameInfo;
    float frameDefaultTime = 0.1f;
    bool animateOnStart = true;

private:
    void Start() override;
    void OnEnable() override;
    void OnDisable() override { StopAnimate(); }

    Routine Animate();
    float TimeOf(int frame) const;

    RoutineHandle routine;
    bool afterFirstStart = false;
};

} // namespace tramvik
