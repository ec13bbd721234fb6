/*
 * Declares the object through which other code reaches the shared services and screens. Its life
 * has three levels: Init prepares what stays, InitPlayer and InitAfterPlayerData add one player's
 * connection, and ResetObject takes the root back to the state between connections, ready for the
 * next InitPlayer. The error manager and the local save are held by value and exist from
 * construction, while the other parts are held through Ref or shared_ptr and can be empty.
 */
#pragma once

#include "config/ids/BundleId.h"
#include "core/root/BaseGameErrorManager.h"
#include "core/root/MiscLocalSave.h"
#include "engine/singletons/Singleton.h"

namespace tramvik {

// Declared only, so that a change in one of these types does not rebuild everything that includes
// the root. A file that uses such a member has to include the type's own header.
class CAdsManagerZT;
class CAppleLogin;
class CAppsFlyerZT;
class CAudioController;
class CBundleManager;
class CConnectionScreen;
class CDialogMenu;
class CFacebook;
class CFirebaseTramvik;
class CGameInfo;
class CInAppUpdate;
class CMenuManagerBasic;
class CNotificationsZT;
class COfferWall;
class CPersistentSpriteCache;
class CPlayerData;
class CResources;
class CRunOnMainThread;
class CSceneManager;
class CServerHits;
class CSettingsData;
class CSpriteDownloader;
class CUiLoadingScreen;
class CUiSimpleTooltip;
class CWaitingScreen;
struct CPlayerDataDynamicOffersSetDto;
struct CTransportUserInfoDto;

/// The game root: the services and screens that outlive a connection, and the player data of the current one.
class CBaseGame final : public CSingleton<CBaseGame> {
public:
    static constexpr CSingletonAttribute Attribute{.name = "BaseGame",
                                                   .persistant = true,
                                                   .bundleId = static_cast<int>(EBundleId::CoreSingleton),
                                                   .bundledName = "BaseGame"};

    static CBaseGame& Build(GameObject& root);
    /// Sends what is still waiting, and quits.
    static void ExitApp();
    static CBundleManager& BundleManager();

    void InitPlayer(const CTransportUserInfoDto& userInfo);
    void InitAfterPlayerData(const std::string& playerId);
    /// Null between connections.
    const std::shared_ptr<CPlayerData>& GetPlayerDataInternal() const { return playerData; }
    /// Forgets everything of the current connection.
    void ResetObject();

    // Passes on the id last stored in CUserId, so a new one has to be stored first.
    void RefreshUserId();
    void RefreshServiceName();
    void OpenDialog(Action<CDialogMenu&> setUp);
    /// False, with a dialog that offers `onRetry`, when there is less.
    bool CheckDiskSpace(int requiredMegabytes, Action<> onRetry);
    void StartInAppUpdate(bool flexible, Action<bool> onComplete = {});
    void TryInitAppsflyer(const std::string& customerId);
    void FacebookInitialize();
    void TryPermitNotifications();
    void HandleImagesForDynamicOffers(const std::vector<CPlayerDataDynamicOffersSetDto>& offerSets,
                                      bool clearEverythingElse);

    // The root follows its Ref members without a null check, so those that Init uses have to be
    // filled before it runs.
    Ref<CServerHits> ServerHits;
    Ref<CSceneManager> SceneManager;
    Ref<CResources> Resources;
    Ref<CAudioController> AudioController;
    Ref<CSpriteDownloader> SpriteDownloader;
    Ref<CRunOnMainThread> RunOnMainThread;

    Ref<CMenuManagerBasic> BasicMenuManager;
    Ref<CUiSimpleTooltip> SimpleTooltip;
    Ref<CWaitingScreen> WaitingScreen;
    Ref<CUiLoadingScreen> LoadingScreen;
    Ref<CConnectionScreen> ConnectionScreen;

    Ref<CAdsManagerZT> AdsManager;
    Ref<CInAppUpdate> InAppUpdate;
    Ref<CAppsFlyerZT> AppsFlyer;
    Ref<CAppleLogin> AppleAuth;
    Ref<COfferWall> OfferWall;

    CBaseGameErrorManager ErrorManager;
    CMiscLocalSave MiscLocalSave;
    // This pointer and the four after it are filled during Init, so code that can run earlier has
    // to check them.
    std::shared_ptr<CFirebaseTramvik> Firebase;
    std::shared_ptr<CFacebook> Facebook;
    std::shared_ptr<CSettingsData> Settings;
    std::shared_ptr<CNotificationsZT> Notifications;
    std::shared_ptr<CPersistentSpriteCache> PersistentSpriteCache;

    /// The next start-up stops at the inactivity dialog.
    bool ShowInactivityDialog = false;

private:
    void Init() override;
    void OnAppFocus(bool focused) override;
    void OnAppPause(bool paused) override;
    void OnAppQuit() override;
    void OnDestroy() override;

    void InitSettings();
    void InitScreens();
    // A coroutine: what follows the request runs once that has finished.
    Routine AskForNotifications();

    Ref<CGameInfo> gameInfo;
    // Replaced by InitPlayer and dropped by ResetObject. A copy of the pointer held elsewhere
    // keeps the old connection's data alive after either.
    std::shared_ptr<CPlayerData> playerData;
};

} // namespace tramvik
