/*
 * Builds contracts from the server's messages and turns them into text. The contract's constructor
 * copies the plain fields and lets the rewards item work out its special item type from the
 * config. ToString of the contract takes in the texts of its rewards and its story.
 */
#include "playerdata/contracts/ContractItem.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "platform/base/Format.h"

namespace tramvik {

CContractRewardsItem::CContractRewardsItem(const CContractRewardsItemDto& dto)
    : Xp(dto.Xp), LeaguePoints(dto.LeaguePoints), RewardCurrency(dto.Rewards), RewardMaterials(dto.Materials) {
    // front() below needs at least one material; without any, the type stays None.
    if (RewardMaterials.empty()) {
        return;
    }
    // Only the first material decides the type, even when several are paid. One that the config
    // does not know leaves it at None.
    if (const auto* material = CConfigStatic::Materials().GetMaterial(RewardMaterials.front().Id)) {
        MaterialRewardsType = material->SpecialItemType;
    }
}

// Entries of a list are joined with "-", so the commas separate just the named fields.
std::string CContractRewardsItem::ToString() const {
    return Format("{0}:{1}, {2}:{3}, {4}:{5}", "Xp", Xp, "RewardCurrency", Join("-", RewardCurrency), "RewardMaterials",
                  Join("-", RewardMaterials));
}

std::string CContractStoryContextItem::ToString() const {
    return Format("{0}:{1}, {2}:{3}", "Story", Story, "Task", Task);
}

CContractItem::CContractItem(const CContractItemDto& dto)
    : Id(dto.Id), Type(dto.Type), Customer(dto.Customer), Rarity(dto.Rarity), Region(dto.Region),
      MaterialToTransport(dto.MaterialToTransport), Tag(dto.Tag), ContractPosition(dto.ContractPosition),
      InitialMaterialAmount(dto.InitialMaterialAmount), SeenContract(dto.SeenContract),
      SeenIntro(dto.SeenContractIntro), RemainingMaterialAmount(dto.RemainingMaterialAmount),
      TravelTime(dto.TravelTime), UnlockTime(dto.UnlockTime), Rewards(dto.Rewards),
      ContractStoryContext{dto.ContractStoryContext.Story, dto.ContractStoryContext.ActualTask} {
    // The debug block is optional in the message; without it DebugInfo stays empty. The values are
    // assigned by position, so their order must match the fields of CContractDebugInfo.
    if (const auto& info = dto.DebugInfo) {
        DebugInfo = {info->CasualContractLevel, info->CasualContractMaterialDifficultyMod, info->MaterialMultiplier,
                     info->CasualGeneratedContractType};
    }
}

// The text is put together from three Format calls, each numbering its placeholders from 0.
// DebugInfo is not part of it.
std::string CContractItem::ToString() const {
    return Format("{0}:{1}, {2}:{3}, {4}:{5}, {6}:{7}, {8}:{9}, {10}:{11}, {12}:{13},", "Id", Id, "Type", Type,
                  "Customer", Customer, "Rarity", Rarity, "Region", Region, "MaterialToTransport", MaterialToTransport,
                  "Tag", Tag) +
           Format("{0}:{1}, {2}:{3}, {4}:{5}, {6}:{7}, ", "SeenContract", SeenContract, "SeenIntro", SeenIntro,
                  "InitialMaterialAmount", InitialMaterialAmount, "RemainingMaterialAmount", RemainingMaterialAmount) +
           Format("{0}:{1}, {2}:{3}, {4}:{5}, {6}:{7}, {8}:{9}", "TravelTime", TravelTime, "UnlockTime", UnlockTime,
                  "Rewards", Rewards, "ContractPosition", ContractPosition, "ContractStoryContext",
                  ContractStoryContext);
}

} // namespace tramvik
