#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/render/FrameGovernor.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

class RenderPass;

namespace gl {
class Surface;
}

/// The side of `graphics` that only the renderer itself uses.
namespace frame {

/// A frame that is only simulated runs all its hooks and passes, but nothing reaches the GPU.
void Begin(bool simulatedOnly, FrameGovernor::Limits limits);
void End();
/// Outside a frame there are none.
FrameGovernor::Limits Limits();

/// What stands for the screen; a window shows it at the end of the frame.
const RenderTexturePtr& ScreenTexture();
void CountVisibleRenderers(int count);
/// The camera's and the sun's uniforms.
PropertyBlock& BuiltIns();

/// Sends draws to a surface that is no texture, until the next `graphics::SetTarget`.
void SetSurface(gl::Surface& surface);
/// Replaces the target's colour with that of a surface.
void CopyToTarget(const gl::Surface& surface);
/// Sets a software rasteriser to clear a multisampled target, which takes long, while the main thread prepares the
/// first triangles.
void StartClearing();
void SetShadowMap(const gl::Surface* shadowMap);

/// Draws no pixel with each material that `graphics::WarmUp` was given.
void DrawWarmUps();

/// An exception in one pass is logged and does not stop the others.
void ForEachPass(FunctionRef<void(RenderPass&)> visit);

} // namespace frame

} // namespace tramvik
