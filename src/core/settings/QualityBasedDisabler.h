#pragma once

#include "core/settings/SettingsDataVideo.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Keeps objects active only within a range of video qualities.
class CQualityBasedDisabler final : public Component {
public:
    EQualitySettings minimumQualityLevel = EQualitySettings::Low;
    /// `None` for no limit.
    EQualitySettings maximumQualityLevel = EQualitySettings::VeryHigh;
    std::vector<Ref<GameObject>> objects;

private:
    void OnEnable() override;
    void OnDisable() override;
    void ApplyQuality(EQualitySettings quality);
};

} // namespace tramvik
