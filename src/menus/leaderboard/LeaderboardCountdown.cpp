#include "menus/leaderboard/LeaderboardCountdown.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

CLeaderboardCountdown& CLeaderboardCountdown::Build(GameObject& root) {
    auto& timer = root.Add<CLeaderboardCountdown>();
    const auto chip = kit::Node(root).Row(theme::GapSmall).Pad(theme::GapLarge, theme::GapSmall).Align(anchor::Center);
    chip.Paint(theme::Card, theme::Round);
    timer.description = chip.Label("Description", theme::Caption);
    chip.Icon("Icon", theme::IconSmall, "⏳");
    timer.countdown = chip.Label("Time", theme::SmallStrong).Add<CUiCountdown>();
    return timer;
}

void CLeaderboardCountdown::Init(ILeaderboardCountdownProvider& provider) {
    countdownProvider = provider;
    const auto twoParts = [](std::int64_t secondsLeft) {
        return CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(secondsLeft);
    };
    countdown->Init(Bind(this, twoParts));
}

void CLeaderboardCountdown::SetActive(bool state) {
    const bool isRunning = state && countdownProvider->GetEndTime() > CBaseGameShortcut::EpochTime();
    Show(isRunning);
    if (isRunning) {
        countdown->SetTargetTime(countdownProvider->GetEndTime());
        const int total = countdownProvider->GetTotalLeaderboards();
        description->SetText(Tr("LiveEvent.Leaderboard.Countdown",
                                total > 1 ? Format("{0}/{1}", countdownProvider->GetOrderId(), total) : ""));
    }
}

void CLeaderboardCountdown::Show(bool state) {
    Object().SetActive(state);
    countdown->SetEnabled(state);
    if (tokensToHide) {
        tokensToHide->SetActive(!state);
    }
}

} // namespace tramvik
