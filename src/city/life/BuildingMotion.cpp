#include "city/life/BuildingMotion.h"

#include "city/buildings/CityBuildingBatcher.h"
#include "city/landscape/CityLooks.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

Transform& AddMesh(GameObject& root, const MeshPtr& mesh, ShadowCasting shadow) {
    MeshRenderer& part = cityLooks::AddFlat(root, "Part", mesh, cityLooks::BuildingMaterial());
    part.shadowCasting = shadow;
    part.Object().Add<CCityBuildingComponent>(ECityBuildingComponentType::MovingMesh);
    return part.GetTransform();
}

Vec3 AnglesOf(MovingPart::Motion motion, float time) {
    switch (motion) {
    case MovingPart::Motion::Turns:
        return {0, 0, 6 * time};
    case MovingPart::Motion::Spins:
        return {0, 0, 40 * time};
    case MovingPart::Motion::Flutters:
        return {0, 14 * std::sin(4 * time) + 8 * std::sin(2.3f * time), 0};
    }
    return {};
}

} // namespace

CBuildingMotion* CBuildingMotion::Build(GameObject& building, const BuildingModel& model) {
    if (model.moving.empty() && model.smoke.empty()) {
        return nullptr;
    }
    auto& motion = building.CreateChild("Motion").Add<CBuildingMotion>();
    for (const MovingPart& part : model.moving) {
        motion.AddPart(part);
    }
    if (!model.smoke.empty()) {
        motion.AddSmoke(model.smoke.front());
    }
    motion.Pose(0);
    return &motion;
}

void CBuildingMotion::AddPart(const MovingPart& part) {
    constexpr float spinningStepsASecond = 15;
    Transform& shown = AddMesh(Object(), part.mesh, ShadowCasting::Off);
    // The shadow rests, and so is kept between frames.
    Transform& shadow = AddMesh(Object(), part.mesh, ShadowCasting::ShadowsOnly);
    shown.SetLocalPosition(part.at);
    shadow.SetLocalPosition(part.at);
    parts.push_back({part.motion, shown});
    if (part.motion == MovingPart::Motion::Spins) {
        stepsASecond = spinningStepsASecond;
    }
}

void CBuildingMotion::AddSmoke(Vec3 top) {
    constexpr std::size_t puffCount = 4;
    chimney = top;
    for (std::size_t i = 0; i < puffCount; ++i) {
        puffs.emplace_back(AddMesh(Object(), cityLooks::SmokePuff(), ShadowCasting::Off));
    }
}

void CBuildingMotion::Show(float time) {
    // Neither all of them in the same frame, nor alike.
    const Vec3 at = GetTransform().Position();
    const float ownTime = time + 0.37f * std::abs(at.x + at.z);
    const int step = ToInt(std::floor(ownTime * stepsASecond));
    if (std::exchange(shownStep, step) != step) {
        Pose(static_cast<float>(step) / stepsASecond);
    }
}

void CBuildingMotion::Pose(float time) const {
    constexpr float smokeSeconds = 4;
    constexpr float puffSize = 0.75f;
    for (const SPart& part : parts) {
        part.pose->SetLocalEulerAngles(AnglesOf(part.motion, time));
    }
    for (std::size_t i = 0; i < puffs.size(); ++i) {
        const float lives = time / smokeSeconds + static_cast<float>(i) / static_cast<float>(puffs.size());
        const float age = lives - std::floor(lives);
        puffs[i]->SetLocalPosition(chimney + Vec3(0.5f * age * age, 1.5f * age, 0));
        puffs[i]->SetLocalScale(puffSize * std::min({1.0f, 0.3f + 2 * age, 3 * (1 - age)}));
    }
}

} // namespace tramvik
