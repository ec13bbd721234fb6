#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPasses.h"

namespace tramvik {

class CStandaloneMiniGamesMenu;

/// Leads into the mini-game that runs outside live events: to the game, or to its pass.
class CGoToHandlerStandaloneMiniGame final : public CGoToHandler<CGoToStandaloneMiniGame> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    void EnsureStandaloneMiniGameMenuIsOpened();
    bool CanShowBuyPremiumOffer() const;
    CStandaloneMiniGamesMenu& Menu() const;
};

} // namespace tramvik
