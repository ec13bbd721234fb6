#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/factory/FactoryMenuItem.h"
#include "ui/widgets/lists/UiPooledWidget.h"

namespace tramvik {

class CHintArrowController;
class CUiPriceDisplay;
class Image;
class Label;

/// One slot of the queue: empty, or with the product and the amount of an order.
class CUiMenuFactoryTicket final : public CUiPooledWidget {
public:
    static constexpr Vec2 Size{84, 96};

    static CUiMenuFactoryTicket& Build(GameObject& root);

    void Enable() override;
    void Disable(Action<> onComplete) override;
    /// `None` empties it.
    void SetData(EMaterialId material, int amount);
    void AnimateIn();
    /// `onComplete` does not run if the ticket is returned to its pool meanwhile.
    void AnimateToProductionStartPoint(const RectTransform& target, Action<> onComplete);

    EMaterialId MaterialId() const { return materialId; }
    RectTransform& MaterialSheetParticleTargetPoint() const;

private:
    Ref<RectTransform> ticketGraphics;
    Ref<GameObject> emptyLook;
    Ref<GameObject> filledLook;
    Ref<Image> icon;
    Ref<Label> count;
    EMaterialId materialId = EMaterialId::None;
};

/// The last ticket of the queue, which sells one more slot.
class CUiMenuFactoryBuySlotTicket final : public UiComponent,
                                          public IFactoryMenuItem,
                                          public IMenuPartOpenStart,
                                          public IMenuPartCloseEnd {
public:
    static CUiMenuFactoryBuySlotTicket& Build(GameObject& root, const Action<>& onTap);

    void Construct(CHintArrowController& arrows);
    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before, bool isInitialSet,
                          bool repaintVisuals) override;
    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;
    void Pulse();

    RectTransform& BuySlotParticleSource() const { return GetRectTransform(); }

private:
    Ref<CHintArrowController> hintArrowController;
    Ref<CUiPriceDisplay> price;
    Ref<RectTransform> buyTicketGraphicsRectTransform;
};

} // namespace tramvik
