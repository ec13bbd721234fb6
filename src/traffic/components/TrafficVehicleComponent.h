#pragma once

#include "core/assets/ids/TrafficComponentType.h"
#include "core/assets/ids/TrafficParticleType.h"
#include "core/input/CollisionHandler.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "traffic/manager/TrafficValues.h"
#include <span>

namespace tramvik {

class CTrafficAnimation;
class CTrafficEngine;
class CTrafficMaterialHolder;
class CTrafficParticleHolder;
class CTrafficVehicleBase;
class MeshRenderer;
class SphereCollider;
struct CTrafficVehicleData;
struct VehicleModel;

/// One rigid part of a vehicle. It rides on two points of the path, and the next one hangs behind it.
class CTrafficVehicleComponent : public Component, public ICollisionHandler {
public:
    struct CTrafficVehicleHolder {
        /// Into the path. Off either end, it stays on the last segment there and the distance runs on.
        int CurveIndex = 0;
        float Distance = 0;
        Vec3 Position{0};
        float Scale = 1;
    };

    /// Of the models, on the world map.
    static constexpr float ModelScale = 0.5f;

    /// A wagon or a trailer.
    static void Build(GameObject& root, ETrafficComponentType type);
    /// Comes before the other builders, whose points are in the model's units.
    void BuildModel(const VehicleModel& parts);
    void BuildTouchArea();
    void BuildEffects(std::span<const Vec3> points, ETrafficParticleType effect);
    /// Rolls from side to side by so many degrees, and heaves.
    void BuildSwaying(float roll, float heave);
    void BuildCargoHolders(Vec3 deck, Vec3 room);
    /// Moves the holders in from the ends, and leaves a gap for the couplings.
    void RideOnBogies();

    void Init();
    void ConnectComponent(CTrafficVehicleBase& owner, CTrafficVehicleComponent* previous,
                          CTrafficVehicleComponent* next);
    void InitScale(float modifier) { scaleModifier = modifier; }
    void InitHolders(float distance) { front = rear = {.Distance = distance}; }
    void InitVehicleSimulation();
    void Release();

    /// Moves this component and places all that follow it.
    void UpdatePosition(float delta);
    void UpdateEngines(float ratio);
    void SetState(bool shown);
    /// From 0 to 1 as it comes into view.
    void SetGrowth(float factor);

    void OnPointerClick() override;
    void OnPointerHold() override {}

    bool IsShown() const { return isShown; }
    float Length() const { return Scaled(holderDistance + frontSpace + backSpace); }
    float HolderDistance() const { return Scaled(holderDistance); }
    /// Leaves room for its shadow and its smoke.
    float CullingRadius() const { return Length() + Scaled(2); }
    const CTrafficVehicleHolder& Front() const { return front; }
    CTrafficVehicleBase* Vehicle() const { return vehicle.Get(); }
    CTrafficMaterialHolder* GetMaterialHolder(ETrafficMaterialType materialType) const;
    const std::vector<Ref<CTrafficParticleHolder>>& GetParticleHolders() const { return particles; }

    /// `None` for one that is part of a vehicle's template.
    ETrafficComponentType type = ETrafficComponentType::None;
    int vehicleOrder = 0;
    Vec3 CenterPosition{0};

protected:
    float Scaled(float length) const { return STrafficFloat{length, scaleModifier}; }
    virtual void UpdateTransforms(bool force);

    CTrafficVehicleHolder front;
    CTrafficVehicleHolder rear;
    Ref<CTrafficVehicleBase> vehicle;
    Ref<CTrafficVehicleComponent> previousComponent;

private:
    /// False when the holder is off the path.
    static bool Resolve(CTrafficVehicleHolder& holder, const CTrafficVehicleData& run);
    static void Evaluate(CTrafficVehicleHolder& holder, const CTrafficVehicleData& run);

    void ProcessCurveSegment(const CTrafficVehicleBase& owner);
    void ProcessCustomColor();

    float holderDistance = 8;
    float frontSpace = 0;
    float backSpace = 0;
    float scaleModifier = 1;
    float growth = 1;
    bool isShown = true;

    Ref<GameObject> model;
    /// The body first.
    std::vector<Ref<MeshRenderer>> renderers;
    Ref<SphereCollider> touchArea;
    std::vector<Ref<CTrafficMaterialHolder>> materials;
    std::vector<Ref<CTrafficParticleHolder>> particles;
    std::vector<Ref<CTrafficEngine>> engines;
    Ref<CTrafficAnimation> animation;
    Ref<GameObject> parent;
    Ref<CTrafficVehicleComponent> nextComponent;
};

/// Stays level whatever its climb, and dips its nose with its speed.
class CTrafficVehicleComponentHelicopter final : public CTrafficVehicleComponent {
    void UpdateTransforms(bool force) override;
};

/// Swings about a hitch at the back of the component before it.
class CTrafficVehicleComponentTrailer final : public CTrafficVehicleComponent {
    void UpdateTransforms(bool force) override;
};

} // namespace tramvik
