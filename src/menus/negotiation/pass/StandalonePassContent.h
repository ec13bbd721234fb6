#pragma once

#include "menus/passes/track/EventPassSideBar.h"
#include "menus/passes/track/TransportPassRewardsContent.h"

namespace tramvik {

/// The mini-game's pass.
class CStandalonePassContent final : public CTransportPassRewardsContent {
public:
    static CStandalonePassContent& Build(GameObject& root);
};

/// Shows the mini-game's banner.
class CStandaloneMiniGamePassSideBar final : public CEventPassSideBar {
public:
    static CStandaloneMiniGamePassSideBar& Build(GameObject& root);

private:
    void OnBuy() override;
};

} // namespace tramvik
