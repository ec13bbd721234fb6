/*
 * Starts the game root's services in a fixed order, resets them between connections and takes them
 * down at the end. Init makes the objects that live as long as the root and reports its progress
 * to analytics step by step. InitPlayer then adds the player data of one connection, which
 * ResetObject drops again while it resets the shared components. Settings and Notifications are
 * empty until Init reaches them, and the destroy and focus handlers allow for that.
 */
#include "core/root/BaseGame.h"

#include "core/assets/BundleManager.h"
#include "core/assets/ConfigDebug.h"
#include "core/assets/PersistentSpriteCache.h"
#include "core/assets/Resources.h"
#include "core/assets/SpriteDownloader.h"
#include "core/audio/AudioController.h"
#include "core/auth/AppleLogin.h"
#include "core/connection/ConfigServer.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/UserId.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/ConnectionScreen.h"
#include "core/screens/GameInfo.h"
#include "core/screens/UiLoadingScreen.h"
#include "core/screens/WaitingScreen.h"
#include "core/settings/SettingsData.h"
#include "engine/app/ExitAppBehaviour.h"
#include "engine/app/Platform.h"
#include "engine/rendering/DefaultShaderResources.h"
#include "engine/timers/RunOnMainThread.h"
#include "platform/os/Device.h"
#include "platform/os/UrlOpener.h"
#include "platform/text/RichText.h"
#include "platform/tween/Tweens.h"
#include "playerdata/PlayerData.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "services/ads/AdsManagerZT.h"
#include "services/analytics/Analytics.h"
#include "services/attribution/AppsFlyerZT.h"
#include "services/crash/CloudDiagnostics.h"
#include "services/notifications/NotificationProviderDevice.h"
#include "services/notifications/NotificationsZT.h"
#include "services/remoteconfig/FirebaseTramvik.h"
#include "services/social/Facebook.h"
#include "services/update/InAppUpdate.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

/// For whoever has no browser or no mail program here.
void ShowAddress(const std::string& url) {
    static constexpr std::string_view Mail = "mailto:";
    const bool isMail = url.starts_with(Mail);
    // In "mailto:name?subject=x" the question mark is at 11 and the prefix is 7 long, so the 4
    // letters of the name remain. Without a question mark find returns npos, the length stays
    // huge, and substr takes everything up to the end.
    const std::string address = isMail ? url.substr(Mail.size(), url.find('?') - Mail.size()) : url;
    // The lambda copies both values, so it does not depend on this function's locals when the
    // dialog is set up.
    CBaseGame::Instance().OpenDialog(Unowned([isMail, address](CDialogMenu& dialog) {
        dialog.InitAsOneButton({}, isMail ? "Dialog.NoMailProgram.Content" : "Dialog.NoBrowser.Content",
                               RichText::Escape(address));
    }));
}

} // namespace

void CBaseGame::Init() {
    Facebook = std::make_shared<CFacebook>();
    Firebase = std::make_shared<CFirebaseTramvik>(std::make_shared<CRemoteConfigTramvik>());
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::BgInitStart);
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ComponentsCached);
    Resources->Init();
    CDefaultShaderResources().Init();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ResourcesInited);
    InitSettings();
    AudioController->Init();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::AudioInited);
    InitScreens();
    // Set after InitScreens, because ShowAddress opens its dialog through the menu manager that is
    // initialised there.
    UrlOpener::SetFallback(&ShowAddress);

    AdsManager->Initialize();
    RefreshUserId();
    const auto deviceNotifications = std::make_shared<CNotificationProviderDevice>(0.97f, 0.3f, 0.19f, 1.0f);
    Notifications = std::make_shared<CNotificationsZT>(CNotifications::Providers{deviceNotifications});
    Notifications->SetSaviorNotification();
    // Made before the downloader's Init, which is given the cache itself and not the pointer.
    PersistentSpriteCache = std::make_shared<CPersistentSpriteCache>();
    SpriteDownloader->Init(*PersistentSpriteCache);
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::BgDone);
}

void CBaseGame::InitSettings() {
    Settings = std::make_shared<CSettingsData>();
    // Either switch deletes the saves before the two Init calls below, so that these start without
    // them.
    if (CConfigServer::Instance().deletePlayer || CConfigDebug::Instance().DeleteSave) {
        CSettingsData::DeleteSave();
        MiscLocalSave.Delete();
    }
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::GoInitSettings);
    Settings->Init();
    MiscLocalSave.Init(*LoadingScreen);
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::SettingsInited);
}

void CBaseGame::InitScreens() {
    SimpleTooltip->Init();
    WaitingScreen->Init();
    ConnectionScreen->SetActive(false);
    AppleAuth->Init();
    LoadingScreen->Initialize();
    InAppUpdate->Init();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::UiElementsInited);
    BasicMenuManager->Init();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::MenuManagerInited);
}

CBundleManager& CBaseGame::BundleManager() {
    return CBundleManager::Instance();
}

void CBaseGame::InitPlayer(const CTransportUserInfoDto& userInfo) {
    playerData = std::make_shared<CPlayerData>(userInfo);
    // The true asks the cache to keep only the images that the new offers name.
    HandleImagesForDynamicOffers(userInfo.DynamicOffers.OffersSets, true);
}

void CBaseGame::InitAfterPlayerData(const std::string& playerId) {
    // Stored first, since RefreshUserId reads the id back from CUserId.
    CUserId::SetLastKnownUserId(playerId);
    RefreshUserId();
}

