/*
 * Gives the game one class of static methods through which it reports what happens, along with the
 * small structs that carry prices, purchases and install data. Callers pass typed ids and amounts,
 * and the methods turn them into named events or user properties. The class has no data members:
 * what lasts for a run is kept in SAnalyticsRun, and what lasts for the installation is kept in
 * the preferences. Several methods therefore do nothing when called again, such as those for
 * funnels, daily offer views and the tracking status. The protocol types are only declared here,
 * so a caller includes the headers of the ids it uses.
 */
#pragma once

#include "platform/base/Callback.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/AnalyticsEnums.h"
#include "services/analytics/Funnels.h"

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>

namespace tramvik {

// Returned by reference only, so the full type is needed just by code that calls something on the
// bridge.
class CAnalyticsBridge;
class CBundleManagerBase;
// Naming a span of an incomplete type in a declaration is allowed, but code that builds such a
// span must include the full definition. The same goes for SMaterial.
struct SCurrency;
struct SMaterial;
// A declaration with a fixed underlying type lets these enums be passed by value without their
// headers. The type must match the one in the definition, or a file that sees both will not
// compile.
enum class EChallengeId : int;
enum class EChallengeType : int;
enum class ECityBuildingId : int;
enum class ECityBuildingType : int;
enum class ECompanyIcon : int;
enum class ECompanyIconFrame : int;
enum class EContractPosition : int;
enum class EContractType : int;
enum class ECurrency : int;
enum class EDispatcher : int;
enum class EDispatcherType : int;
enum class EDynamicOfferType : int;
// The one enum in this list that is a byte and not an int.
enum class EErrorState : std::uint8_t;
enum class EFactoryBuildingId : int;
enum class EHit : int;
enum class ELastFetchStatus : int;
enum class ELeague : int;
enum class ELiveEvent : int;
enum class ELiveEventOrderIndex : int;
enum class ELoginService : int;
enum class EMaterialId : int;
enum class EMiniGameSafeBoxDurability : int;
enum class EMiniGameSafeBoxType : int;
enum class ENotificationsSettings : int;
enum class EOldCityTutorialKeys : int;
enum class EProductId : int;
enum class ERarity : int;
enum class ERegion : int;
enum class ERewardId : int;
enum class ESceneId : int;
enum class ESpendCurrencySource : int;
enum class ESpendMaterialSource : int;
enum class EStandAloneMiniGame : int;
enum class EStoryContract : int;
enum class EStoryProgressionRequirement : int;
enum class EStoryProgressionTaskId : int;
enum class ETransportPassFirstPremiumRewardId : int;
enum class ETransportPassPreset : int;
enum class ETransportType : int;
enum class EVehicleId : int;
enum class EWasteContainerReward : int;
enum class EWeekendEventId : int;

/// The price that an offer shows.
struct SProductPrice {
    // Stays at its zero value when an offer is built from a bare price and currency code, and is
    // still sent that way.
    EProductId ProductId{};
    float Price = 0;
    // Owned text, so a caller holding only a view has to make a string of it, as
    // BuyHammerBoostersOffer does.
    std::string CurrencyCode;
};

/// A real-money purchase.
struct SPurchaseData {
    // Sent under the plain name Source.
    ESpendCurrencySource SpendMoneySource{};
    ERegion Region{};
    int PlayerLevel = 0;
    // Text, unlike the enum of the same name in SProductPrice. SpendRealMoney sends it as StoreId.
    std::string ProductId;
};

/// Where an install came from. A value is null when the attribution service sent null.
struct SConversionData {
    // Being optional, a null stays distinct from an empty text. Test each field before reading it.
    std::optional<std::string> Status;
    std::optional<std::string> Campaign;
    std::optional<std::string> CampaignId;
    std::optional<std::string> TrafficAdset;
    std::optional<std::string> TrafficAdsetId;
    std::optional<std::string> InstallTime;
    std::optional<std::string> Channel;
    std::optional<std::string> MediaSource;
};

// Only declared, because AdImpression takes it by reference.
struct SAdInfo;

/// The catalogue of analytics events. Event names, parameter names and the member names of the enums that are sent
/// are what the reports are built on, so their irregular spellings must stay. Main thread only.
class CAnalytics {
public:
    using Text = std::string_view;

