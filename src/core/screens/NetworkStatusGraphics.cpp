#include "core/screens/NetworkStatusGraphics.h"

#include "core/connection/NetworkReachability.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CNetworkStatusGraphics::Construct(CNetworkReachability& networkReachability) {
    networkReachability.OnStatusChanged += Bind(this, &CNetworkStatusGraphics::OnStatusChanged);
}

void CNetworkStatusGraphics::OnStatusChanged(bool online) {
    constexpr float fadeSeconds = 0.15f;
    tweens::Kill(*sign);
    sign->Object().SetActive(true);
    tweens::Fade(*sign, online ? 0 : 1, fadeSeconds).OnComplete(Bind(this, [this, online] {
        sign->Object().SetActive(!online);
    }));
}

} // namespace tramvik
