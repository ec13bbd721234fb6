#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Customers who give contracts.
TRAMVIK_ENUM(ECustomer, int,
    None = 0,
    Foreman = 1,
    Naturalist = 2,
    Scientist = 3,
    Senator = 4,
    AgentSmith = 5,
    Bob = 6,
    Merchant = 7,
    Showman = 8,
    Contractor01 = 1001,
    Contractor02 = 1002,
    Contractor03 = 1003,
    Contractor04 = 1004,
    Contractor05 = 1005,
    Contractor06 = 1006,
    Contractor07 = 1007)

} // namespace tramvik
