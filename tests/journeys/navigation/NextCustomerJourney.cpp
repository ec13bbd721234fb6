#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "navigation/arrows/SmartArrowWorldContracts.h"
#include "platform/render/Camera.h"
#include "support/app/Journey.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(NextCustomer, IsBroughtOutFromUnderAButtonOnce) {
    Journey game(ELikeABossPreset::PlayerLevel5);
    game.Enter(EGameMode::World);
    game.Wait(3);
    const Camera& camera = *game.Get<CCameraController>().gameCamera;
    const Rect tile = RectOf(game.Find("StoryHud")).ScreenRect();
    const Ray ray = camera.ScreenPointToRay(tile.Center());
    const Vec3 customer = CCameraController::GetPointForwardIntersection(ray.origin, ray.direction);
    const auto isCovered = [&] { return tile.Contains(Vec2(camera.WorldToScreenPoint(customer))); };
    ASSERT_TRUE(isCovered());

    auto& arrow = game.Get<CSmartArrowWorldContracts>();
    arrow.ShowAt(customer);
    game.Wait(4);
    EXPECT_FALSE(isCovered());
    EXPECT_FALSE(arrow.IsShown());

    const Vec3 before = game.Get<CMovement>().TargetPosition();
    game.Drag({700, 400}, {300, 150});
    game.Wait(3);
    const Vec3 moved = game.Get<CMovement>().TargetPosition();
    EXPECT_NE(moved, before);
    game.Wait(2);
    EXPECT_EQ(game.Get<CMovement>().TargetPosition(), moved) << "the player may look elsewhere";
}

} // namespace tramvik
