#pragma once

#include "engine/menus/MenuBase.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CPlayerDataStandaloneMiniGamesManager;
class CStandaloneMiniGamePointsDisplay;
class Container;

/// The screen of one stand-alone mini-game, which fills the menu's gameplay tab.
class CBaseStandaloneMiniGameContent : public UiComponent {
public:
    /// Once, with the services in place. Call it first.
    virtual void Init(CPlayerDataStandaloneMiniGamesManager& manager, CStandaloneMiniGamePointsDisplay& pointsDisplay);
    /// A hidden screen stays active: stop here whatever runs.
    virtual void SetActive(bool state) { isActive = state; }
    /// The season's play is over, and its rewards can still be claimed.
    virtual void OnGameFinished() = 0;

    bool IsActive() const { return isActive; }

protected:
    Ref<CPlayerDataStandaloneMiniGamesManager> Manager;
    Ref<CStandaloneMiniGamePointsDisplay> PointsDisplay;

private:
    bool isActive = false;
};

/// The tab of the running mini-game, whose screen is made once, together with the menu.
class CStandaloneGameplayTabContent final : public CTabContent {
public:
    static CStandaloneGameplayTabContent& Build(GameObject& root);

    void Construct(CPlayerDataStandaloneMiniGamesManager& manager, Container& container);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;

    /// Null when another mini-game runs: `GetCurrentMiniGameContent<CStandaloneDeliveryMiniGameContent>()`.
    template <class T> T* GetCurrentMiniGameContent() const { return dynamic_cast<T*>(currentMiniGame.Get()); }

private:
    Ref<CPlayerDataStandaloneMiniGamesManager> miniGamesManager;
    Ref<Container> diContainer;
    Ref<CBaseStandaloneMiniGameContent> currentMiniGame;
};

} // namespace tramvik
