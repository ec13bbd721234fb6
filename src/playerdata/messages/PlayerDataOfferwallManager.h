#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"
#include "playerdata/messages/PlayerDataOfferwall.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ads/OfferWallDto.h"

namespace tramvik {

class CMenuManagerGlobal;
class CMenuStartupQueue;
class CModifiedDataHandler;
class CPlayerDataCurrencyManager;
class CPlayerDataProgressManager;
class RectTransform;

/// Presents and claims the rewards earned on the offerwall.
class CPlayerDataOfferwallManager final : public CPlayerDataManagerBase<CPlayerDataOfferwall> {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CModifiedDataHandler& handler, CPlayerDataCurrencyManager& currencies,
                   CPlayerDataProgressManager& playerProgress, CMenuStartupQueue& queue, CMenuManagerGlobal& menus);
    void Initialize() override { TryStartPresenting(); }

    bool IsAvailable() const;
    std::optional<CPlayerDataOfferwall::COfferwallReward> GetCurrentReward() const;
    /// The promotion's end time, while it runs.
    std::optional<std::int64_t> GetBonusTimeLeft() const;
    float GetBonusMultiplier() const;
    std::string GetBonusMultiplierFormatted() const;

    void ClaimCurrent(RectTransform* particlesSource = nullptr);
    /// Presents the next reward, or ends the presentation.
    void Continue();
    /// An absent record empties the queue.
    void Sync(const Nullable<COfferWallDto>& dto);

private:
    void TryStartPresenting();
    void PresentNext();

    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<CPlayerDataProgressManager> progress;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CMenuManagerGlobal> menuManager;
    bool isProcessing = false;
};

} // namespace tramvik
