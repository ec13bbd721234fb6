/*
 * Keeps the contracts that the player holds, in three views that must agree: the data items, the
 * decorators by id and the decorators by type. HandleNewDecorator fills the last two and
 * RemoveContract takes a contract out of all three. Construct stores the other managers and must
 * come before Initialize, which takes in the loaded items. Adding and removing finish their
 * changes to these views before the observers and OnContractChanged hear of them. Server answers
 * come in through the add, league claim and daily refresh methods, which also keep the server's
 * item count.
 */
#include "playerdata/contracts/PlayerDataContractsManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/contracts/ContractItem.h"
#include "playerdata/contracts/ContractsAnalyticsManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContracts.h"
#include "playerdata/contracts/PlayerDataContractsLeaguePremiumEnabled.h"
#include "playerdata/contracts/PlayerDataContractsUnlockStoryController.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"

namespace tramvik {

namespace {

void LogContractError(std::string_view message) {
    CDebug::LogError(Format("[ContractManager] {0}", message));
}

} // namespace

// These four keys are the known types. Loading and adding test against them, because
// HandleNewDecorator expects the list for its type to exist.
CPlayerDataContractsManager::CPlayerDataContractsManager(std::shared_ptr<CPlayerDataContracts> part)
    : CPlayerDataManagerBase(std::move(part)), contractsByType{{EContractType::Story, {}},
                                                               {EContractType::Casual, {}},
                                                               {EContractType::Vip, {}},
                                                               {EContractType::League, {}}} {}

CPlayerDataContractsManager::~CPlayerDataContractsManager() = default;

void CPlayerDataContractsManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler,
                                            CGameModeManager& gameModes) {
    facade = managers;
    modifiedDataHandler = handler;
    gameModeManager = gameModes;
}

void CPlayerDataContractsManager::Initialize() {
    unlockStoryContractController =
        std::make_unique<CPlayerDataContractsUnlockStoryController>(*this, *facade->Progress);
    leaguePremiumEnabled = std::make_unique<CPlayerDataContractsLeaguePremiumEnabled>(*facade);
    // Has to stand before the loop below, since MakeDecorator asks MiniEvents for the XP bonus of
    // each loaded contract.
    MiniEvents = CPlayerDataContractMiniEventsHelper(facade->WeekendMiniEvents);
    RegionCompleteness = CPlayerDataContractsRegionCompleteness(*this);
    analyticsManager = std::make_unique<CContractsAnalyticsManager>(*this);

    // Loading takes a while, in which a weekend's bonus may begin or end.
    const std::int64_t takenInAt = CServerHits::Current().ServerTime->GetConnectTime();
    // Loaded contracts are not announced here; AddNewContract does that for those that arrive
    // later.
    for (const auto& [id, item] : data->AllContracts.Collection) {
        if (contractsByType.Contains(item->Type)) {
            HandleNewDecorator(item, takenInAt);
        } else {
            LogContractError(Format("The contract {0} of the unknown type {1} is ignored", id, item->Type));
        }
    }
    facade->Progress->OnTutorialStateChanged.AddListener(
        Bind(this, &CPlayerDataContractsManager::OnTutorialStateChanged));
    leaguePremiumEnabled->SubscribeToEvents();
}

void CPlayerDataContractsManager::Dispose() {
    // The helpers' listeners end with them.
    unlockStoryContractController.reset();
    leaguePremiumEnabled.reset();
    analyticsManager.reset();
    OnContractChanged.RemoveAllListeners();
    OnLeagueContractsRemoved.RemoveAllListeners();
    OnPremiumLeagueContractChange.RemoveAllListeners();
    facade->Progress->OnTutorialStateChanged.RemoveListener(
        Bind(this, &CPlayerDataContractsManager::OnTutorialStateChanged));
}

// ignoreMissing only silences the error log; a missing contract gives an empty result either way,
// so callers have to check.
Nullable<CPlayerDataContractDecorator> CPlayerDataContractsManager::GetContract(const std::string& contractId,
                                                                                bool ignoreMissing) const {
    std::shared_ptr<Contract> contract = contracts.GetOr(contractId);
    if (!contract && !ignoreMissing) {
        LogContractError(Format("The player has no contract {0}", contractId));
    }
    return contract;
}

// Returns a copy, which callers may filter, or walk through while contracts are being removed. An
// unknown type is logged.
CPlayerDataContractsManager::Contracts CPlayerDataContractsManager::GetContractsByType(EContractType type) const {
    if (!contractsByType.Contains(type)) {
        LogContractError(Format("Contracts of type {0} are not initialized", type));
    }
    return contractsByType.GetOr(type);
}

