#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CNetworkReachability;
class CanvasGroup;

/// A sign at the top of the screen while the device is offline.
class CNetworkStatusGraphics final : public Component {
public:
    static CNetworkStatusGraphics& Build(GameObject& root);

    void Construct(CNetworkReachability& networkReachability);

private:
    void OnStatusChanged(bool online);

    Ref<CanvasGroup> sign;
};

} // namespace tramvik
