#include "core/screens/UiLoadingScreenGraphicsPromoDataProvider.h"

#include "playerdata/PlayerData.h"
#include "playerdata/league/PlayerDataLeague.h"
#include "playerdata/liveevents/PlayerDataLiveEvents.h"
#include "playerdata/passes/PlayerDataTransportPass.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr std::int64_t PromotedSecondsBeforeEnd = 172'800;

std::vector<CUiLoadingScreenPromotionInfo> FindPromotions(const CPlayerData& playerData, std::int64_t now) {
    using Content = ELoadingScreenPromotionContent;
    std::vector<CUiLoadingScreenPromotionInfo> due;
    const auto addIfEnding = [&](CUiLoadingScreenPromotionInfo info, std::int64_t endTime) {
        info.Phase = ELoadingScreenPromotionPhase::EndingSoon;
        info.RemainingTime = endTime - now;
        if (info.RemainingTime > 0 && info.RemainingTime < PromotedSecondsBeforeEnd) {
            due.push_back(info);
        }
    };

    if (const CPlayerDataLiveEvents& event = *playerData.LiveEvents;
        event.ActiveLiveEvent.LocalValue != ELiveEvent::None) {
        const CUiLoadingScreenPromotionInfo starting{
            ELoadingScreenPromotionPhase::StartingSoon, Content::LiveEvent, event.EventUnlockTime.LocalValue - now,
            event.ActiveLiveEvent.LocalValue, event.EventOrderIndex.LocalValue};
        if (starting.RemainingTime > 0) {
            due.push_back(starting);
        } else {
            addIfEnding(starting, event.EventLockTime.LocalValue);
        }
    }
    addIfEnding({.Content = Content::TransportPass}, playerData.TransportPass->SeasonEndTime.LocalValue);
    addIfEnding({.Content = Content::LeaguePass}, playerData.League->Pass.ExpirationTime);

    std::ranges::stable_sort(due, {}, &CUiLoadingScreenPromotionInfo::RemainingTime);
    return due;
}

} // namespace

CUiLoadingScreenPromotionInfo CUiLoadingScreenGraphicsPromoDataProvider::GetData(const CPlayerData& playerData,
                                                                                 std::int64_t now) {
    const std::vector<CUiLoadingScreenPromotionInfo> due = FindPromotions(playerData, now);
    if (due.empty()) {
        return {};
    }
    const size_t index = lastHandlerIndex % due.size();
    if (std::exchange(cachedEvents, due) != due) {
        lastHandlerIndex = (index + 1) % due.size();
    }
    return due[index];
}

} // namespace tramvik
