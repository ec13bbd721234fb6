/*
 * Runs an open placeholder screen until it has its answer. The countdown's end, the back key and
 * the buttons all lead to `Finish`, which removes the screen and passes on the result.
 */
#include "sandbox/services/PlaceholderScreen.h"

#include "engine/localisation/Tr.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/input/Input.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "services/outside/Outside.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace tramvik::sandbox {

Routine CPlaceholderScreen::CountDown(float seconds, Ref<Slider> progress, Ref<Label> countdown) {
    for (float elapsed = 0; elapsed < seconds; elapsed += Time::UnscaledDelta()) {
        progress->SetValue(elapsed / seconds);
        // Rounded up, so with 5 seconds to run it starts at 5 and still shows 1 at 4.2 elapsed.
        countdown->SetText(Tr("Sandbox.Ad.Countdown", static_cast<int>(std::ceil(seconds - elapsed))));
        co_await WaitFrame();
    }
    Confirm();
}

Routine CPlaceholderScreen::CancelOnBack() {
    co_await WaitUntil([] { return Input::WentUp(Key::Escape); });
    Cancel();
}

void CPlaceholderScreen::OnDestroy() {
    Outside().isScreenInFront = false;
}

void CPlaceholderScreen::Finish(bool answer) {
    Object().Destroy();
    // Takes the callback out of the member first, so the call does not rest on a field of the
    // object just destroyed.
    std::exchange(onAnswer, nullptr)(answer);
}

} // namespace tramvik::sandbox