int CPlayerDataContractsManager::GetContractsByTypeCount(EContractType type) const {
    const Contracts* held = contractsByType.Find(type);
    return held ? CountOf(*held) : 0;
}

// A result of 0 stands for the first place and also for a contract that was not found, which only
// the log tells apart.
int CPlayerDataContractsManager::GetIndexOfContract(EContractType type, const std::string& contractId) const {
    const int index = IndexOf(GetContractsByType(type), contracts.GetOr(contractId));
    if (index < 0) {
        LogContractError(
            Format("The contract {0} is not among those of type {1}; using the first place", contractId, type));
        return 0;
    }
    return index;
}

// Needs the unlock time reached, the league pass satisfied and the tutorial far enough. An
// UnlockTime of 5000 fails at 4999 and passes at 5000. Whether the story has opened the contract
// is left to IsContractUnlocked.
bool CPlayerDataContractsManager::IsContractAvailable(const std::string& contractId) const {
    const auto contract = contracts.GetOr(contractId);
    return contract && CBaseGameShortcut::EpochTime() >= contract->UnlockTime() &&
           contract->LeaguePremium.IsUnlocked() &&
           facade->Progress->TutorialState() >= contract->Story.WaitsForTutorialState;
}

// True as soon as a contract of this story is held, even if its unlock time is still ahead.
// IsNewContract relies on this.
bool CPlayerDataContractsManager::IsContractAvailable(EStoryContract story) const {
    return IsAnyContract([&](const Contract& contract) { return contract.Story.Id() == story; });
}

// Like the check by story, this asks only whether such a contract is held.
bool CPlayerDataContractsManager::IsContractOfTypeByRegionAvailable(EContractType type, ERegion region) const {
    return IsAnyContract(type, [&](const Contract& contract) { return contract.Region() == region; });
}

bool CPlayerDataContractsManager::LeaguePremiumContractActive() const {
    return IsAnyContract(EContractType::League,
                         [](const Contract& contract) { return contract.LeaguePremium.IsLeaguePremium(); });
}

bool CPlayerDataContractsManager::IsAnyContract(FunctionRef<bool(const Contract&)> predicate) const {
    return FindItem(GetAllContracts(), predicate) != nullptr;
}

bool CPlayerDataContractsManager::IsAnyContract(EContractType type,
                                                FunctionRef<bool(const Contract&)> predicate) const {
    return FindItem(GetContractsByType(type), predicate) != nullptr;
}

// Looks for a contract that is not yet marked as dispatched and has no dispatcher assigned. One
// that has received part of its goods counts too.
bool CPlayerDataContractsManager::IsAnyContractOfTypeReadyToBeDiscarded(EContractType type) const {
    return IsAnyContract(type, [&](const Contract& contract) {
        return !contract.IsAllMaterialDispatched && !facade->Dispatchers->GetDispatcherAssignedTo(contract.Id());
    });
}

bool CPlayerDataContractsManager::IsNextDiscardFree() const {
    return GetRemainingTimeUntilFreeDiscard() == 0;
}

// Never below 0, the value that IsNextDiscardFree compares with: due at 1500, it gives 300 at 1200
// and 0 at 1600.
std::int64_t CPlayerDataContractsManager::GetRemainingTimeUntilFreeDiscard() const {
    return std::max<std::int64_t>(0, data->NextFreeDiscardTime.LocalValue - CBaseGameShortcut::EpochTime());
}

bool CPlayerDataContractsManager::IsContractFullyTransported(const std::string& contractId) const {
    const auto contract = GetContract(contractId);
    return contract && IsContractFullyTransported(*contract);
}

// Goods are deducted when they are sent, so an amount of 0 is not enough; the dispatcher check
// holds the answer back until no vehicle is assigned any more.
bool CPlayerDataContractsManager::IsContractFullyTransported(const Contract& contract) const {
    return contract.Story.IsUnlocked && contract.AllMaterialTransported() &&
           !facade->Dispatchers->GetDispatcherAssignedTo(contract.Id());
}

bool CPlayerDataContractsManager::IsContractFullyTransported(EStoryContract story) const {
    const auto contract = GetStoryContract(story);
    return IsStoryContractFinished(story) || (contract && IsContractFullyTransported(*contract));
}

// A caller that already has the contract passes it to save the lookup. A missing one gives 0, the
// same as one with nothing left to send.
int CPlayerDataContractsManager::GetMaterialMissingForContract(const std::string& contractId,
                                                               const Contract* contract) const {
    const Contract* held = contract ? contract : GetContract(contractId).get();
    return held ? held->RemainingMaterialAmount() : 0;
}

