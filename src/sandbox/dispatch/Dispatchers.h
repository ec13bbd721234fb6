#pragma once

#include "protocol/contracts/DispatcherItemDto.h"

namespace tramvik::sandbox {

class CTurn;

/// The duration, and the expiration time, of a dispatcher who stays for good.
constexpr std::int64_t ForGood = -1;

/// Hires a dispatcher, or extends their time.
void HireDispatcher(CTurn& turn, EDispatcher id, std::int64_t seconds);
/// Held, and not expired.
bool OwnsDispatcher(const CTurn& turn, EDispatcher id);
/// A delivery ends by itself when the vehicle arrives; a fetched load waits to be collected.
bool IsOnTrip(const CDispatcherItemDto& dispatcher, std::int64_t time);
void Release(CDispatcherItemDto& dispatcher);
/// Frees the dispatchers whose deliveries have arrived.
void EndArrivedDeliveries(CTurn& turn);

} // namespace tramvik::sandbox
