#include "core/graphics/LightProbeManager.h"

#include "core/camera/CameraController.h"
#include "engine/math/Math.h"
#include "platform/render/Light.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

namespace tramvik {

void CLightProbeManager::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CLightProbeManager::RegisterProbes(EContinent continent, const std::vector<CLightProbe*>& probes) {
    std::vector<SProbe>& registered = lightProbes.Add(continent, {});
    for (const CLightProbe* probe : probes) {
        registered.push_back({probe->GetTransform().Position(), probe->lightColor});
    }
}

void CLightProbeManager::Update() {
    constexpr float SecondsBetweenSamples = 0.5f;
    updateTimeElapsed += Time::Delta();
    if (updateTimeElapsed < SecondsBetweenSamples) {
        return;
    }
    if (!activeProbes.empty()) {
        worldLight->color = Color::Lerp(worldLight->color, BlendNearestProbes(), updateTimeElapsed).WithAlpha(1);
    }
    updateTimeElapsed = 0;
}

/// The nearest probe is weighted by the distance of the farthest, and so on.
Color CLightProbeManager::BlendNearestProbes() {
    const Vec3 camera = cameraController->rootTransform->Position();
    nearest.clear();
    for (const SProbe& probe : activeProbes) {
        nearest.emplace_back(CMath::SqrMagnitudeXZ(probe.position - camera), probe.color);
    }
    std::ranges::sort(nearest, {}, &std::pair<float, Color>::first);
    nearest.resize(std::min<size_t>(nearest.size(), BufferSize));

    Color blend = Color::Clear;
    float sum = 0;
    for (size_t i = 0; i < nearest.size(); ++i) {
        const float weight = nearest[nearest.size() - 1 - i].first;
        blend = blend + nearest[i].second * weight;
        sum += weight;
    }
    return CMath::Approx0(sum) ? nearest.front().second : blend * (1 / sum);
}

} // namespace tramvik
