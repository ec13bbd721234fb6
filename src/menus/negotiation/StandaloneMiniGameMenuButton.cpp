#include "menus/negotiation/StandaloneMiniGameMenuButton.h"

#include "art/kit/Kit.h"
#include "core/assets/configs/ConfigEvents.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/TileTimer.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/minigames/StandaloneMiniGameSprite.h"

namespace tramvik {

const CMainMenuButtonRegistration standaloneMiniGameButton(EMainMenuButton::StandaloneMiniGames,
                                                           &CStandaloneMiniGameMenuButton::Build);

CStandaloneMiniGameMenuButton& CStandaloneMiniGameMenuButton::Build(GameObject& root) {
    auto& button = root.Add<CStandaloneMiniGameMenuButton>();
    const kit::Node tile(root);
    tile["Icon"].Add<CStandaloneMiniGameSprite>(&CConfigStandaloneMiniGame::MainMenuTrayIcon);
    const auto status = UseTileTimer(tile);
    button.statusBackground = status;
    button.pulseTweener = status.Add<CTweener>(tweenAssets::Pulse(), /*playsByItself*/ false);
    button.countdown = status["Time"];
    button.marker = CUiMarkerWrapper(tile);
    return button;
}

void CStandaloneMiniGameMenuButton::Construct(CPlayerDataStandaloneMiniGamesManager& games, CMainMenu& menu) {
    miniGamesManager = games;
    mainMenu = menu;
}

void CStandaloneMiniGameMenuButton::Init() {
    const auto repaint = Bind(this, &CStandaloneMiniGameMenuButton::Repaint);
    activityInvoker.Init(*miniGamesManager);
    activityInvoker.OnTimeLeftExpired += repaint;
    activityInvoker.OnTimeLeftAfterEndExpired += repaint;
    // The store may be paid for it when the menu has long been closed.
    miniGamesManager->Pass.OnChange += repaint;
    countdown->Init(
        [](std::int64_t timeLeft) { return CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(timeLeft); });
    Object().Get<Button>().OnClick.AddListener(
        Bind(mainMenu->MenuManagerGlobal.Get(), &CMenuManagerGlobal::OpenStandaloneMiniGameMenu));
    mainMenu->MenuManagerGlobal->OnMenuCloseStartCallback.AddListener(
        Bind(this, &CStandaloneMiniGameMenuButton::OnMenuCloseStart));
    if (auto* negotiation = miniGamesManager->DeliveryNegotiation()) {
        negotiation->PatienceManager.OnNewGenerated += Bind(this, &CStandaloneMiniGameMenuButton::Repaint);
    }
    Repaint();
}

void CStandaloneMiniGameMenuButton::Update() {
    if (IsOpenAnyMenu()) {
        return;
    }
    activityInvoker.UpdateActivity();
    if (auto* negotiation = miniGamesManager->DeliveryNegotiation()) {
        negotiation->PatienceManager.TryGenerateNew();
    }
}

bool CStandaloneMiniGameMenuButton::IsOpenAnyMenu() const {
    // Another map keeps its menus while it is put away.
    const auto isOpen = [](const auto& menus) {
        return menus && menus->IsActiveAndEnabled() && menus->IsAnyFullscreenMenuOpened();
    };
    return isOpen(mainMenu->MenuManagerGlobal) || isOpen(mainMenu->MenuManagerCity) ||
           isOpen(mainMenu->MenuManagerWorld);
}

void CStandaloneMiniGameMenuButton::OnMenuCloseStart(CMenuBase& menu) {
    // The player may have spent patience, or changed the language.
    if (CMenuTramvikBase::IsMenu(menu, EGlobalMenuId::StandaloneMiniGame) ||
        CMenuTramvikBase::IsMenu(menu, EGlobalMenuId::Settings)) {
        Repaint();
    }
}

void CStandaloneMiniGameMenuButton::Repaint() {
    // Where the clock is behind, a season that has left may still have to end.
    const bool isShown = miniGamesManager->IsMiniGameActive() && miniGamesManager->PassAfterDayTime();
    Object().SetActive(isShown);
    marker.Set(*mainMenu->MarkerManager,
               Bind(this, [this, isShown] { return isShown ? miniGamesManager->Pass.RewardsReady() : 0; }),
               EUiMarkerType::Critical, EUiMarkerTextType::Number);
    if (isShown) {
        RefreshStatus();
    }
}

void CStandaloneMiniGameMenuButton::RefreshStatus() {
    auto* negotiation = miniGamesManager->DeliveryNegotiation();
    if (!miniGamesManager->HasTimeLeft()) {
        ShowStatus("General.Finished", false);
    } else if (negotiation && negotiation->PatienceManager.IsFull()) {
        ShowStatus("General.Full", true);
    } else {
        ShowStatus(nullptr, false);
        countdown->SetTargetTime(miniGamesManager->EndTime());
    }
}

void CStandaloneMiniGameMenuButton::ShowStatus(const char* key, bool isFull) {
    countdown->SetEnabled(!key);
    if (key) {
        countdown->Text().SetText(Tr(key));
    }
    statusBackground->SetColor(isFull ? theme::Confirm : theme::HudPill);
    CTweenerExtensions::TweenOrStopCarefully(*pulseTweener, isFull);
}

} // namespace tramvik
