/*
 * Splits the server's connect answer into one object for each feature and can check those objects
 * in one go. The constructor keeps a copy of the whole answer, then builds each part from its own
 * section of it. Sections that may be absent are replaced by default ones, and a live event or
 * mini-game that the static tables do not know is logged and left out. The static tables therefore
 * have to be loaded before a player's data is constructed.
 */
#include "playerdata/PlayerData.h"

#include <algorithm>
#include <initializer_list>

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/json/Nullable.h"
#include "playerdata/account/PlayerDataAds.h"
#include "playerdata/account/PlayerDataCustomFlags.h"
#include "playerdata/account/PlayerDataPremiumSupport.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/challenges/PlayerDataChallenges.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataOwnedLandForSale.h"
#include "playerdata/contracts/PlayerDataContracts.h"
#include "playerdata/currencies/PlayerDataCurrencies.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewards.h"
#include "playerdata/dailyrewards/PlayerDataPityGatcha.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewards.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "playerdata/league/PlayerDataLeague.h"
#include "playerdata/liveevents/PlayerDataLiveEvents.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheel.h"
#include "playerdata/materials/PlayerDataMaterials.h"
#include "playerdata/messages/PlayerDataMessages.h"
#include "playerdata/messages/PlayerDataOfferwall.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGames.h"
#include "playerdata/passes/PlayerDataTransportPass.h"
#include "playerdata/profile/PlayerDataProfile.h"
#include "playerdata/progress/PlayerDataProgress.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/store/PlayerDataStoreSortiment.h"
#include "playerdata/story/PlayerDataStoryProgression.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/vehicles/PlayerDataEvolution.h"
#include "playerdata/vehicles/PlayerDataVehicles.h"
#include "playerdata/waste/PlayerDataWasteContainers.h"
#include "playerdata/waste/PlayerDataWasteDumps.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEvents.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/city/PromoDataDto.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/state/TransportUserInfoDto.h"

