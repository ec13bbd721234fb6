#pragma once

#include "config/game/Continent.h"
#include "platform/base/Color.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
class Light;

/// The colour of the sun around one place on the world map.
class CLightProbe final : public Component {
public:
    explicit CLightProbe(Color color = Color::White) : lightColor(color) {}

    Color lightColor;
};

/// Tints the world's sun by the probes that are nearest to the camera.
class CLightProbeManager final : public Component {
public:
    static constexpr int BufferSize = 5;

    void Construct(CCameraController& camera);
    /// Throws for a continent that has its probes already.
    void RegisterProbes(EContinent continent, const std::vector<CLightProbe*>& probes);
    void SetActiveContinent(EContinent continent) { activeProbes = lightProbes.GetOr(continent); }

    Ref<Light> worldLight;

private:
    struct SProbe {
        Vec3 position;
        Color color;
    };

    void Update() override;
    Color BlendNearestProbes();

    Ref<CCameraController> cameraController;
    OrderedMap<EContinent, std::vector<SProbe>> lightProbes;
    std::vector<SProbe> activeProbes;
    /// Squared distances and colours; kept for its storage.
    std::vector<std::pair<float, Color>> nearest;
    float updateTimeElapsed = 0;
};

} // namespace tramvik
