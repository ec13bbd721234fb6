#include "sandbox/services/PlaceholderScreen.h"

#include "engine/localisation/Tr.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace tramvik::sandbox {

Routine CPlaceholderScreen::CountDown(float seconds, Ref<Slider> progress, Ref<Label> countdown) {
    for (float elapsed = 0; elapsed < seconds; elapsed += Time::UnscaledDelta()) {
        progress->SetValue(elapsed / seconds);
        countdown->SetText(Tr("Sandbox.Ad.Countdown", static_cast<int>(std::ceil(seconds - elapsed))));
        co_await WaitFrame();
    }
    Confirm();
}

void CPlaceholderScreen::Finish(bool answer) {
    Object().Destroy();
    std::exchange(onAnswer, nullptr)(answer);
}

} // namespace tramvik::sandbox