Nullable<CPlayerDataDispatcherDecorator>
CPlayerDataContractsManager::GetLongestActiveDispatcherForContract(const std::string& contractId) const {
    Nullable<CPlayerDataDispatcherDecorator> longest;
    for (const auto& dispatcher : facade->Dispatchers->GetDispatchersAssignedTo(contractId)) {
        // On equal times the first one found stays; without dispatchers the result is empty.
        if (!longest || dispatcher->CompletionTime() > longest->CompletionTime()) {
            longest = dispatcher;
        }
    }
    return longest;
}

int CPlayerDataContractsManager::TotalNumberOfContractsFinished() const {
    return data->TotalFinishedContractsCount.LocalValue;
}

std::shared_ptr<CPlayerDataContractDecorator>
CPlayerDataContractsManager::MakeDecorator(const std::shared_ptr<CContractItem>& item, std::int64_t takenInAt) const {
    if (int boostedXp = 0; MiniEvents.TryAddBonusXp(item->Rewards.Xp, boostedXp, takenInAt)) {
        // Writes the boosted XP into the item itself, so an item may pass through here only once:
        // 100 XP at 1.5 becomes 150, and a second pass would make it 225.
        item->Rewards.SetXp(boostedXp);
    }
    const bool isStory = item->Type == EContractType::Story;
    const auto& [story, task] = item->ContractStoryContext;
    auto contract = std::make_shared<Contract>(item, !isStory || ShouldBeUnlocked(story), facade->League);
    if (isStory) {
        const ETutorialState showsAt = CConfigStatic::StoryContracts().GetTutorialStateShowingStoryTask(story, task);
        // No wait is set when the tutorial is already there or past it, for OnTutorialStateChanged
        // lifts a wait only on hearing that very state.
        if (showsAt != ETutorialState::None && facade->Progress->TutorialState() < showsAt) {
            contract->Story.SetIsWaitingForTutorialState(showsAt);
        }
    }
    return contract;
}

// Enters the contract in both decorator views and starts its timer, without telling anyone. The
// caller must make sure that the type is known and the id is not in use.
std::shared_ptr<CPlayerDataContractDecorator>
CPlayerDataContractsManager::HandleNewDecorator(const std::shared_ptr<CContractItem>& item, std::int64_t takenInAt) {
    const std::shared_ptr<Contract> contract = MakeDecorator(item, takenInAt);
    contracts.Add(item->Id, contract);
    contractsByType.At(item->Type).push_back(contract);
    ScheduleActivation(*contract);
    return contract;
}

// An unlock time of 5000 seen at 4400 sets a timer of 600 seconds; one already reached needs none.
void CPlayerDataContractsManager::ScheduleActivation(const Contract& contract) {
    const std::int64_t delay = contract.UnlockTime() - CBaseGameShortcut::EpochTime();
    if (delay <= 0) {
        return;
    }
    // The result of GetContract is used unchecked. That holds because RemoveContract cancels the
    // timer before it drops the contract.
    const auto activate = Bind(this, [this, id = contract.Id()] {
        contractsScheduledForActivation.Remove(id);
        NotifyContractIsAvailable(*GetContract(id));
    });
    contractsScheduledForActivation.Set(contract.Id(),
                                        facade->PlayerDataTimer->AddTimer(activate, static_cast<float>(delay), false));
}

void CPlayerDataContractsManager::CancelActivation(const std::string& contractId) {
    facade->PlayerDataTimer->StopTimer(contractsScheduledForActivation.GetOr(contractId));
    contractsScheduledForActivation.Remove(contractId);
}

void CPlayerDataContractsManager::AddNewContracts(const CContractItemsDto& newContracts,
                                                  const std::string& previouslyCompletedContract) {
    // Only the first contract that is really added takes the old one's place. With A held already
    // and B and C new, B is announced as the replacement and C with an empty id.
    std::string replacedId = previouslyCompletedContract;
    for (const CContractItemDto& record : newContracts.Collection) {
        if (IsNewContract(record) && AddNewContract(record, replacedId)) {
            replacedId.clear();
        }
    }
    // The total that came with the records, which may differ from their number. It is set after
    // the loop, so observers told of an addition still see the old count.
    data->AllContracts.ServerItemsCount = newContracts.TotalCollectionLength;
}

