#pragma once

#include "config/materials/ObtainingDifficultyMaterial.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/WorldBuildingId.h"

#include <vector>

namespace tramvik::sandbox {

class CTurn;

/// With the bonuses of the league and the passes.
int WarehouseCapacity(const CTurn& turn);
/// Refuses an amount that does not fit.
void RequireSpace(const CTurn& turn, int amount);

/// A site that a story gives opens when that story is finished.
bool IsSiteOpen(const CTurn& turn, EWorldBuildingId site);
/// Whether the player can fetch the material from an open site, or make it from what they can fetch.
bool CanObtain(const CTurn& turn, EMaterialId material);
/// The obtainable goods of some difficulties.
std::vector<EMaterialId> ObtainableMaterials(const CTurn& turn, EObtainingDifficultyMaterial difficulties);

} // namespace tramvik::sandbox
