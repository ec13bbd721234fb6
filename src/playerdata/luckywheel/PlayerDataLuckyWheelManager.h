#pragma once

#include <optional>

#include "config/daily/LuckyWheelPreset.h"
#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheel.h"
#include "playerdata/model/PlayerDataManagerBase.h"

namespace tramvik {

class CAdsManagerFacade;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class RectTransform;

/// The day's lucky wheel, generated from the server's seed, and its spins.
class CPlayerDataLuckyWheelManager final : public CPlayerDataManagerBase<CPlayerDataLuckyWheel>, public Disposable {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade, CModifiedDataHandler& modifiedData,
                   CAdsManagerFacade& ads);
    void Initialize() override;
    void Dispose() override;

    const CConfigLuckyWheelPreset& Wheel() const { return wheel.value(); }
    int ExecutedSpins() const { return data->ExecutedSpins.LocalValue; }
    int MaxDailySpins() const { return maxDailySpins; }
    bool AllDailySpinsExecuted() const { return ExecutedSpins() >= maxDailySpins; }

    /// Holds the consistency check back from the ad for a spin until its `ClaimReward`.
    void ProcessAd();
    /// `ClaimStartedSpins` pays for it, at the latest before the game is left.
    void StartSpin() { ++unclaimedSpins; }
    int StartedSpins() const { return ExecutedSpins() + unclaimedSpins; }
    void ClaimStartedSpins(RectTransform* source = nullptr);
    /// Spins count from 0 each day.
    void ClaimReward(int startSpin, int spinCount, RectTransform* source = nullptr);
    /// A new day's values. The wheel follows when the day's refresh is complete.
    void SyncData(const CLuckyWheelDataDto& dto) { data->UpdateValues(dto, EPlayerDataType::All); }
    void GenerateLuckyWheel();

    CEvent<int> OnExecutedSpinsChange;
    CEvent<> OnLuckyWheelGenerated;

private:
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    std::optional<CConfigLuckyWheelPreset> wheel;
    Ref<CAdsManagerFacade> adsManager;
    int maxDailySpins = 0;
    int unclaimedSpins = 0;
    Trackable luckyWheelLock;
};

} // namespace tramvik
