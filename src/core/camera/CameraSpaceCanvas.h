#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;

/// Puts the canvas on its object in front of the interface camera. Bind it, so that it is initialised.
class CCameraSpaceCanvas final : public Component, public Initializable {
public:
    void Construct(CCameraController& camera);
    void Initialize() override;

private:
    Ref<CCameraController> cameraManager;
};

} // namespace tramvik
