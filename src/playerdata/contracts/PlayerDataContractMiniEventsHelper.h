#pragma once

#include "platform/base/Ref.h"
#include "protocol/ids/ContractType.h"

#include <cstdint>

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;

/// What the running weekend event changes about contracts.
class CPlayerDataContractMiniEventsHelper {
public:
    CPlayerDataContractMiniEventsHelper() = default;
    explicit CPlayerDataContractMiniEventsHelper(Ref<CPlayerDataWeekendMiniEventManager> manager)
        : weekendEvents(std::move(manager)) {}

    /// Added to each reward material.
    int GetBonusMaterial(EContractType contractType) const;
    bool TryAddBonusXp(int contractXp, int& newXpValue, std::int64_t takenInAt) const;
    /// Seconds from one free discard to the next.
    int GetDiscardTime() const;

private:
    Ref<CPlayerDataWeekendMiniEventManager> weekendEvents;
};

} // namespace tramvik
