#pragma once

#include "platform/base/Enum.h"
#include "platform/scene/Component.h"

namespace tramvik {

TRAMVIK_ENUM(EAnimaModelId, int, None = 0, Devaz1 = 1, Homeless = 2, Businessman = 3, Devaz2 = 4, Devaz3 = 5)

/// An advisor who breathes and blinks, and nods and gestures while talking. Two units tall, facing -z.
class AdvisorFigure final : public Component {
public:
    /// Throws for `EAnimaModelId::None`.
    static AdvisorFigure& Build(GameObject& root, EAnimaModelId id);

    void SetTalking(bool isTalking) { talking = isTalking; }

private:
    void Update() override;

    Ref<Transform> head;
    Ref<Transform> eyes;
    Ref<Transform> mouth;
    Ref<Transform> leftArm;
    Ref<Transform> rightArm;
    bool talking = false;
    /// Eases between 0, at rest, and 1, talking.
    float liveliness = 0;
    float clock = 0;
};

} // namespace tramvik
