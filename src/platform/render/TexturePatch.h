#pragma once

#include "platform/base/Vector.h"
#include "platform/render/Bitmap.h"

#include <functional>
#include <memory>
#include <vector>

namespace tramvik {

/// A part of a texture, which a worker thread starts to paint at once. The painter is kept in place of the pixels.
class TexturePatch {
public:
    TexturePatch(Int2 bottomLeft, int levelCount, std::function<Bitmap()> paint);

    Int2 Corner() const { return corner; }
    /// The picture and its mipmaps, or nothing when the painter threw, which is logged. The first call waits for the
    /// worker; any later one paints again.
    std::vector<Bitmap> TakeLevels() const;

private:
    struct Painting;

    Int2 corner;
    int mipLevels;
    std::function<Bitmap()> painter;
    mutable std::shared_ptr<Painting> painting;
};

} // namespace tramvik
