#pragma once

#include "city/buildings/CityBuildingBatcher.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CCityBuildingComponent;
class GameObject;

/// The root of a structure whose meshes can join the city's batches.
class CCityBuildingBatchBase final : public Component {
public:
    /// Gives `root` a child "Model" in the buildings' material. It is hidden until `SetState`.
    static CCityBuildingBatchBase& Build(GameObject& root, MeshPtr mesh);

    void Init();
    void SetState(bool enabled);
    /// Null gives each mesh its own again.
    void SetStaticMaterial(const MaterialPtr& material);
    std::vector<CCityBuildingComponent*> GetBuildingComponents(ECityBuildingComponentType type) const;
    SInt2 Position() const;

private:
    std::vector<Ref<CCityBuildingComponent>> components;
};

} // namespace tramvik
