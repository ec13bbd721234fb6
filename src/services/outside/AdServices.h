#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Enum.h"
#include "platform/base/OrderedMap.h"

#include <optional>
#include <string>

namespace tramvik {

/// What the mediation service knows about one ad.
struct SAdInfo {
    std::string AdNetwork;
    std::string AdUnit;
    std::string InstanceName;
    std::optional<double> Revenue; ///< US dollars.
    std::string Precision;
    std::string Country;
    std::string Ab;
    std::string EncryptedCpm;
};

/// What the mediation service reports about one kind of ad.
struct SAdUnitListeners {
    Action<> OnReady;
    Action<> OnLoadFailed;
    Action<> OnOpened;
    Action<> OnClicked;
    /// A rewarded video was watched to its end, or an interstitial was shown.
    Action<const SAdInfo&> OnCompleted;
    Action<const SAdInfo&> OnClosed;
    Action<const std::string&, const SAdInfo&> OnShowFailed;
};

/// Everything that the mediation service reports. An impression goes straight to analytics, so on the main thread.
struct SAdMediationListeners {
    Action<> OnInitialized;
    SAdUnitListeners Rewarded;
    SAdUnitListeners Interstitial;
};

/// Chooses among ad networks and shows their ads.
class IAdMediation {
public:
    virtual ~IAdMediation() = default;

    virtual std::string PlatformName() const = 0;
    virtual void SetListeners(SAdMediationListeners listeners) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetConsent(bool consent) = 0;
    virtual void SetMetaData(const std::string& key, const std::string& value) = 0;
    virtual void Init(const std::string& appKey) = 0;
    virtual void StartAdQuality(const std::string& appKey, const std::string& userId) = 0;
    virtual void SetPaused(bool paused) = 0;

    virtual bool IsRewardedVideoAvailable() const = 0;
    virtual void ShowRewardedVideo() = 0;
    virtual void LoadInterstitial() = 0;
    virtual bool IsInterstitialReady() const = 0;
    virtual void ShowInterstitial() = 0;
};

TRAMVIK_ENUM(EConsentStatus, int, Unknown = 0, NotRequired = 1, Required = 2, Obtained = 3)

/// Why consent could not be asked for.
struct SConsentError {
    int Code = 0;
    std::string Message;
};

/// Asks whether ads may be personalised. It may answer on any thread.
class IConsentService {
public:
    using Answer = Action<const std::optional<SConsentError>&>;

    virtual ~IConsentService() = default;

    virtual EConsentStatus Status() const = 0;
    virtual void Update(bool underAgeOfConsent, Answer onDone) = 0;
    virtual void ShowFormIfRequired(Answer onDismissed) = 0;
};

/// The attribution service's answers, on any thread: JSON for data, a plain text for an error.
struct SAttributionListeners {
    Action<const std::string&> OnConversionData;
    Action<const std::string&> OnConversionFailed;
    Action<const std::string&> OnAppOpen;
    Action<const std::string&> OnAppOpenFailed;
};

/// Tells where an install came from, and learns what it earned.
class IAttributionService {
public:
    using Values = OrderedMap<std::string, std::string>;

    virtual ~IAttributionService() = default;

    virtual void SetCustomerUserId(const std::string& userId) = 0;
    virtual void Start(const std::string& developerKey, const std::string& appId, SAttributionListeners listeners) = 0;
    virtual std::string InstallId() const = 0;
    virtual void SendEvent(const std::string& name, const Values& values) = 0;
    virtual void LogAdRevenue(const std::string& monetizationNetwork, const std::string& mediationNetwork,
                              double revenue, const std::string& currency, const Values& values) = 0;
};

/// What the offerwall is told about the player's privacy.
struct SOfferwallPrivacy {
    bool SubjectToGdpr = false;
    bool UserConsent = false;
    std::string UsPrivacy;
};

/// Shows advertisers' offers. What they pay reaches the player through the game server.
class IOfferwallService {
public:
    virtual ~IOfferwallService() = default;

    virtual void SetPrivacy(const SOfferwallPrivacy& privacy) = 0;
    virtual void Connect(const std::string& sdkKey, const OrderedMap<std::string, std::string>& flags,
                         Action<bool> onDone) = 0;
    virtual void RequestContent(const std::string& placement) = 0;
    virtual bool IsContentReady(const std::string& placement) const = 0;
    /// Uses the content up.
    virtual void ShowContent(const std::string& placement, Action<> onDismissed) = 0;
    virtual void ClearUserTags() = 0;
    virtual void AddUserTag(const std::string& tag) = 0;
};

} // namespace tramvik