    /// Events wait until the providers are ready.
    static void InitializeProviders();
    // Passes on the bridge of the present run, so it has to be repeated if the run is replaced
    // after a Shutdown.
    static void InitBundleManagerAnalytics();
    // Builds the run if there is none yet, so it can be called before any other method. Do not
    // keep the reference across a Shutdown.
    static CAnalyticsBridge& Bridge();
    /// Forgets everything that lasts for one run of the program.
    static void Shutdown();
    // Marks the user as not valid on the bridge. The method itself stores nothing in the
    // preferences.
    static void MarkPlayerAsTester();
    // Events sent this way reach the attribution service alone. Use ConversionTracker for a
    // milestone that should reach both destinations.
    static void LogAppsFlyer(Text eventName, std::initializer_list<std::pair<Text, Text>> additionalParams = {});
    /// At most 99 characters.
    static std::string ClampText(Text text);

    // User properties
    static void SetUserId(Text value);
    // The other property setters go through this one, so a new property needs only a key and its
    // value as text.
    static void SetUserProperty(Text key, Text value);
    // Set to None when a run is built, and it stays so until the game reports a region.
    static void SetUserPropertyRegion(ERegion region);
    static void SetUserPropertyLeague(ELeague league);
    // Also becomes a key in the crash reports. It is 0 from the start of a run until the real
    // level is set.
    static void SetUserPropertyLevel(int level);
    // Also becomes a key in the crash reports, and starts at 0 like the level.
    static void SetUserPropertyPopulation(int population);
    static void SetUserPropertyStoreVersion(int version);
    static void SetUserPropertyBrokenVehicles(int count);
    // Has no default: unlike region, league and level, nothing is set when a run is built, so the
    // property is not sent until this is called.
    static void SetFirstEntryTime(std::int64_t epochSeconds);
    // Sets a user property and sends no event, in spite of its name. It already runs whenever a
    // run is built.
    static void LogSystemMemory();

    // Start-up, loading and the connection
    static void SessionStart();
    /// Keeps its first answer for the whole run.
    static bool IsFirstStart();
    // Sends two events on an installation's first run, FirstStart and NewInstallation, and returns
    // at once on later runs.
    static void FirstStart();
    // Reports a step only if its number lies beyond the furthest one stored, along with the
    // seconds since the previous sent step.
    static void FirstTechnicalFlow(EFirstTechnicalFlow step);
    static void LogSceneLoadingTime(float seconds, ESceneId scene);
    /// `scenesToLoad` is the scenes' names joined by commas.
    static void LogLoadingTime(float scenesSeconds, float bundlesSeconds, Text scenesToLoad);
    // Like LogSceneLoadingTime, sends the time as a whole number and as the exact value.
    static void LogCompleteLoadingTime(float secondsSinceStart, Text scenesToLoad);
    // May be called often: it sends only when the brightness, rounded to tenths, differs from the
    // last one logged in this run.
    static void LogDisplayBrightness();
    // The levels are sent as whole tenths, so a range of 0 to 1 becomes 0 to 10. The final volume
    // is given by the caller and not worked out from the other two.
    static void LogFinalVolume(float systemVolume, float gameVolume, float finalVolume);
    static void LogLowMemory();
    static void LogApplicationQuit();
    // The time is sent as a whole number of milliseconds.
    static void ServerHitLatency(EHit hit, double milliseconds);
    static void ShowServerWaitingScreen();
    static void LogErrorShowDialog(EErrorState state);
    static void AuthTokenCleared(EErrorState state);
    static void ServiceLogin(ELoginService service, bool status, int previousAttemptsCount);
    // Differs from RemoteConfigFetchStatusNoBlock only in the event name, so a parameter added to
    // one probably belongs in both.
    static void RemoteConfigFetchStatus(ELastFetchStatus status, std::int64_t milliseconds);
    static void RemoteConfigFetchStatusNoBlock(ELastFetchStatus status, std::int64_t milliseconds);
    static void FlexibleInAppUpdateStart();
    static void FlexibleInAppUpdateComplete();
    static void ImmediateInAppUpdateStart();
    static void ImmediateInAppUpdateComplete();
    // Sent as a word, "now" for true and "later" for false.
    static void FlexibleInAppUpdateDialogDecision(bool installNow);
    static void AppUpdateRequest();
    // Can be called on each start: a status equal to the last one stored sends nothing.
    static void SendATTrackingStatus(Text status);
    static void OpenThruNotification(Text notificationName);
    static void ChangeDispatcherNotification(ENotificationsSettings state);
    static void CountryFlagRequested(Text countryCode);
    static void AbtestUxImprovementClick();
    static void ScreenView(Text screenName);

