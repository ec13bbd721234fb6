#pragma once

#include "services/analytics/AnalyticsBridge.h"

#include <optional>

namespace tramvik {

/// What the catalogue remembers for one run of the program. What must outlast the run is in the preferences.
struct SAnalyticsRun {
    /// Made, and the user properties reset, on first use.
    static SAnalyticsRun& Current();

    CAnalyticsBridge bridge;
    std::optional<bool> isFirstStart;
    /// When each timed funnel last moved, in seconds since the start.
    float lastTechnicalFlowTime = 0;
    float lastFirstTimeGameProgressTime = 0;
    int lastLoggedBrightness = -1;
};

} // namespace tramvik
