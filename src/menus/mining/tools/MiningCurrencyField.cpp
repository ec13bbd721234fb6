#include "menus/mining/tools/MiningCurrencyField.h"

#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"

namespace tramvik {

CMiningCurrencyField& CMiningCurrencyField::Build(GameObject& root, ECurrency tool, std::string_view noneLeftKey) {
    auto& field = root.Add<CMiningCurrencyField>();
    field.BuildFace(tool, noneLeftKey);
    return field;
}

void CMiningCurrencyField::Init(CMiningCurrenciesManager& manager) {
    CMiniGameToolField::Init(manager.Tab(), ECurrency::MiniGameMiningPickaxe,
                             Bind(&manager, [this, &manager] { manager.TrySelect(*this); }),
                             Bind(&manager, &CMiningCurrenciesManager::GetMoreCurrencies));
}

void CMiningCurrencyField::ShowTooltip() const {
    CMenuLiveEventMiniGameMining::ShowTooltip(needMoreKey);
}

} // namespace tramvik
