#include "world/regions/ContractsPositionsManager.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/logging/Debug.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

CContractPosition::CContractPosition(EContractPosition position, Transform& nameTag)
    : contractPosition(position), nameTagTransform(nameTag) {}

void CContractPosition::Init(CContractsPositionsManager& owner) {
    manager = owner;
    for (Collider* collider : Object().FindAllInChildren<Collider>(Inactive::Include)) {
        colliders.emplace_back(collider);
    }
    SetColliderState(owner.ContractsManager->IsAnyContract(
        [this](const auto& contract) { return contract.ContractPosition() == contractPosition; }));
}

void CContractPosition::SetColliderState(bool enabled) {
    for (const auto& collider : colliders) {
        collider->SetEnabled(enabled);
    }
}

void CContractPosition::OnPointerClick() {
    const CPlayerDataContractsManager& contracts = *manager->ContractsManager;
    for (const auto& contract : contracts.GetAllContracts()) {
        if (contract->ContractPosition() == contractPosition && contracts.IsContractAvailable(contract->Id())) {
            manager->GameModeController->jumpToWorldController->OnContractClicked(contract->Id());
            return;
        }
    }
}

void CContractsPositionsManager::Construct(CGameModeControllerWorld& controller,
                                           CPlayerDataContractsManager& contracts) {
    GameModeController = controller;
    ContractsManager = contracts;
}

void CContractsPositionsManager::Init() {
    ContractsManager->OnContractChanged += Bind(this, &CContractsPositionsManager::OnContractChange);
}

void CContractsPositionsManager::Dispose() {
    ContractsManager->OnContractChanged -= Bind(this, &CContractsPositionsManager::OnContractChange);
}

void CContractsPositionsManager::AddContractsPositions(const std::vector<Ref<CContractPosition>>& positions) {
    for (const auto& site : positions) {
        site->Init(*this);
        contractPositions.Add(site->ContractPosition(), site);
    }
}

Transform* CContractsPositionsManager::GetContractNameTagPosition(EContractPosition position) const {
    if (const auto site = contractPositions.GetOr(position)) {
        return &site->NameTagTransform();
    }
    CDebug::LogError(Format("There is no contract site at {0}", position));
    return nullptr;
}

Transform* CContractsPositionsManager::GetFirstContractPosition(ERegion region) const {
    return GetContractNameTagPosition(CConfigStatic::Regions().RequireRegion(region).OpeningContract);
}

void CContractsPositionsManager::OnContractChange(CPlayerDataContractDecorator& contract,
                                                  const CContractDataPrototype&) {
    if (const auto site = contractPositions.GetOr(contract.ContractPosition())) {
        site->SetColliderState(!contract.SuccessfullyFinished);
    }
}

} // namespace tramvik
