#include "playerdata/vehicles/PlayerDataEvolution.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"

namespace tramvik {

void CEvolutionMergeItem::UpdateData(const CPlayerDataEvolutionItemMergeDto& dto, EPlayerDataType dataType) {
    CompletionTime.UpdateValue(dto.CompletionTime, dataType);
    WorkshopGuid.UpdateValue(dto.WorkshopGuid, dataType);
    EvolutionItem.UpdateValue(dto.MaterialId, dataType);
}

CPlayerDataEvolution::CPlayerDataEvolution(const CPlayerDataEvolutionMergeDto& dto)
    : RunningMerges(MakeItems<CEvolutionMergeItem>(dto.RunningMerges)) {}

void CPlayerDataEvolution::RemoveMerge(int workshopGuid) {
    if (!RemoveFirst(RunningMerges, FindMerge(workshopGuid))) {
        CDebug::LogError(Format("The workshop {0} has no merge to remove", workshopGuid));
    }
}

void CPlayerDataEvolution::UpdateData(const CPlayerDataEvolutionMergeDto& dto, EPlayerDataType dataType) {
    for (const CPlayerDataEvolutionItemMergeDto& merge : dto.RunningMerges) {
        TryUpdate(merge, dataType);
    }
}

bool CPlayerDataEvolution::TryUpdate(const CPlayerDataEvolutionItemMergeDto& dto, EPlayerDataType dataType) {
    const auto merge = FindMerge(dto.WorkshopGuid);
    if (merge) {
        merge->UpdateData(dto, dataType);
    }
    return merge != nullptr;
}

Nullable<CEvolutionMergeItem> CPlayerDataEvolution::FindMerge(int workshopGuid) const {
    return FindItem(RunningMerges, [&](const auto& merge) { return merge.WorkshopGuid.LocalValue == workshopGuid; });
}

} // namespace tramvik
