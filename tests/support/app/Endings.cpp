#include "support/app/Endings.h"

#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

std::vector<Ending> FindEndingsAhead(const Journey& game) {
    const CPlayerDataManagerFacade& player = game.Managers();
    const CPlayerDataStandaloneMiniGamesManager& deals = *player.StandaloneMiniGames;
    std::vector<Ending> endings{
        {"the day", CServerHits::Current().ServerTime->DayRefreshTime},
        {"the event's play", player.LiveEvents->EventLockTime()},
        {"the event", player.LiveEvents->EventEndTime()},
        {"the event's leaderboard", player.LiveEvents->LeaderboardEndTime().value_or(0)},
        {"the weekend's play", player.WeekendMiniEvents->EventLockTime().value_or(0)},
        {"the weekend", player.WeekendMiniEvents->EventEndTime().value_or(0)},
        {"the league's play", player.League->LeagueLockTime()},
        {"the league", player.League->LeagueEndTime()},
        {"the league's pass", player.League->PassEndTime()},
        {"the transport pass", player.TransportPass->PassEndTime()},
        {"the deals", deals.EndTime()},
        {"the deals' pass", deals.AfterEndTime()},
    };
    for (const auto& set : player.Store->DynamicOffers()) {
        endings.push_back({"the offer " + set->First().OfferName, set->First().ExpirationTime});
    }
    // Some offers last for ever.
    constexpr std::int64_t Month = 30 * 24 * 3600;
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    std::erase_if(endings, [now](const Ending& ending) { return ending.time <= now || ending.time > now + Month; });
    return endings;
}

std::vector<std::string> FindOverstayed(const Journey& game) {
    const CPlayerDataManagerFacade& player = game.Managers();
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    std::vector<std::string> overstayed;
    for (const Ref<CMenuBase>& menu : game.Get<CMenuManagerGlobal>().OpenedMenus()) {
        const auto* window = dynamic_cast<const CMenuTramvikBase*>(menu.Get());
        if (!window) {
            continue;
        }
        // A finished leaderboard still pays.
        const bool isOfEvent = window->Object().FindInChildren<CLiveEventColorSwapper>() &&
                               !CMenuTramvikBase::IsMenu(*window, EGlobalMenuId::LiveEventLeaderboardRewards);
        if (now >= window->EndTime() || (isOfEvent && player.LiveEvents->IsExpired())) {
            overstayed.push_back(window->GetMenuName());
        }
        for (const auto* card : window->Object().FindAllInChildren<CShopMenuSpecialOfferItemBase>()) {
            const auto offer = player.Store->GetDynamicOffer(card->GetGuid());
            const bool isSeen = card->IsInWindow() && card->Object().Get<CanvasGroup>().Alpha() > 0;
            if (offer && now >= offer->ExpirationTime && isSeen && !card->IsClaiming()) {
                overstayed.push_back("the offer " + offer->OfferName);
            }
        }
    }
    return overstayed;
}

} // namespace tramvik
