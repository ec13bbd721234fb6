#pragma once

#include "platform/base/Vector.h"
#include "platform/render/Bitmap.h"

#include <functional>
#include <future>
#include <vector>

namespace tramvik {

/// A part of a texture, which a worker thread paints.
class TexturePatch {
public:
    TexturePatch(Int2 bottomLeft, int mipLevels, std::function<Bitmap()> painter);

    Int2 Corner() const { return corner; }
    /// Waits for the picture and its mipmaps. There are none when the painter threw, which is logged.
    const std::vector<Bitmap>& Levels() const { return levels.get(); }

private:
    Int2 corner;
    std::shared_future<std::vector<Bitmap>> levels;
};

} // namespace tramvik
