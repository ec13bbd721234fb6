#include "core/screens/GameInfo.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CGameInfo& CGameInfo::Build(GameObject& root) {
    auto& info = root.Add<CGameInfo>();
    const auto line = kit::Node(root).Row("SmallPrint", theme::GapLarge).Hug().Align(anchor::Bottom);
    line.At(anchor::Bottom, {0, -2}).Add<CanvasGroup>().SetBlocksRaycasts(false);
    const auto fps = kit::Badge(line, "Fps", theme::HudPill);
    info.fpsCounter = fps.Add<CFpsCounter>(fps["Text"].Get<Label>());
    const TextStyle style = theme::Type(theme::SmallestType, FontWeight::Medium, theme::Ink).Untrusted();
    const auto version = line.Label("Version", style);
    version.Add<CanvasGroup>().SetAlpha(0.35f);
    info.gameVersion = version;
    return info;
}

} // namespace tramvik
