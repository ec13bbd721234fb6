#include "menus/leaderboard/LeadearboardRankNotification.h"

#include "art/kit/Kit.h"
#include "core/modes/GameModeManager.h"
#include "engine/settings/PlayerPrefsX.h"
#include "engine/timers/Routines.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "ui/hud/levelup/RankNotification.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

namespace {

/// Preferences that players have already are under these names, whatever the code's namespace is called.
std::string KeyPrefix(const IRankNotificationProvider& provider) {
    const std::string type = TypeName(typeid(provider));
    return "ZarnicTramvik." + type.substr(type.rfind(':') + 1);
}

} // namespace

CLeadearboardRankNotification& CLeadearboardRankNotification::Build(GameObject& root) {
    auto& notification = root.Add<CLeadearboardRankNotification>();
    notification.notificationVisual = kit::Node(root).Part<CRankNotification>("Rank").At(anchor::Center);
    return notification;
}

void CLeadearboardRankNotification::Construct(CMainMenu& menu, CGameModeManager& modes) {
    mainMenu = menu;
    gameModeManager = modes;
}

void CLeadearboardRankNotification::Init(IRankNotificationProvider& provider) {
    notificationProvider = provider;
    provider.OnPlayersChanged() += Bind(this, &CLeadearboardRankNotification::Refresh);
    provider.OnPointsChanged() += Bind(this, [this](int, RectTransform*) { Refresh(); });
    Refresh();
}

void CLeadearboardRankNotification::Cancel() {
    notificationVisual->Cancel();
}

void CLeadearboardRankNotification::Refresh() {
    StopRoutine(refreshRoutine);
    refreshRoutine = StartRoutine(CompareSoon());
}

Routine CLeadearboardRankNotification::CompareSoon() {
    co_await WaitFrame();
    co_await WaitUntil([this] { return CanShow(); });
    co_await CWaitForSeconds::Wait05;
    if (!CanShow()) {
        co_return;
    }
    const int difference = TakeDifference();
    if (difference != 0 && notificationProvider->LeaderboardSeen()) {
        notificationVisual->Set(difference);
    }
}

int CLeadearboardRankNotification::TakeDifference() {
    constexpr int None = -1;
    const std::string prefix = KeyPrefix(*notificationProvider);
    const std::string positionKey = prefix + "LastSeenPosition";
    const std::string guidKey = prefix + "LastSeenGuid";
    const int position = notificationProvider->PositionInLeaderboard();
    const std::string guid = notificationProvider->Guid();
    const int lastPosition = CPlayerPrefsX::GetInt(positionKey, None);
    const bool isSameGroup = CPlayerPrefsX::GetString(guidKey) == guid;
    CPlayerPrefsX::SetInt(positionKey, position);
    CPlayerPrefsX::SetString(guidKey, guid);
    return isSameGroup && lastPosition != None && position != None ? position - lastPosition : 0;
}

bool CLeadearboardRankNotification::CanShow() const {
    const auto isFree = [](CMenuManagerTramvik& menus) { return !menus.IsAnyMenuOpened(); };
    if (gameModeManager->IsLoading()) {
        return false;
    }
    // A map's manager counts the global menus too.
    switch (gameModeManager->ActiveGameMode()) {
    case EGameMode::City:
        return isFree(*mainMenu->MenuManagerCity);
    case EGameMode::World:
        return isFree(*mainMenu->MenuManagerWorld);
    default:
        return false;
    }
}

} // namespace tramvik
