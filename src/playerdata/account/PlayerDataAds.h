/*
 * Pairs each advert kind with a counter of remaining uses and a cooldown, both of which have to
 * allow a use.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ads/RemainingAdDto.h"
#include "protocol/ids/AdType.h"

namespace tramvik {

/// How often each kind of rewarded advert may still be watched.
class CPlayerDataAds final : public IPlayerData {
public:
    /// The counter of one kind.
    class CRemainingAds final : public IPlayerData {
    public:
        // Works because `IsUsable` refuses only 0 and `MarkUsed` lowers only numbers above 0, so
        // -1 never runs out.
        static constexpr int Unlimited = -1;

        explicit CRemainingAds(const CRemainingAdDto& dto)
            : Type(dto.AdType), NextUseTime(dto.NextUseTime), RemainingUses(dto.RemainingUsesCount) {}

        /// A time of -1 means now.
        bool IsUsable(std::int64_t currentTime = -1) const;
        void MarkUsed(std::int64_t cooldownForNextUsage);
        void UpdateData(const CRemainingAdDto& dto, EPlayerDataType dataType);
        std::string ToString() const override;

        EAdType Type;
        // In epoch time, on the same clock as `CBaseGameShortcut::EpochTime`.
        CDataLong NextUseTime;
        CDataInt RemainingUses;

        TRAMVIK_PLAYER_DATA(NextUseTime, RemainingUses)
    };

    explicit CPlayerDataAds(const std::vector<CRemainingAdDto>& records);

    // Adds to or updates the counters and removes none, so a partial list is fine.
    void SyncAds(const std::vector<CRemainingAdDto>& records, EPlayerDataType dataType);

    // Holds an entry for each configured kind from construction on, plus any others the server has
    // sent.
    CDataCollectionCounted<ItemMap<EAdType, CRemainingAds>> AdsDb;

    TRAMVIK_PLAYER_DATA(AdsDb)
};

} // namespace tramvik
