#include "playerdata/account/PlayerDataRefreshUserManager.h"

#include <cstdint>
#include <optional>
#include <string>

#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/menus/MenuConfirmDialog.h"
#include "platform/base/Callback.h"
#include "platform/scene/Time.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/state/TransportUserInfoComplement.h"
#include "protocol/values/ServerData.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/store/InAppPurchases.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

constexpr std::int64_t SecondsBetweenRefreshes = 60;

} // namespace

void CPlayerDataRefreshUserManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler,
                                              CAdsManagerFacade& ads, CGameModeManager& gameModes,
                                              CMenuManagerGlobal& menus) {
    facade = managers;
    modifiedDataHandler = handler;
    adsManager = ads;
    gameModeManager = gameModes;
    menuManagerGlobal = menus;
}

void CPlayerDataRefreshUserManager::AddCityMenuManager(CMenuManagerCity& menus) {
    menuManagerCity = menus;
}

void CPlayerDataRefreshUserManager::Tick() {
    if (isRefreshingData) {
        return;
    }
    const CServerTime& clock = *CServerHits::Current().ServerTime;
    if (clock.HasBeenSet() && CanRefresh()) {
        // Whatever runs by the day or by a timer was loaded for another time.
        PromptRestart(EDialogType::Info, "Dialog.ClockSet.Header", "Dialog.ClockSet.Content");
    } else if (facade->WeekendMiniEvents->ShouldStartEvent() && CanRefresh()) {
        PromptRestart(EDialogType::MiniEvent, "Dialog.WeekendMiniEventStart.Header",
                      "Dialog.WeekendMiniEventStart.Content");
    } else if (clock.EpochTime >= clock.DayRefreshTime && CanRefresh()) {
        DoRefresh();
    }
}

void CPlayerDataRefreshUserManager::Dispose() {
    OnNewDataLoadStart.RemoveAllListeners();
    OnNewDataLoaded.RemoveAllListeners();
}

bool CPlayerDataRefreshUserManager::CanRefresh() const {
    const CBaseGame& game = CBaseGame::Instance();
    const bool isAdShowing = adsManager->LastAdFinishTime() >= Time::Unscaled();
    const bool isOpeningCrates = gameModeManager->ActiveGameMode() == EGameMode::CrateOpening ||
                                 game.SceneManager->CurrentGameMode() == EGameMode::CrateOpening;
    const bool isSpinning = menuManagerGlobal->IsMenuActive(EGlobalMenuId::LuckyWheel);
    const bool isPlacingBuilding = menuManagerCity && menuManagerCity->IsMenuActive(ECityMenuId::BuildBuilding);
    return !CInAppPurchases::IsPaying() && !isAdShowing && !isOpeningCrates && !isSpinning &&
           !game.LoadingScreen->IsActive() && !isPlacingBuilding;
}

void CPlayerDataRefreshUserManager::DoRefresh() {
    CServerTime& clock = *CServerHits::Current().ServerTime;
    const std::optional<std::int64_t> weekendLock = facade->WeekendMiniEvents->EventLockTime();
    if (facade->WeekendMiniEvents->IsEventActiveInThisSession && weekendLock && clock.EpochTime >= *weekendLock) {
        PromptRestart(EDialogType::MiniEvent, "Dialog.WeekendMiniEventEnd.Header",
                      "Dialog.WeekendMiniEventEnd.Content");
        return;
    }
    facade->Ads->RefreshAdsOnNewDay();
    OnNewDataLoadStart.Invoke();
    isRefreshingData = true;
    clock.DayRefreshTime += CServerData::SecondsPerDay;
    CServerHitsExtensions::SendHit(CHitGetUserInfoComplementRequest(),
                                   Bind(this, &CPlayerDataRefreshUserManager::OnRefreshResponse), true);
}

void CPlayerDataRefreshUserManager::PromptRestart(EDialogType type, std::string_view headerKey,
                                                  std::string_view contentKey) {
    // A restart drops what the server has not been told yet, so the prompt comes once all is claimed and answered.
    CServerHits::Current().OnBeforeExit.Invoke();
    if (CServerHits::Current().ServerClient->IsBusy()) {
        return;
    }
    isRefreshingData = true;
    CBaseGame::Instance().OpenDialog(
        Bind(this, [type, header = std::string(headerKey), content = std::string(contentKey)](CDialogMenu& dialog) {
            dialog.InitAsOneButton([] { CBaseGame::Instance().SceneManager->LoadConnectionScreen(); }, content);
            dialog.SetType(type);
            dialog.SetButtonText(EConfirmDialogButtonId::Confirm, "Server.Dialog.Button.RestartGame");
            // No day is refreshed any more once this has been shown.
            dialog.SetHeaderText(header).SetCanBeCloseByEscape(false);
        }));
}

void CPlayerDataRefreshUserManager::OnRefreshResponse(CHitGetUserInfoComplementResponse& response) {
    Apply(*response.Data);
    isRefreshingData = false;
    OnNewDataLoaded.Invoke();
}

void CPlayerDataRefreshUserManager::Apply(const CTransportUserInfoComplement& day) {
    CServerTime& clock = *CServerHits::Current().ServerTime;
    // To a server whose clock is behind, the new day is still to come. Asked again at once, it would say the same.
    const bool hasBegun = day.DayRefreshTime <= clock.EpochTime;
    clock.DayRefreshTime = hasBegun ? clock.EpochTime + SecondsBetweenRefreshes : day.DayRefreshTime;
    facade->Challenges->SyncNewData(day.Challenges, day.TransportPassSeasonId);
    facade->Store->ClearAndReplaceSpecialOffers(day.SpecialOffers, day.DynamicOffers);
    facade->LuckyWheel->SyncData(day.WheelDataDto);
    facade->WasteDumps->SyncData(day.WasteDumpsDto);
    facade->WasteContainers->SyncData(day.ContainersDto);
    facade->TransportPass->ReplaceData(day.TransportPass, day.TransportPassSeasonId);
    facade->City->DailyBuildings->ReplaceDailyBuildingOffers(day.DailyBuildings);
    facade->Contracts->OnDailyRefresh(day.Contracts.Contracts);
    facade->TradeCenter->SyncData(day.TradeCenter);
    facade->League->ReplaceShop(day.LeagueShop);
    facade->League->ReplacePass(day.LeaguePass);
    modifiedDataHandler->SyncData(day.ModifiedData);
    CBaseGame::Instance().HandleImagesForDynamicOffers(day.DynamicOffers.OffersSets, false);
}

} // namespace tramvik
