#include "core/screens/NetworkStatusGraphics.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CNetworkStatusGraphics& CNetworkStatusGraphics::Build(GameObject& root) {
    auto& graphics = root.Add<CNetworkStatusGraphics>();
    const auto sign = kit::Node(root)
                          .Row("Offline", theme::Gap)
                          .Pad(theme::GapLarge, theme::GapSmall)
                          .Hug()
                          .At(anchor::Top, {0, -128})
                          .Paint(theme::Danger, theme::Round)
                          .Hidden();
    sign.Icon("Icon", theme::IconMedium, "📡").Add<CTweener>(tweenAssets::Pulse());
    sign.Label("Text", theme::OnColor(theme::Strong), "Network.Offline");
    graphics.sign = sign.Add<CanvasGroup>();
    graphics.sign->SetShown(false);
    return graphics;
}

} // namespace tramvik
