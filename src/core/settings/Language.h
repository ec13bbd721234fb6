#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The languages that the game can be set to.
// clang-format off
TRAMVIK_ENUM(ELanguage, int,
    None = 0,
    En = 1,
    De = 2,
    Fr = 3,
    Jp = 4,
    Cs = 5,
    Es = 6,
    Pt_Br = 7,
    It = 8,
    Pl = 9,
    Se = 10,
    Ru = 11,
    Nl = 12,
    Tr = 13,
    Ko = 14,
    Id = 15)
// clang-format on

} // namespace tramvik
