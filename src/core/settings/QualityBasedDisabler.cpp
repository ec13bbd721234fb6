#include "core/settings/QualityBasedDisabler.h"

#include "core/settings/SettingsData.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CQualityBasedDisabler::OnEnable() {
    CSettingsDataVideo& video = CSettingsData::Instance().Video;
    video.OnQualityChange += Bind(this, &CQualityBasedDisabler::ApplyQuality);
    ApplyQuality(video.Quality());
}

void CQualityBasedDisabler::OnDisable() {
    if (!CSettingsData::IsNull()) {
        CSettingsData::Instance().Video.OnQualityChange -= Bind(this, &CQualityBasedDisabler::ApplyQuality);
    }
}

void CQualityBasedDisabler::ApplyQuality(EQualitySettings quality) {
    const bool shown = quality >= minimumQualityLevel &&
                       (quality <= maximumQualityLevel || maximumQualityLevel == EQualitySettings::None);
    for (const Ref<GameObject>& object : objects) {
        if (object) {
            object->SetActive(shown);
        } else {
            CDebug::LogError(Format("An object that {0} should show or hide by quality is gone", Object().Name()));
        }
    }
}

} // namespace tramvik
