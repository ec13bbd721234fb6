/*
 * Settles where the key of a sector lies only as its boxes are hit. Until a part is visible, a hit
 * may be turned into a miss as long as the key still has room; otherwise the part and the rotation
 * are picked for the cell. The first part fixes keyOrigin, and from then on the outcome follows
 * from geometry without a roll. The constructor replays the stored cells into the same fields, so
 * play goes on where it stopped. HitPosition does not mark a broken box as revealed; its caller
 * does that afterwards.
 */
#include "playerdata/safes/MenuSafeGridSectorHandler.h"

#include <algorithm>

#include "config/minigames/safes/SafeGridGeometry.h"
#include "config/minigames/safes/SafeGridRandom.h"
#include "platform/base/Lists.h"
#include "playerdata/safes/PlayerDataSafeTier.h"

namespace tramvik {

using PartHelper = CMiniGameSafeItemPartHelper;

CSafeTierItem CMiniGameSafeSectorHit::GetItemHitData() const {
    return ItemPart == EMiniGameSafeItemPart::None ? CSafeTierItem() : StaticCfgData.Item;
}

EMiniGameSafeItemRotation CMiniGameSafeSectorHit::GetRotation() const {
    if (ItemPart == EMiniGameSafeItemPart::None) {
        return EMiniGameSafeItemRotation::None;
    }
    return IsKeyRotated ? EMiniGameSafeItemRotation::Horizontal : EMiniGameSafeItemRotation::Vertical;
}

bool CMiniGameSafeSectorHit::IsSpecialItemFound() const {
    return ItemPart != EMiniGameSafeItemPart::None && safes::IsSpecialItem(StaticCfgData.Item.Id);
}

CMenuSafeGridSectorHandler::CMenuSafeGridSectorHandler(CKeySector laidOut,
                                                       std::shared_ptr<const CPlayerDataSafeTier> tier)
    : sector(std::move(laidOut)), playerData(std::move(tier)) {
    SetPositions();
}

void CMenuSafeGridSectorHandler::SetPositions() {
    const SInt2 end = sector.Bounds();
    for (int x = sector.Origin.x; x < end.x; ++x) {
        for (int y = sector.Origin.y; y < end.y; ++y) {
            CMenuSafeSectorPosition& position = allPositions.emplace_back(SInt2{x, y});
            const auto stored = playerData->GetCell({x, y});
            if (!stored) {
                continue;
            }
            position.IsRevealed = safes::IsDestroyed(stored->SafeBox);
            position.ItemPart = stored->Part;
            // Special items keep their ItemPart but stay out of keyParts, which is compared with
            // the key's area. For a key, the rotation goes in before the part, because AddKeyPart
            // works out keyOrigin from the size as turned here.
            if (safes::IsKey(stored->Item) && stored->Part != EMiniGameSafeItemPart::None) {
                SetKeyRotation(stored->Rotation == EMiniGameSafeItemRotation::Horizontal);
                AddKeyPart(position, stored->Part);
            }
        }
    }
}

CMenuSafeSectorPosition* CMenuSafeGridSectorHandler::FindPosition(SInt2 cell) {
    const auto position = std::ranges::find(allPositions, cell, &CMenuSafeSectorPosition::GridPosition);
    return position == allPositions.end() ? nullptr : &*position;
}

bool CMenuSafeGridSectorHandler::IsKeyPartPositionRevealed(SInt2 cell) const {
    return Contains(keyParts, cell);
}

bool CMenuSafeGridSectorHandler::IsBoxAboutToBeDestroyed(SInt2 cell) const {
    if (!sector.IsSpecialBoxAtPosition(cell)) {
        return true;
    }
    // A special box needs a stored record, so one that was never recorded does not count as about
    // to break.
    const auto stored = playerData->GetCell(cell);
    return stored && safes::IsAboutToBeDestroyed(stored->SafeBox);
}

bool CMenuSafeGridSectorHandler::IsGoldenBoxHit(SInt2 cell) const {
    const SSectorBox* box = sector.GetSpecialBoxAtPosition(cell);
    return box && box->Type == EMiniGameSafeBoxType::Golden;
}

bool CMenuSafeGridSectorHandler::IsKeyPosition(SInt2 cell) const {
    // The visibility test guards front(), which is undefined on an empty vector.
    return (IsAnyKeyPartVisible() &&
            PartHelper::IsPositionInsideItemArea(cell, sector.AssignedKey.Size, keyOrigin, keyParts.front())) ||
           sector.HasSpaceOnlyForKey() || !TryFindEnoughSpaceToMiss(cell);
}

// Treats the cell as opened and empty. In a row of three cells with a key two cells long, giving
// up the middle cell leaves no room, while giving up an end cell does.
bool CMenuSafeGridSectorHandler::TryFindEnoughSpaceToMiss(SInt2 cell) const {
    std::vector<SInt2> revealed = GetRevealedPositions();
    revealed.push_back(cell);
    return CMiniGameSafeSectorHelper::CanFitItemInRemainingSpace(sector, revealed);
}

void CMenuSafeGridSectorHandler::SetForceSpecialRewardOnAnyReveal(const CStaticCfgItemWrapper& reward) {
    forcedSpecialReward = reward;
    forcedReward = EForcedReward::UnderAnyBox;
}

void CMenuSafeGridSectorHandler::SetForceSpecialRewardOnGoldenBoxReveal(const CStaticCfgItemWrapper& reward) {
    forcedSpecialReward = reward;
    forcedReward = EForcedReward::UnderGoldenBox;
}

CMiniGameSafeSectorHit CMenuSafeGridSectorHandler::HitPosition(CMenuSafeSectorPosition& position, EBoxHit strength,
                                                               int chanceToMiss, CSafeGridRandom& random) {
    return IsAnyKeyPartVisible() ? HitPositionOnAnyItemPartVisible(position, strength)
                                 : TryHitFirstItemPart(position, strength, chanceToMiss, random);
}

CMiniGameSafeSectorHit CMenuSafeGridSectorHandler::TryHitFirstItemPart(CMenuSafeSectorPosition& position,
                                                                       EBoxHit strength, int chanceToMiss,
                                                                       CSafeGridRandom& random) {
    // Checked before the roll: a forced reward uses no random number and cannot be turned into a
    // miss.
    if (strength == EBoxHit::Breaks && IsRewardForcedUnder(position.GridPosition)) {
        return TakeForcedReward(position);
    }
    // ShouldPlayerMiss stays the first operand, as it draws a number even when the sector has no
    // key. Swapping the two would shift the random sequence for later hits.
    if (!ShouldPlayerMiss(position.GridPosition, chanceToMiss, random) && !sector.AssignedKey.IsEmpty()) {
        // A box that withstands the hit may settle how the key lies, but shows nothing of it.
        const EMiniGameSafeItemPart part = GetFirstItemPartOnCannotMiss(position.GridPosition, random);
        if (strength == EBoxHit::Breaks && part != EMiniGameSafeItemPart::None) {
            AddKeyPart(position, part);
        }
    }
    return KeyPartHit(position);
}

bool CMenuSafeGridSectorHandler::ShouldPlayerMiss(SInt2 cell, int chanceToMiss, CSafeGridRandom& random) const {
    const int chance =
        IsGoldenBoxHit(cell) ? CConfigStaticLiveEventMiniGameSafes::MissChanceOverrideForGoldenBox : chanceToMiss;
    // From 0 to 100, both included.
    const int roll = random.Range(101);
    // A chance of 30 passes on rolls 0 to 29, which is 30 of 101 values, and even a chance of 100
    // fails on a roll of 100. The other two tests forbid a miss that would leave the key no room.
    return roll < chance && !sector.HasSpaceOnlyForKey() && TryFindEnoughSpaceToMiss(cell);
}

EMiniGameSafeItemPart CMenuSafeGridSectorHandler::GetFirstItemPartOnCannotMiss(SInt2 cell, CSafeGridRandom& random) {
    if (sector.HasSpaceOnlyForKey()) {
        // The key has no other place to go, so its present shape decides the rotation, and
        // SetKeyRotation flips nothing.
        SetKeyRotation(CSafeGridExtensions::IsItemRotated(sector.AssignedKey.Size));
        return PartHelper::GetItemPartFromTightSector(cell, sector, isKeyRotated);
    }
    const auto [part, isRotated] = PartHelper::GetFirstItemPartFromSector(cell, sector, GetRevealedPositions(), random);
    if (part != EMiniGameSafeItemPart::None) {
        SetKeyRotation(isRotated);
    }
    return part;
}

CMiniGameSafeSectorHit CMenuSafeGridSectorHandler::HitPositionOnAnyItemPartVisible(CMenuSafeSectorPosition& position,
                                                                                   EBoxHit strength) {
    if (strength == EBoxHit::Damages) {
        return KeyPartHit(position);
    }
    const SInt2 cell = position.GridPosition;
    // A cell the key needs is kept for it, because a reward there would leave keyParts one short
    // for good. The reward stays armed for a later box.
    if (IsRewardForcedUnder(cell) && !IsKeyPosition(cell)) {
        return TakeForcedReward(position);
    }
    const EMiniGameSafeItemPart part = CalculateItemPartOnOtherItemPartVisible(cell);
    if (part == EMiniGameSafeItemPart::None) {
        return KeyPartHit(position);
    }
    AddKeyPart(position, part);
    CMiniGameSafeSectorHit hit = KeyPartHit(position);
    // Asked after AddKeyPart has counted this cell: with a key of area 2, the second part makes it
    // true.
    hit.IsLastFoundKeyPart = IsKeyCompletelyRevealed();
    return hit;
}

EMiniGameSafeItemPart CMenuSafeGridSectorHandler::CalculateItemPartOnOtherItemPartVisible(SInt2 cell) const {
    const SGrid2 size = sector.AssignedKey.Size;
    if (IsKeyCompletelyRevealed() || !PartHelper::IsPositionInsideItemArea(cell, size, keyOrigin, keyParts.front())) {
        return EMiniGameSafeItemPart::None;
    }
    return PartHelper::GetItemPartFromOrigin(cell, keyOrigin, size, isKeyRotated);
}

// Keeps isKeyRotated and the size of the assigned key in step, flipping the size only if its shape
// disagrees with the wanted rotation. AddKeyPart relies on both when it works out the origin.
void CMenuSafeGridSectorHandler::SetKeyRotation(bool rotated) {
    isKeyRotated = rotated;
    if (rotated != CSafeGridExtensions::IsItemRotated(sector.AssignedKey.Size)) {
        sector.FlipAssignedKey();
    }
}

// Does not look for duplicates, so a cell may be added only once. With a key of area 4, a repeated
// cell would make three cells count as a complete key.
void CMenuSafeGridSectorHandler::AddKeyPart(CMenuSafeSectorPosition& position, EMiniGameSafeItemPart part) {
    if (keyParts.empty()) {
        keyOrigin = PartHelper::GetItemOriginOnGrid(position.GridPosition, part, sector.AssignedKey.Size, isKeyRotated);
    }
    keyParts.push_back(position.GridPosition);
    position.ItemPart = part;
}

std::vector<SInt2> CMenuSafeGridSectorHandler::GetRevealedPositions() const {
    std::vector<SInt2> revealed;
    for (const CMenuSafeSectorPosition& position : allPositions) {
        if (position.IsRevealed) {
            revealed.push_back(position.GridPosition);
        }
    }
    return revealed;
}

bool CMenuSafeGridSectorHandler::IsRewardForcedUnder(SInt2 cell) const {
    return forcedReward == EForcedReward::UnderAnyBox ||
           (forcedReward == EForcedReward::UnderGoldenBox && IsGoldenBoxHit(cell));
}

CMiniGameSafeSectorHit CMenuSafeGridSectorHandler::TakeForcedReward(CMenuSafeSectorPosition& position) {
    // Disarms the handler, so the reward comes out once. The cell is not added to keyParts, and
    // since the hit leaves IsKeyRotated at false, GetRotation reports Vertical.
    forcedReward = EForcedReward::None;
    position.ItemPart = EMiniGameSafeItemPart::Part1;
    return {sector.SectorUid, position.GridPosition, position.ItemPart, forcedSpecialReward};
}

CMiniGameSafeSectorHit CMenuSafeGridSectorHandler::KeyPartHit(const CMenuSafeSectorPosition& position) const {
    // The item data stays empty here; the locator fills it in when a box breaks and the generator
    // has a special item for the cell.
    if (position.ItemPart == EMiniGameSafeItemPart::None) {
        // A special item that is found there lies as the key does.
        return {sector.SectorUid, position.GridPosition, position.ItemPart, {}, TryIsKeyRotated()};
    }
    return {sector.SectorUid, position.GridPosition, position.ItemPart, sector.AssignedKey, isKeyRotated};
}

} // namespace tramvik
