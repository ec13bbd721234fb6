#pragma once

#include "protocol/ids/MaterialId.h"

namespace tramvik::sandbox {

/// One that the player can use: none for evolving vehicles before that opens.
EMaterialId DrawSpecialItem(int level);

} // namespace tramvik::sandbox
