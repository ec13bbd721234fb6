#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class Label;
class Slider;

/// What is seen during start-up: the title, a line of status and, at times, a download.
class CConnectionScreen final : public Component {
public:
    static CConnectionScreen& Build(GameObject& root);

    /// Either way, the download is hidden.
    void SetActive(bool state);
    void SetLoadingText(const std::string& text);
    void SetActiveDownloadProgress(bool state);
    void SetDownloadProgress(const std::string& text, float progress);

private:
    Ref<Label> loadingText;
    Ref<Label> downloadProgress;
    Ref<Slider> progressSlider;
};

} // namespace tramvik
