/*
 * Carries out what the player does with held contracts: collecting, discarding and marking them as
 * seen. Each request first changes the local state, so the game moves on at once, then sends a hit
 * whose response handler writes the server's values and takes in new contracts. A collected
 * contract leaves the list, pays its rewards and, for a story, is followed by its next task, all
 * before the server answers. Contracts can come and go while a hit is under way, so handlers
 * either hold a shared pointer or look the id up again.
 */
#include "playerdata/contracts/PlayerDataContractsManager.h"

#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/StoryProgressionTask.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerHits.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/contracts/ContractItem.h"
#include "playerdata/contracts/ContractsAnalyticsManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContracts.h"
#include "playerdata/contracts/PlayerDataContractsGenerator.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/contracts/ContractHits.h"
#include "protocol/ids/AdType.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataContractsManager::CRewardsParticleSource::AddXpParticleSource(RectTransform* source) {
    XpParticleSource = source;
}

void CPlayerDataContractsManager::CRewardsParticleSource::AddLpParticleSource(RectTransform* source) {
    LpParticleSource = source;
}

void CPlayerDataContractsManager::CRewardsParticleSource::AddGachaItemParticleSource(RectTransform* source) {
    GachaItemParticleSource = source;
}

void CPlayerDataContractsManager::CRewardsParticleSource::AddCurrencyParticleSource(ECurrency id,
                                                                                    RectTransform* source) {
    CurrencyParticleSources.Add(id, source);
}

void CPlayerDataContractsManager::CRewardsParticleSource::AddMaterialParticleSource(EMaterialId id,
                                                                                    RectTransform* source) {
    MaterialParticleSources.Add(id, source);
}

// Both checks come before the first change, so a refused call returns false with nothing removed,
// paid or sent. True means that the hit was sent, not that the server has answered. The id is
// taken by value because it is still needed for the request after the contract has left the list.
bool CPlayerDataContractsManager::RequestCollectContractRewards(std::string contractId,
                                                                const CRewardsParticleSource& rewardsParticleSource) {
    // This shared pointer keeps the contract alive once RemoveContract has taken it out of the
    // list; the rewards, the next task and the response handler still read it.
    const std::shared_ptr<Contract> contract = contracts.GetOr(contractId);
    if (!contract) {
        CDebug::LogError("[ContractManager] Nothing is collected from a contract that the player does not have");
        return false;
    }
    if (!contract->AllMaterialTransported()) {
        CDebug::LogError(Format("[ContractManager] A contract pays nothing before it is finished: {0}",
                                contract->Contract->ToString()));
        return false;
    }
    facade->Dispatchers->OnCollectContract();

    EVehicleId finalVehicle = EVehicleId::None;
    const bool isStory = contract->Type() == EContractType::Story;
    // The final reward belongs to the story as a whole, so without the check for the last task
    // every task of such a story would present the vehicle. When an earlier condition fails,
    // finalVehicle stays None.
    const bool givesVehicle =
        isStory && IsLastStoryTask(*contract) && HasStoryFinalVehicleReward(*contract, finalVehicle);

    // The order matters: both later questions whether the story is finished, here and in
    // GrantRewards, are answered from the state after the removal.
    RemoveContract(contract, EContractRemovalState::Finish);
    GrantRewards(*contract, rewardsParticleSource);
    if (isStory && IsStoryContractFinished(contract->Story.Id())) {
        facade->Progress->FollowTutorial(ETutorialState::None, ETutorialState::FirstContractClaimed);
    }
    // The follow-up task is added to the list right away and its id goes out with the request, so
    // the server learns which task the client has already generated. It is empty for other
    // contract types and when the generator has no further task.
    const std::optional<std::string> nextTaskId = isStory ? AddNextStoryTask(*contract) : std::nullopt;

    // Captures the contract by value, as it is no longer in the list when the response comes. The
    // data is synced first, since presenting the vehicle switches the game mode.
    const auto onCollected = [this, contract, givesVehicle, finalVehicle](CHitCollectContractResponse& response) {
        ApplyCollectResponse(response, *contract);
        if (givesVehicle) {
            PresentFinalVehicle(finalVehicle, response);
        }
    };
    CServerHitsExtensions::SendHit(CHitCollectContractRequest(contractId, nextTaskId), Bind(this, onCollected),
                                   givesVehicle);
    return true;
}

