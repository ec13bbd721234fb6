#pragma once

#include "platform/render/Bitmap.h"

namespace tramvik {

/// A picture with flat colours and clean outlines, such as an emoji, at several times its size and with its edges as
/// crisp as before.
Bitmap EnlargeSharply(const Bitmap& source, int scale);

} // namespace tramvik
