/*
 * Checks the screen facts against set window sizes, and the cloud shadows by the darkest byte of a
 * captured picture.
 */
#include "engine/rendering/DefaultShaderResources.h"
#include "engine/rendering/Screen.h"
#include "platform/render/Screen.h"
#include "support/platform/Studio.h"

namespace tramvik {
namespace {

TEST(ScreenFacts, FollowTheWindow) {
    Screen::SetSize({2400, 1080});
    Screen::SetSafeInsets(80, 0, 30, 0);
    EXPECT_FALSE(CScreen::IsLowAspectRatio());
    // The result is the sum of both insets, 80 + 30.
    EXPECT_EQ(CScreen::SafeAreaRight(), 110);
    Screen::SetSize({1600, 1200});
    EXPECT_TRUE(CScreen::IsLowAspectRatio());
}

TEST(DefaultShaderResources, CloudsShadePartsOfTheGround) {
    const Studio studio({320, 180});
    studio.Aim({0, 400, -1}, Vec3(0));
    Studio::Box(Vec3(0), {2000, 1, 2000});
    const auto darkest = [] { return std::ranges::min(Display::Capture().Bytes()); };
    CDefaultShaderResources resources;
    resources.Init();
    EXPECT_GT(darkest(), 245);

    // The switch is set before a second Init, which has to bring the clouds in; the same ground
    // then drops from above 245 to below 220.
    resources.temp_enableShadows = true;
    resources.Init();
    Studio::Keep(Display::Capture(), "clouds");
    EXPECT_LT(darkest(), 220);
}

} // namespace
} // namespace tramvik
