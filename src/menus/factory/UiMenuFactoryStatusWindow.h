#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/widgets/UiSlider.h"
#include "engine/widgets/UiText.h"
#include "menus/factory/FactoryMenuItem.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/widgets/effects/UiScaleAnim.h"

namespace tramvik {

class CHintArrowController;
class CUiMenuFactory;
class CUiMenuFactoryStatusWindowSpeedupForAd;
class CUiMenuFactoryStatusWindowSpeedupForCurrency;
class CUiMenuFactoryStatusWindowTicket;

/// What the factory is making and how long that takes, with the two speed-ups.
class CUiMenuFactoryStatusWindow final : public UiComponent, public IFactoryMenuItem, public IMenuPartAutoEnable {
public:
    using EPointAtButtons = CGoToBuilding::CGoToFactory::EPointAtButtons;
    enum class EStatusWindowState { None, Idle, Processing };

    static CUiMenuFactoryStatusWindow& Build(GameObject& root);

    void Construct(CHintArrowController& arrows);
    void Init(CUiMenuFactory& menu);
    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before, bool isInitialSet,
                          bool repaintVisuals) override;
    /// Shows the head of the factory's queue; null shows the idle look.
    void RefreshFactory(const CPlayerDataFactoryDecorator* factory);
    void PointAtButtons(EPointAtButtons buttons);

    /// The output is full, so the order waits.
    bool IsBlocked() const;
    RectTransform& SpeedupButton() const;
    /// Where a ticket goes when its order starts.
    RectTransform& TicketPoint() const { return *ticketPoint; }

private:
    void LateUpdate() override;
    void SetState(EStatusWindowState value);
    void SetMaterial(EMaterialId material, int count);
    void SetActiveBlockedStateObjects(bool state);

    Ref<CHintArrowController> hintArrowController;
    Ref<CUiMenuFactory> factoryMenu;

    Ref<RectTransform> ticketPoint;
    Ref<CUiMenuFactoryStatusWindowTicket> fakeProcessingTicket;
    CUiText countdown;
    CUiSlider fillBar;
    Ref<GameObject> processingElements;
    Ref<GameObject> blockedStateOverlay;
    Ref<CUiMenuFactoryStatusWindowSpeedupForCurrency> speedupForCurrency;
    Ref<CUiMenuFactoryStatusWindowSpeedupForAd> speedupForAd;
    CUiScaleAnim::CUiScaleAnims idleElementAnims;
    CUiScaleAnim::CUiScaleAnims processingElementAnims;

    std::string currentMaterialMakeGuid;
    EStatusWindowState state = EStatusWindowState::None;
};

} // namespace tramvik
