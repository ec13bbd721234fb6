#pragma once

#include "platform/base/Ref.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/LiveEventOrderIndex.h"

#include <memory>
#include <vector>

namespace tramvik {

class CPlayerData;

TRAMVIK_ENUM(ELoadingScreenPromotionPhase, int, None = 0, StartingSoon = 1, EndingSoon = 2)
TRAMVIK_ENUM(ELoadingScreenPromotionContent, int, None = 0, LiveEvent = 1, TransportPass = 2, LeaguePass = 3)

/// An event or a pass that is about to start or to end.
struct CUiLoadingScreenPromotionInfo {
    bool operator==(const CUiLoadingScreenPromotionInfo&) const = default;

    ELoadingScreenPromotionPhase Phase{};
    ELoadingScreenPromotionContent Content{};
    std::int64_t RemainingTime = 0;
    ELiveEvent LiveEvent{};
    ELiveEventOrderIndex LiveEventOrderIndex{};
};

/// Takes turns among the promotions that are due, in the order in which they end or start.
class CUiLoadingScreenGraphicsPromoDataProvider final : public Trackable {
public:
    /// Hands the turn on once a second has passed. Its content is `None` when nothing is due.
    CUiLoadingScreenPromotionInfo GetData(const CPlayerData& playerData, std::int64_t now);
    void RestartRotation() { lastHandlerIndex = 0; }

private:
    std::vector<CUiLoadingScreenPromotionInfo> cachedEvents;
    size_t lastHandlerIndex = 0;
};

} // namespace tramvik
