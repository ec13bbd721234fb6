#include "core/screens/ConnectionScreen.h"

#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"

namespace tramvik {

void CConnectionScreen::SetActive(bool state) {
    Object().SetActive(state);
    SetActiveDownloadProgress(false);
}

void CConnectionScreen::SetLoadingText(const std::string& text) {
    loadingText->SetText(text);
}

void CConnectionScreen::SetActiveDownloadProgress(bool state) {
    progressSlider->Object().SetActive(state);
}

void CConnectionScreen::SetDownloadProgress(const std::string& text, float progress) {
    downloadProgress->SetText(text);
    progressSlider->SetValue(progress);
}

} // namespace tramvik
