#pragma once

#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataType.h"
#include <cstdint>
#include <memory>

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataCity;
class CPlayerDataManagerFacade;
class RectTransform;
struct CCityHallDto;

/// The coins that the city hall collects through the day.
class CPlayerDataCityHallHandler final : public Trackable {
public:
    CPlayerDataCityHallHandler(std::shared_ptr<CPlayerDataCity> city, CPlayerDataManagerFacade& managers,
                               CModifiedDataHandler& handler);

    int LastReward() const;
    /// What a video brings on top of the last claim.
    int ExtraReward() const;
    /// Whether that is still open, and more than nothing. It closes when the next claim falls due.
    bool SeriesAd() const;
    /// Seconds until the next claim; negative once it is due.
    std::int64_t RemainingTime() const;
    /// The coins, or else the bonus on the last claim.
    bool IsClaimAvailable() const {
        return SeriesAd() || (RemainingTime() < 0 && GetCityHallRewardApproximation() > 0);
    }
    /// A full day's coins.
    int GetCityHallMaxReward() const;
    /// What a claim would pay now.
    int GetCityHallRewardApproximation() const;

    /// Books the coins up to `time`. Call it before the city's income changes.
    void RefreshCityHall(std::int64_t time);
    /// With `adSeen` it pays half of the last claim again.
    void ClaimCityHallCoins(bool adSeen, RectTransform* source = nullptr);
    /// Now, when the next claim falls due, and from then on until there are coins: pollution can eat them all.
    void UpdateCityHallCoinState();
    void UpdateData(const CCityHallDto& dto, EPlayerDataType type);

    /// Whether the coin marker shows over the city hall.
    bool CoinState = false;
    CEvent<bool> OnCoinStateChange;

private:
    std::shared_ptr<CPlayerDataCity> data;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    TimerId dueTimer{};
};

} // namespace tramvik
