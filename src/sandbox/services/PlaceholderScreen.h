#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

#include <string>

namespace tramvik {
class Label;
class Slider;
} // namespace tramvik

namespace tramvik::sandbox {

/// What a stand-in's question shows. All but the detail are text keys.
struct SPlaceholderQuestion {
    std::string name;
    std::string title;
    std::string emoji;
    std::string content;
    std::string detail;
    std::string confirm;
};

/// What a stand-in shows, over the whole game, where a real service would show a screen of its own.
class CPlaceholderScreen final : public Component {
public:
    /// Answers true when it is confirmed and false when it is closed.
    static void Ask(const SPlaceholderQuestion& question, Action<bool> onDone);
    /// Answers true when it has run to its end and false when it is closed before.
    static void PlayVideo(float seconds, Action<bool> onDone);

private:
    static CPlaceholderScreen& Open(const std::string& name, Action<bool> onDone);
    void OnDestroy() override;
    Routine CancelOnBack();
    Routine CountDown(float seconds, Ref<Slider> progress, Ref<Label> countdown);
    void Confirm() { Finish(true); }
    void Cancel() { Finish(false); }
    void Finish(bool answer);

    Action<bool> onAnswer;
};

} // namespace tramvik::sandbox
