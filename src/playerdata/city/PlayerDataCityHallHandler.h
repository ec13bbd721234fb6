#pragma once

#include "engine/events/Event.h"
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
    /// Whether the advert bonus on the last claim is still open.
    bool SeriesAd() const;
    std::int64_t LastClaimTime() const;
    /// A full day's coins.
    int GetCityHallMaxReward() const;
    /// What a claim would pay now.
    int GetCityHallRewardApproximation() const;

    /// Books the coins up to `time`. Call it before the city's income changes.
    void RefreshCityHall(std::int64_t time);
    /// With `adSeen` it pays half of the last claim again.
    void ClaimCityHallCoins(bool adSeen, RectTransform* source = nullptr);
    void UpdateCityHallCoinState(bool state);
    void UpdateData(const CCityHallDto& dto, EPlayerDataType type);

    /// Whether the coin marker shows over the city hall.
    bool CoinState = false;
    CEvent<bool> OnCoinStateChange;

private:
    std::shared_ptr<CPlayerDataCity> data;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
};

} // namespace tramvik