// Story tasks are compared by story and not by id, because a task made on the client has an id of
// its own, and the server's record of it would look new. A finished story is refused as well.
bool CPlayerDataContractsManager::IsNewContract(const CContractItemDto& record) const {
    if (record.Type != EContractType::Story) {
        return !HasContract(record.Id);
    }
    const EStoryContract story = record.ContractStoryContext.Story;
    return !IsContractAvailable(story) && !IsStoryContractFinished(story);
}

// Unlike AddNewContracts, this leaves duplicates to AddNewContract, which logs them. An empty
// discarded id is logged, yet the contracts are still added.
void CPlayerDataContractsManager::AddNewContractsAfterDiscard(const CModifiedContracts& newContracts,
                                                              const std::string& discardedContractId) {
    if (discardedContractId.empty() && !newContracts.Item.empty()) {
        LogContractError(Format("New contract:{0} after discard has no associated discarded contract ID!",
                                newContracts.Item.front().Id));
    }
    std::string replacedId = discardedContractId;
    for (const CContractItemDto& record : newContracts.Item) {
        if (AddNewContract(record, replacedId)) {
            replacedId.clear();
        }
    }
    data->AllContracts.ServerItemsCount = newContracts.TotalCollectionLength;
}

// Both refusals come before anything is changed, and the result tells callers whether the replaced
// id has been used up.
bool CPlayerDataContractsManager::AddNewContract(const CContractItemDto& newContract,
                                                 const std::string& removedContractId) {
    if (HasContract(newContract.Id)) {
        LogContractError(Format("The contract {0} is there already and is not added again", newContract.Id));
        return false;
    }
    if (!contractsByType.Contains(newContract.Type)) {
        LogContractError("A contract of an unknown type is left out");
        return false;
    }
    const auto item = std::make_shared<CContractItem>(newContract);
    data->AllContracts.Collection.Set(item->Id, item);
    // A contract that arrives during play gets the weekend bonus in force now, not the one at
    // connect time.
    const std::shared_ptr<Contract> contract = HandleNewDecorator(item, CBaseGameShortcut::EpochTime());
    onContractsChangeObservers.Notify(&IContractAdded::OnContractAdded, contract->Id(), removedContractId);
    OnContractChanged.Invoke(*contract, contract->GetPrototype());
    return true;
}

void CPlayerDataContractsManager::RemoveContract(const std::string& contractId, EContractRemovalState removeState) {
    if (const auto contract = contracts.GetOr(contractId)) {
        RemoveContract(contract, removeState);
    } else {
        LogContractError(Format("The player has no contract {0} to remove", contractId));
    }
}

// Takes the pointer by value so that the contract outlives its removal from the collections and
// can still be handed to the listeners. ServerItemsCount is not touched; OnLeagueClaim lowers it
// itself.
void CPlayerDataContractsManager::RemoveContract(std::shared_ptr<Contract> contract,
                                                 EContractRemovalState removeState) {
    CancelActivation(contract->Id());
    data->AllContracts.Collection.Remove(contract->Id());
    contracts.Remove(contract->Id());
    RemoveFirst(contractsByType.At(contract->Type()), contract);

    const bool isFinished = removeState == EContractRemovalState::Finish;
    if (isFinished) {
        ++data->TotalFinishedContractsCount.LocalValue;
        // Only the last task finishes the story; earlier ones just add to the count of finished
        // contracts.
        if (contract->Type() == EContractType::Story && IsLastStoryTask(*contract)) {
            RegionCompleteness.SetContractFinished(contract->Region());
            data->FinishedStoryContracts.Collection.push_back(contract->Story.Id());
        }
        analyticsManager->Tutorial.ProcessContract(contract.get());
        // Set before the event below, or the analytics could take the collected story task for one
        // that is still waiting.
        contract->SetContractFinished();
    }

    OnContractChanged.Invoke(*contract, contract->GetPrototype());
    onContractsChangeObservers.Notify(&IContractRemoved::OnContractRemoved, *contract);
    if (isFinished) {
        onContractsChangeObservers.Notify(&IContractFinished::OnContractFinished, *contract);
    }
}

// Deducts goods at the moment of sending. With 100 at first and 60 left, an amount of 25 leaves
// 35, and observers hear 65 as carried.
void CPlayerDataContractsManager::AddMaterialBeingTransportedForContract(const std::string& contractId, int amount) {
    const auto contract = GetContract(contractId);
    if (!contract) {
        return;
    }
    const CContractDataPrototype before = contract->GetPrototype();
    contract->Contract->RemainingMaterialAmount.LocalValue -= amount;
    onContractsChangeObservers.Notify(&IContractMaterialChanged::OnContractMaterialChanged, contract->Id(),
                                      contract->InitialMaterialAmount() - contract->RemainingMaterialAmount());
    OnContractChanged.Invoke(*contract, before);
}

