#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/math/Math.h"
#include "protocol/contracts/ContractHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/contracts/ContractGenerator.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/progress/Levels.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/rewards/Rewards.h"

namespace tramvik::sandbox {

namespace {

constexpr std::size_t LongestContractId = 64;

/// How the collection of one kind of contract is booked.
struct SContractKind {
    EContractType type;
    ESpendCurrencySource currencySource;
    ESpendMaterialSource materialSource;
    EChallengeId challenge;
    EStoryProgressionRequirement storyTask;
};

// clang-format off
constexpr SContractKind ContractKinds[] = {
    {EContractType::Story,  ESpendCurrencySource::CollectStoryContract,  ESpendMaterialSource::DispatcherCollectStoryContract,  EChallengeId::None,                   EStoryProgressionRequirement::None},
    {EContractType::Casual, ESpendCurrencySource::CollectCasualContract, ESpendMaterialSource::DispatcherCollectCasualContract, EChallengeId::CompleteCasualContract, EStoryProgressionRequirement::CompleteCasualContract},
    {EContractType::Vip,    ESpendCurrencySource::CollectVipContract,    ESpendMaterialSource::DispatcherCollectVipContract,    EChallengeId::CompleteVipContract,    EStoryProgressionRequirement::CompleteVipContract},
    {EContractType::League, ESpendCurrencySource::CollectLeagueContract, ESpendMaterialSource::DispatcherCollectLeagueContract, EChallengeId::CompleteLeagueContract, EStoryProgressionRequirement::None},
};
// clang-format on

CContractItemDto& RequireContract(CTurn& turn, const std::string& id) {
    return RequireBy(turn.state.Contracts.Contracts, &CContractItemDto::Id, id, "contract");
}

bool HasVehiclesOnTheWay(const CTurn& turn, const CContractItemDto& contract) {
    return std::ranges::any_of(turn.state.Dispatchers, [&](const CDispatcherItemDto& dispatcher) {
        return dispatcher.ContractId == contract.Id && IsOnTrip(dispatcher, turn.Time());
    });
}

void PayContract(CTurn& turn, const CContractItemDto& contract) {
    const SContractKind& kind = RequireBy(ContractKinds, &SContractKind::type, contract.Type, "kind of contract");
    // As in the client, the contract that earns the level of the challenges does not count for them.
    turn.Count(EChallengeId::CompleteAnyContract);
    if (kind.challenge != EChallengeId::None) {
        turn.Count(kind.challenge);
    }
    const int xp = ShownXp(turn, contract);
    GiveXp(turn, xp);
    for (const SCurrency& currency : contract.Rewards.Rewards) {
        turn.Give(currency, kind.currencySource);
    }
    const int extraItems = contract.Type == EContractType::Vip
                               ? WeekendBonus<int>(turn, EWeekendEventBonus::BonusMailRewards).value_or(0)
                               : 0;
    for (const SMaterial& material : contract.Rewards.Materials) {
        turn.Give({material.Id, material.Value + extraItems}, kind.materialSource);
    }

    ++turn.state.Contracts.CompletedContractsCount;
    AdvanceStory(turn, kind.storyTask);
    if (contract.Type == EContractType::Casual) {
        AdvanceStory(turn, EStoryProgressionRequirement::CompleteCasualContractInSpecificRegion, contract.Region);
        if (contract.Region == turn.Region()) {
            AdvanceStory(turn, EStoryProgressionRequirement::CompleteCasualContractInActualRegion);
        }
    }
    turn.Raise(&SFeature::onContractCollected, contract, xp);
}

/// Gives the story's next task under the id that the client chose for it, or nothing when the story is finished.
std::vector<CContractItemDto> ContinueStory(CTurn& turn, const CContractItemDto& collected, std::string nextId) {
    std::vector<CContractItemDto>& board = turn.state.Contracts.Contracts;
    std::erase_if(board, [&](const CContractItemDto& contract) { return contract.Id == collected.Id; });
    const auto& story =
        RequireRow(CConfigStatic::StoryContracts().GetStoryContract(collected.ContractStoryContext.Story),
                   collected.ContractStoryContext.Story);
    if (story.StoryContract == EStoryContract::Region1_NuclearPlantAccident) {
        FollowTutorial(turn, ETutorialState::TrainClaimed, ETutorialState::GoToCity);
    }
    if (const int next = story.GetNextTask(collected.ContractStoryContext.ActualTask); next > 0) {
        Require(nextId.size() <= LongestContractId && !FindBy(board, &CContractItemDto::Id, nextId),
                "the next task's id cannot be used");
        return {board.emplace_back(
            CConfigStatic::StoryContracts().GenerateStoryContract(std::move(nextId), story, next).ToContract())};
    }

    turn.state.StoryContracts.CompletedContracts.push_back(story.StoryContract);
    AdvanceStory(turn, EStoryProgressionRequirement::CompleteStoryContract);
    if (story.FinalReward && story.FinalReward->WorldBuilding != EWorldBuildingId::None) {
        turn.update.ModifiedWorldBuildings.push_back({story.FinalReward->WorldBuilding});
    }
    if (story.FinalReward && story.FinalReward->VehicleId != EVehicleId::None) {
        QueueVehicle(turn, story.FinalReward->VehicleId, turn.Region());
    }
    FollowTutorial(turn, ETutorialState::None, ETutorialState::FirstContractClaimed);
    FollowTutorial(turn, ETutorialState::MaterialClaimed, ETutorialState::SecondContractClaimed);
    if (story.StoryContract == EStoryContract::Region1_IronOreMineFix) {
        FollowTutorial(turn, ETutorialState::TrainClaimed, ETutorialState::MaterialToIronOrePassed);
    }
    ReviewStoryTasks(turn);
    return {};
}

void CollectContract(CTurn& turn, const CHitCollectContractRequest& request, CHitCollectContractResponse& response) {
    const CContractItemDto contract = RequireContract(turn, request.ContractId);
    Require(contract.RemainingMaterialAmount == 0 && !HasVehiclesOnTheWay(turn, contract),
            "contract {0} is not delivered", contract.Id);
    PayContract(turn, contract);

    std::vector<CContractItemDto>& added = response.NewContracts.Collection;
    if (contract.Type == EContractType::Story) {
        added = ContinueStory(turn, contract, request.NewContractId.value_or(CServerData::GetUidShort()));
    } else {
        BookGeneratedContract(turn, contract);
        added = ReplaceContract(turn, contract.Id);
    }
    std::ranges::move(FillContractBoard(turn), std::back_inserter(added));

    response.NewContracts.TotalCollectionLength = CountOf(turn.state.Contracts.Contracts);
    response.PlayerProgress = turn.state.Progress;
    response.CompletedStoryContractsCount = CountOf(turn.state.StoryContracts.CompletedContracts);
    response.CompletedContractsCount = turn.state.Contracts.CompletedContractsCount;
    response.ModifiedContractId = contract.Id;
    AnswerPurchase(turn, response);
}

void PayForDiscard(CTurn& turn, const CHitDiscardContractRequest& request) {
    if (request.UseHardCurrency) {
        turn.SpendHard(CConfigStaticContracts::DiscardContractPrice, ESpendCurrencySource::DiscardContract);
    } else if (request.UseAd) {
        PayWithAd(turn, EAdType::DiscardContract);
    } else {
        std::int64_t& nextFree = turn.state.Contracts.NextDiscardTime;
        Require(turn.Time() >= nextFree, "the next free discard is at {0}", nextFree);
        nextFree = turn.Time() + WeekendBonus<int>(turn, EWeekendEventBonus::FasterDiscard)
                                     .value_or(CConfigStaticContracts::DiscardContractCooldown);
        return;
    }
    turn.Count(EChallengeId::UseAnySpeedup);
}

void DiscardContract(CTurn& turn, const CHitDiscardContractRequest& request, CHitDiscardContractResponse& response) {
    const CContractItemDto contract = RequireContract(turn, request.ContractId);
    Require(contract.Type != EContractType::Story && !HasVehiclesOnTheWay(turn, contract),
            "contract {0} cannot be discarded", contract.Id);
    PayForDiscard(turn, request);
    AdvanceStory(turn, EStoryProgressionRequirement::DiscardContract);
    turn.Count(EChallengeId::DiscardContract);

    response.NewContracts.Item = ReplaceContract(turn, contract.Id);
    response.NewContracts.TotalCollectionLength = CountOf(turn.state.Contracts.Contracts);
    response.DiscardedContractId = contract.Id;
    response.NextDiscardTime = turn.state.Contracts.NextDiscardTime;
    response.SkippedContractType = contract.Type;
    response.ModifiedDataDto = turn.Changes();
}

/// Gives the ids that it marked. A contract may be gone by the time that its mark arrives.
std::vector<std::string> Mark(CTurn& turn, const std::vector<std::string>& ids, bool CContractItemDto::* flag) {
    std::vector<std::string> marked;
    for (CContractItemDto& contract : turn.state.Contracts.Contracts) {
        if (Contains(ids, contract.Id)) {
            contract.*flag = true;
            marked.push_back(contract.Id);
        }
    }
    return marked;
}

void SeeContracts(CTurn& turn, const CHitContractsSeenRequest& request, CHitContractsSeenResponse& response) {
    response.Contracts = Mark(turn, request.SeenContracts, &CContractItemDto::SeenContract);
}

void SeeIntros(CTurn& turn, const CHitContractsSeenIntroRequest& request, CHitContractsSeenIntroResponse& response) {
    response.Contracts = Mark(turn, request.Contracts, &CContractItemDto::SeenContractIntro);
}

void ServeContracts(CRouter& router) {
    router.On(CollectContract);
    router.On(DiscardContract);
    router.On(SeeContracts);
    router.On(SeeIntros);
}

const FeatureRegistration contractHandlers({.name = "contracts", .serve = ServeContracts});

} // namespace

} // namespace tramvik::sandbox
