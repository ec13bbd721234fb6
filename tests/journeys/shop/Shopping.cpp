#include "journeys/shop/Shopping.h"
#include "menus/shop/ShopMenu.h"
#include "navigation/GoToController.h"
#include "support/app/Economy.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

JourneyOptions Shopper(ELikeABossPreset preset, std::function<void(sandbox::SPlayer&)> arrange) {
    return {.preset = preset, .arrange = [arrange](sandbox::SPlayer& player) {
                Give(player, SCurrency{ECurrency::SoftKey, 1000});
                Give(player, SCurrency{ECurrency::HardCurrency, 5000});
                if (arrange) {
                    arrange(player);
                }
            }};
}

CShopMenu& ShopOf(Journey& game) {
    return *game.Get<CMenuManagerGlobal>().GetMenu<CShopMenu>(EGlobalMenuId::Shop);
}

EShopMenuTab SelectedShopTab(Journey& game) {
    return static_cast<EShopMenuTab>(ShopOf(game).CurrentActiveButton());
}

void OpenShopAt(Journey& game, const std::string& tab) {
    if (!ShopOf(game).IsActive()) {
        game.Tap("ShopHud");
    }
    game.Tap(tab);
    game.Wait(1);
}

void GoToInShop(Journey& game, const CGoToShop::Ptr& request) {
    game.Get<CGoToController>().DoAction(request);
    game.Wait(1.5f);
}

} // namespace tramvik