    // Currencies and real money
    static void CurrencyChanged(ECurrency currency, int total, int change, ESpendCurrencySource source,
                                ERewardId sourceReward);
    // Here and in CurrencyChanged the total comes before the change. Both are ints, so the
    // compiler does not notice a swap, and neither is checked against the other.
    static void MaterialChanged(EMaterialId material, int total, int change, ESpendMaterialSource source);
    // Reports the purchase as such. The offer that led to it has its own events, so one purchase
    // can appear under both.
    static void SpendRealMoney(const SPurchaseData& purchase);
    // Sends to the attribution service and to CAnalyticsEvent. None, or a value without a member,
    // is logged as an error and not sent.
    static void ConversionTracker(EConversionTracker milestone);
    // Sends the starter pack milestone on each call. Whether this is the player's first purchase
    // is for the caller to know.
    static void BuyFirstStarterPack();

    // Offers
    static void ShowNewPopupOffer(Text analyticsId, const SProductPrice& price);
    // Sends on each call. The daily limit applies only to views that come through
    // ShowOfferMiniGame, which checks it before calling this.
    static void ShowShopSpecialOffer(Text analyticsId, const SProductPrice& price);
    static void BuyNewPopupOffer(Text analyticsId, const SProductPrice& price);
    // Uses the same event as BuyNewPopupOffer, with a currency and an amount in place of the
    // product fields.
    static void BuyNewPopupOfferForInternalCurrency(Text analyticsId, ECurrency currency, int amount);
    static void BuyShopSpecialOffer(Text analyticsId, const SProductPrice& price);
    // Uses the same event as BuyShopSpecialOffer, again with a currency and an amount.
    static void BuyShopSpecialOfferForInternalCurrency(Text analyticsId, ECurrency currency, int amount);
    static void ClickthroughShopSpecialOffer(Text analyticsId);
    static void ClickthroughNewPopUpOffer(Text analyticsId);
    static void BuyHammerBoostersOffer(Text analyticsId, float price, Text currencyCode);
    // The two overloads send one event name. The kind of price passed decides which parameters go
    // with it.
    static void BuyDeliveryNegotiationBooster(Text analyticsId, ECurrency currency, int amount);
    static void BuyDeliveryNegotiationBooster(Text analyticsId, const SProductPrice& price);
    /// These three are sent once a server day for each offer.
    static void ShowOfferMiniGame(Text analyticsId, float price, Text currencyCode);
    // The GUID only keys the daily limit and is not sent. With ignoreLastSeenTime the view goes
    // out even if the offer was already seen today, and the day is still stored.
    static void ShowDeliveryNegotiationBoosterOffer(Text offerGuid, Text analyticsId, const SProductPrice& price,
                                                    bool ignoreLastSeenTime = false);
    // The analytics id comes before the GUID here, but after it in
    // ShowDeliveryNegotiationBoosterOffer. Both are plain text, so a swap compiles and would key
    // the limit by the wrong id.
    static void ShowOfferTradeCenter(Text analyticsId, Text offerGuid, ETradeOfferTabId tab,
                                     bool ignoreLastSeenTime = false);
    /// `resource` is the name of the material or currency that was paid; empty for any other price.
    static void BuyOfferTradeCenter(Text analyticsId, ETradeOfferTabId tab, Text resource = {}, int amount = 0);
    /// `step` counts from 1. The currency code is empty unless real money was paid.
    static void TreasureJourneyClaim(EDynamicOfferType dealType, Text analyticsId, int step, float productPrice = 0,
                                     Text currencyCode = {});
    static void ConversionViewOffer(int seconds, Text tabName);

