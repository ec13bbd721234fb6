#include "core/auth/FacebookLogin.h"
#include "core/auth/GooglePlay.h"
#include "engine/timers/RunOnMainThread.h"
#include "services/social/Facebook.h"
#include "support/sandbox/ServicesTest.h"

namespace tramvik {

using SocialTest = ServicesTest;

TEST_F(SocialTest, ItStartsOnlyOnRecentDevices) {
    for (const int apiLevel : {23, 24}) {
        services->device->apiLevel = apiLevel;
        CFacebook social;
        social.Init(Spawn<CRunOnMainThread>());
        Settle();
        EXPECT_EQ(social.IsInitialized, apiLevel == 24);
        EXPECT_EQ(social.InitializationFailed, apiLevel == 23);
        EXPECT_FALSE(social.IsProcessingInitialization);
    }
}

TEST_F(SocialTest, ASignInSucceedsOnlyWithAToken) {
    const auto signIn = [](IAuthorizationService&& service) {
        const auto result = service.Login();
        Settle();
        return result->IsDone() && result->IsSuccess();
    };
    services->socialSignIn->fails = true;
    EXPECT_FALSE(signIn(CFacebookLogin()));

    services->gamesSignIn->givesToken = false;
    EXPECT_FALSE(signIn(CGooglePlay()));
    EXPECT_FALSE(CGooglePlay().IsAuthenticated());

    services->gamesSignIn->givesToken = true;
    EXPECT_TRUE(signIn(CGooglePlay()));
    EXPECT_TRUE(CGooglePlay().IsValid());
}

} // namespace tramvik
