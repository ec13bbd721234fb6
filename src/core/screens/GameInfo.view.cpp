#include "core/screens/GameInfo.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CGameInfo& CGameInfo::Build(GameObject& root) {
    auto& info = root.Add<CGameInfo>();
    const auto line = kit::Node(root).Row("SmallPrint", theme::GapLarge).Hug().At(anchor::Bottom, {0, -2});
    auto& group = line.Add<CanvasGroup>();
    group.SetAlpha(0.35f);
    group.SetBlocksRaycasts(false);

    const TextStyle style = theme::Type(theme::SmallestType, FontWeight::Medium, theme::Ink).Untrusted();
    info.gameVersion = line.Label("Version", style);
    const auto fps = line.Label("Fps", style);
    info.fpsCounter = fps.Add<CFpsCounter>(fps.Get<Label>());
    return info;
}

} // namespace tramvik
