#include "menus/mining/tools/MiningCurrenciesManager.h"

#include "art/kit/Node.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/auto/AutoMiningContent.h"
#include "menus/mining/tools/MiningCurrencyField.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"

namespace tramvik {

CMiningCurrenciesManager& CMiningCurrenciesManager::Build(GameObject& root) {
    auto& manager = root.Add<CMiningCurrenciesManager>();
    const kit::Node column = kit::Node(root).Column(theme::Gap);
    const auto addField = [&](const char* name, ECurrency tool, const char* noneLeftKey) {
        manager.fields.emplace_back(column.Part<CMiningCurrencyField>(name, tool, noneLeftKey));
    };
    addField("Pickaxe", ECurrency::MiniGameMiningPickaxe, "LiveEvent.MiniGame.Mining.NoPickaxes");
    addField("Dynamite", ECurrency::MiniGameMiningDynamite, "LiveEvent.MiniGame.Mining.NoDynamite");
    addField("Drill", ECurrency::MiniGameMiningDrill, "LiveEvent.MiniGame.Mining.NoDrills");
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
    if (tab->AutoMining().IsProcessing()) {
        // It would spend the tool itself.
        CMenuLiveEventMiniGameMining::ShowTooltip("LiveEvent.MiniGame.AutoMining.BlockManually");
        return;
    }
    if (field.Currency() == ECurrency::MiniGameMiningPickaxe || tab->Manager().HaveEnoughCurrency(field.Currency())) {
        SwitchCurrency(field);
        return;
    }
    GetMoreCurrencies();
    field.ShowTooltip();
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
