#pragma once

#include "platform/base/Enum.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CBuildingBuilder;

TRAMVIK_ENUM(EBuildBuildingState, int, None = 0, Edit = 1, View = 2)

/// A child of the building builder that follows the building being placed.
class CBuildingBuilderComponent : public Component {
public:
    virtual void Init(CBuildingBuilder& builder);
    /// A request starts.
    virtual void InitData() {}
    virtual void ChangeState(EBuildBuildingState /*state*/) {}
    virtual void Release() {}
    /// Every frame while the builder is active.
    virtual void UpdateComponent() {}

protected:
    Ref<CBuildingBuilder> buildingBuilder;
};

} // namespace tramvik
