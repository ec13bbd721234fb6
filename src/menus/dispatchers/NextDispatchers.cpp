/*
 * Shows up to three portraits of dispatchers and answers whether one of them can be paid for.
 * Build creates a fixed set of icons, and Set switches them on or off to fit the list it is given.
 */
#include "menus/dispatchers/NextDispatchers.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

CNextDispatchers& CNextDispatchers::Build(GameObject& root, float portraitSize) {
    auto& next = root.Add<CNextDispatchers>();
    const auto column = kit::Node(root).Column(0).Align(anchor::Center);
    const auto row = column.Row("Portraits", 0).Align(anchor::Center);
    for (int i = 0; i < 3; ++i) {
        next.icons.push_back(row.Icon("Portrait", portraitSize));
    }
    next.name = column.Label("Name", theme::SmallStrong);
    return next;
}

bool CNextDispatchers::CanPayFor(EDispatcher id, const CPlayerDataCurrencyManager& currencies) {
    for (const CProductBase* product : CConfigStatic::StoreSortiment().DispatcherToProduct(id)) {
        // The first product of this type decides and ends the search; later ones are not compared,
        // even if they cost less. Products of other types are passed over.
        if (const auto* forCurrency = product->As<CProductInternalStore>()) {
            return currencies.HaveCurrency(forCurrency->price);
        }
    }
    return true;
}

void CNextDispatchers::Set(const std::vector<EDispatcher>& ids) {
    // Runs over the icons, not the ids. With one id, icons 1 and 2 are switched off; a fourth id
    // would get no portrait.
    for (size_t i = 0; i < icons.size(); ++i) {
        icons[i]->Object().SetActive(i < ids.size());
        if (i < ids.size()) {
            icons[i]->SetSprite(SpriteOf(ids[i]));
        }
    }
    name->Object().SetActive(ids.size() == 1);
    // The size is checked before front(), so an empty list just clears the text.
    name->SetText(ids.size() == 1 ? NameOf(ids.front()) : "");
}

} // namespace tramvik