// Pays out on the client, without waiting for the server. The contract has already been removed,
// so everything is read from the reference and not looked up by id.
void CPlayerDataContractsManager::GrantRewards(const Contract& contract, const CRewardsParticleSource& sources) {
    const CContractRewardsItem& rewards = contract.Contract->Rewards;
    if (rewards.Xp > 0) {
        facade->Progress->AddXp(rewards.Xp, sources.XpParticleSource.Get());
    }
    // Stands outside the check on Xp, so the weekend event is also told of a contract that gives
    // 0.
    facade->WeekendMiniEvents->TryAddLeaderboardPoints(EWeekendEventId::LeveUpEvent, sources.XpParticleSource.Get(),
                                                       rewards.Xp);
    if (rewards.LeaguePoints > 0) {
        facade->League->AddPoints(rewards.LeaguePoints, sources.LpParticleSource.Get(), false);
    }
    for (const SCurrency& currency : rewards.RewardCurrency) {
        facade->Currency->AddCurrencyAmount(currency, sources.CurrencyParticleSources.GetOr(currency.Id).Get());
    }
    // The mini event bonus is added to each material entry, not once per contract: with a bonus of
    // 2, rewards of 5 and 3 add 7 and 5. A material without a source of its own flies from the
    // gacha item source, while a currency has no such fallback.
    for (const SMaterial& material : rewards.RewardMaterials) {
        facade->Materials->AddMaterial(
            material.Id, material.Value + MiniEvents.GetBonusMaterial(contract.Type()),
            sources.MaterialParticleSources.GetOr(material.Id, sources.GachaItemParticleSource).Get());
    }
    // Only a finished story gets its world building here. A vehicle from the same final reward is
    // left to PresentFinalVehicle, which needs the queued reward from the response.
    if (contract.Type() == EContractType::Story && IsStoryContractFinished(contract.Story.Id())) {
        const auto* finalReward = CConfigStatic::StoryContracts().GetFinalReward(contract.Story.Id());
        if (finalReward && finalReward->WorldBuilding != EWorldBuildingId::None) {
            facade->Materials->UnlockWorldBuilding(finalReward->WorldBuilding);
        }
    }
}

std::optional<std::string> CPlayerDataContractsManager::AddNextStoryTask(const Contract& collected) {
    const std::optional<CContractItemDto> next =
        CPlayerDataContractsGenerator::TryGenerateNextStoryContractTask(collected.Story.Id(), collected.Story.Task());
    if (!next) {
        return std::nullopt;
    }
    // The task goes through the same path as contracts from the server, as a collection of one.
    // The total passed is the server count already known, not one more, because the server has not
    // confirmed this task yet.
    AddNewContracts({.TotalCollectionLength = data->AllContracts.ServerItemsCount, .Collection = {*next}},
                    collected.Id());
    return next->Id;
}

void CPlayerDataContractsManager::ApplyCollectResponse(const CHitCollectContractResponse& response,
                                                       const Contract& collected) {
    facade->Progress->UpdatePlayerProgress(*response.PlayerProgress, EPlayerDataType::Remote);
    facade->PityGatcha->Sync(response.PityGachaInfo);
    modifiedDataHandler->SyncData(response.ModifiedData);
    // The server's totals replace the stored ones rather than being added to them, so they correct
    // whatever was there before.
    data->FinishedStoryContracts.ServerItemsCount = response.CompletedStoryContractsCount;
    data->TotalFinishedContractsCount.ServerValue = response.CompletedContractsCount;
    AddNewContracts(response.NewContracts, response.ModifiedContractId);
    analyticsManager->ContractFinish(collected);
}

// Opens the crate scene for the vehicle. The reward is confirmed only when the player claims it
// there, and then the previous game mode is loaded again.
void CPlayerDataContractsManager::PresentFinalVehicle(EVehicleId vehicle, const CHitCollectContractResponse& response) {
    // The claim comes long after the response handler has returned, so the callback shares
    // ownership of its own reward object instead of pointing into the response.
    const auto reward = std::make_shared<CPlayerQueuedReward>(*response.QueuedRewards->QueuedReward);
    const Action<ERegion> onClaimed = Bind(this, [this, reward] {
        facade->QueuedRewards->ConfirmReward(*reward);
        gameModeManager->LoadPreviousGameMode();
    });
    gameModeManager->LoadGameMode(EGameMode::CrateOpening,
                                  std::make_shared<CGameModeDataCrateOpening>(
                                      vehicle, facade->Progress->HighestUnlockedRegion(), onClaimed, false));
}