    // Crates, dispatchers and shop items
    static void BuyShopVehiclesCrate(ERewardId crate, EShopVehiclePaymentType payment, ERegion region, int price);
    static void OpenCrate(ERewardId crate, EOpenCrateSource source, ERegion region);
    // The amount is sent as text, while the number of spins is sent as a number.
    static void MultiSpinCrate(ERewardId crate, ERegion region, int spins, ECurrency currency, int amount);
    // Besides the purchase, this can send a tutorial follow-up event, depending on the last step
    // of the first tutorial.
    static void BuyDispatcher(EDispatcher dispatcher, EDispatcherType type, std::int64_t duration,
                              EDispatcherPaymentType payment, int hardCurrencyPrice);
    // The lists may be empty, and an empty one is left out of the event. Of the first three only
    // the front entry is sent, so the caller should put the entry that matters first.
    static void LeagueShopPurchase(int price, std::span<const SCurrency> currencies,
                                   std::span<const SMaterial> materials, std::span<const ERewardId> crates,
                                   std::span<const SCurrency> compensation);
    // Has the same parameters as BuyDailyBuildingPremiumOffer, so views and purchases of a
    // building can be compared.
    static void ShowPremiumBuilding(ECityBuildingId building, int hardCurrencyPrice, ECityBuildingType type);
    static void BuyDailyBuildingPremiumOffer(ECityBuildingId building, int hardCurrencyPrice, ECityBuildingType type);
    // The day is given as text here, while the claim takes a number and converts it.
    static void WelcomeBackPackGenerated(Text day, std::int64_t secondsOfInactivity);
    /// Both days count from 1.
    static void WelcomeBackPackClaim(int day);
    static void LuckyDayPackClaim(int day);

    // The tutorials and levels. A funnel only moves forward, once for an installation.
    static EFirstTimeGameProgress2 FirstTimeGameProgressValue2();
    // Steps have to be reported in rising order of their enum numbers. One reported after a higher
    // step is not sent.
    static void FirstTimeGameProgress(EFirstTimeGameProgress2 step);
    // Ends the first tutorial's funnel without sending an event, for example when its steps are
    // not going to be played.
    static void MarkTutorialAsCompleted();
    // Keeps its own stored step, apart from the first tutorial's, and sends no time with it.
    static void CityBuildingProgress(ETutorialBuildingCity step);
    static void OldCityTutorial(EOldCityTutorialKeys) {}
    // Sends without checking the tutorial. Game code that does not know the last step should call
    // TutorialFollowUp.
    static void FTGP_ClickForWaterPurifierBContract(Text value);
    static void FTGP_ClickCollectIronOreMineFixContract(Text value);
    /// Sends whichever of the two events above follows the last step of the first tutorial, if either does.
    static void TutorialFollowUp(Text value);
    // Joins the vehicle, the material and the contract into one text and hands it to
    // TutorialFollowUp, so most of the time it sends nothing.
    static void TutorialVehicleSent(EVehicleId vehicle, EMaterialId material, std::optional<EStoryContract> contract);
    // Level 10 sends LevelUp and then the milestone F_PlayerLevel10, while level 11 sends LevelUp
    // alone. Nothing is stored here, so calling it twice for one level sends everything twice.
    static void PlayerLevelUp(int level);
    // Sends only at levels 6, 9 and 16, and at 17, 20 and 24, with a different set of questions
    // for each group. It can be called for any level, since the others are ignored.
    static void PlayerLevelUpKpi(int level, int vehicleUpgrades, bool ownsKiara, int cratesOpenedByKey,
                                 int buildingUpgrades);

    // Leaderboards. Those of a live event are sent once for each live event.
    static void SendOpenLeaderboardEvent(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex);
    static void SendStartLeaderboardEvent(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex);
    static void SendClaimRewardLeaderboardEvent(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex);
    static void SendOpenWeekendEventLeaderboard(EWeekendEventId weekendEvent);
    static void SendStartWeekendEventLeaderboard(EWeekendEventId weekendEvent);
    static void SendClaimRewardWeekendEventLeaderboard(EWeekendEventId weekendEvent);
    static void SendOpenStandaloneMiniGameLeaderboard(EStandAloneMiniGame miniGame);
    static void SendStartStandaloneMiniGameLeaderboard(EStandAloneMiniGame miniGame);
    static void SendClaimRewardStandaloneMiniGameLeaderboard(EStandAloneMiniGame miniGame);
    // The total comes before the change, in the same order as in CurrencyChanged.
    static void SendWeekendPointsGained(int totalValue, int valueChange);
    static void EventBuildingClickThrough(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex);
    static void ReachLeague(ELeague league);

