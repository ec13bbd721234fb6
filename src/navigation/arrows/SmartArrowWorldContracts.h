#pragma once

#include "navigation/arrows/SmartArrowWorld.h"

namespace tramvik {

class CJumpToWorldController;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;

/// Leads new players to the story contract that they should work on next, with its customer's portrait.
class CSmartArrowWorldContracts final : public CSmartArrowWorld {
public:
    static CSmartArrowWorldContracts& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CJumpToWorldController& jumpToWorld);
    void SetContract(const CPlayerDataContractDecorator& next);

private:
    bool ShouldBeVisible() const override;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CJumpToWorldController> jumpToWorldController;
    Ref<const CPlayerDataContractDecorator> contract;
};

} // namespace tramvik
