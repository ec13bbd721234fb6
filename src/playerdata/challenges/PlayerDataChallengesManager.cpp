#include "playerdata/challenges/PlayerDataChallengesManager.h"

#include <algorithm>
#include <ranges>

#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticChallenges.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/ChallengesUnlockSeenCache.h"
#include "engine/logging/Debug.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/challenges/ChallengeHits.h"
#include "protocol/ids/AdType.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

bool CChallengeDataDecorator::IsChallengeSeen() const {
    return seenCache->IsChallengeUnlockSeen(Data->Guid) || Data->IsClaimed.LocalValue || IsSpecialDailyChallenge();
}

void CChallengeDataDecorator::SetChallengeSeen() {
    seenCache->SetChallengeUnlocked(Data->Guid);
}

bool CChallengeDataDecorator::IsSpecialDailyChallenge() const {
    return Data->Type == EChallengeType::Daily && Data->Id == EChallengeId::CompleteAnyDailyChallenge;
}

CPlayerDataChallengesManager::CPlayerDataChallengesManager(std::shared_ptr<CPlayerDataChallenges> part)
    : CPlayerDataManagerBase(std::move(part)), LastChallengesDesignInfo(data->InitialChallengesDesignInfo) {}

void CPlayerDataChallengesManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade,
                                             CModifiedDataHandler& modifiedData) {
    facade = playerDataManagerFacade;
    modifiedDataHandler = modifiedData;
}

void CPlayerDataChallengesManager::Initialize() {
    RebuildDecorators(facade->TransportPass->SeasonId());
    facade->Contracts->SubscribeForContractsChange(*this);
}

void CPlayerDataChallengesManager::Dispose() {
    OnChallengeUpdated.RemoveAllListeners();
    OnChallengeUnlockSeen.RemoveAllListeners();
    OnChallengeChanged.RemoveAllListeners();
}

void CPlayerDataChallengesManager::SyncNewData(const CChallengesDto& newData, int transportPassSeasonId) {
    data->SyncNewData(newData);
    RebuildDecorators(transportPassSeasonId);
}

void CPlayerDataChallengesManager::Update(const std::vector<CChallengeDto>& modifiedChallenges,
                                          EPlayerDataType dataType) {
    const ItemList<CChallengeData> added = data->Update(modifiedChallenges, dataType);
    for (const auto& challenge : added | std::views::reverse) {
        CatchUp(*challenge);
        OnChallengeChanged.Invoke(*AddDecorator(challenge));
    }
    if (!facade->RefreshUser->IsRefreshingData()) {
        OnChallengeUpdated.Invoke();
    }
}

void CPlayerDataChallengesManager::GetChallengesByType(EChallengeType type, Buffer& output) const {
    output.Clear();
    for (const auto& [guid, challenge] : challengesDb) {
        if (challenge->Data->Type == type) {
            output.Add(challenge);
        }
    }
}

void CPlayerDataChallengesManager::GetChallengesBy(EChallengeId id, Buffer& output) const {
    output.Clear();
    for (const auto& [guid, challenge] : challengesDb) {
        if (challenge->Data->Id == id) {
            output.Add(challenge);
        }
    }
}

void CPlayerDataChallengesManager::SortChallengesByUnlockTime(Buffer& challenges) {
    challenges.Sort([](const auto& a, const auto& b) { return a->Data->UnlockTime > b->Data->UnlockTime ? 1 : -1; });
}

int CPlayerDataChallengesManager::ActiveChallenges(EChallengeType type) const {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto isActive = [&](const CChallengeData& challenge) {
        return challenge.Type == type && !challenge.IsClaimed.LocalValue && !challenge.ReadyToClaim() &&
               challenge.UnlockTime < now;
    };
    return IsLockedOut(type) ? 0 : Count(isActive);
}

int CPlayerDataChallengesManager::ActiveNotClaimedChallenges(EChallengeType type) const {
    const auto isOpen = [&](const CChallengeData& challenge) {
        return challenge.Type == type && !challenge.IsClaimed.LocalValue;
    };
    return IsLockedOut(type) ? 0 : Count(isOpen);
}

int CPlayerDataChallengesManager::ChallengesToClaim(EChallengeType type) const {
    return Count([&](const CChallengeData& challenge) {
        return (type == EChallengeType::None || challenge.Type == type) && challenge.ReadyToClaim();
    });
}

bool CPlayerDataChallengesManager::AreAllChallengesCompleted(EChallengeType type) const {
    const auto isUnfinished = [&](const CChallengeData& challenge) {
        return challenge.Type == type && challenge.ProgressPoints.LocalValue < challenge.TargetProgressPoints;
    };
    return Count(isUnfinished) == 0;
}