    // Passes
    static void TransportPassGenerated(int seasonId);
    static void LeaguePassGenerated(int seasonId);
    static void EventPassGenerated(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex);
    // The season comes before the tier here, but after it in TransportPassClaimReward. Both are
    // ints, so a swap goes unnoticed by the compiler.
    static void BuyTransportPass(int seasonNumber, int tier, float price, Text currencyCode, bool extra,
                                 ETransportPassPreset preset, ETransportPassFirstPremiumRewardId firstPremiumReward,
                                 Text priceInfo);
    static void BuyEventPass(ELiveEvent liveEvent, int tier, float price, Text currencyCode, bool extra,
                             ELiveEventOrderIndex orderIndex, Text priceInfo);
    // The season comes before the tier here too, while LeaguePassClaimReward takes the tier first
    // and the season last.
    static void BuyLeaguePass(ELeague league, int seasonId, int tier, float price, Text currencyCode, bool extra,
                              Text priceInfo);
    static void BuyStandaloneMiniGamePass(EStandAloneMiniGame miniGame, int tier, float price, Text currencyCode,
                                          bool extra, Text priceInfo);
    static void TransportPassClaimReward(ERewardId reward, int tier, bool free, int seasonId,
                                         ETransportPassPreset preset,
                                         ETransportPassFirstPremiumRewardId firstPremiumReward);
    /// The caller sends it after the claim of tier 1; so too `StandaloneMiniGamePassActivate`.
    static void TransportPassActivate(bool free, int seasonId, ETransportPassPreset preset,
                                      ETransportPassFirstPremiumRewardId firstPremiumReward);
    static void EventPassClaimReward(ERewardId reward, int tier, bool free, ELiveEvent liveEvent,
                                     ELiveEventOrderIndex orderIndex);
    static void LeaguePassClaimReward(ERewardId reward, int tier, bool free, ELeague league, int seasonId);
    static void MiniGamePassClaimReward(EStandAloneMiniGame miniGame, ERewardId reward, int tier, bool free);
    static void StandaloneMiniGamePassActivate(bool free);
    static void ClaimTransportPassRewardedOrNo(bool withRewardVideo);
    static void ClaimStandalonePassRewardedOrNo(bool withRewardVideo);
    static void ShowLeaguePass(ELeague league);
    static void ShowBuyPass(EPassType pass, EShowBuyEventPassTypeSource type, EShowBuyEventPassOriginSource origin);

    // Mini-games
    static void MiniGameSafesFirstBoxDestroy(int safeTier);
    // The tier comes first in this group of methods, before any count. Both arguments are ints, so
    // keep to that order.
    static void MiniGameSafesRewardReady(int safeTier, int hammersUsed);
    static void MiniGameSafesRewardClaim(int safeTier);
    static void MiniGameSafesHitSpecialBox(int safeTier, EMiniGameSafeBoxType box, EMiniGameSafeBoxDurability state);
    static void MiniGameSafesBoosterUse(int safeTier, ECurrency booster);
    static void MiniGameMiningStart();
    static void MiniGameMiningRewardReady(int rewardTier, int meters);
    static void MiniGameMiningRewardClaim(int rewardTier);
    static void ClickAutomining();
    static void StartAutomining(int pickaxes, int depth);
    static void FinishAutomining(int pickaxesUsed, EAutoMiningFinishState result);
    static void DeliveryNegotiationMiniGameFirstDeliveryStart();
    static void DeliveryNegotiationMiniGameAttemptMaterialOnWrongPlatform(int attemptTier);
    // Three ints in a row, so the order at the call is the only thing that tells them apart.
    static void DeliveryNegotiationMiniGameDeliveryFinished(int materials, int attempts, int spentPoints);

    // Ads, attribution and prompts
    static void AdImpression(Text adPlatform, const SAdInfo& ad, Text currencyCode);
    static void SendAdReady(int elapsedSeconds);
    static void AdClicked(ERewardedVideoSource source, double revenue);
    static void FinishRewardedVideo(ERewardedVideoSource source);
    // The three details are optional, which lets a caller pass on that one is absent without
    // inventing a text for it.
    static void AdsFailInfo(Text key, ERewardedVideoSource source, const std::optional<std::string>& errorData,
                            const std::optional<std::string>& adNetwork,
                            const std::optional<std::string>& instanceName);
    static void SetActiveAdProcessing(bool state);
    static void OnClosedAdCommandMarkedAsSuccess();
    static void OnFailedAdCommandMarkedAsSuccess();
    // The fields of the data may be null, so they cannot be read without a test.
    static void AppsFlyerConversion(const SConversionData& data);
    static void AppsFlyerConversionFail(Text error);
    static void AppsFlyerAttribution(Text json);
    static void AppsFlyerAttributionFail(Text error);
    static void ShowRateUs(Text trigger);
    static void RateUsYes(Text trigger);
    static void UseRedeemCode(Text codeName);

