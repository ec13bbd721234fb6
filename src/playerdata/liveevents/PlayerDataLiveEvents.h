#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "platform/json/Nullable.h"
#include "playerdata/league/PlayerDataLeaderboardPlayer.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/passes/PlayerDataTransportPass.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/LiveEventOrderIndex.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CPlayerDataLiveEventsMiniGame;
struct CPlayerDataLiveEventsDto;

/// The running live event: its times, its pass and its leaderboard.
class CPlayerDataLiveEvents final : public IPlayerData {
public:
    explicit CPlayerDataLiveEvents(const CPlayerDataLiveEventsDto& dto);

    /// A complement that is absent or has no list of players changes nothing.
    void ReplaceLeaderboard(const Nullable<CEventLeaderboardsComplementDto>& complement);
    void ClearLeaderboard();

    CDataEnum<ELiveEvent> ActiveLiveEvent;
    CDataEnum<ELiveEventOrderIndex> EventOrderIndex;
    std::vector<EVehicleId> EventVehicles;
    CDataBool PremiumEnabled;
    CDataBool PremiumWithBonusEnabled;
    CDataLong EventEndTime;
    CDataLong EventLockTime;
    CDataLong EventUnlockTime;
    CDataLong NextAvailableChallengeDiscardTime;
    CPlayerDataTransportPass::Row FreeRewards;
    CPlayerDataTransportPass::Row PremiumRewards;
    CDataCollectionCounted<std::vector<ERewardId>> ExtraRewards;
    CDataInt ClaimedExtraRewardsCount;
    CLeaderboardRows LeaderboardPlayers;
    std::optional<CPlayerDataTransportPass::CTransportPassPrice> Price;
    bool LeaderboardEnabled = true;
    bool LeaderboardRewardClaimed = false;
    int LeaderboardInitialPoints = 0;
    std::optional<CDataLong> LeaderboardEndTime;
    int LeaderboardInOrder = 0;
    int TotalLeaderboardsInEvent = 0;
    std::shared_ptr<CPlayerDataLiveEventsMiniGame> MiniGame;

    TRAMVIK_PLAYER_DATA(PremiumEnabled, PremiumWithBonusEnabled, EventEndTime, EventLockTime, EventUnlockTime,
                        NextAvailableChallengeDiscardTime, FreeRewards, PremiumRewards, ExtraRewards,
                        ClaimedExtraRewardsCount, LeaderboardEndTime)

private:
    void InitLeaderboard(const CEventLeaderboardDto& leaderboard);
};

} // namespace tramvik
