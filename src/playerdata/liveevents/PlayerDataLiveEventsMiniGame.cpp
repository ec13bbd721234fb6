#include "playerdata/liveevents/PlayerDataLiveEventsMiniGame.h"

#include "engine/logging/Debug.h"

namespace tramvik {

CPlayerDataLiveEventsMiniGame::CPlayerDataLiveEventsMiniGame(const Nullable<CSafesMiniGameDto>& safesDto,
                                                             const Nullable<CMiningMiniGameDto>& miningDto)
    : Mining(std::make_shared<CPlayerDataMining>(miningDto)) {
    if (!safesDto) {
        return;
    }
    if (safesDto->Tiers.empty()) {
        CDebug::LogError("The event's game of safes came without safes");
    }
    Safes = MakeItems<CPlayerDataSafeTier>(safesDto->Tiers);
}

Nullable<CPlayerDataSafeTier> CPlayerDataLiveEventsMiniGame::GetSafe(int tier) const {
    return FindItem(Safes, [&](const CPlayerDataSafeTier& safe) { return safe.Tier == tier; });
}

} // namespace tramvik
