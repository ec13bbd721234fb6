#pragma once

#include <vector>

#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/ids/LandForSale.h"

namespace tramvik {

/// The plots of land that the player has bought.
class CPlayerDataOwnedLandForSale final : public IPlayerData {
public:
    explicit CPlayerDataOwnedLandForSale(std::vector<ELandForSale> lands) : Lands(std::move(lands)) {}

    CDataCollectionCounted<std::vector<ELandForSale>> Lands;

    TRAMVIK_PLAYER_DATA(Lands)
};

} // namespace tramvik
