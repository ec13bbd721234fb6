#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CStandaloneDeliveryMiniGameContent;
class CStandaloneMiniGamesMenu;
class CTutorialPhaseDeliveryNegotiation;

/// Teaches the mini-game that runs outside live events, inside its menu. It begins anew whenever that opens, until it
/// is done.
class CTutorialControllerStandaloneMiniGame final : public CTutorialControllerBase {
public:
    CTutorialControllerStandaloneMiniGame();
    ~CTutorialControllerStandaloneMiniGame() override;

    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

private:
    std::unique_ptr<CTutorialPhaseDeliveryNegotiation> deliveryNegotiation;
};

/// A first delivery: what the goods cost, and what the client makes of their order.
class CTutorialPhaseDeliveryNegotiation final : public CTutorialPhaseBase<CTutorialControllerStandaloneMiniGame> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    /// For a menu that begins to open.
    void StartTutorial();

private:
    Routine Teach();
    Routine ExplainScreen();
    /// Points at all the goods until they are loaded.
    Routine LoadGoods();
    Routine ExplainOrder();
    /// In this delivery, before a restart perhaps.
    bool HasLoadedGoods() const;
    bool HasPatience() const;
    CStandaloneMiniGamesMenu& Menu() const;
    CStandaloneDeliveryMiniGameContent& Game() const;
};

} // namespace tramvik
