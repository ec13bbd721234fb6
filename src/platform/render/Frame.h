#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/base/Rect.h"
#include "platform/render/FrameGovernor.h"
#include "platform/render/RenderFwd.h"

#include <optional>
#include <span>

namespace tramvik {

class RenderPass;

namespace gl {
class Surface;
}

/// The side of `graphics` that only the renderer itself uses.
namespace frame {

enum class Mode : std::uint8_t {
    Draw,
    /// Finds out whether the screen would look the same as after the last frame: what is drawn into textures reaches
    /// them, and what is drawn on the screen is only compared. Once a scene is in view, the frame is drawn after all.
    Compare,
    /// Runs all hooks and passes, but nothing reaches the GPU.
    Simulate,
};

enum class Outcome : std::uint8_t {
    Drawn,
    /// The screen already looks like it.
    Repeated,
    /// It looks different, and has yet to be drawn.
    Withheld,
};

void Begin(Mode mode, FrameGovernor::Limits limits);
Outcome End();
/// Before a camera draws what it sees.
void BeginScene(int visibleRenderers);
/// Has a camera show its last picture once more.
void Spare(const RenderTexture& picture);
/// Whether the last frame looked like the one before it, so that the next may well do so too.
bool IsStill();
/// Outside a frame there are none.
FrameGovernor::Limits Limits();

/// What stands for the screen; a window shows it at the end of the frame.
const RenderTexturePtr& ScreenTexture();
/// The camera's and the sun's uniforms.
PropertyBlock& BuiltIns();

/// Sends draws to a surface that is no texture, until the next `graphics::SetTarget`.
void SetSurface(gl::Surface& surface);
/// Until the next call, all that is drawn, cleared or copied stays within an area of whole pixels, if one is given.
void LimitTo(const std::optional<Rect>& area);
/// Replaces the target's colour with that of a surface.
void CopyToTarget(const gl::Surface& surface);
/// Tells where a texture differs from what it showed at an earlier revision. If it is to cover the screen next, only
/// that much may have to be drawn.
void NoteChanges(const RenderTexture& texture, std::uint64_t formerRevision, std::span<const Rect> areas);
/// Equal for two draws of the same triangles that look alike, apart from their shadows.
std::uint64_t DigestOfLook(const Material& material, const PropertyBlock* properties);
/// Sets a software rasteriser to clear a multisampled target, which takes long, while the main thread prepares the
/// first triangles.
void StartClearing();
void SetShadowMap(const gl::Surface* shadowMap);
/// A software rasteriser needs a tenth less for a frame whose shadows have hard edges; a GPU always smooths them.
void SmoothShadows(bool smooth);

/// Draws no pixel with each material that `graphics::WarmUp` was given.
void DrawWarmUps();

/// An exception in one pass is logged and does not stop the others.
void ForEachPass(FunctionRef<void(RenderPass&)> visit);

} // namespace frame

} // namespace tramvik
