#pragma once

#include <cstdint>
#include <memory>

#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/vehicles/PlayerDataEvolutionMergeDto.h"

namespace tramvik {

/// The merge of evolution items that one workshop is running.
class CEvolutionMergeItem final : public IPlayerData {
public:
    explicit CEvolutionMergeItem(const CPlayerDataEvolutionItemMergeDto& dto)
        : CEvolutionMergeItem(dto.CompletionTime, dto.WorkshopGuid, dto.MaterialId) {}
    CEvolutionMergeItem(std::int64_t completionTime, int workshopGuid, EMaterialId item)
        : CompletionTime(completionTime), WorkshopGuid(workshopGuid), EvolutionItem(item) {}

    void UpdateData(const CPlayerDataEvolutionItemMergeDto& dto, EPlayerDataType dataType);

    CDataLong CompletionTime;
    CDataInt WorkshopGuid;
    CDataEnum<EMaterialId> EvolutionItem;

    TRAMVIK_PLAYER_DATA(CompletionTime, WorkshopGuid, EvolutionItem)
};

/// The merges under way.
class CPlayerDataEvolution final : public IPlayerData {
public:
    explicit CPlayerDataEvolution(const CPlayerDataEvolutionMergeDto& dto);

    void AddNewMerge(std::shared_ptr<CEvolutionMergeItem> merge) { RunningMerges.push_back(std::move(merge)); }
    void RemoveMerge(int workshopGuid);
    /// Neither adds nor removes a merge.
    void UpdateData(const CPlayerDataEvolutionMergeDto& dto, EPlayerDataType dataType);
    bool TryUpdate(const CPlayerDataEvolutionItemMergeDto& dto, EPlayerDataType dataType);

    ItemList<CEvolutionMergeItem> RunningMerges;

private:
    Nullable<CEvolutionMergeItem> FindMerge(int workshopGuid) const;
};

} // namespace tramvik
