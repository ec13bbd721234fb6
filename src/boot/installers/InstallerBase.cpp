#include "boot/installers/ComponentInstaller.h"
#include "boot/installers/Installers.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "config/store/InAppPricer.h"
#include "core/activity/PlayerActivityChecker.h"
#include "core/activity/PlayerStateMonitor.h"
#include "core/assets/AssetsPool.h"
#include "core/audio/AudioBackgroundMusic.h"
#include "core/audio/IntroAmbientSound.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraEffectController.h"
#include "core/connection/NetworkReachability.h"
#include "core/graphics/FogController.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/PlayerDataToRequestManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/RootCanvas.h"
#include "core/screens/NetworkStatusGraphics.h"
#include "core/screens/UiCameraEffectNarrowScreen.h"
#include "core/screens/UiIntroScreen.h"
#include "core/screens/UiLoadingScreen.h"
#include "core/settings/TextValidationTramvik.h"
#include "engine/input/InputController.h"
#include "engine/input/SwipeController.h"
#include "menus/popupoffers/SpecialPacksTrigger.h"
#include "menus/settings/account/AccountMigration.h"
#include "menus/settings/account/SaveProgressTrigger.h"
#include "menus/settings/rating/RateUsTrigger.h"
#include "menus/weekend/WeekendMiniEventTrigger.h"
#include "menus/welcomerewards/WelcomeRewardsTrigger.h"
#include "navigation/GoToController.h"
#include "playerdata/PlayerData.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/account/PlayerDataPremiumSupportManager.h"
#include "playerdata/account/PlayerDataPurchasesManager.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataERewardsManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/analytics/ScreenAnalytics.h"
#include "services/offerwall/TapJoy.h"
#include "traffic/manager/TrafficManager.h"
#include "tutorial/features/TutorialControllerLeagues.h"
#include "tutorial/features/TutorialControllerLiveEvent.h"
#include "tutorial/features/TutorialControllerStandaloneMiniGame.h"
#include "ui/ads/AdsAccessibilityManager.h"
#include "ui/ads/SpeedUpAccessibilityManager.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/floatingtexts/UiFloatingTextManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/hud/toasts/UiToastManager.h"
#include "ui/input/EscapeController.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"
#include "ui/prompts/InAppUpdateTrigger.h"
#include "ui/prompts/NotificationsPermitTrigger.h"
#include "ui/tags/UiNameTagManagerGlobal.h"
#include "ui/widgets/effects/AnimaRenderer.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/HintBubble.h"

