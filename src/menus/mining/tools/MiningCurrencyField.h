#pragma once

#include "menus/liveevent/minigame/MiniGameToolField.h"

namespace tramvik {

class CMiningCurrenciesManager;

/// One tool of the mine.
class CMiningCurrencyField final : public CMiniGameToolField {
public:
    static CMiningCurrencyField& Build(GameObject& root, ECurrency tool, std::string_view noneLeftKey);

    void Init(CMiningCurrenciesManager& manager);
    void ShowTooltip() const override;
};

} // namespace tramvik
