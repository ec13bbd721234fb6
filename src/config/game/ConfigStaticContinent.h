#pragma once

#include "config/game/Continent.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"

namespace tramvik {

/// Tells on which continent something lies.
class CConfigStaticContinent {
public:
    EContinent GetContinent(ERegion region) const;
    EContinent GetContinent(EContractPosition contractPosition) const;
    /// The continent of the world site that yields the material; None when no site does.
    EContinent GetContinent(EMaterialId material) const;
};

} // namespace tramvik
