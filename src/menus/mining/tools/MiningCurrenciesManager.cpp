#include "menus/mining/tools/MiningCurrenciesManager.h"

#include "art/kit/Node.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/tools/MiningCurrencyField.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/goto/GoToShop.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CMiningCurrenciesManager& CMiningCurrenciesManager::Build(GameObject& root) {
    auto& manager = root.Add<CMiningCurrenciesManager>();
    const kit::Node row = kit::Node(root).Row(theme::GapSmall).Align(anchor::Center);
    manager.fields = {row.Part<CMiningCurrencyField>("Pickaxe", ECurrency::MiniGameMiningPickaxe),
                      row.Part<CMiningCurrencyField>("Dynamite", ECurrency::MiniGameMiningDynamite),
                      row.Part<CMiningCurrencyField>("Drill", ECurrency::MiniGameMiningDrill)};
    return manager;
}

void CMiningCurrenciesManager::Init(CMenuLiveEventMiniGameMining& owner) {
    tab = owner;
    for (const Ref<CMiningCurrencyField>& field : fields) {
        field->Init(*this);
    }
    SetDefaultCurrency();
}

void CMiningCurrenciesManager::Repaint() {
    for (const Ref<CMiningCurrencyField>& field : fields) {
        field->Repaint();
    }
}

void CMiningCurrenciesManager::Deactivate() {
    for (const Ref<CMiningCurrencyField>& field : fields) {
        field->Deactivate();
    }
}

CMiningCurrencyField& CMiningCurrenciesManager::GetField(ECurrency tool) const {
    return **std::ranges::find(fields, tool, [](const auto& field) { return field->Currency(); });
}

void CMiningCurrenciesManager::TrySelect(CMiningCurrencyField& field) {
    if (&field == selected.Get()) {
        return;
    }
    if (field.Currency() == ECurrency::MiniGameMiningPickaxe || tab->Manager().HaveEnoughCurrency(field.Currency())) {
        SwitchCurrency(field);
        return;
    }
    CMenuLiveEventMiniGameMining::ShowTooltip(field.LocalizationNeedMoreKey());
    GetMoreCurrencies();
}

void CMiningCurrenciesManager::SwitchCurrency(CMiningCurrencyField& field) {
    if (&field == selected.Get()) {
        return;
    }
    if (selected) {
        selected->UnSelect();
    }
    selected = field;
    selected->Select();
}

bool CMiningCurrenciesManager::HasEnoughPickaxes() const {
    return tab->Manager().HaveEnoughCurrency(ECurrency::MiniGameMiningPickaxe);
}

void CMiningCurrenciesManager::GetMoreCurrencies() {
    for (const auto& set :
         tab->PlayerDataFacade->Store->GetOffersByPlacement(EDynamicOfferPlacement::LiveEventMiniGameBoosters)) {
        if (set->First().RemainingBuys > 0) {
            tab->MenuManagerGlobal->OpenMiniGameBoostersMenu(EMiniGame::Mining);
            return;
        }
    }
    if (!TryGoToPickaxesInShop()) {
        CMenuLiveEventMiniGameMining::ShowTooltip("Shop.Offerwall.NotAvailableTooltip");
    }
}

bool CMiningCurrenciesManager::TryGoToPickaxesInShop() {
    const auto* shop = tab->MenuManagerGlobal->GetMenu<CShopMenu>(EGlobalMenuId::Shop);
    for (const std::string& guid : shop->SpecialOffers().GetAllOffersGuids()) {
        const auto set = tab->PlayerDataFacade->Store->GetDynamicOfferSet(guid);
        const auto hasPickaxes = [](const CDataDynamicOffer& offer) {
            return std::ranges::count(offer.Currencies, ECurrency::MiniGameMiningPickaxe, &SCurrency::Id) > 0;
        };
        if (set && hasPickaxes(set->First())) {
            tab->GotoController->DoAction(
                std::make_shared<CGoToShop>()->SetGoToSpecialOfferByName(set->First().OfferName));
            return true;
        }
    }
    return false;
}

} // namespace tramvik
