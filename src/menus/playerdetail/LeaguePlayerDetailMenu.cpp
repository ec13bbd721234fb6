/*
 * Fills a player's profile window from the details received and from the data managers. Set is the
 * entry point: it stores the details with the league manager, finds the name and logo in the
 * standings the player was opened from, then fills in status, platform, flag and statistics. For
 * the player's own profile, local values replace most of the received ones. Construct must have
 * supplied the facade first.
 */
#include "menus/playerdetail/LeaguePlayerDetailMenu.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "engine/localisation/Tr.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "menus/playerdetail/LeaguePlayerDetailFlag.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGameLeaderboardManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/managers/PlayerDetailType.h"
#include "ui/widgets/effects/GraphicGroupShading.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/UiTintSwapper.h"
#include "ui/widgets/items/LeagueCover.h"

namespace tramvik {

namespace {

/// Null for the league.
const ILeaderboardDataProvider* CompetitionOf(const CPlayerDataManagerFacade& managers, EPlayerDetailType type) {
    // The pointers refer to objects the managers hold, so the caller must not delete them. A type
    // without a case of its own is treated as the league, which also applies to one added later.
    switch (type) {
    case EPlayerDetailType::LiveEvent:
        return &*managers.LiveEvents;
    case EPlayerDetailType::WeekendMiniEvent:
        return &*managers.WeekendMiniEvents;
    case EPlayerDetailType::StandaloneMiniGame:
        return &managers.StandaloneMiniGames->Leaderboard;
    default:
        return nullptr;
    }
}

/// A league's lock takes the player out of its standings. From the final ones, profiles stay open.
std::int64_t EndOf(const CPlayerDataManagerFacade& managers, EPlayerDetailType type) {
    if (const ILeaderboardDataProvider* competition = CompetitionOf(managers, type)) {
        return competition->CompetitionEndTime();
    }
    const CPlayerDataLeagueManager& league = *managers.League;
    // The largest 64-bit value stands for no end at all. While the lock period is not over, the
    // window closes at the lock time.
    return league.LockPeriodOver ? std::numeric_limits<std::int64_t>::max() : league.LeagueLockTime();
}

} // namespace

// Exactly one of the two objects is active afterwards. The cover is not asked to draw None, which
// stands for having no league.
void CLeaguePlayerDetailLeagueStat::Set(ELeague league) {
    const bool hasLeague = league != ELeague::None;
    actualLeague->Object().SetActive(hasLeague);
    noLeague->SetActive(!hasLeague);
    if (hasLeague) {
        actualLeague->Set(league);
    }
}

void CLeaguePlayerDetailMenu::Construct(CPlayerDataManagerFacade& facade) {
    playerDataManagerFacade = facade;
}

void CLeaguePlayerDetailMenu::Set(const std::string& guid, const CCompetitionPlayerDetailDto& detail,
                                  EPlayerDetailType type) {
    const CPlayerDataManagerFacade& managers = *playerDataManagerFacade;
    // Comes before GetCompany, which may look the same player up in the league manager.
    managers.League->UpdatePlayer(guid, detail);
    SetCompany(GetCompany(guid, type));
    ClosesAt(EndOf(managers, type));

    const bool isMe = guid == managers.Profile->PublicUid();
    // The player looking at their own profile counts as online, whatever the details say.
    SetOnlineStatus(isMe || detail.OnlineStatus);
    // Picture 1 is for iOS, and every other platform value gets picture 0.
    platformIcon->SetImage(detail.Platform == EPlatform::IOs ? 1 : 0);
    flag->Set(detail.CountryCode);
    // Needs both conditions: another player's profile never offers editing, and one's own does so
    // from the level that unlocks leagues.
    editButton->SetActive(isMe && managers.Progress->HasReached(CConfigStaticLeagues::UnlockLevel));
    // The order matters, because SetOwnStats overwrites labels that SetStats has just written. The
    // count of first places has no local counterpart there and keeps the received value.
    SetStats(detail);
    if (isMe) {
        SetOwnStats(detail);
    }
}

// Tries the player's own profile first, then the competition's leaderboard, and the league last. A
// guid found in none of them gives a default SCompany rather than an error, so the caller needs no
// check.
CLeaguePlayerDetailMenu::SCompany CLeaguePlayerDetailMenu::GetCompany(const std::string& guid,
                                                                      EPlayerDetailType type) const {
    const CPlayerDataManagerFacade& managers = *playerDataManagerFacade;
    const CPlayerDataProfileManager& profile = *managers.Profile;
    if (guid == profile.PublicUid()) {
        return {profile.CompanyName(), profile.CompanyIcon(), profile.CompanyIconFrame()};
    }
    if (const ILeaderboardDataProvider* competition = CompetitionOf(managers, type)) {
        const auto player = FindItem(competition->GetLeaderboardPlayers(),
                                     [&](const CPlayerDataLeaderboardPlayer& each) { return each.PublicUID == guid; });
        return player ? SCompany{player->Name, player->CompanyIcon, player->CompanyFrame} : SCompany();
    }
    const auto player = managers.League->GetPlayer(guid);
    return player ? SCompany{player->Name, player->CompanyIcon, player->CompanyIconFrame} : SCompany();
}

// Icon and frame fall back separately, so a company with a chosen icon but no frame keeps its icon
// and gets the default frame.
void CLeaguePlayerDetailMenu::SetCompany(const SCompany& company) {
    playerName->SetText(company.Name);
    avatar->Set(company.Icon == ECompanyIcon::None ? CPlayerDataProfileManager::GetDefaultIcon() : company.Icon,
                company.Frame == ECompanyIconFrame::None ? CPlayerDataProfileManager::GetDefaultFrame()
                                                         : company.Frame);
}

void CLeaguePlayerDetailMenu::SetOnlineStatus(bool isOnline) {
    onlineStatus->SetText(Tr(isOnline ? "Generic.Online" : "Generic.Offline"));
    // Tint 0 is the online colour and tint 1 the offline one, so the swapper's list must keep that
    // order.
    onlineColor->SetTint(isOnline ? 0 : 1);
}

void CLeaguePlayerDetailMenu::SetStats(const CCompetitionPlayerDetailDto& detail) {
    league->Set(detail.HighestAchievedLeague);
    level->SetText(std::to_string(detail.Level));
    firstInLeague->SetText(std::to_string(detail.FirstPlacesInLeague));
    population->SetText(std::to_string(detail.Population));
    vehicles->SetText(std::to_string(detail.VehiclesCount));
    dispatchers->SetText(std::to_string(detail.DispatchersCount));
}

void CLeaguePlayerDetailMenu::SetOwnStats(const CCompetitionPlayerDetailDto& detail) {
    const CPlayerDataManagerFacade& managers = *playerDataManagerFacade;
    // Takes the higher of the two, so a result known to just one side is not lost. This relies on
    // the values of ELeague rising with rank.
    league->Set(std::max(managers.League->HighestAchievedLeague(), detail.HighestAchievedLeague));
    level->SetText(std::to_string(managers.Progress->LastSeenLevel()));
    population->SetText(std::to_string(managers.City->Population));
    vehicles->SetText(std::to_string(managers.Vehicles->GetVehicleCount()));
    dispatchers->SetText(std::to_string(managers.Dispatchers->TotalDispatchersCount()));
}

void CLeaguePlayerDetailMenu::OnEditButton() {
    SendGoTo(*this, std::make_shared<CGoToHeadquarters>());
}

} // namespace tramvik
