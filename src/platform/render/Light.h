#pragma once

#include "platform/base/Color.h"
#include "platform/scene/Component.h"
#include "platform/scene/Layer.h"

namespace tramvik {

/// A sun: parallel light that travels along its object's z axis. A camera that finds none uses a mild default.
class Light final : public Component {
public:
    /// The light enabled last among those that shine on any of `layers`.
    static Light* FindSun(LayerMask layers = LayerMask::All());

    Color color{1.f, 0.94f, 0.80f, 1.f};
    float intensity = 1;
    bool castShadows = true;
    /// How much of the sun a shadow takes away.
    float shadowStrength = 1;
    LayerMask cullingMask = LayerMask::All();

private:
    void OnEnable() override;
    void OnDisable() override;
};

} // namespace tramvik
