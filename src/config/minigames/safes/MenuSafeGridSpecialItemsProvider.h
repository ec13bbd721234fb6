#pragma once

#include <optional>
#include <span>

#include "config/minigames/safes/StaticCfgItemWrapper.h"

namespace tramvik {

class CSafeGridRandom;

/// Decides whether a special item lies under a box that hides no key.
struct CMenuSafeGridSpecialItemsProvider {
    /// With `isCertain`, there is one if the safe has any.
    static std::optional<CStaticCfgItemWrapper> TryRollSpecialItem(const CConfigStaticSafe& safe, bool isCertain,
                                                                   CSafeGridRandom& random);

private:
    static const CSafeTierItemWeighted* GetRandomItem(std::span<const CSafeTierItemWeighted> items,
                                                      CSafeGridRandom& random);
};

} // namespace tramvik
