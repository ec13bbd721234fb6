#pragma once

#include "platform/render/RenderSettings.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;

/// Hides the end of the world in fog while a story contract's intro looks towards the horizon.
class CFogController final : public Component {
public:
    void Construct(CCameraController& camera);
    void UpdateFog(float startDistance, float endDistance);
    void Release();

private:
    Ref<CCameraController> cameraController;
    /// The scene's own, while an intro runs.
    std::optional<Fog> fogBefore;
};

} // namespace tramvik
