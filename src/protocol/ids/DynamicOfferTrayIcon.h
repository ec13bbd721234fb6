#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The icon of an offer's button in the tray.
TRAMVIK_ENUM(EDynamicOfferTrayIcon, int,
    None = 0,
    Normal = 1,
    StarterPack = 2,
    HardCurrency = 3,
    DispatcherPack = 4,
    SoftCurrency = 5,
    BestSaleEpic = 6,
    StarterPack01 = 7,
    StarterPack02 = 8,
    OfferwallExtra = 9,
    ChristmasBell = 10,
    ChristmasPresent = 11,
    ChristmasTree = 12,
    ChristmasHouse = 13,
    ChristmasSnowman = 14,
    ChristmasTrain = 15)

} // namespace tramvik
