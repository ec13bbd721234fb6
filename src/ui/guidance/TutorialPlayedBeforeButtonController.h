#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMenuBase;
class CMenuManagerGlobal;
class CMenuManagerWorld;
class CMenuUnderlay;
class CPlayerDataProgressManager;
class CTutorialHighlight;
class CanvasGroup;

/// Offers a returning player the sign-in, from the end of the first intro until they start to play.
class CTutorialPlayedBeforeButtonController final : public UiComponent {
public:
    static CTutorialPlayedBeforeButtonController& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress, CMenuManagerWorld& worldMenus, CMenuManagerGlobal& globalMenus,
                   CTutorialHighlight& highlight, CMenuUnderlay& underlay);
    void CreatePlayedBeforeButton();

private:
    void LateUpdate() override;
    void UpdatePlayedBeforeButtonStatus();
    void OnAnyMenuOpenStart(CMenuBase& menu);

    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CTutorialHighlight> tutorialHighlight;
    Ref<CMenuUnderlay> menuUnderlay;
    Ref<GameObject> buttonInstance;
    Ref<CanvasGroup> canvasGroup;
};

} // namespace tramvik
