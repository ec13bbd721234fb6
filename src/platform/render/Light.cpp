/*
 * Finds the newest enabled light for a set of layers by searching backwards through a list that
 * enabling appends to and disabling removes from; without a match it gives null.
 */
#include "platform/render/Light.h"

#include <vector>

namespace tramvik {
namespace {

std::vector<Light*> enabledLights;

} // namespace

Light* Light::FindSun(LayerMask layers) {
    for (auto light = enabledLights.rbegin(); light != enabledLights.rend(); ++light) {
        if (((*light)->cullingMask & layers) != LayerMask()) {
            return *light;
        }
    }
    return nullptr;
}

void Light::OnEnable() {
    enabledLights.push_back(this);
}

void Light::OnDisable() {
    std::erase(enabledLights, this);
}

} // namespace tramvik
