#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The packs that the server makes for a returning or lucky player.
TRAMVIK_ENUM(ESpecialRewardPack, int,
    None = 0,
    WelcomeBack = 1,
    LuckyDay = 2)

} // namespace tramvik