void CPlayerDataChallengesManager::IncreaseChallengeProgress(EChallengeId challengeId, int progressPoints) {
    if (progressPoints == 0 || !facade->Progress->HasReached(CConfigStaticChallenges::UnlockLevelChallenges)) {
        return;
    }
    if (facade->LiveEvents->IsEventRunningAndUnlocked()) {
        for (std::vector<SAction>& actions : actionsSinceRequest) {
            actions.push_back({challengeId, progressPoints});
        }
    }
    CServerHits::Current().SplitMultiHitAt(facade->LiveEvents->EventLockTime());
    GetChallengesBy(challengeId, tempChallenges);
    const int count = tempChallenges.Count();
    for (int i = count - 1; i >= 0; --i) {
        const auto challenge = tempChallenges[i];
        CServerHits::Current().SplitMultiHitAt(challenge->Data->UnlockTime);
        if (CanProgress(*challenge->Data)) {
            challenge->Data->AddProgressPoints(progressPoints);
            OnChallengeChanged.Invoke(*challenge);
        }
    }
    if (count > 0) {
        OnChallengeUpdated.Invoke();
    }
}

void CPlayerDataChallengesManager::OnContractFinished(CPlayerDataContractDecorator& contract) {
    CPlayerDataStoryProgressionManager& story = *facade->StoryProgression;
    IncreaseChallengeProgress(EChallengeId::CompleteAnyContract);
    switch (contract.Type()) {
    case EContractType::Casual:
        IncreaseChallengeProgress(EChallengeId::CompleteCasualContract);
        story.IncreaseProgress(EStoryProgressionRequirement::CompleteCasualContract);
        story.UpdateCompleteCasualContractInRegion(contract.Region());
        if (contract.Region() == facade->Progress->HighestUnlockedRegion()) {
            story.IncreaseProgress(EStoryProgressionRequirement::CompleteCasualContractInActualRegion);
        }
        break;
    case EContractType::Vip:
        IncreaseChallengeProgress(EChallengeId::CompleteVipContract);
        story.IncreaseProgress(EStoryProgressionRequirement::CompleteVipContract);
        break;
    case EContractType::League:
        IncreaseChallengeProgress(EChallengeId::CompleteLeagueContract);
        break;
    case EContractType::Story:
        CountStoryContract(contract);
        break;
    default:
        break;
    }
}

void CPlayerDataChallengesManager::CountStoryContract(const CPlayerDataContractDecorator& contract) {
    const auto* story = CConfigStatic::StoryContracts().GetStoryContract(contract.Story.Id());
    if (story && contract.Story.Task() == story->GetLastTask()) {
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::CompleteStoryContract);
        facade->StoryProgression->IncreaseProgress(
            CConfigStatic::StoryProgression().GetStoryContractTask(contract.Story.Id()));
    }
}

void CPlayerDataChallengesManager::MarkAllDailyChallengesSeen() {
    for (const auto& challenge : data->ActiveChallenges.Collection.Values()) {
        if (challenge->Type == EChallengeType::Daily && !seenChallengesCache->IsChallengeUnlockSeen(challenge->Guid)) {
            seenChallengesCache->SetChallengeUnlocked(challenge->Guid);
        }
    }
}

void CPlayerDataChallengesManager::ClaimChallenge(const std::string& challengeGuid,
                                                  std::span<RectTransform* const> sheetParticlePoints) {
    const auto decorator = GetChallenge(challengeGuid);
    if (!decorator || decorator->Data->IsClaimed.LocalValue) {
        return;
    }
    CChallengeData& challenge = *decorator->Data;
    CAnalytics::ChallengessClaim(challenge.Id, challenge.Type);
    challenge.IsClaimed.LocalValue = true;
    for (std::size_t i = 0; i < challenge.Rewards.size(); ++i) {
        RectTransform* source =
            sheetParticlePoints.empty() ? nullptr : sheetParticlePoints[std::min(i, sheetParticlePoints.size() - 1)];
        facade->Currency->AddCurrencyAmount(challenge.Rewards[i], source);
    }
    if (challenge.Type == EChallengeType::Daily) {
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::CompleteDailyChallenge);
        IncreaseChallengeProgress(EChallengeId::CompleteAnyDailyChallenge);
        if (AreAllChallengesCompleted(EChallengeType::Daily)) {
            IncreaseChallengeProgress(EChallengeId::CompleteAllDailyChallenges);
        }
    }
    data->AddCompletedChallenge(challenge.Guid);
    if (challenge.Type == EChallengeType::Event) {
        IncreaseChallengeProgress(EChallengeId::CompleteEventChallenges);
        Remove(*decorator);
    }
    const auto onAnswer = [this](CClaimChallengeResponse& response) {
        OnAnswer(response.NewData);
        LastChallengesDesignInfo = response.DesignInfo;
    };
    actionsSinceRequest.emplace_back();
    CServerHitsExtensions::SendHit(CClaimChallengeRequest(challenge.Guid), Bind(this, onAnswer));
}