// Runs in Init with the last known id and again once the player data is there, so a crash before
// the connection can already be tied to a player.
void CBaseGame::RefreshUserId() {
    gameInfo->Init();
    CFirebaseCrashlytics::SetUserId(CUserId::LastKnownUserId());
    CCloudDiagnostics::SetUserMetadata(EUserCloudMetadata::PlayerUid, CUserId::LastKnownUserId());
}

void CBaseGame::RefreshServiceName() {
    gameInfo->Repaint();
}

void CBaseGame::OpenDialog(Action<CDialogMenu&> setUp) {
    BasicMenuManager->OpenMenu<CDialogMenu>(CMenuManagerBasic::EBasicMenuId::BasicDialog, std::move(setUp), {}, true);
}

bool CBaseGame::CheckDiskSpace(int requiredMegabytes, Action<> onRetry) {
    constexpr std::int64_t megabyte = 1 << 20;
    // Free space is rounded down to whole megabytes: with 100 required and 99.9 free, missing is
    // 1, the dialog opens and the result is false.
    const std::int64_t missing = requiredMegabytes - Device::FreeDiskBytes() / megabyte;
    if (missing > 0) {
        ErrorManager.ShowLowDiskSpaceDialog(static_cast<int>(missing), std::move(onRetry));
    }
    return missing <= 0;
}

void CBaseGame::StartInAppUpdate(bool flexible, Action<bool> onComplete) {
    // Other platforms start no update, and the caller hears false at once.
    if (!CPlatform::IsAndroidDevice) {
        onComplete(false);
    } else if (flexible) {
        InAppUpdate->StartFlexibleUpdate(onComplete, &CAnalytics::FlexibleInAppUpdateStart,
                                         &CAnalytics::FlexibleInAppUpdateComplete);
    } else {
        InAppUpdate->ForceDownloadNewVersion(onComplete, &CAnalytics::ImmediateInAppUpdateStart,
                                             &CAnalytics::ImmediateInAppUpdateComplete);
    }
}

void CBaseGame::TryInitAppsflyer(const std::string& customerId) {
    AppsFlyer->Init(*RunOnMainThread, customerId);
}

void CBaseGame::FacebookInitialize() {
    Facebook->Init(*RunOnMainThread);
}

void CBaseGame::TryPermitNotifications() {
    if (!Notifications->NotificationsPermitted()) {
        StartRoutine(AskForNotifications());
    }
}

// The notification is set once more after the request, because Init set it before the player had
// answered.
Routine CBaseGame::AskForNotifications() {
    co_await Notifications->RequestPermission();
    Notifications->SetSaviorNotification();
}

// Asks for the image of each offer that has one and collects the names under which the cache knows
// them. With clearEverythingElse these names are the exceptions from the clearing; if no offer has
// an image, the list is empty and nothing is exempt.
void CBaseGame::HandleImagesForDynamicOffers(const std::vector<CPlayerDataDynamicOffersSetDto>& offerSets,
                                             bool clearEverythingElse) {
    std::vector<std::string> wanted;
    for (const CPlayerDataDynamicOffersSetDto& set : offerSets) {
        for (const CPlayerDataDynamicOfferDto& offer : set.Offers) {
            if (!offer.CustomImageUrl.empty()) {
                wanted.push_back(CPersistentSpriteCache::SpriteNameOf(offer.CustomImageUrl));
                SpriteDownloader->LoadTexture(offer.CustomImageUrl, offer.AnalyticsId);
            }
        }
    }
    if (clearEverythingElse) {
        PersistentSpriteCache->ClearAllExpectFiles(wanted);
    }
}

// The request client is reset but not destroyed, so CServerHits::Init leaves it in place for the
// next connection; before the first one there is none. Routines and tweens are stopped last, which
// also ends what the resets above may have started.
void CBaseGame::ResetObject() {
    SceneManager->ResetObject();
    LoadingScreen->ResetObject();
    MiscLocalSave.SaveOnEveryLoad(*LoadingScreen);
    if (ServerHits->ServerClient) {
        ServerHits->ServerClient->Reset();
    }
    SimpleTooltip->Kill();
    AudioController->ResetAudio();
    playerData.reset();
    WaitingScreen->HideInstant();
    StopAllRoutines();
    tweens::KillAll();
}

void CBaseGame::ExitApp() {
    // Sending comes before the reset, because ResetObject resets the request client and drops the
    // player data, which OnBeforeExit listeners may still need.
    Instance().ServerHits->SendBeforeExit();
    Instance().ResetObject();
    CExitAppBehaviour::ExitApp();
}

void CBaseGame::OnAppFocus(bool focused) {
    if (Notifications) {
        Notifications->OnAppFocusChanged(focused);
    }
    CFirebaseCrashlytics::Log(Format("OnApplicationFocus: {0}", focused));
}

void CBaseGame::OnAppPause(bool paused) {
    CFirebaseCrashlytics::Log(Format("OnApplicationPause: {0}", paused));
}

void CBaseGame::OnAppQuit() {
    // The root stays within reach of everything that is torn down after this; it only cannot be made again.
    SetDestroyed(true);
    CFirebaseCrashlytics::Log("OnApplicationQuit");
    CAnalytics::LogApplicationQuit();
}

void CBaseGame::OnDestroy() {
    // Settings also stands for MiscLocalSave, a plain member that cannot be null: InitSettings
    // starts both, so without Settings there is nothing to dispose of in either.
    if (Settings) {
        MiscLocalSave.Dispose();
        Settings->Dispose();
    }
    if (Firebase) {
        Firebase->Dispose();
    }
    CSingleton::OnDestroy();
}

} // namespace tramvik
