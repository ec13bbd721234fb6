#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/base/OrderedSet.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/challenges/ChallengesDto.h"
#include "protocol/ids/ChallengeDifficulty.h"
#include "protocol/ids/ChallengeId.h"
#include "protocol/ids/ChallengeType.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

/// One daily, seasonal or event challenge.
class CChallengeData final : public IPlayerData {
public:
    explicit CChallengeData(const CChallengeDto& dto);

    bool ReadyToClaim() const { return ProgressPoints.LocalValue >= TargetProgressPoints && !IsClaimed.LocalValue; }
    int GetRewardValue(ECurrency currency) const;
    std::string ToString() const override;

    /// Stops at the target.
    void AddProgressPoints(int points);
    void UpdateData(const CChallengeDto& dto, EPlayerDataType dataType);

    EChallengeId Id;
    EChallengeType Type;
    bool IsPremiumChallenge;
    std::string Guid;
    CDataInt ProgressPoints;
    int TargetProgressPoints;
    std::int64_t UnlockTime;
    CDataBool IsClaimed;
    bool CanBeDoubledForAd;
    std::vector<SCurrency> Rewards;
    EChallengeDifficulty Difficulty;

    TRAMVIK_PLAYER_DATA(ProgressPoints, IsClaimed)
};

/// The challenges on offer.
class CPlayerDataChallenges final : public IPlayerData {
public:
    explicit CPlayerDataChallenges(const CChallengesDto& dto);

    void SyncNewData(const CChallengesDto& dto);
    /// Gives the challenges that it added. One that was completed since the connect does not come back.
    ItemList<CChallengeData> Update(const std::vector<CChallengeDto>& modified, EPlayerDataType dataType);
    /// For an answer that says nothing of the challenges: the server has counted one point, which the client already
    /// has.
    void ConfirmProgress(EChallengeId id);
    void AddCompletedChallenge(const std::string& guid) { completedChallengesInCurrentSession.Add(guid); }
    void RemoveChallenge(const std::string& guid) { ActiveChallenges.Collection.Remove(guid); }

    CDataCollection<ItemMap<std::string, CChallengeData>> ActiveChallenges;
    Nullable<CChallengeDesignInfo> InitialChallengesDesignInfo;

    TRAMVIK_PLAYER_DATA(ActiveChallenges)

private:
    OrderedSet<std::string> completedChallengesInCurrentSession;
};

} // namespace tramvik
