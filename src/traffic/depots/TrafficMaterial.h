#pragma once

#include "core/assets/ids/TrafficVehicleType.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "protocol/ids/MaterialId.h"
#include "traffic/manager/TrafficDataQueue.h"
#include "traffic/manager/TrafficValues.h"

namespace tramvik {

class CTrafficManager;
class CTrafficMaterialManager;
class MeshRenderer;
enum class EAudioSound : int;

/// A pooled piece of cargo.
class CTrafficMaterial final : public Component {
public:
    static constexpr Vec3 Size{2.2f, 1.5f, 5.5f};

    static void Build(GameObject& root, EMaterialId material);

    void Init(CTrafficMaterialManager& owner);
    /// Unless forced, it rises into place.
    void SetParent(GameObject& anchor, bool force);
    void SetState(bool shown) const;
    void ScaleUp();
    /// Shrinks away into the pool.
    void Return();
    void ReturnForce();

    EMaterialId Material = EMaterialId::None;

private:
    enum class EMotion { Rise, Grow, Shrink };

    /// Stepped from `Update`, since every tween would cost an allocation.
    void StartMotion(EMotion started);
    void Update() override;
    void PlayPopSound(EAudioSound sound);

    Ref<CTrafficMaterialManager> manager;
    Ref<MeshRenderer> renderer;
    EMotion motion = EMotion::Rise;
    float motionTime = 0;
    Vec3 startScale{1};
    bool isInPool = true;
};

using TrafficMaterials = std::vector<Ref<CTrafficMaterial>>;

/// Where a wagon, a trailer or a ship carries one type of cargo.
class CTrafficMaterialHolder final : public Component {
public:
    explicit CTrafficMaterialHolder(ETrafficMaterialType materialType) : type(materialType) {}

    int Size() const { return static_cast<int>(materialTransforms.size()); }
    bool HasMaterials() const { return !materials.empty(); }
    void SetMaterials(const TrafficMaterials& cargo, bool force);
    void SetState(bool shown);
    void Release();

    const ETrafficMaterialType type;
    std::vector<Ref<GameObject>> materialTransforms;

private:
    TrafficMaterials materials;
    bool isShown = false;
};

/// Pools the cargo of one vehicle type.
class CTrafficMaterialManager final : public Trackable {
public:
    CTrafficMaterialManager(CTrafficManager& traffic, ETrafficVehicleType vehicleType, GameObject& parent);

    /// `None`, and no cargo, for what this type of vehicle does not show.
    ETrafficMaterialType GetMaterialType(EMaterialId material);
    /// The list is good until the next call.
    const TrafficMaterials& GetMaterials(EMaterialId material, int count);
    void ReturnMaterial(CTrafficMaterial& cargo);
    /// Takes back at once whatever is still shrinking.
    void ReturnAll();

    const Ref<CTrafficManager> TrafficManager;
    const Ref<GameObject> Holder;

private:
    bool Fill(EMaterialId material, int count);

    ETrafficVehicleType type;
    OrderedMap<EMaterialId, CTrafficDataQueue<CTrafficMaterial>> materials;
    TrafficMaterials taken;
};

} // namespace tramvik
