#include "ui/tags/UiNameTagGarbage.h"

#include "art/kit/Node.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Image.h"
#include "ui/tags/UiNameTagButton.h"
#include "ui/tags/UiNameTagText.h"

namespace tramvik {

CUiNameTagGarbage& CUiNameTagGarbage::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagGarbage>();
    const auto place = tag.BuildContent().Box("Place").Size(88, 104).Solid();
    const auto addLook = [&](ENameTagGarbageState state, const char* name) {
        const auto look = place.Column(name, 0).At(anchor::Bottom);
        tag.states[state] = look.Add<CUiNameTagGarbageState>();
        return look;
    };

    const auto showcase = addLook(ENameTagGarbageState::Showcase, "Showcase");
    const auto bubble = tag.BuildBubble(showcase, 48);
    tag.icon->SetSprite(IconSprite("♻️"));
    tag.looks = {{ENameTagGarbageType::Junkyard, bubble["Icon"]},
                 {ENameTagGarbageType::Container, bubble.Icon("Container", 48, "🎬")}};
    tag.showcaseHover = CUiNameTagAnimationTween(showcase);

    const auto reward = addLook(ENameTagGarbageState::Reward, "Reward");
    const auto found = tag.BuildBubble(reward, 48);
    found["Face"].Tint(theme::Sand);
    found["Tail"].Tint(theme::Sand);
    tag.icon->SetSprite(IconSprite("🎁"));
    tag.rewardHover = CUiNameTagAnimationTween(reward);

    const auto ring = tag.BuildBubble(addLook(ENameTagGarbageState::Waiting, "Waiting")).Pad({12, 12, 8, 24})["Icon"];
    ring.Paint(theme::Track, theme::Round);
    tag.progressImage = ring.Box("Progress").Fill().Paint(theme::Confirm, theme::Round);
    tag.progressImage->SetFillMethod(FillMethod::Clockwise);
    ring.Box("Middle").Fill(Padding::All(6)).Paint(theme::Card, theme::Round);
    ring.Icon("Search", 30, "🔍").At(anchor::Center);

    const auto info = tag.BuildBubble(addLook(ENameTagGarbageState::Info, "Info"), 48);
    tag.icon->SetSprite(IconSprite("⏳"));
    tag.nameTagText = info.Part<CUiNameTagText>("Time", ENameTagTextType::Standard);

    tag.tutorialRectTransform = place;
    root.FindInChildren<CUiNameTagButton>(Inactive::Include)->highlights = {bubble["Face"], bubble["Tail"],
                                                                            found["Face"], found["Tail"]};
    return tag;
}

} // namespace tramvik
