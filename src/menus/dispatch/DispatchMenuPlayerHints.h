#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CanvasGroup;
class GameObject;
class Label;

/// The line of a dispatch menu that says what to do next. It fades in, out and between texts.
class CDispatchMenuPlayerHints final : public UiComponent, public IMenuPartCloseStart {
public:
    static CDispatchMenuPlayerHints& Build(GameObject& root);

    void SetPlayerHasToWaitForVehiclesInContract();
    void SetPlayerHasNoFreeDispatcher();
    void SetPlayerHasNotEnoughMaterial(EMaterialId materialId);
    void SetPlayerHasToSentMaterialForContract(EMaterialId materialId);
    void SetPlayerIsGoingForMaterial(EMaterialId materialId);
    void Hide() { Animate(false); }
    void OnMenuCloseStart() override { Hide(); }

private:
    void Animate(bool show);
    void FadeInNewTextValue(std::string text);

    Ref<CanvasGroup> canvasGroup;
    Ref<Label> infoText;
    std::string localizedContent;
    Tween textChange;
    bool isShown = false;
};

} // namespace tramvik
