#pragma once

#include "playerdata/mining/PlayerDataMining.h"
#include "playerdata/safes/PlayerDataSafeTier.h"

namespace tramvik {

/// The state of the live event's mini-game. It has no second copy: the server's comes again with the next connection.
class CPlayerDataLiveEventsMiniGame {
public:
    CPlayerDataLiveEventsMiniGame(const Nullable<CSafesMiniGameDto>& safesDto,
                                  const Nullable<CMiningMiniGameDto>& miningDto);

    Nullable<CPlayerDataSafeTier> GetSafe(int tier) const;

    ItemList<CPlayerDataSafeTier> Safes;
    const std::shared_ptr<CPlayerDataMining> Mining;
};

} // namespace tramvik
