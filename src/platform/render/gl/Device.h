#pragma once

#include "platform/render/Graphics.h"
#include "platform/render/gl/Surface.h"

namespace tramvik::gl {

/// What a draw needs beyond its command.
struct DrawEnvironment {
    const PropertyBlock* builtIns = nullptr;
    const Surface* shadowMap = nullptr;
    bool invertCulling = false;
};

/// These all need a context. An area leaves the rest of the target as it is.
void Clear(Surface& target, const Color& color, const std::optional<Rect>& area = {});
void Draw(Surface& target, const DrawCommand& command, int indexCount, const DrawEnvironment& environment);
/// Sums up all that a draw's shader is given, but for the triangles and the shadow map.
std::uint64_t DigestOfLook(const DrawCommand& command, const PropertyBlock& builtIns);
/// Stretches, or resolves a multisampled surface into one of its own size. Only the latter can be limited to an area.
void CopyColor(const Surface& from, const Surface& to, const std::optional<Rect>& area = {});
/// Between surfaces of one size.
void CopyDepth(Surface& from, Surface& to, const Rect& area);
void ClearDepthIfNeeded(Surface& target, const std::optional<Rect>& area = {});
void Present(const Surface& screen, Int2 windowSize);
Bitmap ReadPixels(const Surface& source);
/// A software rasteriser's threads start only at a flush, and then work while the main thread goes on.
void WakeRasteriser();
void Finish();

/// A shared surface, multisampled with more than one sample, and valid until the next call.
Surface& ScratchSurface(Int2 size, int samples);

} // namespace tramvik::gl
