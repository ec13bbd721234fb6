#pragma once

#include "platform/base/Enum.h"
#include "protocol/ids/Dispatcher.h"

#include <cstdint>
#include <vector>

namespace tramvik {

TRAMVIK_ENUM(EDispatcherType, int,
    None = 0,
    Permanent = 1,
    TimeLimited = 2)

struct CConfigStaticDispatcher {
    EDispatcher id = EDispatcher::None;
    EDispatcherType type = EDispatcherType::None;
    /// 0 sets no condition.
    int unlockLevel = 0;
    std::vector<EDispatcher> requiredDispatchers = {};
};

/// The characters who send vehicles on trips, and the price of cutting a trip short.
class CConfigStaticDispatchers {
public:
    static constexpr int KiaraUnlockLevel = 4;
    static constexpr int TJUnlockLevel = 16;
    static constexpr int EmilyUnlockLevel = 52;
    static constexpr int SebastianUnlockLevel = 102;
    static constexpr int LunaUnlockLevel = 202;
    static constexpr int SanjeevUnlockLevel = 402;

    CConfigStaticDispatchers();

    const CConfigStaticDispatcher* operator[](EDispatcher id) const;
    const std::vector<CConfigStaticDispatcher>& GetAllDispatchers() const { return dispatchers; }
    const std::vector<EDispatcher>& GetRequiredDispatchers(EDispatcher id) const;
    /// In hard currency, rising linearly from 1 at one minute.
    int DispatcherSpeedupPrice(std::int64_t seconds, int priceOfOneHour) const;

private:
    std::vector<CConfigStaticDispatcher> dispatchers;
};

} // namespace tramvik
