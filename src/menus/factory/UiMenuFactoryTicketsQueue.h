#pragma once

#include "menus/factory/FactoryMenuItem.h"
#include "platform/base/Rect.h"

#include <vector>

namespace tramvik {

class CMainMenu;
class CPriceButton;
class Image;
class Label;
class RectTransform;
struct CFactoryDataPrototype;

/// The orders that wait behind the one in production, and the ticket that sells one more slot.
class CUiMenuFactoryTicketsQueue final : public CFactoryMenuItem {
public:
    static CUiMenuFactoryTicketsQueue& Build(GameObject& root);

    void Construct(CMainMenu& menu);
    void OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) override;
    RectTransform& BuySlotTicket() const;

private:
    struct STicket {
        Ref<RectTransform> Rect;
        Ref<Image> Icon;
        Ref<Label> Amount;
    };

    void ShowNewOrder();
    void button_AddSlot();

    Ref<CMainMenu> mainMenu;
    Ref<CPriceButton> buySlotTicket;
    std::vector<STicket> tickets;
};

} // namespace tramvik
