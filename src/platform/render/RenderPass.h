#pragma once

namespace tramvik {

class Camera;

/// Draws something of its own, through `graphics::Draw`, in every frame for as long as it exists.
/// The target and the view-projection are set before each call.
class RenderPass {
public:
    RenderPass();
    RenderPass(const RenderPass&) = delete;
    RenderPass& operator=(const RenderPass&) = delete;
    virtual ~RenderPass();

    /// After the camera's post-processing, at the full size of its final target, with its view-projection and with
    /// depth and stencil cleared.
    virtual void DrawAfterCamera(Camera&) {}
    /// After every camera, on the screen, with depth and stencil cleared. Positions are pixels from the bottom left.
    virtual void DrawOverlay() {}
};

} // namespace tramvik
