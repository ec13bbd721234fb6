#include "playerdata/challenges/PlayerDataChallenges.h"

#include <algorithm>
#include <memory>

#include "platform/base/Format.h"
#include "platform/base/Numeric.h"

namespace tramvik {

CChallengeData::CChallengeData(const CChallengeDto& dto)
    : Id(dto.Id), Type(dto.Type), IsPremiumChallenge(dto.IsPremiumOnly), Guid(dto.Guid),
      ProgressPoints(dto.ProgressPoints), TargetProgressPoints(dto.TargetProgressPoints), UnlockTime(dto.UnlockTime),
      IsClaimed(dto.IsClaimed), CanBeDoubledForAd(dto.CanBeDoubledForAd), Rewards(dto.Rewards),
      Difficulty(dto.Difficulty) {}

int CChallengeData::GetRewardValue(ECurrency currency) const {
    const auto reward = std::ranges::find(Rewards, currency, &SCurrency::Id);
    return reward != Rewards.end() ? reward->Value : 0;
}

std::string CChallengeData::ToString() const {
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, {6}: {7}, {8}: {9}, {10}: {11}, {12}: {13}, {14}: {15}, {16}: {17}",
                  "Id", Id, "Type", Type, "Guid", Guid, "ProgressPoints", ProgressPoints, "TargetProgressPoints",
                  TargetProgressPoints, "UnlockTime", UnlockTime, "IsClaimed", IsClaimed, "CanBeDoubledForAd",
                  CanBeDoubledForAd, "Rewards", Join("-", Rewards));
}

void CChallengeData::AddProgressPoints(int points) {
    ProgressPoints.LocalValue = std::min(WrapAdd(ProgressPoints.LocalValue, points), TargetProgressPoints);
}

void CChallengeData::UpdateData(const CChallengeDto& dto, EPlayerDataType dataType) {
    ProgressPoints.UpdateValue(dto.ProgressPoints, dataType);
    IsClaimed.UpdateValue(dto.IsClaimed, dataType);
}

CPlayerDataChallenges::CPlayerDataChallenges(const CChallengesDto& dto) : InitialChallengesDesignInfo(dto.DesignInfo) {
    SyncNewData(dto);
}

void CPlayerDataChallenges::SyncNewData(const CChallengesDto& dto) {
    ActiveChallenges.Collection.Clear();
    for (const CChallengeDto& challenge : dto.ActiveChallenges) {
        AddUnique(ActiveChallenges.Collection, challenge.Guid, std::make_shared<CChallengeData>(challenge));
    }
}

ItemList<CChallengeData> CPlayerDataChallenges::Update(const std::vector<CChallengeDto>& modified,
                                                       EPlayerDataType dataType) {
    ItemList<CChallengeData> added;
    for (const CChallengeDto& record : modified) {
        if (const auto held = ActiveChallenges.Collection.GetOr(record.Guid)) {
            held->UpdateData(record, dataType);
        } else if (!completedChallengesInCurrentSession.Contains(record.Guid)) {
            added.push_back(ActiveChallenges.Collection.Add(record.Guid, std::make_shared<CChallengeData>(record)));
        }
    }
    return added;
}

void CPlayerDataChallenges::ConfirmProgress(EChallengeId id) {
    for (const auto& [guid, challenge] : ActiveChallenges.Collection) {
        CDataInt& points = challenge->ProgressPoints;
        if (challenge->Id == id && points.ServerValue < points.LocalValue) {
            ++points.ServerValue;
        }
    }
}

} // namespace tramvik
