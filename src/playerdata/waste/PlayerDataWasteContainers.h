/*
 * Holds the waste containers as player data, each with a claim time and the two ids that lead to
 * its reward. `SetData` replaces the whole list, while `UpdateData` changes one entry and may
 * append another.
 */
#pragma once

#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/WasteDto.h"
#include "protocol/ids/WasteContainerReward.h"

namespace tramvik {

/// One of the day's waste containers.
class CWasteContainerItem final : public IPlayerData {
public:
    explicit CWasteContainerItem(const CWasteContainerDto& dto)
        : ClaimTime(dto.ClaimTime), ContainerRewardsId(dto.ContainerRewardsId), FinalRewardId(dto.FinalRewardId) {}

    // Takes over only the claim time; the reward ids keep their values from construction.
    void UpdateData(const CWasteContainerDto& dto, EPlayerDataType dataType) {
        ClaimTime.UpdateValue(dto.ClaimTime, dataType);
    }

    // Above 0 once the container is claimed or skipped, which is how the manager counts those used
    // up.
    CDataLong ClaimTime;
    CDataEnum<EWasteContainerReward> ContainerRewardsId;
    // Looked up within the preset that `ContainerRewardsId` selects.
    CDataInt FinalRewardId;

    TRAMVIK_PLAYER_DATA(ClaimTime, ContainerRewardsId, FinalRewardId)
};

/// The day's waste containers.
class CPlayerDataWasteContainers final : public IPlayerData {
public:
    explicit CPlayerDataWasteContainers(const CWasteContainersDto& dto) { SetData(dto); }

    void SetData(const CWasteContainersDto& dto);
    void UpdateData(const CWasteContainerDto& modifiedContainer, const Nullable<CWasteContainerDto>& newContainer,
                    EPlayerDataType dataType);

    CDataCollectionCounted<ItemList<CWasteContainerItem>> ContainerRewards;

    TRAMVIK_PLAYER_DATA(ContainerRewards)
};

} // namespace tramvik
