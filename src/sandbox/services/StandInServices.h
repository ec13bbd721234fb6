#pragma once

#include <memory>
#include <string>

namespace tramvik::sandbox {

class CAdsStandIn;
class CAnalyticsStandIn;
class CAppUpdateStandIn;
class CAttributionStandIn;
class CCloudAppStandIn;
class CConsentStandIn;
class CCrashStandIn;
class CDatabaseStandIn;
class CDeviceStandIn;
class CNotificationsStandIn;
class COfferwallStandIn;
class CRemoteConfigStandIn;
class CReviewStandIn;
class CSignInStandIn;
class CSocialStandIn;
class CStoreStandIn;

/// A local stand-in for every outside service, plugged into the game for as long as this lives, which is one run of
/// it. Make it before the game starts. Each stand-in has switches with which a test makes it fail.
class CStandInServices {
public:
    /// `webUrl` is where the sandbox serves the remote configuration and the database.
    explicit CStandInServices(const std::string& webUrl);
    CStandInServices(const CStandInServices&) = delete;
    CStandInServices& operator=(const CStandInServices&) = delete;
    ~CStandInServices();

    const std::shared_ptr<CCloudAppStandIn> cloud;
    const std::shared_ptr<CAnalyticsStandIn> analytics;
    const std::shared_ptr<CCrashStandIn> crashes;
    const std::shared_ptr<CRemoteConfigStandIn> remoteConfig;
    const std::shared_ptr<CDatabaseStandIn> database;
    const std::shared_ptr<CAdsStandIn> ads;
    const std::shared_ptr<CConsentStandIn> consent;
    const std::shared_ptr<CAttributionStandIn> attribution;
    const std::shared_ptr<COfferwallStandIn> offerwall;
    const std::shared_ptr<CSignInStandIn> gamesSignIn;
    const std::shared_ptr<CSignInStandIn> socialSignIn;
    const std::shared_ptr<CSignInStandIn> appleSignIn;
    const std::shared_ptr<CSocialStandIn> social;
    const std::shared_ptr<CStoreStandIn> store;
    const std::shared_ptr<CAppUpdateStandIn> update;
    const std::shared_ptr<CReviewStandIn> review;
    const std::shared_ptr<CDeviceStandIn> device;
    const std::shared_ptr<CNotificationsStandIn> notifications;
};

} // namespace tramvik::sandbox
