#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// What a safe's cell can hide.
TRAMVIK_ENUM(EMiniGameSafeItem, int,
    None = 0,
    SmallKeyBronze = 1,
    SmallKeyGold = 2,
    BigKeyBrass = 3,
    BigKeySilver = 4,
    SmallWheel = 5,
    BigWheel = 6,
    Bomb = 100,
    ReinforcedBox = 110,
    GoldenBox = 111,
    Reward = 120)

} // namespace tramvik
