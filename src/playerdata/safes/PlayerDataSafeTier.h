#pragma once

#include "playerdata/model/DataCollection.h"
#include "protocol/minigames/SafesMiniGameDto.h"
#include "protocol/values/Int2.h"

namespace tramvik {

/// The board's report of what a hit found at one position.
struct CPlayerDataSafesCellDiscovered {
    SInt2 Position;
    EMiniGameSafeItem Item{};
    EMiniGameSafeItemPart ItemPart{};
    EMiniGameSafeItemRotation Rotation{};
    ERewardId RewardId{};
    /// One step short of the state that the hit leaves.
    SMiniGameSafeBox BoxState;
};

/// A cell that has been hit.
struct CPlayerDataSafesCell {
    explicit CPlayerDataSafesCell(SInt2 position) : Position(position) {}
    explicit CPlayerDataSafesCell(const CSafesMiniGameCellDataDto& dto);

    CSafesMiniGameCellDataDto ToDto(int tier) const;

    SInt2 Position;
    EMiniGameSafeItemRotation Rotation{};
    EMiniGameSafeItem Item{};
    EMiniGameSafeItemPart Part{};
    ERewardId RewardId{};
    SMiniGameSafeBox SafeBox;
    /// Its bomb or its reward.
    bool IsUsed = false;
};

/// One safe: the seed of its grid, and the cells that have been hit.
class CPlayerDataSafeTier {
public:
    explicit CPlayerDataSafeTier(const CSafesMiniGameTierDto& dto);

    const ItemList<CPlayerDataSafesCell>& Cells() const { return cells; }
    Nullable<CPlayerDataSafesCell> GetCell(SInt2 position) const;
    bool IsCellDestroyed(SInt2 position) const;
    bool CanBeClaimed() const { return IsCompleted && !IsClaimed; }

    /// Records a hit, with its box one step further.
    CPlayerDataSafesCell& SetCell(const CPlayerDataSafesCellDiscovered& hit);

    const int Tier;
    const int Seed;
    bool IsCompleted;
    bool IsClaimed;

private:
    ItemList<CPlayerDataSafesCell> cells;
};

} // namespace tramvik
