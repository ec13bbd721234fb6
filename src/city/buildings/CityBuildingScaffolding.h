#pragma once

#include "config/buildings/BuildingVisual.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CityBuildingId.h"
#include <map>

namespace tramvik {

class GameObject;
class MeshRenderer;

/// One scaffold, which rises out of the ground and sinks back.
class CCityBuildingScaffolding final : public Component {
public:
    static constexpr float Duration = 3;

    /// Hidden below the ground.
    static CCityBuildingScaffolding& Build(GameObject& root, Vec2 footprint, float height);

    void Raise();
    void BuildForce();
    void Remove();
    /// Hides one that is moving; one at rest stays as it is.
    void Release();
    bool IsShown() const;

private:
    void Move(float from, float to, Action<> onComplete);
    void Hide();
    void SetHeight(float y);

    Ref<MeshRenderer> renderer;
    Tween movement;
    float height = 0;
};

/// Shows the scaffold that fits a building's stage of growth. Each is made when it is first needed.
class CCityBuildingScaffoldingManager final : public Component {
public:
    void Init(ECityBuildingId id) { buildingId = id; }
    void Build(EBuildingVisual stage, bool force);
    /// Whether any was up.
    bool Remove();
    void Release();

private:
    ECityBuildingId buildingId{};
    std::map<EBuildingVisual, Ref<CCityBuildingScaffolding>> scaffoldings;
    OrderedSet<EBuildingVisual> activeScaffoldings;
};

} // namespace tramvik