    // The city and the company
    static void GetBuilding(ECityBuildingType type, ECityBuildingId building);
    // The span does not own the materials, so the caller's list has to live at least until the
    // call returns.
    static void UpgradeBuilding(ECityBuildingType type, std::span<const SMaterial> cost, int finalLevel,
                                ECityBuildingId building);
    static void WarehouseUpgrade(int level);
    static void ClaimCityHallReward(bool withRewardVideo);
    static void ClaimAllMail();
    static void CompanyNameChange(Text name);
    static void CompanyLogoChange(ECompanyIcon icon);
    static void CompanyFrameChange(ECompanyIconFrame frame);
    static void ShowDailyLoginRewards(EDailyLoginOpenSource source);
    static void ClaimDailyLoginRewards(int day, ERewardType reward);
    static void WelcomeRewardClaim(ERewardId reward);
    static void LuckyWheelSpin(int spinsExecuted);
    static void YellowContainerClick();
    static void YellowContainerClaimRewardedPreset(EWasteContainerReward reward, Text position);
    static void WastDumpRemoveStart();
    static void WastDumpRewardClaim();
    static void StoryProgressionRewardClaim(EStoryProgressionTaskId task, EStoryProgressionRequirement requirement,
                                            int quantity);

    // Vehicles
    static void GetNewVehicle(EVehicleId vehicle, ERegion region, ERarity rarity, ETransportType type, int owned);
    static void VehicleUpgrade(EVehicleId vehicle, ERegion region);
    static void VehicleEvolve(int stars, ERegion region);
    static void VehicleBrokenFix(ERegion region);
    static void FollowVehicle(EVehicleId vehicle);
    static void OpenVehicleLive(EVehicleId vehicle, ETransportType type);
    static void SkipVehicleShowcase(bool stoppedByPlayer);

    // Contracts and challenges
    /// `secondsToClaim` is -1 when it is not known.
    static void StoryContractTaskFinish(EStoryContract contract, int task, std::int64_t secondsToClaim);
    static void StoryContractFinish(EStoryContract contract);
    static void CasualContractFinish(EContractPosition position);
    static void VipContractFinish(EContractPosition position);
    static void LeagueContractFinish(EContractPosition position);
    static void DiscardContract(EContractType type);
    static void ClientDiscardContract(EContractType type, ERarity rarity, ERegion region, Text reward,
                                      EMaterialId material, int initialMaterialAmount);
    /// The type `None` stands for a trip for material.
    static void SpeedUpContract(EContractType type, int price, std::int64_t minutesLeft, int dispatcherCount,
                                Text source);
    static void DiscardChallenge(EChallengeId challenge, bool isDiscardForAd);
    static void ChallengessClaim(EChallengeId challenge, EChallengeType type);
    static void HyperloopDispatch(int level);

    // Production. A slot is given by its index.
    static void OpenFactoryMenu(EFactoryOpenSource source, EFactoryBuildingId factory);
    static void ClaimFactoryMaterial(EMaterialId material, int amount, EFactoryClaimSource source);
    static void DestroyMaterial(EMaterialId material, int amount);
    static void UseWorldBottomMenu(EMaterialId material);
    static void GetMoreOpenMenu(EMaterialId material, int amount);
    static void CargoTerminalVehicleAssign(EMaterialId material, int slotIndex, EVehicleId vehicle);
    // Takes the same arguments in the same order as CargoTerminalVehicleAssign, so the two events
    // can be paired by material, slot and vehicle.
    static void CargoTerminalVehicleUnassign(EMaterialId material, int slotIndex, EVehicleId vehicle);
    static void CargoTerminalUnlockSlot(EMaterialId material, int slotIndex);
    static void CargoTerminalCollect(EMaterialId material, int capacity, int assignedVehicles);

    // Navigation and messages
    static void MovePlayerTo(Text source, Text target = {}, Text moreInfo = {});
    /// The target is the first of the three that is not `None`.
    static void OpenPreview(EPreviewSource source, ECityBuildingId building, ERewardId crate, EVehicleId vehicle);
    static void ClaimMessage(Text messageId);
    static void MessageClickUrlButton(Text messageId);
    static void AnnouncementsMessageSeen(Text guid);
};

} // namespace tramvik
