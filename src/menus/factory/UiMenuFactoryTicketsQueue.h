#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "menus/factory/UiMenuFactoryTicket.h"
#include "playerdata/factories/PlayerDataFactories.h"

#include <deque>
#include <optional>
#include <vector>

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CUiMenuFactory;
class CUiMenuFactoryStatusWindow;

/// The orders that wait, as a row of tickets that runs leftwards from the status window. It follows the factory at
/// its own pace, so that each order is seen to arrive and to leave.
class CUiMenuFactoryTicketsQueue final : public UiComponent,
                                         public IFactoryMenuItem,
                                         public IMenuPartAutoEnable,
                                         public IMenuPartCloseEnd {
public:
    static CUiMenuFactoryTicketsQueue& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CMenuManagerGlobal& globalMenus);
    void Init(CUiMenuFactory& menu, CUiMenuFactoryStatusWindow& status);
    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before, bool isInitialSet,
                          bool repaintVisuals) override;
    void OnMenuCloseEnd() override;
    void PulseBuySlot() { upgradeSlotsTicket->Pulse(); }

    Ref<RectTransform> pointOfHiddenTicketBehindStatusWindow;

private:
    static constexpr float TicketSpacingX = 5;

    /// A place in the row. It opens until it is as wide as a ticket, and closes once that has left.
    struct CTicketRecord {
        Ref<CUiMenuFactoryTicket> TicketObject;
        float Width = 0;
        /// Empty while the slot is free.
        std::string MaterialMakeGuid{};
        float MaterialSetTime = 0;
    };

    void Update() override;
    CPlayerDataFactoryDecorator& Factory() const;
    void UpdateMaxTicketSlots(bool animate);
    void AnimateWidths();
    void RepaintTicketPositions();

    CTicketRecord* GetNextFreeSpot();
    void SetTicket(CTicketRecord& record, const SFactoryMaterial& order);
    void TryProcessNext();
    void ShowMaterialsFlyingTo(const CTicketRecord& record);
    bool IsWaiting(const std::string& guid) const;
    void TryStartProduction();

    void button_AddSlot();
    void BuySlot(CPlayerDataFactoryDecorator& factory, int price);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CUiMenuFactory> factoryMenu;
    Ref<CUiMenuFactoryStatusWindow> statusWindow;
    Ref<CUiMenuFactoryBuySlotTicket> upgradeSlotsTicket;
    Ref<RectTransform> ticketsBar;

    std::optional<CSimplePool<CUiMenuFactoryTicket>> ticketsPool;
    std::vector<CTicketRecord> records;
    /// Orders for which no slot is free yet.
    std::deque<SFactoryMaterial> pendingOrders;
    float lastStartProductionTime = 0;
};

} // namespace tramvik
