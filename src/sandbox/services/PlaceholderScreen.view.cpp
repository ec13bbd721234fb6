/*
 * Builds the two placeholder screens, a question with a confirm button and a video with a
 * countdown. Both start from `Open`, which makes the canvas and stores the callback, and then wire
 * their controls to `Confirm` or `Cancel`. Nothing is returned to the caller; the answer arrives
 * through the callback once the screen ends.
 */
#include "sandbox/services/PlaceholderScreen.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "services/outside/Outside.h"

namespace tramvik::sandbox {

// The reference belongs to the new canvas object, so it holds only until `Finish` destroys that
// object. The callback is stored here, before a caller wires up a button or starts a routine that
// could answer.
CPlaceholderScreen& CPlaceholderScreen::Open(const std::string& name, Action<bool> onDone) {
    constexpr int AboveTheGame = 32'000;
    GameObject& root = Canvas::Create(name, nullptr, AboveTheGame).Object();
    root.KeepAcrossLoads();
    auto& screen = root.Add<CPlaceholderScreen>();
    screen.onAnswer = std::move(onDone);
    // Stays set until `OnDestroy` clears it, so it is also reset when the object goes without an
    // answer.
    Outside().isScreenInFront = true;
    return screen;
}

void CPlaceholderScreen::Ask(const SPlaceholderQuestion& question, Action<bool> onDone) {
    CPlaceholderScreen& screen = Open(question.name, std::move(onDone));
    kit::Scrim(screen.Object());
    const auto dialog = kit::Dialog(kit::Node(screen.Object()).Box("Question"), question.title);
    dialog.close.Get<Button>().OnClick.AddListener(Bind(&screen, &CPlaceholderScreen::Cancel));

    const auto card = kit::Card(dialog.body).Align(anchor::Center);
    card.Icon("Icon", theme::IconHuge, question.emoji.c_str());
    card.Label("Content", theme::Paragraph, question.content);
    // The detail is finished text, such as a price already filled in, so it is marked literal and
    // not passed as a text key like the others.
    card.Label("Detail", theme::Caption, kit::Literal(question.detail));

    const auto confirm = kit::Button(dialog.buttons, "Confirm", kit::Role::Confirm, question.confirm).Grow();
    confirm.Get<Button>().OnClick.AddListener(Bind(&screen, &CPlaceholderScreen::Confirm));
    confirm.Add<DeliberateTaps>();
    // Lets the back key close the question. `PlayVideo` starts no such routine, so there the close
    // button is the way to cancel.
    screen.StartRoutine(screen.CancelOnBack());
}

void CPlaceholderScreen::PlayVideo(float seconds, Action<bool> onDone) {
    constexpr float ContentWidth = 900;
    CPlaceholderScreen& screen = Open("SandboxAd", std::move(onDone));
    const auto backdrop = kit::Node(screen.Object()).Box("Video").Fill().Paint(theme::Ink).Solid();
    const auto close = kit::CloseButton(backdrop).At(anchor::TopRight, {-theme::GapHuge, -theme::GapHuge});
    close.Get<Button>().OnClick.AddListener(Bind(&screen, &CPlaceholderScreen::Cancel));

    const auto content =
        backdrop.Column("Content", theme::GapLarge).Align(anchor::Center).Width(ContentWidth).At(anchor::Center);
    content.Icon("Icon", 2 * theme::IconHuge, "🎬");
    content.Label("Title", theme::OnColor(theme::Title), "Sandbox.Ad.Title");
    content.Label("Hint", theme::Body.Colored(theme::Track), "Sandbox.Ad.Content");
    const auto bar = kit::ProgressBar(content, "Progress");
    const auto countdown = content.Label("Countdown", theme::OnColor(theme::Heading));
    // The routine drives the bar and the label made above, and confirms by itself when the time is
    // up; the video has no confirm button.
    screen.StartRoutine(screen.CountDown(seconds, bar, countdown));
}

} // namespace tramvik::sandbox
