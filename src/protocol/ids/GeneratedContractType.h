#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The recipes from which the server generates casual contracts.
TRAMVIK_ENUM(EGeneratedContractType, int,
    None = 0,
    Easy = 1,
    Medium = 2,
    Hard = 3,
    MailPackage = 4,
    MailSack = 5)

} // namespace tramvik
