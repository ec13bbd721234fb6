#pragma once

#include "platform/base/OrderedSet.h"
#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include <cstdint>
#include <vector>

namespace tramvik {

class CModifiedDataHandler;
class Component;
class CPlayerDataManagerFacade;
class CPlayerDataWasteDumpDecorator;
class CPlayerDataWasteDumps;
class CPulseController;
class RectTransform;
struct CWasteDumpsDto;
enum class EGameMode : int;

/// The rewards of the day's waste dumps, and how many dumps may still appear.
class CPlayerDataWasteDumpsManager final : public CPlayerDataManagerBase<CPlayerDataWasteDumps> {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CPulseController& pulses);
    void Initialize() override;

    int GeneratedWasteDumps() const;
    int FreeWasteDumps() const;
    bool AllWasteDumpsActiveOrClaimed() const { return FreeWasteDumps() == 0; }
    /// How many dumps the daily and the hourly limit allow now.
    int GetRemainingWasteDumpsTimeDependent() const;
    int GetRewardsGeneratedLastHour() const;
    bool IsAnyWasteDumpClaimedLastHour() const;
    int GetRewardsClaimed() const;
    Nullable<CPlayerDataWasteDumpDecorator> GetReward(int rewardIndex) const;

    void AddActiveWasteDumps(int amount) { ActiveWasteDumps += amount; }
    void OnWasteDumpGenerated(std::int64_t generationTime) { generationTimes.push_back(generationTime); }
    void OnProcessingRewardStart(Component& rewardObject, EGameMode mode);
    void OnWasteDumpCollected(Component& collectedWasteDump);
    /// False when no reward is left or the next one does not fit into the warehouse.
    bool RequestClaimReward(RectTransform* particleSource);
    void SyncData(const CWasteDumpsDto& wasteDumpsDto);
    void OnWasteDumpsReset();

    std::vector<std::shared_ptr<CPlayerDataWasteDumpDecorator>> Rewards;
    /// Placed by the spawner and not removed yet.
    int ActiveWasteDumps = 0;

private:
    void InitDecorators();
    bool TryGrantReward(const CPlayerDataWasteDumpDecorator& dump, RectTransform* particleSource);

    std::vector<std::int64_t> generationTimes;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPulseController> pulseController;
    OrderedSet<Ref<Component>> cityWasteDumpsFirstTimeClicked;
    OrderedSet<Ref<Component>> worldWasteDumpsFirstTimeClicked;
};

} // namespace tramvik
