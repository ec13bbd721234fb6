#include "menus/league/pass/LeaguePassContent.h"

#include "art/kit/Kit.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "core/assets/Resources.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/events/Follow.h"
#include "engine/localisation/TranslationLibrary.h"
#include "engine/settings/PlayerPrefsX.h"
#include "menus/passes/adverts/PassSidebarWithRewards.h"
#include "menus/passes/entry/LeaguePassPointsDisplay.h"
#include "menus/passes/track/TransportPassExtraRewards.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

namespace {

constexpr std::string_view SeenSeasonKey = "LastSeenLeaguePassExpirationTime";

std::string SeasonEndText(std::int64_t timeLeft) {
    return Tr("TransportPassMenu.SeasonEndsIn", CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(timeLeft));
}

} // namespace

CLeaguePassSeasonDisplay& CLeaguePassSeasonDisplay::Build(GameObject& root) {
    auto& season = root.Add<CLeaguePassSeasonDisplay>();
    const auto row = kit::Node(root).Row(theme::GapSmall).Align(anchor::Center);
    std::vector<SpritePtr> tickets;
    for (const LeagueColors& colors : CResources::Instance().ConfigColors.League) {
        tickets.push_back(IconSprite({.emoji = "🎟️", .tint = colors.Dark.color}));
    }
    season.ticket = row.Icon("Ticket", theme::IconMedium).Add<CMultiImage>(std::move(tickets));
    const auto words = row.Column("Words", 0).Align(anchor::Left);
    season.text = words.Label("Name", theme::OnColor(theme::SmallStrong).Left());
    season.countdown =
        words.Label("Time", theme::OnColor(theme::Caption.Sized(theme::SmallestType)).Left()).Add<CUiCountdown>();
    return season;
}

void CLeaguePassSeasonDisplay::Construct(CPlayerDataLeagueManager& league) {
    leagueManager = league;
}

void CLeaguePassSeasonDisplay::Init() {
    countdown->Init(&SeasonEndText);
}

void CLeaguePassSeasonDisplay::SetActive(bool state) {
    countdown->SetEnabled(state);
    if (state) {
        const CPlayerDataLeague::CLeaguePass& pass = leagueManager->Pass();
        const int tier = CConfigStaticLeagues::GetIndexes(pass.LeagueForGeneration).first;
        countdown->SetTargetTime(pass.ExpirationTime);
        ticket->SetImage(tier);
        text->SetText(CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::LeaguePassName, tier));
    }
}

CLeaguePassContent& CLeaguePassContent::Build(GameObject& root, GameObject& header) {
    auto& content = root.Add<CLeaguePassContent>();
    content.BuildTrack(EPassType::League,
                       [](GameObject& bar) -> CEventPassSideBar& { return CLeaguePassSideBar::Build(bar); });
    const auto parts = kit::Node(header).Row("Pass", theme::GapLarge).Align(anchor::Right);
    content.headerParts = parts;
    content.seasonDisplay = parts.Part<CLeaguePassSeasonDisplay>("Season");
    content.pointsDisplay = parts.Part<CLeaguePassPointsDisplay>("Points");
    content.buyPremiumButton =
        OnTap(kit::SmallButton(parts, "BuyPremium", kit::Role::Spend, "TransportPassMenu.BuyPremium"),
              Bind(&content, &CLeaguePassContent::OnBuy));
    return content;
}

void CLeaguePassContent::Construct(CMenuManagerGlobal& menus, CMainMenu& menu) {
    globalMenuManager = menus;
    mainMenu = menu;
}

CPlayerDataLeagueManager& CLeaguePassContent::League() const {
    return *playerDataManagerFacade->League;
}

void CLeaguePassContent::Init(CMenuBase& menu) {
    pointsDisplay->extraRewardVisual = ExtraRewards().RewardVisual();
    pointsDisplay->Init(*mainMenu, *playerDataManagerFacade, League());
    seasonDisplay->Init();
    CTransportPassRewardsContent::Init(menu);
}

void CLeaguePassContent::SetActive(bool state) {
    if (state != IsActive()) {
        Follow(state, Bind(this, &CLeaguePassContent::RefreshPremium), League().OnPremiumPassEnabledChange);
        Follow(state, Bind(this, &CLeaguePassContent::OnNewDataLoaded),
               playerDataManagerFacade->RefreshUser->OnNewDataLoaded);
        Follow(state, Bind(this, &CLeaguePassContent::Refresh), League().OnLeagueLocks);
        state ? pointsDisplay->OnUnhidden() : pointsDisplay->OnHidden();
    }
    CTransportPassRewardsContent::SetActive(state);
    headerParts->SetActive(state);
    seasonDisplay->SetActive(state);
    if (state) {
        RefreshPremium();
        ReportSeenSeason();
    }
}

void CLeaguePassContent::RefreshPremium() {
    buyPremiumButton->SetActive(!League().IsPremiumEnabled());
}

void CLeaguePassContent::OnNewDataLoaded() {
    Refresh();
    RefreshPremium();
    seasonDisplay->SetActive(true);
    pointsDisplay->Refresh();
}

void CLeaguePassContent::ReportSeenSeason() const {
    const CPlayerDataLeague::CLeaguePass& pass = League().Pass();
    if (CPlayerPrefsX::GetLong(SeenSeasonKey, -1) != pass.ExpirationTime) {
        CPlayerPrefsX::SetLong(SeenSeasonKey, pass.ExpirationTime);
        CAnalytics::ShowLeaguePass(pass.LeagueForGeneration);
    }
}

void CLeaguePassContent::OnBuy() {
    globalMenuManager->OpenBuyPremiumLeaguePass(EShowBuyEventPassTypeSource::TopButton,
                                                EShowBuyEventPassOriginSource::Rewards);
}

} // namespace tramvik
