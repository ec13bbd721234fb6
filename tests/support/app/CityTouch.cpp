#include "support/app/CityTouch.h"
#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingBuilderTutorial.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/roads/RoadBuilder.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "engine/app/LayerMask.h"
#include "platform/canvas/RectTransform.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/scene/Collider.h"
#include "support/platform/ScreenReader.h"

namespace tramvik {

namespace {

Vec2 PixelOfScenePoint(Journey& game, Vec3 point) {
    return game.Get<CCameraController>().gameCamera->WorldToScreenPoint(point);
}

} // namespace

Vec2 OnScreen(Journey& game, Vec3 point) {
    return screen_reader::FlipY(PixelOfScenePoint(game, point));
}

void LookAt(Journey& game, Vec3 point) {
    game.Get<CMovement>().SetCameraWorldPosition(point);
    game.Wait(1.5f);
}

void BringTo(Journey& game, Vec3 point, Vec2 pixel) {
    LookAt(game, point);
    const Camera& camera = *game.Get<CCameraController>().gameCamera;
    const Ray ray = camera.ScreenPointToRay(screen_reader::FlipY(pixel));
    const Vec3 there = ray.origin + ray.direction * ((point.y - ray.origin.y) / ray.direction.y);
    LookAt(game, point + (point - there));
}

void TapInScene(Journey& game, Vec3 point) {
    LookAt(game, point);
    game.Tap(OnScreen(game, point));
}

void TapBuilding(Journey& game, int uid) {
    const CCityBuildingBase& building = Standing(game, uid);
    LookAt(game, building.CenterPosition());
    const Camera& camera = *game.Get<CCameraController>().gameCamera;
    const auto isInFront = [&](Vec3 point) {
        const Ray ray = camera.ScreenPointToRay(camera.WorldToScreenPoint(point));
        const auto hit = Collider::Raycast(ray, 1000, CLayerMask::Interactable);
        return hit && hit->collider->Object().FindInParents<CCityBuildingBase>() == &building;
    };
    constexpr Vec3 aboveGround{0, 0.5f, 0};
    std::vector<Vec3> points{building.CenterPosition() + aboveGround};
    for (int x = 0; x < building.Size().x; ++x) {
        for (int z = 0; z < building.Size().y; ++z) {
            points.push_back(CenterOf(building.GridPosition() + SInt2{x, z}) + aboveGround);
        }
    }
    const auto open = std::ranges::find_if(points, isInFront);
    if (open == points.end()) {
        throw Exception(Format("Building {0} is hidden behind others", uid));
    }
    game.Tap(OnScreen(game, *open));
}

void TapTag(Journey& game, RectTransform* tag) {
    game.Tap(screen_reader::FlipY(Ref(tag)->ScreenRect().Center()));
}

void Stroke(Journey& game, std::initializer_list<Vec3> points, float seconds) {
    constexpr int steps = 8;
    Input::PushMouseMove(PixelOfScenePoint(game, *points.begin()));
    Input::PushMouseButton(MouseButton::Left, true);
    game.Wait(seconds);
    for (const Vec3* to = points.begin() + 1; to != points.end(); ++to) {
        for (int step = 1; step <= steps; ++step) {
            Input::PushMouseMove(PixelOfScenePoint(game, glm::mix(to[-1], *to, static_cast<float>(step) / steps)));
            game.Wait(0.05f);
        }
    }
    Input::PushMouseButton(MouseButton::Left, false);
    game.Wait(0.5f);
}

void Carry(Journey& game, SInt2 to) {
    const CCityBuildingBase& building = *game.Get<CBuildingBuilder>().ActiveRequest().Building;
    const Vec3 way = CornerOf(to - building.GridPosition());
    // From further away the building would lie at the screen's edge, where buttons cover it.
    constexpr float MostCellsFromMiddle = 10;
    game.Get<CMovement>().MoveToWorldPosition(building.CenterPosition() + ClampLength(way / 2.0f, MostCellsFromMiddle));
    game.Wait(1.5f);
    // The building floats, so the finger is on it where it points at the ground a little behind.
    const Vec3 behind = game.Get<CCameraController>().CameraTransform->Forward() * 2.0f;
    const Vec3 grip = CenterOf(CellOf(building.CenterPosition() + behind));
    Stroke(game, {grip, grip + way}, 0.1f);
    if (building.GridPosition() != to) {
        throw Exception(Format("The building was carried to {0}, not to {1}", building.GridPosition(), to));
    }
}

void FollowTutorialHand(Journey& game) {
    if (game.Get<CRoadBuilder>().RoadBuilderTutorial->IsActive()) {
        Stroke(game, {CRoadBuilderTutorial::OriginPosition, CRoadBuilderTutorial::TargetPosition});
    } else {
        Carry(game, CBuildingBuilderTutorial::RequiredPosition);
    }
}

CCityBuildingBase& Standing(Journey& game, int uid) {
    return *Ref(game.Get<CCityBuildingManager>().GetBuilding(uid));
}

} // namespace tramvik
