/*
 * Counts down the uses of each kind of advert and keeps the time from which it may be used again.
 * The counters start from the configured daily limits, and the server's records are then laid over
 * them; later syncs take the same path.
 */
#include "playerdata/account/PlayerDataAds.h"

#include <algorithm>
#include <memory>

#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Format.h"

namespace tramvik {

bool CPlayerDataAds::CRemainingAds::IsUsable(std::int64_t currentTime) const {
    const std::int64_t time = currentTime == -1 ? CBaseGameShortcut::EpochTime() : currentTime;
    // The moment itself counts: with a next use at 1000, it is usable at 1000 but not at 999.
    return RemainingUses.LocalValue != 0 && time >= NextUseTime.LocalValue;
}

// The comparison subtracts 1 or 0, so 3 becomes 2 while 0 and -1 stay as they are.
void CPlayerDataAds::CRemainingAds::MarkUsed(std::int64_t cooldownForNextUsage) {
    // A skip-it token pays even when no use remains. Below 0 there is no limit.
    RemainingUses.LocalValue -= RemainingUses.LocalValue > 0;
    NextUseTime.LocalValue = CBaseGameShortcut::EpochTime() + cooldownForNextUsage;
}

void CPlayerDataAds::CRemainingAds::UpdateData(const CRemainingAdDto& dto, EPlayerDataType dataType) {
    NextUseTime.UpdateValue(dto.NextUseTime, dataType);
    RemainingUses.UpdateValue(dto.RemainingUsesCount, dataType);
}

std::string CPlayerDataAds::CRemainingAds::ToString() const {
    return Format("CRemainingAds {0}", Type);
}

CPlayerDataAds::CPlayerDataAds(const std::vector<CRemainingAdDto>& records) {
    const CConfigStaticAds& ads = CConfigStatic::Ads();
    for (const EAdType type : ads.AllAdTypes()) {
        // A kind that the server does not mention counts as unused today, with its full daily
        // number.
        const CRemainingAdDto unused{.AdType = type, .RemainingUsesCount = ads[type]->maxDailyCount};
        AdsDb.Collection.Add(type, std::make_shared<CRemainingAds>(unused));
    }
    AdsDb.ServerItemsCount = AdsDb.Count();
    SyncAds(records, EPlayerDataType::All);
}

void CPlayerDataAds::SyncAds(const std::vector<CRemainingAdDto>& records, EPlayerDataType dataType) {
    for (const CRemainingAdDto& record : records) {
        // Known counters are updated in place, so pointers to them stay good. Kinds left out of
        // the records keep their values.
        if (const auto counter = AdsDb.Collection.GetOr(record.AdType)) {
            counter->UpdateData(record, dataType);
        } else {
            AdsDb.Collection.Add(record.AdType, std::make_shared<CRemainingAds>(record));
        }
    }
}

} // namespace tramvik
