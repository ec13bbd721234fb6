#pragma once

#include "config/waste/ConfigStaticWasteDump.h"
#include "platform/base/Trackable.h"

namespace tramvik {

/// How much waste one destination has been given, and how much of it stands in a scene.
class CWasteSpawnData final : public Trackable {
public:
    using Destination = CWasteSpawnRatio::ESpawnRatio;

    struct SCount {
        int Remaining() const { return Assigned - Spawned; }

        int Assigned = 0;
        int Spawned = 0;
    };

    CWasteSpawnData(Destination id, bool hasOldContinents) : Id(id), countWithOldContinent(hasOldContinents) {}

    SCount& Of(bool wasteDumps) { return wasteDumps ? WasteDumps : Containers; }
    bool IsBelowLimit() const {
        return !CConfigStaticWasteDump::SpawnRatio.MaxAllowedObjectsSpawned(
            Id, WasteDumps.Assigned + Containers.Assigned, countWithOldContinent);
    }
    void Clear() { WasteDumps = Containers = {}; }

    const Destination Id;
    SCount WasteDumps;
    SCount Containers;

private:
    bool countWithOldContinent;
};

} // namespace tramvik
