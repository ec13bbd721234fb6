#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class CMenuSafesCurrencyField;

/// The player's tools, one of which is in hand.
class CMenuSafesCurrencyFieldsManager final : public UiComponent {
public:
    static CMenuSafesCurrencyFieldsManager& Build(GameObject& root);

    void Init(CMenuLiveEventMiniGameSafes& tab);
    void Repaint();
    void Deactivate();

    void SetSelectedCurrency(ECurrency currency);
    /// The hammer.
    void SetSelectedDefaultCurrency() { SetSelectedCurrency(ECurrency::MiniGameSafesHammer); }
    CMenuSafesCurrencyField& SelectedCurrencyField() const { return *selectedField; }
    /// Null, and an error, for a currency that is no tool.
    CMenuSafesCurrencyField* GetField(ECurrency currency) const;
    /// Leads the player to whatever sells tools now.
    void GetMore();

    /// Also when it was selected already.
    CEvent<ECurrency> OnCurrencySelected;

private:
    std::vector<Ref<CMenuSafesCurrencyField>> currencies;
    Ref<CMenuSafesCurrencyField> selectedField;
    Ref<CMenuLiveEventMiniGameSafes> parent;
};

} // namespace tramvik
