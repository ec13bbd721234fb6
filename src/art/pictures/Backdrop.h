#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "platform/render/Bitmap.h"
#include "platform/render/RenderFwd.h"

#include <functional>

namespace tramvik {

/// An opaque picture for banners and backgrounds: soft rays of `color` that spread from behind an emoji, if one is
/// given, on the right. Each call paints a new one.
SpritePtr PaintBackdrop(Color color, Int2 size, std::string_view emoji = {});
/// The same with any picture, whose middle comes to lie at `centre`.
SpritePtr PaintBackdrop(Color color, Int2 size, std::function<Bitmap()> paintSticker, Int2 centre);

} // namespace tramvik