// Pays first, then removes the contract and sends the hit. An unknown id or too little hard
// currency ends the call before anything has changed.
void CPlayerDataContractsManager::RequestContractSkip(std::string contractId, bool adUsed, bool hcUsed,
                                                      RectTransform* hcParticleExplosionSource) {
    if (!GetContract(contractId)) {
        return;
    }
    // Built early because its ClientTime also starts the wait for the next free discard, so client
    // and server count from the same moment.
    CHitDiscardContractRequest request(contractId, adUsed, hcUsed);
    if (hcUsed) {
        constexpr SCurrency price{ECurrency::HardCurrency, CConfigStaticContracts::DiscardContractPrice};
        if (!facade->Currency->HaveCurrency(price)) {
            return;
        }
        facade->Currency->SpendCurrency(price, hcParticleExplosionSource);
    }
    if (adUsed) {
        facade->Ads->MarkUsed(EAdType::DiscardContract);
    }
    // A paid discard counts as a speedup and leaves the free timer alone. A free one starts the
    // wait: at client time 1000 with a discard time of 600, the next free discard comes at 1600.
    if (hcUsed || adUsed) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::UseAnySpeedup, 1);
    } else {
        data->NextFreeDiscardTime.LocalValue = request.ClientTime + MiniEvents.GetDiscardTime();
    }

    // Gets nothing but the id, so it has to run while the contract can still be looked up.
    analyticsManager->TrySendClientDiscardContract(contractId);
    RemoveContract(contractId, EContractRemovalState::Skip);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::DiscardContract, 1);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::DiscardContract, 1);
    // The request is moved away here, so its ClientTime must be read before this line.
    CServerHitsExtensions::SendHit(std::move(request), Bind(this, &CPlayerDataContractsManager::ApplyDiscardResponse));
}

// Takes in the replacement contracts and stores the server's time for the next free discard beside
// the local one set by RequestContractSkip. This happens after paid discards too.
void CPlayerDataContractsManager::ApplyDiscardResponse(const CHitDiscardContractResponse& response) {
    AddNewContractsAfterDiscard(response.NewContracts, response.DiscardedContractId);
    data->NextFreeDiscardTime.ServerValue = response.NextDiscardTime;
    modifiedDataHandler->SyncData(response.ModifiedDataDto);
    CAnalytics::DiscardContract(response.SkippedContractType);
}

// Given one unseen, one already seen and one unknown id, it leaves just the unseen one in the
// caller's list and sends that.
void CPlayerDataContractsManager::RequestSetContractAsSeen(std::vector<std::string>& contractIds) {
    std::vector<std::pair<std::shared_ptr<Contract>, CContractDataPrototype>> changes;
    std::vector<std::string> newlySeen;
    for (const std::string& id : contractIds) {
        if (const auto contract = contracts.GetOr(id); contract && !contract->SeenContract()) {
            // The snapshot must be taken before the flag changes, or observers could not tell what
            // is different.
            changes.emplace_back(contract, contract->GetPrototype());
            contract->Contract->SeenContract.LocalValue = true;
            newlySeen.push_back(id);
        }
    }
    // Copied, not moved, since the same ids are still needed for the request. The caller gets the
    // shortened list even when it is empty and no hit is sent.
    contractIds = newlySeen;
    if (newlySeen.empty()) {
        return;
    }

    const auto onSeen = [this](CHitContractsSeenResponse& response) {
        for (const std::string& id : response.Contracts) {
            if (const auto contract = contracts.GetOr(id)) {
                contract->Contract->SeenContract.ServerValue = true;
            }
        }
    };
    CServerHitsExtensions::SendHit(CHitContractsSeenRequest(std::move(newlySeen)), Bind(this, onSeen));
    // Observers are told after the whole batch has been marked, so none of them sees it half done.
    // The shared pointers in the list keep each contract alive even if an observer removes it.
    for (const auto& [contract, before] : changes) {
        OnContractChanged.Invoke(*contract, before);
    }
}

// Runs twice for one intro: a Local call marks it, tells observers and sends the hit, then the
// response calls it again for the server value.
void CPlayerDataContractsManager::SetContractIntroAsSeen(const std::string& contractId, EPlayerDataType dataType) {
    const auto contract = contracts.GetOr(contractId);
    if (!contract) {
        return;
    }
    const CContractDataPrototype before = contract->GetPrototype();
    contract->Contract->SeenIntro.UpdateValue(true, dataType);
    // Stops the call made by the response here; without this each answer would send another hit.
    if (dataType != EPlayerDataType::Local) {
        return;
    }

    OnContractChanged.Invoke(*contract, before);
    const auto onSeen = [this](CHitContractsSeenIntroResponse& response) {
        for (const std::string& id : response.Contracts) {
            SetContractIntroAsSeen(id, EPlayerDataType::Remote);
        }
    };
    CServerHitsExtensions::SendHit(CHitContractsSeenIntroRequest(std::vector{before.Id}), Bind(this, onSeen));
}

} // namespace tramvik
