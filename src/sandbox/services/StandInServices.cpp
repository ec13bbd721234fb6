#include "sandbox/services/StandInServices.h"

#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/CloudStandIns.h"
#include "sandbox/services/DeviceStandIns.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StoreStandIns.h"
#include "services/analytics/Analytics.h"
#include "services/outside/Outside.h"

namespace tramvik::sandbox {

namespace {

template <class TService> void Plug(Nullable<TService>& socket, const auto& standIn) {
    socket = std::shared_ptr<TService>(standIn);
}

} // namespace

CStandInServices::CStandInServices(const std::string& webUrl)
    : cloud(std::make_shared<CCloudAppStandIn>()), analytics(std::make_shared<CAnalyticsStandIn>()),
      crashes(std::make_shared<CCrashStandIn>()), remoteConfig(std::make_shared<CRemoteConfigStandIn>(webUrl)),
      database(std::make_shared<CDatabaseStandIn>(webUrl)), ads(std::make_shared<CAdsStandIn>()),
      consent(std::make_shared<CConsentStandIn>()), attribution(std::make_shared<CAttributionStandIn>()),
      offerwall(std::make_shared<COfferwallStandIn>()), gamesSignIn(std::make_shared<CSignInStandIn>("games")),
      socialSignIn(std::make_shared<CSignInStandIn>("social")), appleSignIn(std::make_shared<CSignInStandIn>("ios")),
      social(std::make_shared<CSocialStandIn>()), store(std::make_shared<CStoreStandIn>()),
      update(std::make_shared<CAppUpdateStandIn>()), review(std::make_shared<CReviewStandIn>()),
      device(std::make_shared<CDeviceStandIn>()), notifications(std::make_shared<CNotificationsStandIn>()) {
    SOutsideServices& outside = Outside();
    Plug(outside.cloud, cloud);
    Plug(outside.analytics, analytics);
    Plug(outside.crashes, crashes);
    Plug(outside.remoteConfig, remoteConfig);
    Plug(outside.database, database);
    Plug(outside.ads, ads);
    Plug(outside.consent, consent);
    Plug(outside.attribution, attribution);
    Plug(outside.offerwall, offerwall);
    Plug(outside.gamesSignIn, gamesSignIn);
    Plug(outside.socialSignIn, socialSignIn);
    Plug(outside.appleSignIn, appleSignIn);
    Plug(outside.social, social);
    Plug(outside.store, store);
    Plug(outside.update, update);
    Plug(outside.review, review);
    Plug(outside.device, device);
    Plug(outside.notifications, notifications);
}

CStandInServices::~CStandInServices() {
    // Comes before the table is emptied, so analytics shuts down while its service is still
    // plugged in.
    CAnalytics::Shutdown();
    Outside() = {};
}

} // namespace tramvik::sandbox
