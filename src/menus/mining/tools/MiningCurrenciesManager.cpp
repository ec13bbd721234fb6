#include "menus/mining/tools/MiningCurrenciesManager.h"

#include "art/kit/Node.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/tools/MiningCurrencyField.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"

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
    tab->GetMoreTools(EMiniGame::Mining, ECurrency::MiniGameMiningPickaxe);
}

} // namespace tramvik
