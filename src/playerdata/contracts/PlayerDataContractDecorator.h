/*
 * Wraps a contract item with state kept on the client: whether the story has opened it, whether
 * the league pass opens it, whether its goods are sent and whether it is finished. The decorator,
 * CContractStory and CContractLeaguePremium hold the same item, so a change to it shows through
 * all three. GetPrototype copies a few fields, which change listeners receive beside the live
 * contract for comparison.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "playerdata/contracts/ContractItem.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/ContractTag.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TutorialState.h"

namespace tramvik {

class CPlayerDataLeagueManager;

/// A contract before a change.
struct CContractDataPrototype {
    std::string Id;
    EContractType Type{};
    bool SeenContract = false;
    EContractPosition ContractPosition{};
    CContractStoryContextPrototype ContractStoryContext;
};

/// Whether the story has opened a contract.
class CContractStory {
public:
    CContractStory(std::shared_ptr<const CContractItem> item, bool isUnlocked)
        : IsUnlocked(isUnlocked), data(std::move(item)) {}

    EStoryContract Id() const { return data->ContractStoryContext.Story; }
    int Task() const { return data->ContractStoryContext.Task; }
    void SetUnlocked() { IsUnlocked = true; }
    void SetIsWaitingForTutorialState(ETutorialState state) { WaitsForTutorialState = state; }

    // True from the start for types other than Story; the manager asks about the story only for
    // story tasks.
    bool IsUnlocked;
    /// 0, which is below every state, when it waits for none.
    ETutorialState WaitsForTutorialState{};

private:
    std::shared_ptr<const CContractItem> data;
};

/// Keeps a premium league contract for the owners of the league pass with its bonus.
class CContractLeaguePremium {
public:
    CContractLeaguePremium(std::shared_ptr<const CContractItem> item, Ref<CPlayerDataLeagueManager> league)
        : contractItem(std::move(item)), leagueManager(std::move(league)) {}

    bool IsLeaguePremium() const { return contractItem->Tag == EContractTag::LeaguePremium; }
    bool IsUnlocked() const;
    /// Hidden only from those who bought the pass without its bonus.
    bool CanBeVisible() const;

private:
    std::shared_ptr<const CContractItem> contractItem;
    Ref<CPlayerDataLeagueManager> leagueManager;
};

/// A contract with the state that only the client knows.
class CPlayerDataContractDecorator final : public Trackable,
                                           public std::enable_shared_from_this<CPlayerDataContractDecorator> {
public:
    CPlayerDataContractDecorator(std::shared_ptr<CContractItem> item, bool isStoryUnlocked,
                                 Ref<CPlayerDataLeagueManager> leagueManager);

    const std::string& Id() const { return Contract->Id; }
    EContractType Type() const { return Contract->Type; }
    ECustomer Customer() const { return Contract->Customer; }
    ERarity Rarity() const { return Contract->Rarity; }
    ERegion Region() const { return Contract->Region; }
    EMaterialId MaterialToTransport() const { return Contract->MaterialToTransport; }
    EContractPosition ContractPosition() const { return Contract->ContractPosition; }
    int InitialMaterialAmount() const { return Contract->InitialMaterialAmount; }
    std::int64_t TravelTime() const { return Contract->TravelTime; }
    std::int64_t UnlockTime() const { return Contract->UnlockTime; }
    bool SeenContract() const { return Contract->SeenContract.LocalValue; }
    bool SeenIntro() const { return Contract->SeenIntro.LocalValue; }
    int RemainingMaterialAmount() const { return Contract->RemainingMaterialAmount.LocalValue; }

    // Covers the story and the league pass only; the unlock time and the tutorial wait are checked
    // by the manager's IsContractAvailable.
    bool IsContractUnlocked() const { return Story.IsUnlocked && LeaguePremium.IsUnlocked(); }
    bool IsUnlocked() const { return IsContractUnlocked(); }
    // Material on its way is already deducted, so 0 means all sent, not all delivered.
    bool AllMaterialTransported() const { return RemainingMaterialAmount() == 0; }
    // Take it before changing the contract. Material amounts, the unlocked state and the finished
    // flag are not in it, so listeners read those from the live contract.
    CContractDataPrototype GetPrototype() const;

    void SetFullyTransported() { IsAllMaterialDispatched = true; }
    void SetContractFinished() { SuccessfullyFinished = true; }

    // Must stay declared before Story, LeaguePremium and IsAllMaterialDispatched, which are
    // initialised from it.
    const std::shared_ptr<CContractItem> Contract;
    CContractStory Story;
    CContractLeaguePremium LeaguePremium;
    // Set at construction when nothing remains, otherwise by the manager once no dispatcher is
    // assigned any more.
    bool IsAllMaterialDispatched;
    // Set by the manager before it announces the removal, so listeners can tell a finish from
    // another removal.
    bool SuccessfullyFinished = false;
};

} // namespace tramvik
