#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Button;
class CMainMenu;
class CPlayerDataManagerFacade;
class CTransportPassMenu;
class CTransportPassTokensDisplay;
class CUiCountdown;
class CanvasGroup;
class GameObject;
class Label;
class RectTransform;

/// The season, the tokens and the way to premium, above both tabs of the transport pass.
class CTransportPassMenuTopBar final : public UiComponent {
public:
    static CTransportPassMenuTopBar& Build(GameObject& root);

    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade);
    void Init(CTransportPassMenu& menu);
    void Set();
    void SetActive(bool state);

    CTransportPassTokensDisplay& Tokens() const { return *tokens; }

    /// What the tutorial points at.
    Ref<RectTransform> buyPremiumButtonTutorialRect;

private:
    Ref<Button> buyPremiumButton;
    Ref<CTransportPassTokensDisplay> tokens;
    Ref<Label> seasonNumber;
    Ref<CUiCountdown> countdown;
    Ref<CTransportPassMenu> parentMenu;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
};

} // namespace tramvik
