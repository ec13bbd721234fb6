#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kinds of community news.
TRAMVIK_ENUM(ECommunityMessageType, int,
    None = 0,
    Article = 1,
    Video = 2,
    Voting = 3)

} // namespace tramvik
