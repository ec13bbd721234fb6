#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Tells crash reports for how long the game has been running.
class CTimeCrashilitcsLogger final : public Component {
private:
    void Update() override;

    int lastLoggedTime = 0;
};

} // namespace tramvik
