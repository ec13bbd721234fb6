#pragma once

#include "platform/text/FontFace.h"

namespace tramvik {

/// Turns coverage into signed distance at half the resolution, with a border of `spread` pixels all round.
/// A value is 128 on the outline, 255 at `spread` pixels inside it and 0 as far outside.
GlyphBitmap MakeDistanceField(const GlyphBitmap& coverage, int spread);
/// The size and the place of that field, without its pixels.
GlyphBitmap MeasureDistanceField(const GlyphBitmap& coverage, int spread);

} // namespace tramvik
