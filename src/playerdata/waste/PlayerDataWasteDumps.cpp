/*
 * Replaces the list of waste dumps with server data, or updates the claim time of one dump by its
 * index.
 */
#include "playerdata/waste/PlayerDataWasteDumps.h"

namespace tramvik {

void CPlayerDataWasteDumps::UpdateData(const CWasteDumpsDto& dto) {
    Rewards = CDataCollectionCounted(MakeItems<CWasteDumpItem>(dto.Rewards));
}

void CPlayerDataWasteDumps::UpdateReward(const CWasteDumpDto& dto, EPlayerDataType dataType) {
    if (dto.Index >= 0 && dto.Index < Rewards.Count()) {
        Rewards.Collection[dto.Index]->UpdateData(dto, dataType);
    }
}

} // namespace tramvik
