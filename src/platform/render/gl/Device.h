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

/// These all need a context.
void Clear(Surface& target, const Color& color);
void Draw(Surface& target, const DrawCommand& command, int indexCount, const DrawEnvironment& environment);
/// Stretches, or resolves a multisampled surface into one of its own size.
void CopyColor(const Surface& from, const Surface& to);
void CopyDepth(Surface& from, Surface& to);
void ClearDepthIfNeeded(Surface& target);
void Present(const Surface& screen, Int2 windowSize);
Bitmap ReadPixels(const Surface& source);
/// A software rasteriser's threads start only at a flush, and then work while the main thread goes on.
void WakeRasteriser();
void Finish();

/// A shared multisampled surface, valid until the next call.
Surface& MultisampledSurface(Int2 size, int samples);

} // namespace tramvik::gl