void CPlayerDataContractsManager::UpdateContractRemainingMaterialAmount(const std::string& contractId, int remaining,
                                                                        EPlayerDataType dataType) {
    if (const auto contract = contracts.GetOr(contractId)) {
        contract->Contract->RemainingMaterialAmount.UpdateValue(remaining, dataType);
    }
}

void CPlayerDataContractsManager::NotifyContractIsFullyTransported(const std::string& contractId) {
    // A league claim may have taken the contract away while the vehicle was on its way.
    const auto contract = contracts.GetOr(contractId);
    // The check includes the dispatchers, because other vehicles may still be on their way for the
    // same contract.
    if (!contract || !IsContractFullyTransported(*contract)) {
        return;
    }
    onContractsChangeObservers.Notify(&IContractFullyTransported::OnContractFullyTransported, contract->Id());
    // Set before OnContractChanged, from which the analytics take the ready time of a story task;
    // the observers above are told while the flag may still be unset.
    contract->SetFullyTransported();
    OnContractChanged.Invoke(*contract, contract->GetPrototype());
}

void CPlayerDataContractsManager::NotifyContractIsAvailable(Contract& contract) {
    // Keeps the contract alive if an observer removes it during the calls. The contract must be
    // owned by a shared_ptr, or shared_from_this throws.
    const auto held = contract.shared_from_this();
    onContractsChangeObservers.Notify(&IContractIsAvailable::OnContractIsAvailable, contract.Id());
    OnContractChanged.Invoke(contract, contract.GetPrototype());
}

void CPlayerDataContractsManager::UnlockStoryContract(Contract& contract) {
    const auto held = contract.shared_from_this();
    const CContractDataPrototype before = contract.GetPrototype();
    contract.Story.SetUnlocked();
    onContractsChangeObservers.Notify(&IContractUnlocked::OnContractUnlocked, contract.Id());
    OnContractChanged.Invoke(contract, before);
}

void CPlayerDataContractsManager::OnTutorialStateChanged(ETutorialState state) {
    // The matching contracts are gathered first, as listeners may add or remove contracts during
    // the loop.
    Contracts waiting = GetAllContracts();
    std::erase_if(waiting, [&](const auto& contract) { return contract->Story.WaitsForTutorialState != state; });
    for (const auto& contract : waiting) {
        const CContractDataPrototype before = contract->GetPrototype();
        // Cleared before the contract is announced, so that listeners who ask IsContractAvailable
        // are no longer held back by the wait.
        contract->Story.SetIsWaitingForTutorialState(ETutorialState::None);
        OnContractChanged.Invoke(*contract, before);
        NotifyContractIsAvailable(*contract);
    }
}

void CPlayerDataContractsManager::OnLeagueClaim(const CContractsDto& dto) {
    // The server lets the player finish what has received goods.
    Contracts removed = GetContractsByType(EContractType::League);
    // Drops those that the server still lists, which leaves the ones to remove. With A and B held
    // and B and C listed, A goes, B stays and C is added below.
    std::erase_if(removed, [&](const auto& contract) {
        return std::ranges::find(dto.Contracts, contract->Id(), &CContractItemDto::Id) != dto.Contracts.end();
    });
    for (const auto& contract : removed) {
        RemoveContract(contract, EContractRemovalState::LeagueRefresh);
        // RemoveContract leaves this count alone, so it is lowered here and raised again below for
        // each contract really added.
        --data->AllContracts.ServerItemsCount;
    }
    OnLeagueContractsRemoved.Invoke(removed);

    for (const CContractItemDto& record : dto.Contracts) {
        if (record.Type == EContractType::League && !HasContract(record.Id) && AddNewContract(record, {})) {
            ++data->AllContracts.ServerItemsCount;
        }
    }
    data->TotalFinishedContractsCount.UpdateValue(dto.CompletedContractsCount, EPlayerDataType::All);
}

// Takes in only premium league contracts that are not held yet, and removes none; records of other
// kinds are passed over.
void CPlayerDataContractsManager::OnDailyRefresh(const std::vector<CContractItemDto>& records) {
    for (const CContractItemDto& record : records) {
        if (record.Type == EContractType::League && record.Tag == EContractTag::LeaguePremium &&
            !HasContract(record.Id)) {
            AddNewContract(record, {});
        }
    }
    // The length of the whole list, so records passed over above count too.
    data->AllContracts.ServerItemsCount = CountOf(records);
}

} // namespace tramvik
