#pragma once

#include "protocol/ids/DynamicOfferType.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

/// The menu that presents a pop-up offer; `None` for the offerwall, which is not ours.
EGlobalMenuId MenuOfOffer(EDynamicOfferType type);

} // namespace tramvik
