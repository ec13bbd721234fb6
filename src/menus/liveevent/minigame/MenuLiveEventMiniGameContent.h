#pragma once

#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CMenuLiveEventMiniGameBase;
class CMiniGameScreenRegistration;
class CPlayerDataManagerFacade;
class Container;

/// The tab of the running event's mini-game, whose screen is made once, together with the menu.
class CMenuLiveEventMiniGameContent final : public CTabContent {
public:
    static CMenuLiveEventMiniGameContent& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    void Init(CMenuBase& menu) override;

    /// The event has a mini-game, and that has a screen.
    bool IsTabVisible() const { return FindScreen() != nullptr; }
    /// Null when the event has none or another: `GetMiniGame<CMenuLiveEventMiniGameMining>()`.
    template <class T> T* GetMiniGame() const { return dynamic_cast<T*>(activeMiniGame.Get()); }

private:
    const CMiniGameScreenRegistration* FindScreen() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    Ref<CMenuLiveEventMiniGameBase> activeMiniGame;
};

} // namespace tramvik
