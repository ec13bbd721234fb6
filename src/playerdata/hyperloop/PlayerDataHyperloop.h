#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/logistics/HyperloopDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

/// What a hyperloop task pays.
struct CPlayerDataHyperloopRewards {
    std::vector<SMaterial> Materials;
    std::vector<SCurrency> Currencies;
};

/// One hyperloop task.
struct CPlayerDataHyperloopRequirements {
    explicit CPlayerDataHyperloopRequirements(const Nullable<CHyperloopRequirementDto>& dto);

    std::string ToString() const;

    /// -1 for no task.
    std::int64_t TaskOrder = -1;
    std::vector<SMaterial> RequiredMaterials;
    CPlayerDataHyperloopRewards Rewards;
    Nullable<CHyperloopDebugData> DebugData;
};

/// The pause after a run.
struct SHyperloopCooldown {
    int Cooldown = 0;
    /// A reduced one counts from the completion, not from the planned expiration.
    bool IsReduced = false;
    std::int64_t CurrentTime = 0;
};

/// The hyperloop's tasks and times.
class CPlayerDataHyperloop final : public IPlayerData {
public:
    explicit CPlayerDataHyperloop(const CHyperloopDto& dto = {});

    bool IsSetToExpire() const { return ExpirationTime.LocalValue > 0; }

    void ActivateHyperloop(std::int64_t hyperloopDuration, SHyperloopCooldown cooldown);
    void CompleteHyperloop(bool isClaim, SHyperloopCooldown cooldown);
    /// When it can be called again after leaving at `departure`.
    std::int64_t GetNextArrival(std::int64_t departure, SHyperloopCooldown cooldown) const;
    /// Moves on to the next task, or asks for one through `NeedDataFromServer`.
    void SetNewRequirements();

    void UpdateData(const CHyperloopDto& dto, EPlayerDataType dataType);
    /// These ignore a task that is absent or not newer than the one held.
    void UpdateCurrentRequirements(const Nullable<CHyperloopRequirementDto>& dto);
    void UpdateNextRequirements(const Nullable<CHyperloopRequirementDto>& dto);

    CDataInt CompletedHyperloops;
    /// 0 while no run is under way.
    CDataLong ExpirationTime;
    CDataLong NextAvailableTime;
    CPlayerDataHyperloopRequirements CurrentRequirements;
    CPlayerDataHyperloopRequirements NextRequirements;
    bool NeedDataFromServer = false;

    TRAMVIK_PLAYER_DATA(CompletedHyperloops, ExpirationTime, NextAvailableTime)
};

} // namespace tramvik
