#include "ui/hud/mainmenu/TileTimer.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

kit::Node UseTileTimer(const kit::Node& tile) {
    constexpr float Overlap = 5;
    // The chip may be a little wider than the tile.
    tile.Column(-Overlap).Pad({.left = -12, .right = -12, .top = 4, .bottom = 2});
    tile["Caption"].At(anchor::Bottom, {0, 8}).Hidden();
    // The picture takes what the chip leaves, and so shrinks for a second line.
    tile["Icon"].Height(0).Grow();
    const auto chip = tile.Row("TimeLeft", 0).Hug().Pad(10, 1);
    chip.Paint(theme::HudPill, theme::InsetCorner);
    chip.Label("Time", theme::OnColor(theme::SmallStrong.Sized(theme::SmallestType))).Add<CUiCountdown>();
    return chip;
}

std::string TileTimeOf(std::int64_t start, std::int64_t end) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto until = [now](std::int64_t time) {
        return CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(time - now);
    };
    if (now < start) {
        return Tr("LiveEvent.Button.StartsIn") + "\n" + until(start);
    }
    return now < end ? until(end) : Tr("General.Finished");
}

} // namespace tramvik
