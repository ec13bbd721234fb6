#pragma once

#include <cstdint>
#include <memory>

#include "platform/base/Trackable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/WasteDto.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

/// A currency or a material; the id that does not apply is `None`.
struct CWasteDumpReward {
    ECurrency CurrencyId{};
    EMaterialId Material{};
    int Value = 0;
};

/// One of the day's waste dumps.
class CWasteDumpItem final : public IPlayerData {
public:
    explicit CWasteDumpItem(const CWasteDumpDto& dto)
        : Index(dto.Index), ClaimTime(dto.ClaimTime),
          Reward{dto.Reward.CurrencyId, dto.Reward.Material, dto.Reward.RewardValue} {}

    void UpdateData(const CWasteDumpDto& dto, EPlayerDataType dataType) {
        ClaimTime.UpdateValue(dto.ClaimTime, dataType);
    }

    CDataInt Index;
    /// 0 until it is claimed.
    CDataLong ClaimTime;
    CWasteDumpReward Reward;

    TRAMVIK_PLAYER_DATA(Index, ClaimTime)
};

/// A waste dump that can be claimed.
class CPlayerDataWasteDumpDecorator final : public Trackable {
public:
    explicit CPlayerDataWasteDumpDecorator(std::shared_ptr<CWasteDumpItem> item) : Data(std::move(item)) {}

    bool IsClaimed() const { return Data->ClaimTime.LocalValue > 0; }
    void SetClaimed(std::int64_t claimTime) { Data->ClaimTime.LocalValue = claimTime; }

    const std::shared_ptr<CWasteDumpItem> Data;
};

/// The day's waste dumps.
class CPlayerDataWasteDumps final : public IPlayerData {
public:
    explicit CPlayerDataWasteDumps(const CWasteDumpsDto& dto) { UpdateData(dto); }

    /// Replaces every dump, in both copies.
    void UpdateData(const CWasteDumpsDto& dto);
    /// Ignores an index that is not in the list.
    void UpdateReward(const CWasteDumpDto& dto, EPlayerDataType dataType);

    CDataCollectionCounted<ItemList<CWasteDumpItem>> Rewards;

    TRAMVIK_PLAYER_DATA(Rewards)
};

} // namespace tramvik
