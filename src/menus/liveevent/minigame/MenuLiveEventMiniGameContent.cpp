#include "menus/liveevent/minigame/MenuLiveEventMiniGameContent.h"

#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "menus/liveevent/LiveEventTabButton.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"

namespace tramvik {

CMenuLiveEventMiniGameContent& CMenuLiveEventMiniGameContent::Build(GameObject& root) {
    return root.Add<CMenuLiveEventMiniGameContent>();
}

void CMenuLiveEventMiniGameContent::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    facade = managers;
    diContainer = container;
}

const CMiniGameScreenRegistration* CMenuLiveEventMiniGameContent::FindScreen() const {
    const CPlayerDataLiveEventsManager& events = *facade->LiveEvents;
    if (!events.HasMiniGame()) {
        return nullptr;
    }
    const ILiveEventMiniGame* game = events.MiniGameMediator.GetActiveMiniGame();
    return game && game->HasState() ? CMiniGameScreenRegistration::Find(events.CurrentEventConfig()->MiniGame->Type)
                                    : nullptr;
}

void CMenuLiveEventMiniGameContent::Init(CMenuBase& menu) {
    CTabContent::Init(menu);
    const CMiniGameScreenRegistration* screen = FindScreen();
    if (!screen) {
        return;
    }
    dynamic_cast<CMenuLiveEvent&>(menu).GetMiniGameTabButton().SetTabIcon(IconSprite(screen->TabIcon));
    GameObject& object = screen->Content.InstantiateObject(&Object());
    diContainer->InjectTree(object);
    activeMiniGame = object.Get<CMenuLiveEventMiniGameBase>();
    activeMiniGame->Init();
    menu.AddMenuParts(object.FindAllInChildren<IMenuPart>());
}

} // namespace tramvik
