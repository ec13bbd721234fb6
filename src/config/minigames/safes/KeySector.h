#pragma once

#include <optional>

#include "config/minigames/safes/StaticCfgItemWrapper.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CSafeGridRandom;

/// A reinforced or golden box.
struct SSectorBox {
    EMiniGameSafeBoxType Type{};
    SInt2 Origin;
};

/// A rectangle of a safe's grid that hides one key. Where in it the key lies is decided only as boxes break.
class CKeySector {
public:
    CKeySector(int uid, SInt2 origin, SGrid2 size) : SectorUid(uid), Origin(origin), Size(size) {}

    /// The first column and row outside.
    SInt2 Bounds() const;
    bool HasSpaceOnlyForKey() const { return Size.Area() == AssignedKey.Size.Area(); }
    bool IsWithinSector(SInt2 position) const;
    /// With its top left cell at the position.
    bool CanFitInSector(SGrid2 size, SInt2 position) const;
    std::string ToString() const;

    bool CanAssignBox(EMiniGameSafeBoxType type) const;
    void AssignBox(EMiniGameSafeBoxType type, CSafeGridRandom& random);
    bool IsSpecialBoxAtPosition(SInt2 position) const { return GetSpecialBoxAtPosition(position) != nullptr; }
    const SSectorBox* GetSpecialBoxAtPosition(SInt2 position) const;
    SInt2 FirstPositionWithoutSpecialBox() const;

    void FlipAssignedKey();
    /// Only an empty sector takes it whole.
    bool TryAssignKeyForEmptySector(const CStaticCfgItemWrapper& key);
    /// Cuts off a part for the key, which may turn this sector's own one. Nothing when there is no room.
    std::optional<CKeySector> TrySplitSectorAndSetKey(const CStaticCfgItemWrapper& key, int newSectorUid,
                                                      CSafeGridRandom& random);

    int SectorUid;
    SInt2 Origin;
    SGrid2 Size;
    CStaticCfgItemWrapper AssignedKey;

private:
    struct SSpace {
        SGrid2 area;
        SGrid2 keySize;
    };

    std::optional<SSpace> TryGetEnoughSpace(SGrid2 keySize, CSafeGridRandom& random);
    CKeySector SplitSector(SGrid2 area, int newSectorUid);

    std::vector<SSectorBox> assignedBoxes;
};

/// One way to cut the room for a new key out of a sector: a strip of its full width, or of its full height.
class CMenuSafeGridSectorSlicer {
public:
    /// Nothing when the sector's own key, turned like this, leaves too little.
    std::optional<SGrid2> TryFindArea(const CKeySector& sector, CSafeGridRandom& random) const;

    bool FlipAssignedItemAxes = false;
    SGrid2 NewItemSize;

private:
    std::optional<SGrid2> TrySliceHorizontally(SGrid2 sector, SGrid2 assignedItem, CSafeGridRandom& random) const;
    std::optional<SGrid2> TrySliceVertically(SGrid2 sector, SGrid2 assignedItem, CSafeGridRandom& random) const;
};

} // namespace tramvik
