#include "core/screens/GameInfo.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CGameInfo& CGameInfo::Build(GameObject& root) {
    auto& info = root.Add<CGameInfo>();
    const auto screen = kit::Node(root).Box("SmallPrint").Fill();
    const auto fps = kit::Badge(screen, "Fps", theme::HudPill).At(anchor::Bottom, {0, 2});
    fps.Add<CanvasGroup>().SetBlocksRaycasts(false);
    info.fpsCounter = fps.Add<CFpsCounter>(fps["Text"].Get<Label>());

    // Up the left edge. Counters' marks reach the upper one, and lists that scroll the lower end of this one.
    const TextStyle style = theme::OnScene(theme::Caption.Sized(theme::SmallestType)).Untrusted();
    const auto version = screen.Label("Version", style).At(anchor::TopLeft, {-3, -2});
    version.GetRectTransform().SetPivot(anchor::TopRight);
    version.GetRectTransform().SetLocalEulerAngles({0, 0, 90});
    auto& group = version.Add<CanvasGroup>();
    group.SetAlpha(0.6f);
    group.SetBlocksRaycasts(false);
    info.gameVersion = version;
    return info;
}

} // namespace tramvik
