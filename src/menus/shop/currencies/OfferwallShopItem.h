#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CHintArrowController;
class CMenuManagerGlobal;
class COfferwallMultiplierSticker;
class CPlayerDataOfferwallManager;

/// Leads to the offerwall, while there is one.
class COfferwallShopItem final : public UiComponent {
public:
    static constexpr float Width = 390;

    static COfferwallShopItem& Build(GameObject& root);

    void Construct(CPlayerDataOfferwallManager& offerwall, CMenuManagerGlobal& menus, CHintArrowController& arrows);
    void Init();
    void SetActive(bool state);
    /// 0 while there is no offerwall.
    float GetWidth() const;
    void Pulse();

private:
    void OnButton();

    Ref<CPlayerDataOfferwallManager> offerwallManager;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CHintArrowController> hintArrowController;
    Ref<COfferwallMultiplierSticker> offerwallMultiplierSticker;
    Ref<RectTransform> hintArrowTarget;
    Tween pulseTween;
};

} // namespace tramvik
