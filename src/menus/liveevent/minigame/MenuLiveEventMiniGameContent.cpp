#include "menus/liveevent/minigame/MenuLiveEventMiniGameContent.h"

#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "menus/liveevent/LiveEventTabButton.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"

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
    const EMiniGame game = events.CurrentEventConfig()->MiniGame->Type;
    // Another server may have sent no safes.
    const bool isMissing = game == EMiniGame::Safes && !events.MiniGameMediator.Safes->ActiveTier;
    return isMissing ? nullptr : CMiniGameScreenRegistration::Find(game);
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
