/*
 * Owns the state that lasts for one run and sends the general events: user properties, start-up,
 * loading times, the connection, notifications and updates. The first use of
 * SAnalyticsRun::Current builds the run, gives its bridge a Firebase provider and sets default
 * user properties through that same bridge. After that, user properties go to the bridge directly,
 * while events mostly pass through CAnalyticsEvent as a name with a list of parameters. Facts that
 * must outlive the run, such as the first start and the last tracking status, are kept in the
 * preferences. Shutdown drops the run, and the next use builds a fresh one.
 */
#include "services/analytics/Analytics.h"

#include "core/assets/BundleManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneId.h"
#include "core/settings/NotificationsSettings.h"
#include "engine/bundles/BundleManagerBase.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/Numeric.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Utf8.h"
#include "platform/os/Device.h"
#include "protocol/ids/ErrorState.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/League.h"
#include "protocol/ids/LoginService.h"
#include "protocol/ids/Region.h"
#include "services/analytics/AnalyticsEvent.h"
#include "services/analytics/AnalyticsProviderFirebase.h"
#include "services/analytics/AnalyticsRun.h"
#include "services/outside/AdServices.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"
#include "services/remoteconfig/FirebaseTramvik.h"

#include <utility>

namespace tramvik {

namespace {

// Set to true by FirstStart, so it describes the installation and not the run.
constexpr std::string_view FirstStartKey = "fs";
constexpr std::string_view TrackingStatusKey = "latts";
constexpr int LongestParameter = 99;

// Null until Current is first called, and null again after Shutdown. References taken from it must
// not be kept across a Shutdown.
std::unique_ptr<SAnalyticsRun> currentRun;
const ResetHook resetAnalytics(&CAnalytics::Shutdown);

// Gives the level in whole tenths, with ties going to the even number: 0.47 becomes 4.7 and then
// 5, while 0.25 becomes 2.5 and then 2.
int Tenths(float level) {
    return RoundHalfEvenToInt(level * 10);
}

} // namespace

// Builds the run on first use, whichever method asks first. Even a plain question such as
// IsFirstStart can therefore set the default user properties as a side effect.
SAnalyticsRun& SAnalyticsRun::Current() {
    if (!currentRun) {
        // Must be assigned before the setters below. They reach the bridge through Current, and
        // with the pointer still null each of them would start building another run without end.
        currentRun = std::make_unique<SAnalyticsRun>();
        // Comes before the setters because they already send through this bridge.
        currentRun->bridge.Init({std::make_shared<CAnalyticsProviderFirebase>()});
        // These defaults stand until the game reports the real values.
        CAnalytics::SetUserPropertyRegion(ERegion::None);
        CAnalytics::SetUserPropertyLeague(ELeague::None);
        CAnalytics::SetUserPropertyLevel(0);
        CAnalytics::SetUserPropertyPopulation(0);
        CAnalytics::SetUserPropertyStoreVersion(0);
        CAnalytics::SetUserPropertyBrokenVehicles(0);
        CAnalytics::LogSystemMemory();
    }
    return *currentRun;
}

CAnalyticsBridge& CAnalytics::Bridge() {
    return SAnalyticsRun::Current().bridge;
}

// The next use starts over: the first-start answer is read from the preferences again, and the
// last logged brightness and the funnel times are forgotten.
void CAnalytics::Shutdown() {
    currentRun.reset();
}

void CAnalytics::InitializeProviders() {
    Bridge().InitializeProviders();
}

// Passes the bridge of the present run. A run built after Shutdown has another bridge, so the
// bundle manager then needs this call again.
void CAnalytics::InitBundleManagerAnalytics() {
    CBaseGame::BundleManager().SetAnalyticsBridge(Bridge());
}

void CAnalytics::MarkPlayerAsTester() {
    Bridge().SetUserIsValid(false);
}

// Goes straight to the attribution service and touches neither the bridge nor CAnalyticsEvent.
void CAnalytics::LogAppsFlyer(Text eventName, std::initializer_list<std::pair<Text, Text>> additionalParams) {
    IAttributionService::Values values;
    for (const auto& [name, value] : additionalParams) {
        values.Add(std::string(name), std::string(value));
    }
    // Without an attribution service the event is dropped silently.
    if (const auto& service = Outside().attribution) {
        service->SendEvent(std::string(eventName), values);
    }
}

std::string CAnalytics::ClampText(Text text) {
    return TruncateUtf16(text, LongestParameter);
}

// The id is sent twice, once as the bridge's own user id and once as an ordinary property.
void CAnalytics::SetUserId(Text value) {
    Bridge().SetUserId(std::string(value));
    SetUserProperty("user_aid", value);
}

void CAnalytics::SetUserProperty(Text key, Text value) {
    Bridge().SetUserProperty(std::string(key), std::string(value));
}

void CAnalytics::SetUserPropertyRegion(ERegion region) {
    SetUserProperty("region", ToString(region));
}

void CAnalytics::SetUserPropertyLeague(ELeague league) {
    SetUserProperty("league", ToString(league));
}

// Also sets a Crashlytics key, so that a crash can be read together with the level. Current calls
// this with 0, so the key reads 0 until the real level arrives.
void CAnalytics::SetUserPropertyLevel(int level) {
    SetUserProperty("profile_level", ToString(level));
    CFirebaseTramvik::SetCrashlyticsKey("Level", ToString(level));
}

void CAnalytics::SetUserPropertyPopulation(int population) {
    SetUserProperty("population", ToString(population));
    CFirebaseTramvik::SetCrashlyticsKey("Population", ToString(population));
}

void CAnalytics::SetUserPropertyStoreVersion(int version) {
    SetUserProperty("store_version", ToString(version));
}

void CAnalytics::SetUserPropertyBrokenVehicles(int count) {
    SetUserProperty("broken_vehicles", ToString(count));
}

void CAnalytics::SetFirstEntryTime(std::int64_t epochSeconds) {
    SetUserProperty("first_entry_time", ToString(epochSeconds));
}

void CAnalytics::LogSystemMemory() {
    SetUserProperty("system_memory_size", ToString(Device::MemoryMb()));
}

void CAnalytics::SessionStart() {
    CAnalyticsEvent::ToAll("SessionStart");
}

// The answer is cached because FirstStart changes the stored flag. Without the cache, code asking
// later in the same first run would be told that it is not the first.
bool CAnalytics::IsFirstStart() {
    // A reference into the run, so the assignment below is what fills the cache.
    std::optional<bool>& isFirstStart = SAnalyticsRun::Current().isFirstStart;
    if (!isFirstStart) {
        isFirstStart = !CPlayerPrefsX::GetBool(FirstStartKey);
    }
    return *isFirstStart;
}

// Call it once in a run. The stored flag holds back later runs, but the cached answer stays true
// for the rest of the first one.
void CAnalytics::FirstStart() {
    if (!IsFirstStart()) {
        return;
    }
    CAnalyticsEvent::ToAll("FirstStart");
    CPlayerPrefsX::SetBool(FirstStartKey, true);
    Bridge().SendData("NewInstallation", CAnalyticsEvent::Data({{"InstallerName", Outside().device->InstallerName()}}),
                      false);
}

void CAnalytics::LogSceneLoadingTime(float seconds, ESceneId scene) {
    // Sends the time both as a whole number and, under the Data_ name, as the exact value.
    CAnalyticsEvent::ToService("LogSceneLoadingTime",
                               {{"LoadingTime", ToInt(seconds)}, {"Data_LoadingTime", seconds}, {"SceneId", scene}});
}

void CAnalytics::LogLoadingTime(float scenesSeconds, float bundlesSeconds, Text scenesToLoad) {
    CAnalyticsEvent::ToService("LogLoadingTime", {{"Data_ScenesLoadingTime", scenesSeconds},
                                                  {"Data_BundlesLoadingTime", bundlesSeconds},
                                                  {"ScenesToLoad", scenesToLoad}});
}

void CAnalytics::LogCompleteLoadingTime(float secondsSinceStart, Text scenesToLoad) {
    CAnalyticsEvent::ToService("LogCompleteLoadingTime", {{"LoadingTime", ToInt(secondsSinceStart)},
                                                          {"Data_LoadingTime", secondsSinceStart},
                                                          {"ScenesToLoad", scenesToLoad}});
}

void CAnalytics::LogDisplayBrightness() {
    const float brightness = Outside().device->ScreenBrightness();
    const int state = Tenths(brightness);
    // Stores the new step and compares the old one with it, so an event goes out only when the
    // rounded step changes. After 0.42 was logged as 4, a reading of 0.44 is also 4 and sends
    // nothing, while 0.46 gives 5 and is sent.
    if (std::exchange(SAnalyticsRun::Current().lastLoggedBrightness, state) != state) {
        CAnalyticsEvent::ToService("DisplayBrightness", {{"State2", state}, {"Data_BrightnessRaw", brightness}});
    }
}

void CAnalytics::LogFinalVolume(float systemVolume, float gameVolume, float finalVolume) {
    CAnalyticsEvent::ToService("LogFinalVolume", {{"Value", Tenths(finalVolume)},
                                                  {"Data_SystemVolume", Tenths(systemVolume)},
                                                  {"Data_GameVolume", Tenths(gameVolume)},
                                                  {"Data_FinalVolume", Tenths(finalVolume)}});
}

void CAnalytics::SendATTrackingStatus(Text status) {
    // Compared with the status stored in the preferences, so an unchanged status is not sent again
    // in later runs either.
    if (CPlayerPrefsX::GetString(TrackingStatusKey) != status) {
        CPlayerPrefsX::SetString(TrackingStatusKey, status);
        CAnalyticsEvent::ToAll("ATTrackingStatus", {{"InfoValue", status}});
    }
}

void CAnalytics::ServerHitLatency(EHit hit, double milliseconds) {
    CAnalyticsEvent::ToService("ServerLatency", {{"Latency", ToInt(milliseconds)}, {"HitId", hit}});
}

void CAnalytics::LogLowMemory() {
    CAnalyticsEvent::ToService("LowMemory");
}

void CAnalytics::LogApplicationQuit() {
    CAnalyticsEvent::ToService("ApplicationQuit");
}

void CAnalytics::ShowServerWaitingScreen() {
    CAnalyticsEvent::ToAll("ShowServerWaitingScreen");
}

void CAnalytics::LogErrorShowDialog(EErrorState state) {
    CAnalyticsEvent::ToAll("LogErrorShowDialog", {{"InfoValue", state}});
}

void CAnalytics::AuthTokenCleared(EErrorState state) {
    CAnalyticsEvent::ToAll("AuthTokenCleared", {{"InfoValue", state}});
}

void CAnalytics::ServiceLogin(ELoginService service, bool status, int previousAttemptsCount) {
    CAnalyticsEvent::ToAll(
        "ServiceLogin",
        {{"Data_Service", service}, {"Data_Status", status}, {"Data_PreviousAttempsCount", previousAttemptsCount}});
}

void CAnalytics::RemoteConfigFetchStatus(ELastFetchStatus status, std::int64_t milliseconds) {
    CAnalyticsEvent::ToAll("RemoteConfigFetchStatus", {{"Status", status}, {"DurationInMs", milliseconds}});
}

// Has the same parameters as RemoteConfigFetchStatus but its own event name, which lets the two be
// counted apart.
void CAnalytics::RemoteConfigFetchStatusNoBlock(ELastFetchStatus status, std::int64_t milliseconds) {
    CAnalyticsEvent::ToAll("RemCfgStatusNoBlock", {{"Status", status}, {"DurationInMs", milliseconds}});
}

void CAnalytics::FlexibleInAppUpdateStart() {
    CAnalyticsEvent::ToService("FlexibleInAppUpdateStart");
}

void CAnalytics::FlexibleInAppUpdateComplete() {
    CAnalyticsEvent::ToService("FlexibleInAppUpdateComplete");
}

void CAnalytics::ImmediateInAppUpdateStart() {
    CAnalyticsEvent::ToService("ImmediateInAppUpdateStart");
}

void CAnalytics::ImmediateInAppUpdateComplete() {
    CAnalyticsEvent::ToService("ImmediateInAppUpdateComplete");
}

void CAnalytics::FlexibleInAppUpdateDialogDecision(bool installNow) {
    CAnalyticsEvent::ToService("FlexibleInAppUpdateDialogDecision",
                               {{"InfoValue", Text(installNow ? "now" : "later")}});
}

void CAnalytics::AppUpdateRequest() {
    CAnalyticsEvent::ToAll("AppUpdateRequest");
}

void CAnalytics::OpenThruNotification(Text notificationName) {
    CAnalyticsEvent::ToAll("OpenThruNotification", {{"InfoValue", notificationName}});
}

void CAnalytics::ChangeDispatcherNotification(ENotificationsSettings state) {
    CAnalyticsEvent::ToAll("ChangeDispatcherNotification", {{"State", state}});
}

void CAnalytics::CountryFlagRequested(Text countryCode) {
    CAnalyticsEvent::ToAll("CountryFlagRequested", {{"CountryCode", countryCode}});
}

void CAnalytics::AbtestUxImprovementClick() {
    // The event name differs from the method's in the case of one letter. Renaming the method must
    // not change it.
    CAnalyticsEvent::ToService("AbtestUximprovementClick");
}

void CAnalytics::ScreenView(Text screenName) {
    // These lower-case names are the ones Firebase Analytics itself uses for screen views.
    CAnalyticsEvent::ToAll("screen_view", {{"screen_name", screenName}});
}

} // namespace tramvik
