#pragma once

namespace tramvik {

/// Keeps a software rasteriser near 30 frames a second by drawing the scene more cheaply while frames are slow.
/// Canvases and what is rendered on demand keep their full quality.
class FrameGovernor {
public:
    struct Limits {
        /// When false, edges are smoothed by a filter instead.
        bool multisampling = true;
        /// 0 for no limit.
        int heightCap = 0;
    };

    /// `busySeconds` is what a frame that drew a scene took, without any waiting.
    void NoteFrame(float busySeconds);
    Limits CurrentLimits() const;

private:
    int step = 0;
    /// Rises with slow frames and falls with fast ones.
    int pressure = 0;
};

} // namespace tramvik
