#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CDispatchForContractMenu;
class CMenuManagerWorld;
class CTutorialControllerRegion2OpeningPhase;

/// Leads a player who has nothing to send to the second region's first contract to the shop's vehicle crate. The
/// crate's scene has the rest, in `CTutorialControllerCrateOpeningRegion2Opening`.
class CTutorialControllerRegion2Opening final : public CTutorialControllerBase {
public:
    CTutorialControllerRegion2Opening();
    ~CTutorialControllerRegion2Opening() override;

    void Construct(CMenuManagerWorld& worldMenus);
    void Initialize() override;
    /// Called whenever a contract's dispatch menu opens.
    void ProcessTutorialState(bool isInitialSet) override;

    Ref<CMenuManagerWorld> MenuManagerWorld;

private:
    std::unique_ptr<CTutorialControllerRegion2OpeningPhase> tutorialPhase;
};

class CTutorialControllerRegion2OpeningPhase final : public CTutorialPhaseBase<CTutorialControllerRegion2Opening> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void Start() { Guide(WhileOpen(EWorldMenuId::DispatchForContract, LeadToCrate())); }

private:
    Routine LeadToCrate();
    /// The player looks at that contract, and can pay for a crate.
    bool IsDue() const;
    CDispatchForContractMenu& ContractMenu() const;
};

} // namespace tramvik
