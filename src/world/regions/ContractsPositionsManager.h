#pragma once

#include "core/input/CollisionHandler.h"
#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CContractsPositionsManager;
class CGameModeControllerWorld;
class CPlayerDataContractDecorator;
class CPlayerDataContractsManager;
class Collider;
struct CContractDataPrototype;

/// A place where contracts are delivered. It can be tapped while one is there.
class CContractPosition final : public Component, public ICollisionHandler {
public:
    CContractPosition(EContractPosition position, Transform& nameTag);

    void Init(CContractsPositionsManager& owner);
    void SetColliderState(bool enabled);
    void OnPointerClick() override;
    void OnPointerHold() override {}

    EContractPosition ContractPosition() const { return contractPosition; }
    Transform& NameTagTransform() const { return *nameTagTransform; }

private:
    EContractPosition contractPosition;
    Ref<Transform> nameTagTransform;
    std::vector<Ref<Collider>> colliders;
    Ref<CContractsPositionsManager> manager;
};

/// The contract sites of one region.
class CRegionContractsPositionsManager final : public Component {
public:
    std::vector<Ref<CContractPosition>> RegionContractsPositions;
};

/// Finds the contract sites of the loaded regions, and keeps them tappable in step with the contracts.
class CContractsPositionsManager final : public Component, public Disposable {
public:
    void Construct(CGameModeControllerWorld& controller, CPlayerDataContractsManager& contracts);
    void Init();
    void Dispose() override;

    void AddContractsPositions(const std::vector<Ref<CContractPosition>>& positions);
    /// Both log an error and give null for a site whose region is not loaded.
    Transform* GetContractNameTagPosition(EContractPosition position) const;
    Transform* GetFirstContractPosition(ERegion region) const;

    Ref<CGameModeControllerWorld> GameModeController;
    Ref<CPlayerDataContractsManager> ContractsManager;

private:
    void OnContractChange(CPlayerDataContractDecorator& contract, const CContractDataPrototype&);

    OrderedMap<EContractPosition, Ref<CContractPosition>> contractPositions;
};

} // namespace tramvik
