#include "world/regions/WorldContractNameTagManager.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/RegionManager.h"
#include "world/tags/UiNameTagContract.h"

namespace tramvik {

void CWorldContractNameTagManager::Construct(CUiNameTagManagerWorld& nameTags, CRegionManager& regions,
                                             CContractsPositionsManager& positions,
                                             CPlayerDataContractsManager& contracts,
                                             CPlayerDataDispatchersManager& dispatchers, CMenuManagerWorld& worldMenus,
                                             CHintArrowController& hintArrows) {
    nameTagManager = nameTags;
    regionManager = regions;
    contractPositionManager = positions;
    playerDataContractManager = contracts;
    playerDataDispatchersManager = dispatchers;
    menuManagerWorld = worldMenus;
    hintArrowController = hintArrows;
}

void CWorldContractNameTagManager::Init() {
    using Self = CWorldContractNameTagManager;
    playerDataContractManager->SubscribeForContractsChange(*this);
    playerDataContractManager->OnContractChanged += Bind(this, &Self::OnContractChanged);
    playerDataContractManager->OnPremiumLeagueContractChange += Bind(this, &Self::OnPremiumLeagueContractChange);
    playerDataDispatchersManager->OnChange += Bind(this, &Self::OnDispatcherChanged);
    menuManagerWorld->OnDispatchForContractMenuChanged += Bind(this, &Self::UpdateNameTag);
}

void CWorldContractNameTagManager::OnDestroy() {
    if (playerDataContractManager) {
        playerDataContractManager->UnsubscribeFromContractsChange(*this);
    }
}

void CWorldContractNameTagManager::SpawnNameTags() {
    for (const std::string& contractId : contractNameTags.Keys()) {
        ReleaseNameTag(contractId);
    }
    for (const auto& contract : playerDataContractManager->GetAllContracts()) {
        SpawnNameTag(contract->Id());
    }
}

void CWorldContractNameTagManager::OnWorldGameModeDisabled() {
    contractNameTags.Clear();
    areSitesKnown = false;
}

void CWorldContractNameTagManager::LateUpdate() {
    if (!std::exchange(areSitesKnown, true)) {
        FindSharedSites();
    }
    constexpr float Gap = 8;
    for (const auto& tags : sharedSites) {
        float width = -Gap;
        for (const auto& tag : tags) {
            width += tag->GetRectTransform().Width() + Gap;
        }
        float left = -width / 2;
        for (const auto& tag : tags) {
            const float own = tag->GetRectTransform().Width();
            tag->SetShift(left + own / 2);
            left += own + Gap;
        }
    }
}

void CWorldContractNameTagManager::FindSharedSites() {
    OrderedMap<EContractPosition, std::vector<Ref<CUiNameTagContract>>> sites;
    for (const std::string& contractId : contractNameTags.Keys()) {
        const auto contract = playerDataContractManager->GetContract(contractId, true);
        if (CUiNameTagContract* tag = FindNameTag(contractId); tag && contract) {
            tag->SetShift(0);
            sites[contract->ContractPosition()].emplace_back(tag);
        }
    }
    sharedSites.clear();
    for (const auto& [position, tags] : sites) {
        if (tags.size() > 1) {
            sharedSites.push_back(tags);
        }
    }
}

RectTransform* CWorldContractNameTagManager::GetNameTagTutorialRectTransform(const std::string& contractId) const {
    const CUiNameTagContract* tag = FindNameTag(contractId);
    return tag ? &tag->TutorialRectTransform() : nullptr;
}

void CWorldContractNameTagManager::PulseContractNameTag(const std::string& contractId) {
    if (CUiNameTagContract* tag = FindNameTag(contractId)) {
        RectTransform& target = tag->TutorialRectTransform();
        hintArrowController->ShowAt(target, EArrowDirection::Down, target.Height() / 2);
        tag->Pulse();
    }
}

void CWorldContractNameTagManager::OnContractIsAvailable(const std::string& contractId) {
    SpawnNameTag(contractId);
}

void CWorldContractNameTagManager::OnContractRemoved(Contract& contract) {
    ReleaseNameTag(contract.Id());
    if (playerDataContractManager->IsStoryContractFinished(contract.Story.Id())) {
        // What waited for it may now wait for a level alone.
        UpdateNameTags();
    }
}

void CWorldContractNameTagManager::OnContractChanged(Contract& contract, const CContractDataPrototype& before) {
    if (contract.SeenContract() != before.SeenContract) {
        UpdateNameTag(contract.Id());
    }
}

void CWorldContractNameTagManager::OnPremiumLeagueContractChange(Contract& contract, EPremiumContractChangeState) {
    if (!contract.LeaguePremium.IsUnlocked()) {
        ReleaseNameTag(contract.Id());
    }
}

void CWorldContractNameTagManager::OnDispatcherChanged(CPlayerDataDispatcherDecorator& dispatcher,
                                                       const CDispatcherItemPrototype& before) {
    // A speed-up has already ended the trip.
    if (dispatcher.IsGoingForContract() || before.ContractId) {
        UpdateNameTags();
    }
}

void CWorldContractNameTagManager::UpdateNameTags() {
    for (const std::string& contractId : contractNameTags.Keys()) {
        UpdateNameTag(contractId);
    }
}

void CWorldContractNameTagManager::SpawnNameTag(const std::string& contractId) {
    const auto contract = playerDataContractManager->GetContract(contractId);
    if (!contract || !regionManager->IsRegionActive(contract->Region()) ||
        !playerDataContractManager->IsContractAvailable(contractId)) {
        return;
    }
    if (contractNameTags.Contains(contractId)) {
        CDebug::LogError(Format("The contract {0} already has a name tag", contractId));
        return;
    }
    const auto type = contract->Type() == EContractType::Story ? ENameTagType::StoryContract : ENameTagType::Contract;
    areSitesKnown = false;
    contractNameTags.Add(contractId, nameTagManager->SpawnNameTag(type, GetNameTagContractData(*contract)));
}

void CWorldContractNameTagManager::UpdateNameTag(const std::string& contractId) {
    const auto contract = playerDataContractManager->GetContract(contractId, true);
    if (const int* tag = contractNameTags.Find(contractId); tag && contract) {
        nameTagManager->UpdateNameTag(*tag, GetNameTagContractData(*contract));
    }
}

void CWorldContractNameTagManager::ReleaseNameTag(const std::string& contractId) {
    if (const int* tag = contractNameTags.Find(contractId)) {
        nameTagManager->ReleaseNameTag(*tag);
        contractNameTags.Remove(contractId);
        areSitesKnown = false;
    }
}

CUiNameTagContract* CWorldContractNameTagManager::FindNameTag(const std::string& contractId) const {
    const int* tag = contractNameTags.Find(contractId);
    return tag ? nameTagManager->GetNameTag<CUiNameTagContract>(*tag) : nullptr;
}

CNameTagDataContract CWorldContractNameTagManager::GetNameTagContractData(const Contract& contract) const {
    const bool isDone = playerDataContractManager->IsContractFullyTransported(contract);
    CNameTagDataContract data;
    data.SetContractId(contract.Id())
        .SetState(GetContractState(contract))
        .SetDone(isDone)
        .SetClaimActive(isDone && !menuManagerWorld->IsDispatchForContractMenuActive(contract.Id()))
        .SetNew(!contract.SeenContract())
        .SetWorldPosition(GetContractPosition(contract));
    return data;
}

ENameTagContractState CWorldContractNameTagManager::GetContractState(const Contract& contract) const {
    const CPlayerDataContractsManager& contracts = *playerDataContractManager;
    const EStoryContract story = contract.Story.Id();
    if (contract.Type() != EContractType::Story || contracts.ShouldBeUnlocked(story)) {
        return ENameTagContractState::Unlocked;
    }
    const bool waitsForLevel = !contracts.GetDependentContract(story) && contracts.IsLockedBehindLevel(story);
    return waitsForLevel ? ENameTagContractState::LockedLevel : ENameTagContractState::LockedStory;
}

Vec3 CWorldContractNameTagManager::GetContractPosition(const Contract& contract) const {
    const Transform* anchor = contractPositionManager->GetContractNameTagPosition(contract.ContractPosition());
    if (!anchor) {
        return Vec3(0);
    }
    Vec3 position = anchor->Position();
    if (contract.Type() == EContractType::Story) {
        const auto* story = CConfigStatic::StoryContracts().GetStoryContract(contract.Story.Id());
        const auto* task = story ? story->GetTask(contract.Story.Task()) : nullptr;
        if (task && task->NameTagHeight) {
            // Some tasks ask for a height below the ground, or for one that lies off the screen or under the status
            // bar.
            constexpr float Lowest = 5;
            constexpr float Highest = 14;
            position.y = anchor->Object().Parent()->GetTransform().Position().y +
                         std::clamp(*task->NameTagHeight, Lowest, Highest);
        }
    }
    return position;
}

} // namespace tramvik
