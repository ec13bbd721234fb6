#pragma once

#include "playerdata/model/DataCollection.h"
#include "playerdata/safes/MenuSafeGridSectorHandler.h"

namespace tramvik {

/// Puts one fixed reward each into the second and the third safe, once in an event.
class CMenuSafeGridSpecialItemsEarlyTiers {
public:
    /// Those that were found already do not come again.
    explicit CMenuSafeGridSpecialItemsEarlyTiers(const ItemList<CPlayerDataSafeTier>& safes);

    /// Before every hit. It may arm the handler with the safe's reward.
    void TryManipulateHandler(CMenuSafeGridSectorHandler& sectorHandler, SInt2 hitPosition,
                              const CPlayerDataSafeTier& safe);

private:
    static bool IsDueIn2ndTier(const CMenuSafeGridSectorHandler& sector, SInt2 hitPosition,
                               const CPlayerDataSafeTier& safe);
    static bool IsDueIn3rdTier(const CMenuSafeGridSectorHandler& sector, SInt2 hitPosition,
                               const CPlayerDataSafeTier& safe);

    bool hasTriggeredIn2ndTier = false;
    bool hasTriggeredIn3rdTier = false;
};

} // namespace tramvik
