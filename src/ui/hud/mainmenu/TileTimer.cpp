#include "ui/hud/mainmenu/TileTimer.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

kit::Node UseTileTimer(const kit::Node& tile) {
    tile["Caption"].At(anchor::Bottom, {0, 8}).Hidden();
    tile["Icon"].At(anchor::Top, {0, -4});
    const auto chip = tile.Row("TimeLeft", 0).Hug().Pad(10, 1).At(anchor::Bottom, {0, 2});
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
