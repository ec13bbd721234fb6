#pragma once

#include <cstdint>

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class CBaseStandaloneMiniGame;
class CMainMenu;
class CPlayerDataManagerFacade;
class CPlayerDataStandaloneMiniGameBoosterBase;
struct SPatienceRecovery;

/// Patience: each placement costs a point, and points come back one by one up to a capacity. While the server is asked
/// for something that was paid for, none do: it may bring patience or change how it comes back, from then on.
class CStandaloneDeliveryNegotiationMiniGamePatienceManager final : public Trackable {
public:
    static constexpr ECurrency CurrencyType = ECurrency::DeliveryNegotiationPatience;

    CStandaloneDeliveryNegotiationMiniGamePatienceManager(CBaseStandaloneMiniGame& game,
                                                          std::int64_t lastRegenerationTime);

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade, CMainMenu& menu);
    void Dispose();

    int GetCount() const;
    int GetMaxCapacity() const;
    bool IsFull() const { return GetCount() >= GetMaxCapacity(); }
    /// For one point, in seconds.
    std::int64_t GetRegenerationTime() const;
    std::int64_t NextTargetTimeGeneration() const { return LastPatienceRegenerationTime + GetRegenerationTime(); }
    std::int64_t GetRemainingTimeToGenerateNext() const;

    /// Counts the points that have come back by now. Whatever shows patience calls it every frame, and whatever adds
    /// some calls it before: on top of a gift they would not fit.
    void TryGenerateNew();
    /// After an answer, which counts the points that came back until it was asked for. More may have come since.
    void FollowServer();
    void SpendPatience();
    void ResetRegenerationTime();
    void OpenBoostersMenu();

    /// Raised for any currency.
    CEvent<>& OnCurrencyChanged() const;

    /// The next point is counted from then.
    std::int64_t LastPatienceRegenerationTime;
    CEvent<> OnCapacityBoosterActivated;
    CEvent<> OnNewGenerated;

private:
    SPatienceRecovery Recovery() const;
    void OnBoosterActivated(CPlayerDataStandaloneMiniGameBoosterBase& booster);

    /// The points that have come back since the server last agreed and owed no answer.
    int regained = 0;
    Ref<CBaseStandaloneMiniGame> parentManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
