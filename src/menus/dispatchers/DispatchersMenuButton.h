#pragma once

#include "platform/scene/Component.h"
#include "ui/hud/mainmenu/MainMenuButton.h"

namespace tramvik {

class CMenuManagerGlobal;
class CMultiImage;
class CPlayerDataDispatchersManager;
class CTweener;
class CUiCountdown;
class GameObject;

/// "3/5": the dispatchers at work out of all, with the total coloured while some are temporary.
class CPopUpIconValueVisualDispatcher final : public Component {
public:
    /// On the object of its label.
    void Set(int busy, int total, bool hasTemporary);
};

/// The main menu's dispatchers tile: how many are at work, whether a load waits, and the time to the next arrival.
class CDispatchersMenuButton final : public Component, public IMainMenuButton {
public:
    static CDispatchersMenuButton& Build(GameObject& root);

    void Construct(CPlayerDataDispatchersManager& dispatchers, CMenuManagerGlobal& globalMenus);
    void Init() override;

private:
    void OnEnable() override;

    void SetAppearance();

    Ref<CPlayerDataDispatchersManager> dispatchersManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMultiImage> icon;
    Ref<CTweener> tweener;
    Ref<CPopUpIconValueVisualDispatcher> valueDisplay;
    Ref<GameObject> countdownObject;
    Ref<GameObject> caption;
    Ref<CUiCountdown> countdown;
    bool isInited = false;
};

} // namespace tramvik
