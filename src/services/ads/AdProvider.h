#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Enum.h"

#include <memory>
#include <optional>
#include <string>

namespace tramvik {

TRAMVIK_ENUM(EAdUnit, int, None = 0, Rewarded = 1, Interstitial = 2)
TRAMVIK_ENUM(EAdPlayResult, int, None = 0, Success = 1, Closed = 2, Failed = 3, NoCallbackFired = 4, NotReady = 5)

/// A caller's tag on a play, handed back in all of its callbacks and events.
class ICustomAdData {
public:
    virtual ~ICustomAdData() = default;
};

using CustomAdDataPtr = std::shared_ptr<const ICustomAdData>;

/// How a play ended.
struct SAdFinishInfo {
    EAdPlayResult Result = EAdPlayResult::None;
    std::optional<std::string> Info = {};
    std::optional<std::string> AdNetwork = {};
    std::optional<std::string> InstanceName = {};
    double Revenue = 0;
};

/// How a play ended, and which it was.
struct SAdFinishData {
    SAdFinishInfo Result;
    EAdUnit Unit = EAdUnit::None;
    CustomAdDataPtr CustomData;
};

/// An ad has become ready.
struct SAdReadyData {
    EAdUnit Unit = EAdUnit::None;
    int ElapsedSeconds = 0; ///< Since the last ad started.
};

/// An ad was clicked.
struct SAdClickData {
    EAdUnit Unit = EAdUnit::None;
    double Revenue = -1; ///< -1 when unknown.
};

/// Where a provider reports, from any thread.
struct SAdCallbacks {
    Action<const SAdFinishInfo&> OnAdFinished;
    Action<EAdUnit> OnAdReady;
    Action<const SAdClickData&> OnAdClicked;
    Action<> OnAdOpened;
    Action<> OnAdClosed;
};

/// One source of ads.
class IAdProvider {
public:
    virtual ~IAdProvider() = default;

    virtual void Init(const SAdCallbacks& callbacks, const std::string& userId, bool usePersonalizedAds) = 0;
    virtual bool IsAdReady(EAdUnit unit) const = 0;
    virtual void Show(EAdUnit unit, const CustomAdDataPtr& customAdData) = 0;
    virtual void SetPaused(bool paused) = 0;
    virtual void Dispose() = 0;
};

} // namespace tramvik
