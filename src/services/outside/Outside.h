#pragma once

#include "platform/json/Nullable.h"

namespace tramvik {

class IAdMediation;
class IAnalyticsService;
class IAppUpdateService;
class IAttributionService;
class ICloudApp;
class IConsentService;
class ICrashService;
class IDeviceFacts;
class INotificationService;
class IOfferwallService;
class IRealtimeDatabase;
class IRemoteConfigService;
class IReviewService;
class ISignInService;
class ISocialService;
class IStoreService;

/// Everything that the game asks of other companies and of the phone. The program fills it before the game starts.
/// Unless an interface says otherwise, it is called on the main thread and answers there, in a later frame.
struct SOutsideServices {
    // CloudServices.h
    Nullable<ICloudApp> cloud;
    Nullable<IAnalyticsService> analytics;
    Nullable<ICrashService> crashes;
    Nullable<IRemoteConfigService> remoteConfig;
    Nullable<IRealtimeDatabase> database;

    // AdServices.h
    Nullable<IAdMediation> ads;
    Nullable<IConsentService> consent;
    Nullable<IAttributionService> attribution;
    Nullable<IOfferwallService> offerwall;

    // SignInServices.h
    Nullable<ISignInService> gamesSignIn;
    Nullable<ISignInService> socialSignIn;
    Nullable<ISignInService> appleSignIn;
    Nullable<ISocialService> social;

    // StoreServices.h
    Nullable<IStoreService> store;
    Nullable<IAppUpdateService> update;
    Nullable<IReviewService> review;

    // DeviceServices.h
    Nullable<IDeviceFacts> device;
    Nullable<INotificationService> notifications;

    /// A service shows a screen of its own in front of the game, which takes the Back key.
    bool isScreenInFront = false;
};

/// Main thread only. Reports (analytics, crashes, attribution) are dropped while their service is missing; any other
/// use of a missing service throws.
SOutsideServices& Outside();

} // namespace tramvik
