#pragma once

#include "platform/base/Trackable.h"
#include "platform/base/Vector.h"

namespace tramvik {

class Camera;

/// Tells a lens flare where the sun is and who looks at it.
class IPostProcessFlareProvider {
public:
    virtual ~IPostProcessFlareProvider() = default;

    virtual Vec3 GetSunPosition() const = 0;
    virtual Camera* GetRenderingCamera() const = 0;
};

/// The camera that is rendering, with the sun 100 units from it against the direction of the light.
class CPostProcessFlareProvider final : public Trackable, public IPostProcessFlareProvider {
public:
    Vec3 GetSunPosition() const override;
    Camera* GetRenderingCamera() const override;
};

} // namespace tramvik
