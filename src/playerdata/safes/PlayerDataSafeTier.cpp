#include "playerdata/safes/PlayerDataSafeTier.h"

#include "config/minigames/MiniGameSafeRules.h"

namespace tramvik {

CPlayerDataSafesCell::CPlayerDataSafesCell(const CSafesMiniGameCellDataDto& dto)
    : Position{dto.PosX, dto.PosY}, Rotation(dto.Rotation), Item(dto.Item), Part(dto.Part), RewardId(dto.RewardId),
      SafeBox(dto.SafeBox), IsUsed(dto.IsUsed) {}

CSafesMiniGameCellDataDto CPlayerDataSafesCell::ToDto(int tier) const {
    return {tier, Position.x, Position.y, Rotation, Item, Part, RewardId, SafeBox, IsUsed};
}

CPlayerDataSafeTier::CPlayerDataSafeTier(const CSafesMiniGameTierDto& dto)
    : Tier(dto.TierId), Seed(dto.Seed), IsCompleted(dto.IsCompleted), IsClaimed(dto.IsClaimed),
      cells(MakeItems<CPlayerDataSafesCell>(dto.Cells)) {}

Nullable<CPlayerDataSafesCell> CPlayerDataSafeTier::GetCell(SInt2 position) const {
    return FindItem(cells, [&](const CPlayerDataSafesCell& cell) { return cell.Position == position; });
}

bool CPlayerDataSafeTier::IsCellDestroyed(SInt2 position) const {
    const auto cell = GetCell(position);
    return cell && safes::IsDestroyed(cell->SafeBox);
}

CPlayerDataSafesCell& CPlayerDataSafeTier::SetCell(const CPlayerDataSafesCellDiscovered& hit) {
    const SMiniGameSafeBox box = safes::GetNext(hit.BoxState);
    auto cell = GetCell(hit.Position);
    if (!cell) {
        cell = cells.emplace_back(std::make_shared<CPlayerDataSafesCell>(hit.Position));
    }
    cell->Rotation = hit.Rotation;
    cell->Item = hit.Item;
    cell->Part = hit.ItemPart;
    cell->RewardId = hit.RewardId;
    cell->SafeBox = box;
    return *cell;
}

} // namespace tramvik
