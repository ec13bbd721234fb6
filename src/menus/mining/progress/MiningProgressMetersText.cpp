/*
 * Shows the depth and counts it up in step with the scrolling board. UpdateProgress runs a counter
 * and a pulse side by side, while ShowAtOnce stops both and writes the number directly. Init has
 * to choose the unit before a distance is shown.
 */
#include "menus/mining/progress/MiningProgressMetersText.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CMiningProgressMetersText& CMiningProgressMetersText::Build(GameObject& root) {
    auto& meters = root.Add<CMiningProgressMetersText>();
    const auto pill = kit::Node(root).Paint(theme::HudPill, theme::Round).Pad(theme::GapLarge, theme::GapSmall);
    pill.Row(theme::GapSmall).Align(anchor::Center).Height(theme::SmallButtonHeight);
    pill.Icon("Icon", theme::IconSmall, "⛏️");
    meters.text = pill.Label("Distance", theme::OnColor(theme::Heading));
    return meters;
}

void CMiningProgressMetersText::Init(std::string_view country) {
    distanceLocalizationKey = country == "US" ? "LiveEvent.MiniGame.Mining.Foot" : "LiveEvent.MiniGame.Mining.Meters";
}

void CMiningProgressMetersText::ShowAtOnce(int meters) {
    countMeters = meters;
    // Stopped before the new text is set, because completing the counter may still write its old
    // end value.
    StopProgressAnimate();
    SetDistance(meters);
}

void CMiningProgressMetersText::UpdateProgress(int meters, bool useAnimation) {
    constexpr float SecondsPerMeter = 0.4f;
    constexpr float MaxPulseScale = 1.1f;
    constexpr int PulsesPerMeter = 2;
    StopProgressAnimate();
    const int added = meters - countMeters;
    if (!useAnimation || added <= 0) {
        ShowAtOnce(meters);
        return;
    }
    // From 12 to 15 meters the counter runs 1.2 seconds, and the pulse makes six swings of 0.2
    // seconds. Two swings a meter keep the number even, so the text ends at its normal size.
    pulseScaleTween = tweens::Scale(text->GetTransform(), MaxPulseScale, SecondsPerMeter / PulsesPerMeter)
                          .SetLoops(PulsesPerMeter * added, LoopType::Yoyo);
    metersProgressTween = tweens::Counter(*this, countMeters, meters, SecondsPerMeter * static_cast<float>(added),
                                          Bind(this, &CMiningProgressMetersText::SetDistance));
    // Holds the target from the start, even while the text is still counting.
    countMeters = meters;
}

void CMiningProgressMetersText::StopProgressAnimate() {
    metersProgressTween.Complete();
    pulseScaleTween.Kill();
    text->GetTransform().SetLocalScale(1);
}

void CMiningProgressMetersText::SetDistance(std::int64_t distance) {
    text->SetText(Format("{0}{1}", distance, Tr(distanceLocalizationKey)));
}

} // namespace tramvik
