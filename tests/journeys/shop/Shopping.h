#pragma once

#include "protocol/ids/LikeABossPreset.h"
#include "support/app/Journey.h"
#include "ui/goto/GoToShop.h"

namespace tramvik {

class CShopMenu;

/// A player with plenty of cash and silver keys, changed further by `arrange`.
JourneyOptions Shopper(ELikeABossPreset preset = ELikeABossPreset::PlayerLevel19,
                       std::function<void(sandbox::SPlayer&)> arrange = {});
CShopMenu& ShopOf(Journey& game);
EShopMenuTab SelectedShopTab(Journey& game);
/// Opens the shop by its button, unless it is open, and taps the tab.
void OpenShopAt(Journey& game, const std::string& tab);
/// Sends the request, and lets the strip come to rest.
void GoToInShop(Journey& game, const CGoToShop::Ptr& request);

} // namespace tramvik
