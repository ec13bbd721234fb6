#include "ui/goto/GoToContracts.h"

#include "ui/goto/GoToParameters.h"

namespace tramvik {

CGoToContracts::Ptr CGoToContracts::SetPulseSpecific(std::string contractId) {
    ContractId = std::move(contractId);
    return AddFlag(ESpecialFlag::PulseSpecific);
}

CGoToContracts::Ptr CGoToContracts::SetPulseSpecific(EStoryContract storyContract) {
    StoryContract = storyContract;
    return AddFlag(ESpecialFlag::PulseSpecific);
}

CGoToContracts::Ptr CGoToContracts::SetPulseSpecific(ESpecialItemType itemType) {
    ItemType = itemType;
    return AddFlag(ESpecialFlag::PulseSpecific);
}

CGoToContracts::Ptr CGoToContracts::SetRegion(ERegion region) {
    Region = region;
    return Share(this);
}

CGoToContracts::Ptr CGoToContracts::AddFlag(ESpecialFlag flag) {
    SpecialFlag = SpecialFlag | flag;
    return Share(this);
}

std::string CGoToContracts::GetData() const {
    return CGoToParameters(": ")
        .Add("ContractType", ContractType)
        .AddUnless("ContractId", ContractId)
        .AddUnless("StoryContract", StoryContract)
        .AddUnless("SpecialFlag", SpecialFlag)
        .AddUnless("ItemType", ItemType)
        .AddUnless("Region", Region)
        .Text();
}

} // namespace tramvik