namespace tramvik {

void CInstallerBase::BindAll() {
    const CPlayerData& player = *CBaseGame::Instance().GetPlayerDataInternal();
    Create<CAssetsPool>();
    Create<CModifiedDataHandler>();
    Create<CPlayerDataManagerFacade>();
    Create<CPlayerDataRefreshUserManager>();
    Create<CSpeedUpAccessibilityManager>();
    Create<CPlayerStateMonitor>();
    Create<CRootCanvasses>();
    Create<CInAppPricer>().AddPrices(player.OriginalUserInfo->InAppProducts.Products);
    BindPlayerData(player);
    BindSceneServices();
    Create<CPlayerDataQueuedRewardsManager>(player.QueuedRewards);
    Create<CPlayerDataOfferwallManager>(player.Offerwall);
    Create<CInitializationLogger>("Base");

    CBaseGame::Instance().LoadingScreen->ConstructAfterBaseGameInitialized(Bindings());
}

void CInstallerBase::BindPlayerData(const CPlayerData& player) {
    Create<CPlayerDataProgressManager>(player.Progress);
    Create<CPlayerDataStoreManager>(player.StoreSortiment);
    Create<CPlayerDataProfileManager>(player.Profile);
    Create<CPlayerDataCustomFlagsManager>(player.CustomData);
    Create<CPlayerDataChallengesManager>(player.Challenges);
    Create<CPlayerDataTransportPassManager>(player.TransportPass);
    Create<CPlayerDataAdsManager>(player.Ads);
    Create<CPlayerDataContractsManager>(player.Contracts);
    Create<CPlayerDataWeekendMiniEventManager>(player.WeekendMiniEvents);
    Create<CPlayerDataOwnedLandForSaleManager>(player.OwnedLandForSale);
    Create<CPlayerDataCityManager>(player.City);
    Create<CPlayerDataVehiclesManager>(player.Vehicles);
    Create<CPlayerDataDispatchersManager>(player.Dispatchers);
    Create<CPlayerDataFactoriesManager>(player.Factories);
    Create<CPlayerDataCurrencyManager>(player.Currencies);
    Create<CPlayerDataMaterialsManager>(player.Materials);
    Create<CPlayerDataWelcomeRewardsManager>(player.WelcomeRewards);
    Create<CPlayerDataLuckyWheelManager>(player.LuckyWheel);
    Create<CPlayerDataWasteDumpsManager>(player.WasteDumps);
    Create<CPlayerDataStoryProgressionManager>(player.StoryProgression);
    Create<CPlayerDataMessagesManager>(player.Messages);
    Create<CPlayerDataWasteContainersManager>(player.WasteContainers);
    Create<CPlayerDataHyperloopManager>(player.Hyperloop);
    Create<CPlayerDataEvolutionManager>(player.Evolution);
    Create<CPlayerDataLiveEventsManager>(player.LiveEvents);
    Create<CPlayerDataStandaloneMiniGamesManager>(player.StandaloneMiniGames);
    Create<CPlayerDataPremiumSupportManager>(player.PremiumSupport);
    Create<CInAppUpdateTrigger>();
    Create<CPlayerDataToRequestManager>();
    Create<CPlayerDataPurchasesManager>(player.OriginalUserInfo->PurchasesInfo.GetApplicationData());
    Create<CPlayerDataPityGatchaManager>(player.PityGatcha);
    Create<CPlayerDataLeagueManager>(player.League);
    Create<CPlayerDataDailyRewardsManager>(player.DailyRewards);
    Create<CPlayerDataTradeCenterManager>(player.TradeCenter);
    Create<CPlayerDataCargoTerminalManager>(player.CargoTerminal);
    Create<CPlayerDataERewardsManager>();
}

void CInstallerBase::BindSceneServices() {
    Create<CTapJoy>();
    BindInstance(CBaseGame::Instance().LoadingScreen);
    Create<CAudioBackgroundMusic>();
    Place<CMenuStartupQueue>("StartupQueue");
    Place<CAdsManagerFacade>("Ads");
    Place<CAdsAccessibilityManager>("AdsAccessibilityManager");
    Place<CMenuManagerGlobal>("GlobalMenus");
    Place<CInputController>("Input");
    Place<CSwipeController>("Swipe");
    Place<CAnimaRenderer>("AnimaRenderer");
    Place<CEscapeController>("EscapeController");
    Place<CGameModeManager>("GameModes");
    Place<CCameraController>("Camera");
    Place<CMainMenu>(canvasOrder::MainMenu, "MainMenu");
    Place<CTutorialHighlight>("TutorialHighlight");
    Place<CPlainTextHintBubble>("HintBubble");
    Place<CTutorialTextTooltipsPool>("TutorialTooltips");
    Place<CCameraEffectController>("CameraEffects");
    Place<CUiIntroScreen>(canvasOrder::Cinematic, "Intro");
    Place<CPulseController>("PulseController");
    Place<CUiToastManager>(canvasOrder::Toasts, "Toasts");
    Place<CUiFloatingTextManager>(canvasOrder::NameTags, "FloatingTexts");
    Place<CSpecialPacksTrigger>("SpecialPacksTrigger");
    Place<CWelcomeRewardsTrigger>("WelcomeRewardsTrigger");
    Place<CRateUsTrigger>("RateUsTrigger");
    Place<CSaveProgressTrigger>("SaveProgressTrigger");
    Place<CWeekendMiniEventTrigger>("WeekendTrigger");
    Place<CGoToController>("GoToController");
    Place<CWasteSpawnerControllerMain>("Waste");
    Place<CPlayerActivityChecker>("ActivityChecker");
    Place<CTrafficManager>("Traffic");
    Place<CTutorialTextTooltipsPoolForDispatchersButton>("DispatchersButtonTooltips");
    Place<CUiNameTagManagerGlobal>("NameTags");
    Place<CNativeRateUsTrigger>("NativeRateUsTrigger");
    Place<CNotificationsPermitTrigger>("NotificationsPermitTrigger");
    Place<CAccountMigration>(canvasOrder::InputBlocker, "AccountMigration");
    Place<CPlayerDataTimer>("PlayerDataTimer");
    Place<CTextValidationTramvik>("TextValidation");
    Place<CHintArrowController>("HintArrows");
    Place<CFogController>("Fog");
    BindPart<CMenuUnderlay>();
    BindPart<CCurrenciesSidebar>();
    Place<CTutorialControllerLeagues>("LeagueTutorial");
    Place<CUiCameraEffectNarrowScreen>(canvasOrder::Cinematic, "Letterbox");
    Place<CNetworkReachability>("NetworkReachability");
    Place<CTutorialControllerLiveEvent>("LiveEventTutorial");
    Place<CTutorialControllerStandaloneMiniGame>("MiniGameTutorial");
    Build<CNetworkStatusGraphics>(CanvasAt(canvasOrder::Cinematic), "NetworkStatus");
    Build<CIntroAmbientSound>(Object(), "IntroAmbient");
    Build<CScreenAnalytics>(Object(), "ScreenAnalytics");
}

} // namespace tramvik
