/*
 * Builds the fake ad's dialog with one button for each of three results, and leaves the screen
 * hidden until the provider opens it.
 */
#include "services/ads/EditorAdsBehaviour.h"

#include "art/kit/Kit.h"

namespace tramvik {

CEditorAdsBehaviour& CEditorAdsBehaviour::Build(GameObject& root) {
    auto& ads = root.Add<CEditorAdsBehaviour>();
    const auto screen = kit::Node(root).Fill().Box("TestAd");
    const auto dialog = kit::Dialog(screen, "TestAd.Title");
    // With the dialog's own close button hidden, leaving goes through the buttons below, and so
    // through Finish.
    dialog.close.Hidden();
    dialog.body.Icon("Icon", theme::IconHuge, "🎬");

    const auto addButton = [&](const char* name, kit::Role role, const char* caption, EAdPlayResult result) {
        const auto button = kit::Button(dialog.buttons, name, role, caption).Grow();
        // The result is captured by value because the click comes long after addButton has
        // returned.
        button.Get<Button>().OnClick.AddListener(Bind(&ads, [&ads, result] { ads.Finish(result); }));
    };
    addButton("Complete", kit::Role::Confirm, "TestAd.Complete", EAdPlayResult::Success);
    addButton("CloseEarly", kit::Role::Navigate, "TestAd.Close", EAdPlayResult::Closed);
    addButton("Fail", kit::Role::Danger, "TestAd.Fail", EAdPlayResult::Failed);

    ads.fakeRewardedAdUi = screen.Hidden();
    return ads;
}

} // namespace tramvik
