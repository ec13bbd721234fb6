#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"

#include "art/kit/Node.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/tools/MenuSafesCurrencyField.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/safes/MenuSafeLogger.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/goto/GoToShop.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CMenuSafesCurrencyFieldsManager& CMenuSafesCurrencyFieldsManager::Build(GameObject& root) {
    auto& manager = root.Add<CMenuSafesCurrencyFieldsManager>();
    const kit::Node row = kit::Node(root).Row(theme::Gap).Align(anchor::Left);
    const auto addField = [&](const char* name, ECurrency tool) {
        // The place stays when a field is lifted over the highlight.
        const kit::Node place = row.Box(Format("{0}Place", name)).Size(CMenuSafesCurrencyField::Size);
        manager.currencies.push_back(place.Part<CMenuSafesCurrencyField>(name, tool));
    };
    addField("Hammer", ECurrency::MiniGameSafesHammer);
    addField("Bomb", ECurrency::MiniGameSafesBomb);
    addField("Drill", ECurrency::MiniGameSafesDrill);
    addField("Lightning", ECurrency::MiniGameSafesLightning);
    return manager;
}

void CMenuSafesCurrencyFieldsManager::Init(CMenuLiveEventMiniGameSafes& tab) {
    parent = tab;
    for (const Ref<CMenuSafesCurrencyField>& field : currencies) {
        field->Init(tab, *this);
    }
    SetSelectedDefaultCurrency();
}

void CMenuSafesCurrencyFieldsManager::Repaint() {
    for (const Ref<CMenuSafesCurrencyField>& field : currencies) {
        field->Repaint();
    }
}

void CMenuSafesCurrencyFieldsManager::Deactivate() {
    for (const Ref<CMenuSafesCurrencyField>& field : currencies) {
        field->Deactivate();
    }
}

CMenuSafesCurrencyField* CMenuSafesCurrencyFieldsManager::GetField(ECurrency currency) const {
    const auto field =
        std::ranges::find(currencies, currency, [](const auto& candidate) { return candidate->Currency(); });
    if (field == currencies.end()) {
        CMenuSafeLogger::LogError(Format("Can't find currency field with id {0}", currency),
                                  &parent->Locator().Random());
        return nullptr;
    }
    return field->Get();
}

void CMenuSafesCurrencyFieldsManager::SetSelectedCurrency(ECurrency currency) {
    CMenuSafesCurrencyField* field = GetField(currency);
    if (!field) {
        return;
    }
    if (selectedField) {
        selectedField->UnSelect();
    }
    selectedField = field;
    selectedField->SetAsSelected();
    OnCurrencySelected.Invoke(currency);
}

void CMenuSafesCurrencyFieldsManager::GetMore() {
    for (const auto& set :
         parent->PlayerDataFacade->Store->GetOffersByPlacement(EDynamicOfferPlacement::LiveEventMiniGameBoosters)) {
        if (set->First().RemainingBuys > 0) {
            parent->MenuManagerGlobal->OpenMiniGameBoostersMenu(EMiniGame::Safes);
            return;
        }
    }
    if (!TryGoToHammersInShop()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Shop.Offerwall.NotAvailableTooltip");
    }
}

bool CMenuSafesCurrencyFieldsManager::TryGoToHammersInShop() {
    const auto* shop = parent->MenuManagerGlobal->GetMenu<CShopMenu>(EGlobalMenuId::Shop);
    for (const std::string& guid : shop->SpecialOffers().GetAllOffersGuids()) {
        const auto set = parent->PlayerDataFacade->Store->GetDynamicOfferSet(guid);
        const auto hasHammers = [](const CDataDynamicOffer& offer) {
            return std::ranges::count(offer.Currencies, ECurrency::MiniGameSafesHammer, &SCurrency::Id) > 0;
        };
        if (set && hasHammers(set->First())) {
            parent->GotoController->DoAction(
                std::make_shared<CGoToShop>()->SetGoToSpecialOfferByName(set->First().OfferName));
            return true;
        }
    }
    return false;
}

} // namespace tramvik
