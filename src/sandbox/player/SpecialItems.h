#pragma once

#include "protocol/ids/MaterialId.h"

namespace tramvik::sandbox {

/// One that the player can use. Parts for evolving vehicles come once that opens, and with one star: those of more are
/// made in the workshop.
EMaterialId DrawSpecialItem(int level);
/// Never a part for evolving vehicles.
EMaterialId DrawOrdinaryItem();

} // namespace tramvik::sandbox
