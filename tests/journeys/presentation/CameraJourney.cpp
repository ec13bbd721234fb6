/*
 * Moves the city camera by drags, pinches, twists and the wheel, and by calls to the movement
 * itself, and checks where it comes to rest. The fixture gives each test a new game with the
 * camera in the middle of its bounds. Input passes through the frame loop, so the tests wait after
 * a gesture before they read positions. What is read is partly the movement's target and partly
 * the camera's transforms, which show what the player sees.
 */
#include "art/kit/Kit.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraEffectController.h"
#include "core/camera/Movement.h"
#include "core/camera/MovementContinentData.h"
#include "platform/canvas/Canvas.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/scene/FrameLoop.h"
#include "support/app/Journey.h"

namespace tramvik {

namespace {

constexpr ELikeABossPreset SettledPlayer = ELikeABossPreset::PlayerLevel19;
// Half of a 1280 by 720 screen; GroundAt doubles its y to get the full height.
constexpr Vec2 MidScreen{640, 360};

/// Two fingers on either side of the middle of the screen, whose half span goes from one vector to the other.
void MoveTwoFingers(Journey& game, Vec2 from, Vec2 to) {
    constexpr int Steps = 20;
    // The fingers mirror each other: a half span of (100, 0) puts them at x 540 and 740. The short
    // wait lets a frame take in this position before the next one is pushed.
    const auto push = [&game](TouchPhase phase, Vec2 halfSpan) {
        Input::PushTouch(0, phase, MidScreen - halfSpan);
        Input::PushTouch(1, phase, MidScreen + halfSpan);
        game.Wait(0.02f);
    };
    push(TouchPhase::Began, from);
    for (int step = 1; step <= Steps; ++step) {
        // The cast keeps the division from being one of integers, which would give 0 until the
        // last step. From 100 to 160 the half span grows by 3 a step, and step 20 lands exactly on
        // the end.
        push(TouchPhase::Moved, glm::mix(from, to, static_cast<float>(step) / Steps));
    }
    push(TouchPhase::Ended, to);
    game.Wait(2);
}

// Touches count y from the top and the ray from the bottom, so a point at y 440 is looked up at
// 720 - 440 = 280.
Vec3 GroundAt(const CCameraController& camera, Vec2 pointFromTop) {
    const Ray ray = camera.gameCamera->ScreenPointToRay({pointFromTop.x, 2 * MidScreen.y - pointFromTop.y});
    return CCameraController::GetPointForwardIntersection(ray.origin, ray.direction);
}

/// In the city, in the middle of where the camera may go, once its opening flight has ended.
class MapCamera : public testing::Test {
protected:
    MapCamera() {
        game.Enter(EGameMode::City);
        movement = game.Get<CMovement>();
        camera = game.Get<CCameraController>();
        bounds = game.Get<CMovementContinentData>().MovementBounds;
        movement->SetCameraWorldPosition(bounds.center);
        game.Wait(3);
    }

    float Height() const { return camera->holderTransform->LocalPosition().y; }

