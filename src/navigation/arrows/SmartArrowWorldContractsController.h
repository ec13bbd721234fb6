#pragma once

#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

class CContractsPositionsManager;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class CSmartArrowFacadeWorld;
class CSmartArrowWorldContracts;
struct CContractDataPrototype;

/// Chooses the story contract that the arrow leads to, for as long as the player is new.
class CSmartArrowWorldContractsController final : public Trackable, public Initializable {
public:
    void Construct(CContractsPositionsManager& positions, CPlayerDataManagerFacade& managers,
                   CSmartArrowFacadeWorld& arrows, CSmartArrowWorldContracts& arrow);
    void Initialize() override;

private:
    using Contract = CPlayerDataContractDecorator;

    bool IsInLevelRange() const;
    /// A vehicle is on its way to one.
    bool IsAnyStoryInProgress() const;
    void Start();
    void OnContractChange(Contract& changed, const CContractDataPrototype&);
    void TryPointAtNextContract();
    /// Null while no story waits for its claim.
    std::shared_ptr<Contract> FindDeliveredContract() const;
    std::shared_ptr<Contract> FindNextContract() const;
    void PointArrowAt(const Contract& contract);
    void DisableSmartArrow();

    Ref<CContractsPositionsManager> contractsPositions;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CSmartArrowFacadeWorld> smartArrowFacade;
    Ref<CSmartArrowWorldContracts> smartArrow;
    EStoryContract activeContract = EStoryContract::None;
    int maxLevel = 0;
};

} // namespace tramvik
