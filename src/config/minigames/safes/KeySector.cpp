/*
 * Keeps a rectangle of the grid with its key and its special boxes, and divides it to make room
 * for another key. An empty sector takes a key whole. One that has a key tries the ways to cut it
 * in random order, and the first that leaves room for both keys sets the strip that becomes the
 * new sector. The cut hands over no boxes, so all cutting has to be done before boxes are
 * assigned.
 */
#include "config/minigames/safes/KeySector.h"

#include "config/TableLookup.h"
#include "config/minigames/safes/SafeGridGeometry.h"
#include "config/minigames/safes/SafeGridRandom.h"

namespace tramvik {

SInt2 CKeySector::Bounds() const {
    return Origin + CSafeGridExtensions::ToInt2(Size);
}

bool CKeySector::IsWithinSector(SInt2 position) const {
    // `IsInsideArea` counts its last corner as inside, while `Bounds` lies outside, hence the step
    // back.
    return CSafeGridExtensions::IsInsideArea(position, Origin, Bounds() - SInt2{1, 1});
}

bool CKeySector::CanFitInSector(SGrid2 size, SInt2 position) const {
    // Two opposite corners are enough for a rectangle. In a 3 x 3 sector at (0, 0), a 2 x 3 item
    // fits at (1, 0), where it ends at (2, 2), but not at (2, 0).
    return IsWithinSector(position) && IsWithinSector(position + CSafeGridExtensions::ToInt2(size) - SInt2{1, 1});
}

std::string CKeySector::ToString() const {
    return Format("AssignedItem:{0}, Origin:{1}, Size:{2}", AssignedKey, Origin, Size);
}

bool CKeySector::CanAssignBox(EMiniGameSafeBoxType type) const {
    // The count leaves a free cell for the search for a position, which in a full sector would not
    // end. A golden box also needs a cell beyond those that the key takes up.
    return assignedBoxes.size() < Size.Area() && (type != EMiniGameSafeBoxType::Golden || !HasSpaceOnlyForKey());
}

void CKeySector::AssignBox(EMiniGameSafeBoxType type, CSafeGridRandom& random) {
    // Nothing is checked here, so `CanAssignBox` must be asked first.
    assignedBoxes.push_back({type, CMiniGameSafeSectorBoxesHelper::GetRandomPositionForSpecialBox(*this, random)});
}

const SSectorBox* CKeySector::GetSpecialBoxAtPosition(SInt2 position) const {
    return FindRow(assignedBoxes, &SSectorBox::Origin, position);
}

SInt2 CKeySector::FirstPositionWithoutSpecialBox() const {
    SInt2 position = Origin;
    // Goes along the rows from the top left. In a full sector it would end below the bottom edge.
    while (IsSpecialBoxAtPosition(position)) {
        position = position.x + 1 < Bounds().x ? SInt2{position.x + 1, position.y} : SInt2{Origin.x, position.y + 1};
    }
    return position;
}

void CKeySector::FlipAssignedKey() {
    AssignedKey.Size = CSafeGridExtensions::Flipped(AssignedKey.Size);
}

bool CKeySector::TryAssignKeyForEmptySector(const CStaticCfgItemWrapper& key) {
    if (!AssignedKey.IsEmpty() || Size.width < key.Size.width || Size.height < key.Size.height) {
        return false;
    }
    AssignedKey = key;
    return true;
}

std::optional<CKeySector> CKeySector::TrySplitSectorAndSetKey(const CStaticCfgItemWrapper& key, int newSectorUid,
                                                              CSafeGridRandom& random) {
    // This rules out hopeless cases by area alone, and the shape may still fail below. Two 2 x 2
    // keys need 8 of the 9 cells of a 3 x 3 sector, yet the first leaves just one line beside it.
    if (Size.Area() < AssignedKey.Size.Area() + key.Size.Area()) {
        return std::nullopt;
    }
    const auto space = TryGetEnoughSpace(key.Size, random);
    if (!space) {
        return std::nullopt;
    }
    CKeySector cutOff = SplitSector(space->area, newSectorUid);
    cutOff.AssignedKey = {key.Item, space->keySize};
    return cutOff;
}

std::optional<CKeySector::SSpace> CKeySector::TryGetEnoughSpace(SGrid2 keySize, CSafeGridRandom& random) {
    const SGrid2 turnedKey = CSafeGridExtensions::Flipped(keySize);
    // Up to four ways, with either key as it is or turned. A square gets no turned version, which
    // would be the same way twice and change the odds.
    std::vector<CMenuSafeGridSectorSlicer> candidates{{false, keySize}};
    if (!keySize.HasSameDimensions()) {
        candidates.push_back({false, turnedKey});
    }
    if (!AssignedKey.Size.HasSameDimensions()) {
        candidates.push_back({true, keySize});
        if (!keySize.HasSameDimensions()) {
            candidates.push_back({true, turnedKey});
        }
    }
    while (!candidates.empty()) {
        const auto candidate = candidates.begin() + random.Range(candidates.size());
        if (const auto area = candidate->TryFindArea(*this, random)) {
            // The sector's own key is turned only once this way is known to fit, so a failed one
            // leaves it as it was.
            if (candidate->FlipAssignedItemAxes) {
                FlipAssignedKey();
            }
            return SSpace{*area, candidate->NewItemSize};
        }
        // Without this, a way that does not fit could be drawn again and the loop might not end.
        candidates.erase(candidate);
    }
    return std::nullopt;
}

CKeySector CKeySector::SplitSector(SGrid2 area, int newSectorUid) {
    // A strip of the full width comes off the bottom, any other off the right.
    const SInt2 left = Bounds() - CSafeGridExtensions::ToInt2(area);
    // For a 3 x 3 sector at (0, 0), a 3 x 1 strip starts at (0, 2) and a 1 x 3 strip at (2, 0).
    // Both corner and comparison need the size from before the cut, so it changes afterwards.
    const CKeySector cutOff(newSectorUid, {left.x, area.width == Size.width ? left.y : Origin.y}, area);
    Size = Size - area;
    return cutOff;
}

std::optional<SGrid2> CMenuSafeGridSectorSlicer::TryFindArea(const CKeySector& sector, CSafeGridRandom& random) const {
    const SGrid2 ownKey = sector.AssignedKey.Size;
    const SGrid2 assignedItem = FlipAssignedItemAxes ? CSafeGridExtensions::Flipped(ownKey) : ownKey;
    // The spare room in the two cuts is unsigned, and a key larger than the sector would make it
    // wrap to a huge number.
    if (assignedItem.width > sector.Size.width || assignedItem.height > sector.Size.height) {
        return std::nullopt;
    }
    // The bit decides which cut comes first, and the other is tried if that one fails. A cut that
    // fits draws once more for its thickness.
    if (random.Bit()) {
        const auto area = TrySliceHorizontally(sector.Size, assignedItem, random);
        return area ? area : TrySliceVertically(sector.Size, assignedItem, random);
    }
    const auto area = TrySliceVertically(sector.Size, assignedItem, random);
    return area ? area : TrySliceHorizontally(sector.Size, assignedItem, random);
}

std::optional<SGrid2> CMenuSafeGridSectorSlicer::TrySliceHorizontally(SGrid2 sector, SGrid2 assignedItem,
                                                                      CSafeGridRandom& random) const {
    const std::uint32_t spare = sector.height - assignedItem.height;
    if (NewItemSize.width > sector.width || spare < NewItemSize.height) {
        return std::nullopt;
    }
    // A 3 x 5 sector whose key is 3 x 1 has 4 rows to spare. For a new key 1 high, the strip gets
    // 1 to 4 rows, and the largest leaves just the old key's row.
    return SGrid2{sector.width, NewItemSize.height + random.Range(spare - NewItemSize.height + 1)};
}

std::optional<SGrid2> CMenuSafeGridSectorSlicer::TrySliceVertically(SGrid2 sector, SGrid2 assignedItem,
                                                                    CSafeGridRandom& random) const {
    const std::uint32_t spare = sector.width - assignedItem.width;
    if (spare < NewItemSize.width || NewItemSize.height > sector.height) {
        return std::nullopt;
    }
    return SGrid2{NewItemSize.width + random.Range(spare - NewItemSize.width + 1), sector.height};
}

} // namespace tramvik
