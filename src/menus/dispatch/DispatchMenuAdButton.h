#pragma once

#include "art/kit/Faces.h"
#include "engine/menus/MenuPart.h"
#include "menus/dispatch/TweenFirstNeededController.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

class CDispatchMenuBaseBase;
class CDispatchMenuPoolHandler;
class CNextDispatchers;
class CPlayerDataManagerFacade;
class CTweener;
class CUiPlusIcon;
class GameObject;
class Image;
class Label;

/// The card in a dispatch menu's row that tells what stands between the player and the next trip. It leads to more
/// dispatchers, more vehicles or more material.
class CDispatchMenuAdButton final : public UiComponent, public ITweenFirstNeeded, public IMenuPartCloseStart {
public:
    enum class EAdButtonState { None, Dispatcher, Vehicle, Material };

    static CDispatchMenuAdButton& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init(CDispatchMenuBaseBase& menu, CDispatchMenuPoolHandler& list);
    void OnMenuCloseStart() override;

    void Refresh(bool forceHideButton);
    bool IsVisible() const { return currentState != EAdButtonState::None; }
    EAdButtonState State() const { return currentState; }
    void DoPulse();

    bool RequestTween() const override { return currentState == EAdButtonState::Vehicle; }
    void SetTween(bool state) override;

private:
    EAdButtonState ChooseState() const;
    int MissingMaterialAmount() const;
    void RepaintDispatchers();
    void RepaintMaterial();
    bool CanAfford(EDispatcher id) const;
    void DoGoTo();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CDispatchMenuBaseBase> parentMenu;
    Ref<CDispatchMenuPoolHandler> poolHandler;
    Ref<CNextDispatchers> dispatchersGraphics;
    Ref<GameObject> vehiclesGraphics;
    Ref<Image> adButtonInfoImage;
    Ref<CUiPlusIcon> plusIcon;
    Ref<Label> adText;
    Ref<kit::ButtonFace> button;
    Ref<CTweener> buttonTweener;
    EAdButtonState currentState = EAdButtonState::None;
};

} // namespace tramvik
