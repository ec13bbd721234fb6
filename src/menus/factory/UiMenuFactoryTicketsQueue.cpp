#include "menus/factory/UiMenuFactoryTicketsQueue.h"

#include "art/sounds/AudioSound.h"
#include "config/factories/ConfigStaticFactories.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "ui/effects/TweenExtensions.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/prices/UiPriceDisplay.h"
#include "ui/statusbar/StatusBar.h"
#include "ui/statusbar/WarehouseHUD.h"

#include <algorithm>

namespace tramvik {

void CUiMenuFactoryTicketsQueue::Construct(CMainMenu& menu) {
    mainMenu = menu;
}

RectTransform& CUiMenuFactoryTicketsQueue::BuySlotTicket() const {
    return RectOf(*buySlotTicket);
}

void CUiMenuFactoryTicketsQueue::OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) {
    const auto& queue = Factory().MaterialsInQueue();
    const int slots = Factory().QueueSlots();
    for (size_t i = 0; i < tickets.size(); ++i) {
        const STicket& ticket = tickets[i];
        const bool isFilled = i + 1 < queue.size();
        ticket.Rect->Object().SetActive(static_cast<int>(i) < slots);
        ticket.Icon->Object().SetActive(isFilled);
        ticket.Amount->Object().SetActive(isFilled);
        if (isFilled) {
            const EMaterialId product = queue[i + 1]->Id.LocalValue;
            ticket.Icon->SetSprite(SpriteOf(product));
            ticket.Amount->SetText(Format("x{0}", RecipeOf(product).Amount));
        }
    }
    const bool canGrow = slots < CConfigStaticFactories::FactoryMaxQueueSlotCount;
    buySlotTicket->Object().SetActive(canGrow);
    if (canGrow) {
        buySlotTicket->EnableRefresh(true);
        buySlotTicket->SetPrice(ECurrency::HardCurrency, CConfigStaticFactories::FactoryUpgradePrice(slots));
    }
    if (!isInitialSet && queue.size() > before.MaterialsInQueue.size()) {
        ShowNewOrder();
    }
    if (slots > before.QueueSlots) {
        CTweenExtensions::DoSmallPunchScaleXY(*tickets.at(static_cast<size_t>(slots - 1)).Rect);
    }
}

void CUiMenuFactoryTicketsQueue::ShowNewOrder() {
    constexpr int ParticlesPerMaterial = 10;
    const auto& queue = Factory().MaterialsInQueue();
    const size_t slot = std::max<size_t>(queue.size(), 2) - 2;
    RectTransform& ticket = *tickets.at(slot).Rect;
    CTweenExtensions::DoSmallPunchScaleXY(ticket);
    const float moveSpeedMod = 1 + 1.5f * static_cast<float>(slot) / CConfigStaticFactories::FactoryMaxQueueSlotCount;
    for (const auto& required : RecipeOf(queue.back()->Id.LocalValue).RequiredMaterials) {
        mainMenu->StatusBar->WarehouseHUD->EmitParticlesFromWarehouseToFactory(
            {required.Id, ParticlesPerMaterial, ticket}, 0.1f, moveSpeedMod);
    }
}

void CUiMenuFactoryTicketsQueue::button_AddSlot() {
    if (Factory().QueueSlots() >= CConfigStaticFactories::FactoryMaxQueueSlotCount) {
        return;
    }
    const int price = CConfigStaticFactories::FactoryUpgradePrice(Factory().QueueSlots());
    if (!facade->Currency->HaveCurrency({ECurrency::HardCurrency, price})) {
        mainMenu->MenuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, price);
        return;
    }
    const auto buy = [this, price] {
        if (facade->Factories->RequestFactoryUpgrade(Factory(), price, &BuySlotTicket()) ==
            EDispatcherErrorState::NotEnoughHc) {
            mainMenu->MenuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, price);
        } else {
            PlaySound(EAudioSound::FactoryTicket);
        }
    };
    mainMenu->MenuManagerGlobal->TryOpenHardCurrencyConfirmMenu(Bind(this, buy), Unowned([price] { return price; }), {},
                                                                "ConfirmHardCurrency.Factory.BuySlot");
}

} // namespace tramvik
