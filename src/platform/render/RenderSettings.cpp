/*
 * Holds the shared settings, created on first use, and looks up the sample count and shadow map
 * size of a quality level in a table.
 */
#include "platform/render/RenderSettings.h"

#include "platform/base/ProcessState.h"

#include <algorithm>

namespace tramvik {
namespace {

struct QualityLevel {
    int samples;
    int shadowMapSize;
};

constexpr QualityLevel QualityLevels[RenderSettings::QualityLevelCount] = {
    {1, 1024},
    {1, 2048},
    {4, 2048},
    {4, 2048},
};

const ResetHook resetRenderSettings([] { RenderSettings::Current() = {}; });

} // namespace

RenderSettings& RenderSettings::Current() {
    static RenderSettings settings;
    return settings;
}

// Levels out of range are clamped: 7 becomes 3.
void RenderSettings::SetQualityLevel(int level) {
    qualityLevel = std::clamp(level, 0, QualityLevelCount - 1);
    samples = QualityLevels[qualityLevel].samples;
    shadowMapSize = QualityLevels[qualityLevel].shadowMapSize;
}

} // namespace tramvik
