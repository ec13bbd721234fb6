#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Keeps the pointer's drag threshold at about a fiftieth of the screen's width.
class CEventSystem final : public Component {
    void Update() override;

    int screenWidth = 0;
};

} // namespace tramvik
