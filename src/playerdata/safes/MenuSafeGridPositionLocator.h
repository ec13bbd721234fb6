#pragma once

#include "config/minigames/safes/MenuSafeGridGenerator.h"
#include "playerdata/safes/MenuSafeGridMissController.h"
#include "playerdata/safes/MenuSafeGridSpecialItemsEarlyTiers.h"
#include "playerdata/safes/PlayerDataSafeTier.h"

namespace tramvik {

/// A hit, with its report to the safes manager.
struct SSafeDiscovery {
    CPlayerDataSafesCellDiscovered Cell;
    CMiniGameSafeSectorHit Hit;
};

std::vector<CPlayerDataSafesCellDiscovered> CellsOf(std::span<const SSafeDiscovery> discoveries);

/// Knows the grid of one safe, and decides what each hit finds. It changes no player data: that is the safes manager's,
/// which must hear of a tap's hits before the next tap.
class CMenuSafeGridPositionLocator {
public:
    CMenuSafeGridPositionLocator(const CConfigStaticLiveEventMiniGameSafes& safesConfig,
                                 const ItemList<CPlayerDataSafeTier>& safes);

    void PrepareCurrentTier(std::shared_ptr<const CPlayerDataSafeTier> safe, int seed);
    /// Throws outside the grid.
    CMiniGameSafeSectorHit TryGetItemPartOnHit(SInt2 gridPosition, EBoxHit strength);
    SSafeDiscovery Discover(SInt2 gridPosition, EBoxHit strength);

    /// As it stands now.
    SMiniGameSafeBox GetBoxData(SInt2 position) const;
    bool IsPositionRevealed(SInt2 gridPosition) const;
    /// Sector by sector.
    std::vector<SInt2> GetNonRevealedPositions() const;
    std::vector<CSafeTierItem> GetCompletelyRevealedKeys() const;
    const std::vector<CMenuSafeGridSectorHandler>& GetHandlers() const { return sectorHandlers; }
    SGrid2 GridSize() const;
    CSafeGridRandom& Random() { return generator.NumberGenerator; }

private:
    const CConfigStaticSafe& Config() const;

    const CConfigStaticLiveEventMiniGameSafes& config;
    std::shared_ptr<const CPlayerDataSafeTier> tier;
    CMenuSafeGridGenerator generator;
    std::vector<CMenuSafeGridSectorHandler> sectorHandlers;
    CMenuSafeGridMissController missChance;
    CMenuSafeGridSpecialItemsEarlyTiers specialItemsEarlyTiers;
};

} // namespace tramvik
