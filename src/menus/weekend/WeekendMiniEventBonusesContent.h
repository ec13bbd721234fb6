#pragma once

#include "menus/weekend/WeekendMiniEventBoosterItem.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;
class CUiCountdown;
class Container;

/// Covers the bonuses once the event is over, while its leaderboard's results wait.
class CWeekendMiniEventEndedOverlay final : public UiComponent {
public:
    static CWeekendMiniEventEndedOverlay& Build(GameObject& root);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Init();
    void Set(bool state);

private:
    Ref<CUiCountdown> countdown;
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
};

/// The bonuses of the weekend, a card each.
class CWeekendMiniEventBonusesContent final : public CTabContent {
public:
    using CWeekendMiniEventBonusesLayout = CUiPooledLayout<CWeekendEventBonusData>;

    static CWeekendMiniEventBonusesContent& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;
    /// Every second, while the menu is open.
    void OnCountdownTick();

private:
    void SetItems();
    bool HasStarted() const;

    Ref<CWeekendMiniEventBonusesLayout> pool;
    Ref<GameObject> lockedOverlay;
    Ref<CWeekendMiniEventEndedOverlay> endedOverlay;
    Ref<Container> diContainer;
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
};

} // namespace tramvik
