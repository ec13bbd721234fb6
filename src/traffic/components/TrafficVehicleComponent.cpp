#include "traffic/components/TrafficVehicleComponent.h"

#include "core/assets/Resources.h"
#include "engine/math/Math.h"
#include "platform/base/Random.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "services/analytics/Analytics.h"
#include "traffic/depots/TrafficMaterial.h"
#include "traffic/effects/TrafficAnimation.h"
#include "traffic/effects/TrafficEngine.h"
#include "traffic/effects/TrafficParticle.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

constexpr Color DeliveryLivery{0, 0.768f, 0.905f, 1};

} // namespace

void CTrafficVehicleComponent::Init() {
    parent = Object().Parent();
    SetState(false);
}

void CTrafficVehicleComponent::ConnectComponent(CTrafficVehicleBase& owner, CTrafficVehicleComponent* previous,
                                                CTrafficVehicleComponent* next) {
    vehicle = owner;
    previousComponent = previous;
    nextComponent = next;
    if (Object().Parent() != &owner.Object()) {
        Object().SetParent(owner.Object(), KeepPose::Local);
    }
}

void CTrafficVehicleComponent::InitVehicleSimulation() {
    if (vehicle->IsAmbient()) {
        ProcessCustomColor();
    }
    if (animation) {
        animation->Spawn();
    }
}

void CTrafficVehicleComponent::ProcessCustomColor() {
    const auto& colors = CResources::Instance().ConfigColors.TrafficEnviro;
    const Color drawn = colors.at(SharedRandom::Range(0, static_cast<int>(colors.size())));
    renderers.front()->properties.SetColor(
        "_TrafficColor", vehicle->EnviroType == ETrafficEnviroType::DeliveryGuy ? DeliveryLivery : drawn);
}

void CTrafficVehicleComponent::Release() {
    for (const auto& holder : materials) {
        holder->Release();
    }
    for (const auto& holder : particles) {
        holder->Release();
    }
    vehicle.Reset();
    previousComponent.Reset();
    nextComponent.Reset();
    if (parent != Object().Parent()) {
        Object().SetParent(*parent, KeepPose::Local);
    }
    SetGrowth(1);
    SetState(false);
}

void CTrafficVehicleComponent::SetState(bool shown) {
    if (std::exchange(isShown, shown) == shown) {
        return;
    }
    for (const auto& renderer : renderers) {
        renderer->SetEnabled(shown);
    }
    for (const auto& holder : materials) {
        holder->SetState(shown);
    }
    if (touchArea) {
        touchArea->SetEnabled(shown);
    }
    for (const auto& holder : particles) {
        holder->SetState(shown);
    }
}

void CTrafficVehicleComponent::SetGrowth(float factor) {
    growth = factor;
    GetTransform().SetLocalScale(growth * front.Scale);
}

bool CTrafficVehicleComponent::Resolve(CTrafficVehicleHolder& holder, const CTrafficVehicleData& run) {
    const SPathStep* path = run.VehiclePath.data();
    while (holder.Distance > path[holder.CurveIndex].segment->CurveLength()) {
        if (holder.CurveIndex + 1 == run.SegmentCount()) {
            return false;
        }
        holder.Distance -= path[holder.CurveIndex++].segment->CurveLength();
    }
    while (holder.Distance < 0) {
        if (holder.CurveIndex == 0) {
            return false;
        }
        holder.Distance += path[--holder.CurveIndex].segment->CurveLength();
    }
    return true;
}

void CTrafficVehicleComponent::Evaluate(CTrafficVehicleHolder& holder, const CTrafficVehicleData& run) {
    const CCurveSegmentBase& segment = run.Segment(holder.CurveIndex);
    const float parameter = segment.EvaluateCurveParameter(holder.Distance);
    holder.Position = segment.EvaluatePosition(parameter);
    holder.Scale = segment.EvaluateScale(parameter);
}

void CTrafficVehicleComponent::UpdatePosition(float delta) {
    const CTrafficVehicleBase& owner = *vehicle;
    front.Distance += delta;
    ProcessCurveSegment(owner);
    for (CTrafficVehicleComponent* ahead = this; CTrafficVehicleComponent* behind = ahead->nextComponent.Get();
         ahead = behind) {
        behind->front.CurveIndex = ahead->rear.CurveIndex;
        behind->front.Distance =
            ahead->rear.Distance - ahead->Scaled(ahead->backSpace) - behind->Scaled(behind->frontSpace);
        behind->ProcessCurveSegment(owner);
    }
}

void CTrafficVehicleComponent::ProcessCurveSegment(const CTrafficVehicleBase& owner) {
    const CTrafficVehicleData& run = *owner.VehicleData;
    const bool isFrontOnPath = Resolve(front, run);
    rear.CurveIndex = front.CurveIndex;
    rear.Distance = front.Distance - HolderDistance();
    const bool isOnPath = Resolve(rear, run) && isFrontOnPath;

    Evaluate(front, run);
    if (owner.IsCulled || !isOnPath) {
        CenterPosition = front.Position;
        SetState(false);
        // The camera holds on to the first component.
        if (!previousComponent && !owner.IsAmbient()) {
            GetTransform().SetPosition(CenterPosition);
        }
        return;
    }
    Evaluate(rear, run);
    CenterPosition = (front.Position + rear.Position) * 0.5f;
    UpdateTransforms(!isShown);
    if (GetTransform().LocalScale().x != growth * front.Scale) {
        SetGrowth(growth);
    }
    SetState(true);
}

void CTrafficVehicleComponent::UpdateTransforms(bool force) {
    Quat rotation = LookRotation(front.Position - rear.Position);
    if (!force && vehicle->IsAircraft()) {
        const float rate = std::min(vehicle->CurrentSpeed() + 2, 10.f) / STrafficFloat::TrafficScale;
        rotation = Slerp(GetTransform().LocalRotation(), rotation, rate * Time::SmoothDelta());
    }
    GetTransform().SetPositionAndRotation(CenterPosition, rotation);
}

void CTrafficVehicleComponentHelicopter::UpdateTransforms(bool force) {
    const Vec3 heading = CVector3::Normalized(ProjectOnPlane(front.Position - rear.Position, axis::Up));
    const Quat target = LookRotation(heading - axis::Up * (0.2f * vehicle->SpeedRatio()));
    GetTransform().SetPositionAndRotation(
        front.Position, force ? target : Slerp(GetTransform().LocalRotation(), target, 2 * Time::SmoothDelta()));
}

void CTrafficVehicleComponentTrailer::UpdateTransforms(bool) {
    const Vec3 backwards = CVector3::Normalized(rear.Position - front.Position);
    GetTransform().SetPositionAndRotation(front.Position + backwards * (HolderDistance() / 2),
                                          LookRotation(-backwards));
}

void CTrafficVehicleComponent::UpdateEngines(float ratio) {
    for (const auto& engine : engines) {
        engine->UpdateEngine(ratio);
    }
    if (animation) {
        animation->UpdateAnimation(ratio);
    }
}

CTrafficMaterialHolder* CTrafficVehicleComponent::GetMaterialHolder(ETrafficMaterialType materialType) const {
    const auto holder = std::ranges::find_if(materials, [&](const auto& each) { return each->type == materialType; });
    return holder == materials.end() ? nullptr : holder->Get();
}

void CTrafficVehicleComponent::OnPointerClick() {
    if (vehicle && !vehicle->IsAmbient()) {
        const EVehicleId id = vehicle->VehicleId;
        vehicle->TrafficManager->FollowVehicle(id, true);
        CAnalytics::FollowVehicle(id);
    }
}

} // namespace tramvik
