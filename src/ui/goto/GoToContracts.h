#pragma once

#include "config/materials/SpecialItemType.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "ui/goto/GoToData.h"

namespace tramvik {

TRAMVIK_FLAGS(EGoToContractsFlag, int, None = 0, PulseSpecific = 1, PulseDiscard = 2, ShowXpRequiredForNextLevel = 8,
              CompleteAnyContract = 16)

/// To the contracts menu. Its flags add up.
class CGoToContracts final : public CGoToDataBase {
public:
    using ESpecialFlag = EGoToContractsFlag;
    using Ptr = std::shared_ptr<CGoToContracts>;

    explicit CGoToContracts(EContractType type = EContractType::Story) : ContractType(type) {}

    Ptr SetPulseSpecific(std::string contractId);
    Ptr SetPulseSpecific(EStoryContract storyContract);
    Ptr SetPulseSpecific(ESpecialItemType itemType);
    Ptr SetShowRequiredXp() { return AddFlag(ESpecialFlag::ShowXpRequiredForNextLevel); }
    Ptr SetPulseDiscard() { return AddFlag(ESpecialFlag::PulseDiscard); }
    Ptr SetGoToAnyOpenContract() { return AddFlag(ESpecialFlag::CompleteAnyContract); }
    Ptr SetRegion(ERegion region);

    bool Has(ESpecialFlag flag) const { return (SpecialFlag & flag) == flag; }
    std::string GetData() const override;

    EContractType ContractType;
    ESpecialFlag SpecialFlag{};
    ESpecialItemType ItemType{};
    ERegion Region{};
    EStoryContract StoryContract{};
    std::string ContractId;

private:
    Ptr AddFlag(ESpecialFlag flag);
};

} // namespace tramvik