    // Declared before the references into it, so it is destroyed after them.
    Journey game{SettledPlayer};
    Ref<CMovement> movement;
    Ref<CCameraController> camera;
    Bounds bounds;
};

TEST(CityCamera, StartsInTheTownOnceThePlayerMayBuildThere) {
    for (const auto& [preset, place] : {std::pair(ELikeABossPreset::PlayerLevel10, EMovementPosition::IndustrialZone),
                                        std::pair(ELikeABossPreset::PlayerLevel50, EMovementPosition::Default)}) {
        Journey game(preset);
        game.Enter(EGameMode::City);
        EXPECT_EQ(game.Get<CMovement>().TargetPosition(), game.Get<CMovementContinentData>().GetPosition(place));
    }
}

TEST_F(MapCamera, ADragCarriesTheGroundAlongUnlessItBeginsOnAButton) {
    const Vec2 to = MidScreen + Vec2(200, 80);
    for (const MouseButton button : {MouseButton::Left, MouseButton::Middle}) {
        // Read again for each button, because the first drag has already moved the camera. The
        // ground that was under the pointer at the start must lie under it at the end.
        const Vec3 grabbed = GroundAt(*camera, MidScreen);
        game.Drag(MidScreen, to, button);
        game.Wait(1);
        EXPECT_LT(glm::distance(GroundAt(*camera, to), grabbed), 0.5f);
    }

    const Vec3 before = movement->TargetPosition();
    kit::Button(Canvas::Create("Test").Object(), "Blocker", kit::Role::Confirm, kit::Literal("Go")).At(anchor::Center);
    // Lets the button take its place before MiddleOf asks where it is.
    game.Wait(0.1f);
    game.Drag(game.MiddleOf("Blocker"), to);
    EXPECT_EQ(movement->TargetPosition(), before);
}

TEST_F(MapCamera, ALockStopsTheFingers) {
    const Vec3 before = movement->TargetPosition();
    const CInputLock lock("Test");
    movement->AddInputLock(lock);
    game.Drag(MidScreen, MidScreen + Vec2(200, 0));
    EXPECT_EQ(movement->TargetPosition(), before);
    movement->RemoveInputLock(lock);
}

TEST_F(MapCamera, PinchingAndTheWheelZoomWithinTheAllowedHeights) {
    // Zooming may change the length of this vector but not its direction, which is compared again
    // at the end.
    const Vec3 direction = glm::normalize(movement->TargetZoom());
    const float before = Height();
    MoveTwoFingers(game, {100, 0}, {160, 0});
    EXPECT_LT(Height(), before - 2);

    // Far more than the range allows, so that the limit at the top of the bounds decides where the
    // camera stops and not the amount turned.
    game.Wheel(-100);
    game.Wheel(-100);
    game.Wait(4);
    EXPECT_GT(Height(), before);
    EXPECT_LE(Height(), bounds.Max().y + 0.01f);
    EXPECT_LT(glm::distance(glm::normalize(movement->TargetZoom()), direction), 0.001f);
}

TEST_F(MapCamera, TheViewComesToRestHoweverLongFramesAre) {
    game.Drag(MidScreen, MidScreen + Vec2(200, 80));
    MoveTwoFingers(game, {150, 0}, {130, 75});
    game.Wait(3);
    // Compared exactly and not within a tolerance: a movement that only creeps towards its target
    // would still change the matrix a little in each of the uneven frames.
    const Mat4 view = camera->gameCamera->ViewProjection();
    for (const float seconds : {0.016f, 0.021f, 0.017f, 0.034f, 0.015f}) {
        FrameLoop::Step(seconds);
        EXPECT_EQ(camera->gameCamera->ViewProjection(), view) << "what moves is drawn anew in every frame";
    }
}

TEST_F(MapCamera, ATwistTurnsAndBuildingSnapsToTheSteepViewAndBack) {
    // Both half spans are about 150 long and lie 30 degrees apart, so the fingers turn without
    // pinching.
    MoveTwoFingers(game, {150, 0}, {130, 75});
    EXPECT_NEAR(camera->rootSecondary->EulerAngles().y, 60, 2);
    const float usualPitch = camera->CameraTransform->EulerAngles().x;

    movement->SetState(EMovementState::Building);
    game.Wait(3);
    EXPECT_NEAR(camera->rootSecondary->EulerAngles().y, 90, 0.1f);
    // Ten above the top of the bounds, a height that zooming does not reach.
    EXPECT_NEAR(Height(), bounds.Max().y + 10, 0.1f);
    EXPECT_GT(camera->CameraTransform->EulerAngles().x, usualPitch + 8);

    movement->SetState(EMovementState::Standard);
    game.Wait(3);
    // Standard returns to six tenths of the allowed range: with bounds from 10 to 50 that would be
    // 34.
    EXPECT_NEAR(Height(), bounds.Min().y + 0.6f * bounds.Size().y, 0.1f);
    EXPECT_LT(camera->CameraTransform->EulerAngles().x, usualPitch + 4);
}

TEST_F(MapCamera, ItBouncesBackFromTheEdge) {
    const auto overshoot = [&] { return movement->TargetPosition().x - bounds.Max().x; };
    // The target is 12 past the edge, yet after one short frame it may be only 3 to 5 past, and a
    // second later at most 1. Only x leaves the bounds, so the other edge has no part in it.
    movement->MoveToWorldPosition({bounds.Max().x + 12, 0, bounds.center.z});
    game.Wait(0.02f);
    EXPECT_GT(overshoot(), 3);
    EXPECT_LT(overshoot(), 5);
    game.Wait(1);
    EXPECT_GT(overshoot(), 0);
    EXPECT_LE(overshoot(), 1);
}

TEST_F(MapCamera, ItFollowsAnObjectUntilTheGroundIsTouched) {
    Transform& vehicle = GameObject::Create("Vehicle").GetTransform();
    vehicle.SetPosition({bounds.center.x + 6, 3, bounds.center.z});
    movement->FollowTransform(&vehicle);
    game.Wait(3);
    EXPECT_LT(glm::distance(Vec2(camera->gameCamera->WorldToScreenPoint(vehicle.Position())), MidScreen), 8);

    // Beside the vehicle, which is held in the middle of the screen, so the tap meets the ground.
    game.Tap(MidScreen + Vec2(200, 0));
    EXPECT_FALSE(movement->IsFollowing());
}

TEST_F(MapCamera, AShotBorrowsTheCameraAndGivesItBack) {
    const Vec3 home = camera->CameraTransform->Position();
    Transform& origin = GameObject::Create("Origin").GetTransform();
    origin.SetPosition({0, 5, 0});
    auto& effects = game.Get<CCameraEffectController>();

    effects.PlayEffect(origin, ECameraEffect::ZoomIn, 2, 3, {}, true);
    game.Wait(2);
    EXPECT_NEAR(camera->CameraTransform->Position().z, 6, 0.2f);
    // Three seconds after its start the shot is over, and the camera must be back at the place it
    // was taken from.
    game.Wait(1);
    EXPECT_LT(glm::distance(camera->CameraTransform->Position(), home), 0.01f);

    effects.UpdateBlackScreen(false);
    game.Wait(1);
    EXPECT_FALSE(effects.IsActive());
}

} // namespace

} // namespace tramvik
