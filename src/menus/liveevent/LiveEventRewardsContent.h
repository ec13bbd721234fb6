#pragma once

#include "menus/passes/track/TransportPassRewardsContent.h"

namespace tramvik {

/// The live event's pass.
class CLiveEventRewardsContent final : public CTransportPassRewardsContent {
public:
    static CLiveEventRewardsContent& Build(GameObject& root);
};

} // namespace tramvik
