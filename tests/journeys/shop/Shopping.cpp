#include "journeys/shop/Shopping.h"
#include "menus/shop/ShopMenu.h"
#include "navigation/GoToController.h"
#include "support/app/Economy.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"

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

void PayInStore(Journey& game, const std::string& button) {
    game.Tap(button);
    game.Tap("SandboxStore/Confirm");
    game.Wait(0.5f);
    game.Settle();
}

bool ArrowPointsAt(Journey& game, const std::string& name) {
    const Rect target = RectOf(game.Find(name)).ScreenRect();
    const auto isOnTarget = [&](const CHintArrow* arrow) {
        return arrow->IsInUse() && target.Contains(arrow->GetRectTransform().LocalToScreen({0, 0}));
    };
    return std::ranges::any_of(game.Get<CHintArrowController>().Object().FindAllInChildren<CHintArrow>(), isOnTarget);
}

} // namespace tramvik
