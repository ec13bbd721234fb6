#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class CMenuLiveEventMiniGameMining;
class CMiningCurrencyField;

/// The player's tools, one of which the next tap on the board uses.
class CMiningCurrenciesManager final : public UiComponent {
public:
    static CMiningCurrenciesManager& Build(GameObject& root);

    void Init(CMenuLiveEventMiniGameMining& owner);
    void Repaint();
    void Deactivate();

    /// The pickaxe.
    void SetDefaultCurrency() { SwitchCurrency(*fields.front()); }
    /// Offers more instead when the player has none, but for the pickaxe.
    void TrySelect(CMiningCurrencyField& field);
    CMiningCurrencyField& SelectedCurrency() const { return *selected; }
    CMiningCurrencyField& GetField(ECurrency tool) const;
    bool HasEnoughPickaxes() const;
    /// Leads the player to whatever sells tools now.
    void GetMoreCurrencies();

    CMenuLiveEventMiniGameMining& Tab() const { return *tab; }

private:
    void SwitchCurrency(CMiningCurrencyField& field);

    /// The default one first.
    std::vector<Ref<CMiningCurrencyField>> fields;
    Ref<CMiningCurrencyField> selected;
    Ref<CMenuLiveEventMiniGameMining> tab;
};

} // namespace tramvik