void CPlayerDataChallengesManager::DiscardChallenge(const std::string& challengeGuid, bool useAd, bool useHardCurrency,
                                                    RectTransform* currencyChangePosition) {
    const auto decorator = GetChallenge(challengeGuid);
    if (!decorator || decorator->Data->IsClaimed.LocalValue || decorator->Data->Type != EChallengeType::Event ||
        !PayForDiscard(useAd, useHardCurrency, currencyChangePosition)) {
        return;
    }
    CChallengeData& challenge = *decorator->Data;
    challenge.IsClaimed.LocalValue = true;
    // The answer to an earlier request may still list it.
    data->AddCompletedChallenge(challenge.Guid);
    Remove(*decorator);
    const auto onAnswer = [this](CHitDiscardChallengeResponse& response) {
        OnAnswer(response.NewData);
        facade->LiveEvents->SyncNextDiscardTime(response.NextAvailableChallengeDiscardTime);
    };
    actionsSinceRequest.emplace_back();
    CServerHitsExtensions::SendHit(CHitDiscardChallengeRequest(challenge.Guid, useAd, useHardCurrency),
                                   Bind(this, onAnswer));
    CAnalytics::DiscardChallenge(challenge.Id, useAd);
}

bool CPlayerDataChallengesManager::PayForDiscard(bool useAd, bool useHardCurrency, RectTransform* source) {
    if (useAd) {
        // The video has been watched, even if the free discard came back over it.
        facade->Ads->MarkUsed(EAdType::EventChallengeDiscard);
        return true;
    }
    if (!useHardCurrency) {
        facade->LiveEvents->EventChallengeDiscarded();
        return true;
    }
    if (facade->LiveEvents->NextAvailableChallengeDiscardTime() < CBaseGameShortcut::EpochTime()) {
        CDebug::LogError("A challenge is not discarded for hard currency while a free discard is ready");
        return false;
    }
    const SCurrency price{ECurrency::HardCurrency, CConfigStaticLiveEvents::DiscardHardCurrencyPrice};
    if (!facade->Currency->HaveCurrency(price)) {
        CDebug::LogError(Format("A challenge is not discarded: the player cannot pay {0}", price));
        return false;
    }
    facade->Currency->SpendCurrency(price, source);
    return true;
}

void CPlayerDataChallengesManager::RebuildDecorators(int transportPassSeasonId) {
    challengesDb.Clear();
    seenChallengesCache = std::make_shared<CChallengesUnlockSeenCache>(transportPassSeasonId, OnChallengeUnlockSeen);
    for (const auto& [guid, challenge] : data->ActiveChallenges.Collection) {
        AddDecorator(challenge);
    }
}

std::shared_ptr<CChallengeDataDecorator>
CPlayerDataChallengesManager::AddDecorator(const std::shared_ptr<CChallengeData>& challenge) {
    return challengesDb.Set(challenge->Guid, std::make_shared<CChallengeDataDecorator>(challenge, seenChallengesCache));
}

void CPlayerDataChallengesManager::Remove(CChallengeDataDecorator& challenge) {
    data->RemoveChallenge(challenge.Data->Guid);
    challengesDb.Remove(challenge.Data->Guid);
    OnChallengeChanged.Invoke(challenge);
}

int CPlayerDataChallengesManager::Count(FunctionRef<bool(const CChallengeData&)> matches) const {
    int count = 0;
    for (const auto& [guid, challenge] : data->ActiveChallenges.Collection) {
        count += matches(*challenge) ? 1 : 0;
    }
    return count;
}

bool CPlayerDataChallengesManager::IsLockedOut(EChallengeType type) const {
    return type == EChallengeType::Event && facade->LiveEvents->IsLocked();
}

bool CPlayerDataChallengesManager::CanProgress(const CChallengeData& challenge) const {
    if (challenge.UnlockTime > CBaseGameShortcut::EpochTime()) {
        return false;
    }
    if (challenge.Type == EChallengeType::Event) {
        return facade->LiveEvents->IsEventRunningAndUnlocked() &&
               (!challenge.IsPremiumChallenge || facade->LiveEvents->IsPremiumEnabled());
    }
    return !challenge.IsPremiumChallenge || facade->TransportPass->IsPremiumEnabled();
}

void CPlayerDataChallengesManager::CatchUp(CChallengeData& successor) const {
    if (actionsSinceRequest.empty() || successor.Type != EChallengeType::Event ||
        successor.UnlockTime > CBaseGameShortcut::EpochTime() ||
        (successor.IsPremiumChallenge && !facade->LiveEvents->IsPremiumEnabled())) {
        return;
    }
    for (const SAction& action : actionsSinceRequest.front()) {
        if (action.Id == successor.Id) {
            successor.AddProgressPoints(action.Points);
        }
    }
}

void CPlayerDataChallengesManager::OnAnswer(const Nullable<CModifiedDataDto>& newData) {
    modifiedDataHandler->SyncData(newData);
    actionsSinceRequest.pop_front();
}

} // namespace tramvik
