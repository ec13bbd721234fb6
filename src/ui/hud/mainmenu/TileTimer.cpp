#include "ui/hud/mainmenu/TileTimer.h"

#include "art/kit/Kit.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

kit::Node UseTileTimer(const kit::Node& tile) {
    tile["Caption"].Hidden();
    tile["Icon"].At(anchor::Top, {0, -10});
    const auto chip = tile.Row("TimeLeft", 0).Hug().Pad(10, 2).At(anchor::Bottom, {0, 10});
    chip.Paint(theme::HudPill, theme::InsetCorner);
    chip.Label("Time", theme::OnColor(theme::SmallStrong.Sized(theme::SmallestType))).Add<CUiCountdown>();
    return chip;
}

} // namespace tramvik