namespace tramvik {

namespace {

/// Without a row in the tables there is nothing to show or to play.
CPlayerDataLiveEventsDto KnownOrNone(const CPlayerDataLiveEventsDto& events) {
    // `None` means that no event is running, which is valid and has no row to look up, so it
    // passes without an error.
    if (events.LiveEventId == ELiveEvent::None || CConfigStatic::LiveEvents().GetEventConfig(events.LiveEventId)) {
        return events;
    }
    CDebug::LogError(Format("The live event {0} is unknown, and passed over", events.LiveEventId));
    // Only the announcement of the next event survives, as it does not depend on the unknown one.
    // Each other field takes its default, so no progress or dates of the unknown event reach the
    // part.
    return {.NextLiveEvent = events.NextLiveEvent};
}

CStandaloneMiniGameDto KnownOrNone(const CStandaloneMiniGameDto& miniGame) {
    // The same rule as for live events: `None` passes as it is, and any other id needs a row.
    if (miniGame.MiniGameId == EStandAloneMiniGame::None ||
        CConfigStatic::StandaloneMiniGames().GetMiniGame<CConfigStaticStandAloneMiniGameBase>(miniGame.MiniGameId)) {
        return miniGame;
    }
    CDebug::LogError(Format("The mini-game {0} is unknown, and passed over", miniGame.MiniGameId));
    // Nothing in the record is worth keeping without its game, so a default one takes its place
    // and the login goes on.
    return {};
}

} // namespace

// The copy is taken before the checks below, so it still holds an unknown live event or mini-game
// exactly as the server sent it. Code that reads the copy has to expect ids that the parts
// themselves never show.
CPlayerData::CPlayerData(const CTransportUserInfoDto& userInfo)
    : OriginalUserInfo(std::make_shared<CTransportUserInfoDto>(userInfo)) {
    // With a default promo in place of an absent one, the city and the offerwall can be built
    // without asking first whether there is a promo. They get bare pointers from this local copy,
    // which carry no ownership.
    const CPromoDataDto promo = userInfo.Promo ? *userInfo.Promo : CPromoDataDto();
    // A reference into `userInfo`, not a copy. It may be empty, which is dealt with where the part
    // is built.
    const Nullable<CPremiumSupportEligibilityDto>& support = userInfo.Profile.PremiumSupport;

    Profile = std::make_shared<CPlayerDataProfile>(userInfo.Profile, userInfo.Headquarters);
    Progress = std::make_shared<CPlayerDataProgress>(userInfo.Progress);
    Challenges = std::make_shared<CPlayerDataChallenges>(userInfo.Challenges);
    Ads = std::make_shared<CPlayerDataAds>(userInfo.RemainingAds);
    Materials = std::make_shared<CPlayerDataMaterials>(userInfo.Materials);
    // Three sources meet here: the city itself, the daily buildings and, if there is one, the
    // city's promo. The last is a pointer because it is optional.
    City = std::make_shared<CPlayerDataCity>(userInfo.City, userInfo.DailyBuildings, promo.City.get());
    CustomData = std::make_shared<CPlayerDataCustomFlags>(userInfo.CustomPlayerData);
    StoreSortiment = std::make_shared<CPlayerDataStoreSortiment>(userInfo.StoreSortiment, userInfo.DynamicOffers);
    TransportPass = std::make_shared<CPlayerDataTransportPass>(userInfo.TransportPass);
    OwnedLandForSale = std::make_shared<CPlayerDataOwnedLandForSale>(userInfo.OwnedLandForSale);
    Contracts = std::make_shared<CPlayerDataContracts>(userInfo.Contracts, userInfo.StoryContracts);
    Dispatchers = std::make_shared<CPlayerDataDispatchers>(userInfo.Dispatchers);
    Vehicles = std::make_shared<CPlayerDataVehicles>(userInfo.Vehicles);
    Factories = std::make_shared<CPlayerDataFactories>(userInfo.Factories);
    Currencies = std::make_shared<CPlayerDataCurrencies>(userInfo.Currencies);
    QueuedRewards = std::make_shared<CPlayerDataQueuedRewards>(userInfo.QueuedReward);
    WelcomeRewards = std::make_shared<CPlayerDataWelcomeRewards>(userInfo.DailyRewards);
    // Filtered before the part sees it, so the part starts with either a game that has a row or
    // the default record.
    StandaloneMiniGames = std::make_shared<CPlayerDataStandaloneMiniGames>(KnownOrNone(userInfo.StandaloneMiniGames));
    LuckyWheel = std::make_shared<CPlayerDataLuckyWheel>(userInfo.LuckyWheel);
    WasteDumps = std::make_shared<CPlayerDataWasteDumps>(userInfo.WasteDumps);
    StoryProgression = std::make_shared<CPlayerDataStoryProgression>(userInfo.StoryProgression);
    Messages = std::make_shared<CPlayerDataMessages>(userInfo.MessagesData);
    WasteContainers = std::make_shared<CPlayerDataWasteContainers>(userInfo.WasteContainers);
    Hyperloop = std::make_shared<CPlayerDataHyperloop>(userInfo.Hyperloop);
    Evolution = std::make_shared<CPlayerDataEvolution>(userInfo.EvolutionMerge);
    Offerwall = std::make_shared<CPlayerDataOfferwall>(userInfo.OfferWall, promo.OfferWall.get());
    PityGatcha = std::make_shared<CPlayerDataPityGatcha>(userInfo.PityGacha);
    // A player without a league gets a default one, so `League` is never null after construction
    // and its readers need no check. The shop is passed on either way, since it is a section of
    // its own.
    League =
        std::make_shared<CPlayerDataLeague>(userInfo.League ? *userInfo.League : CLeagueDto(), userInfo.LeagueShop);
    // For an unknown event the part is still created, holding just the next event.
    LiveEvents = std::make_shared<CPlayerDataLiveEvents>(KnownOrNone(userInfo.LiveEvents));
    WeekendMiniEvents = std::make_shared<CPlayerDataWeekendMiniEvents>(userInfo.WeekendMiniEvent);
    DailyRewards = std::make_shared<CPlayerDataDailyRewards>(userInfo.DailyLoginRewards);
    TradeCenter = std::make_shared<CPlayerDataTradeCenter>(userInfo.TradeCenter);
    CargoTerminal = std::make_shared<CPlayerDataCargoTerminal>(userInfo.CargoTerminal);
    // As with the league, an absent section becomes a default one instead of a null part.
    PremiumSupport = std::make_shared<CPlayerDataPremiumSupport>(support ? *support : CPremiumSupportEligibilityDto());
}

// Stops at the first part that fails. If `Contracts`, the third, is invalid, the 27 after it are
// not looked at and their errors are not logged, so a log shows one broken part at a time.
bool CPlayerData::ValidateMembers(bool debug, bool logErrors) const {
    // The order decides which failure is reported first; it has no effect on the result.
    const std::initializer_list<SPlayerDataMember> parts = {
        Progress,         Profile,       Contracts,       Currencies,       Vehicles,     Materials,
        Dispatchers,      Factories,     CustomData,      OwnedLandForSale, City,         Ads,
        Challenges,       TransportPass, StoreSortiment,  WelcomeRewards,   LuckyWheel,   WasteDumps,
        StoryProgression, Messages,      WasteContainers, Hyperloop,        Evolution,    Offerwall,
        PityGatcha,       League,        LiveEvents,      PremiumSupport,   DailyRewards, TradeCenter};
    return std::ranges::all_of(parts, [&](const SPlayerDataMember& part) {
        return CPlayerDataProperties::ValidateObject(part.object, debug, logErrors);
    });
}

} // namespace tramvik
