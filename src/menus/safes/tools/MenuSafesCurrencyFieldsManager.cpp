/*
 * Holds the row of tools and knows which one is selected. Build makes the fields, and Init
 * connects them and selects the hammer, so SelectedCurrencyField may only be used after Init.
 * Every change goes through SetSelectedCurrency, which moves the mark from the old field to the
 * new one and then tells the listeners.
 */
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"

#include "art/kit/Node.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/tools/MenuSafesCurrencyField.h"
#include "playerdata/safes/MenuSafeLogger.h"

namespace tramvik {

CMenuSafesCurrencyFieldsManager& CMenuSafesCurrencyFieldsManager::Build(GameObject& root) {
    auto& manager = root.Add<CMenuSafesCurrencyFieldsManager>();
    const kit::Node row = kit::Node(root).Row(theme::Gap).Align(anchor::Left);
    // Adds to the row and to the list together, so the fields stand on the screen in the order of
    // the calls below.
    const auto addField = [&](const char* name, ECurrency tool, const char* noneLeftKey) {
        // The place stays when a field is lifted over the highlight.
        const kit::Node place = row.Box(Format("{0}Place", name)).Size(CMenuSafesCurrencyField::Size);
        manager.currencies.push_back(place.Part<CMenuSafesCurrencyField>(name, tool, noneLeftKey));
    };
    addField("Hammer", ECurrency::MiniGameSafesHammer, "LiveEvent.MiniGame.Safes.NoHammers");
    addField("Bomb", ECurrency::MiniGameSafesBomb, "LiveEvent.MiniGame.Safes.NoBombs");
    addField("Drill", ECurrency::MiniGameSafesDrill, "LiveEvent.MiniGame.Safes.NoDrills");
    addField("Lightning", ECurrency::MiniGameSafesLightning, "LiveEvent.MiniGame.Safes.NoFlashes");
    return manager;
}

void CMenuSafesCurrencyFieldsManager::Init(CMenuLiveEventMiniGameSafes& tab) {
    parent = tab;
    for (const Ref<CMenuSafesCurrencyField>& field : currencies) {
        field->Init(tab, *this);
    }
    // Comes after the loop because selecting marks a field, which must have been initialised by
    // then.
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

// Compares the currency of each field in turn. Callers must be ready for null.
CMenuSafesCurrencyField* CMenuSafesCurrencyFieldsManager::GetField(ECurrency currency) const {
    const auto field =
        std::ranges::find(currencies, currency, [](const auto& candidate) { return candidate->Currency(); });
    if (field == currencies.end()) {
        CMenuSafeLogger::LogError(Format("The safes show no counter for {0}", currency), &parent->Locator().Random());
        return nullptr;
    }
    return field->Get();
}

void CMenuSafesCurrencyFieldsManager::SetSelectedCurrency(ECurrency currency) {
    CMenuSafesCurrencyField* field = GetField(currency);
    // An unknown currency leaves the old selection as it was, and no listener hears of it.
    if (!field) {
        return;
    }
    // Empty only at the first selection. Choosing the same tool again unmarks and marks the same
    // field, and the event still goes out.
    if (selectedField) {
        selectedField->UnSelect();
    }
    selectedField = field;
    selectedField->SetAsSelected();
    // Last, so that a listener who asks for SelectedCurrencyField gets the new one. From hammer to
    // bomb, the hammer is unmarked, the bomb is marked, and then the bomb is announced.
    OnCurrencySelected.Invoke(currency);
}

void CMenuSafesCurrencyFieldsManager::GetMore() {
    // Asks for hammers whichever field the player tapped.
    parent->GetMoreTools(EMiniGame::Safes, ECurrency::MiniGameSafesHammer);
}

} // namespace tramvik
