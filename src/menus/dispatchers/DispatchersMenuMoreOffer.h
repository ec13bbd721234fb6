#pragma once

#include "art/kit/Faces.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Dispatcher.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CNextDispatchers;
class CPlayerDataManagerFacade;
class GameObject;

/// The panel of the dispatchers menu that invites the player to hire more. The menu answers its button "Hire".
class CDispatchersMenuMoreOffer final : public UiComponent {
public:
    static CDispatchersMenuMoreOffer& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu);

    void SetActive(bool state);
    void Refresh();
    bool IsNone() const { return isNone; }

private:
    void Set();
    void SetMarker(bool state);
    bool CanAfford(EDispatcher id) const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CNextDispatchers> portraits;
    Ref<kit::ButtonFace> button;
    CUiMarkerWrapper marker;
    bool isNone = true;
    bool isActive = false;
};

} // namespace tramvik
