#pragma once

#include "protocol/ids/PromoCodeState.h"

#include <string>

namespace tramvik {

/// Why a code cannot be used. What the text has in [brackets] looks like a link.
std::string PromoCodeReason(EPromoCodeState state);

} // namespace tramvik
