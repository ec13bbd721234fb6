/*
 * Imitates a provider: Show either fails at once or opens a fake screen, whose buttons end in
 * Finish, which reports the result, hides the screen and then reports the close.
 */
#include "services/ads/EditorAdsBehaviour.h"

#include "platform/scene/GameObject.h"

namespace tramvik {

void CEditorAdsBehaviour::Init(const SAdCallbacks& callbacks, const std::string&, bool) {
    manager = callbacks;
}

void CEditorAdsBehaviour::Show(EAdUnit, const CustomAdDataPtr&) {
    if (testAdsFail) {
        manager.OnAdFinished({EAdPlayResult::Failed, "TestAd"});
    } else if (testAdDelay > 0) {
        // The delay's size is not used: 0.5 and 10 both wait three seconds.
        StartRoutine(OpenLater());
    } else {
        Open();
    }
}

Routine CEditorAdsBehaviour::OpenLater() {
    constexpr float DelaySeconds = 3;
    co_await WaitSeconds(DelaySeconds);
    Open();
}

void CEditorAdsBehaviour::Open() {
    fakeRewardedAdUi->SetActive(true);
    manager.OnAdOpened();
}

void CEditorAdsBehaviour::Finish(EAdPlayResult result) {
    // The close is still reported when the result is held back.
    if (!testNoAdCallback) {
        manager.OnAdFinished({result, "TestAd"});
    }
    fakeRewardedAdUi->SetActive(false);
    manager.OnAdClosed();
}

} // namespace tramvik
