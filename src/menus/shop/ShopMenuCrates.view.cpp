/*
 * Builds the three kinds of crate tile, each as a card with a buy button and a lock. The parts
 * must be in place before the first refresh, since the SetAppearance methods use them without
 * checking.
 */
#include "menus/shop/ShopMenuCrates.h"

#include "art/kit/Kit.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "crate/menus/PityGatchaDisplay.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "protocol/ids/CustomPlayerData.h"

namespace tramvik {

CShopMenuScrewBox& CShopMenuScrewBox::Build(GameObject& root) {
    auto& item = root.Add<CShopMenuScrewBox>();
    const auto card = item.BuildCard(theme::Mist, 300);
    // A plain button rather than a price button, as SetAppearance switches its role, icon and
    // caption between free, video and cooldown.
    item.BuildBuyButton(card, kit::Role::Confirm, Bind(&item, &CShopMenuScrewBox::OnButton));
    item.BuildLock(card, CConfigStaticStoreSortiment::SCREWS_UNLOCK_LEVEL, ECustomPlayerData::ScrewBoxUnlockSeen);
    return item;
}

CShopMenuScrewBoxBig& CShopMenuScrewBoxBig::Build(GameObject& root) {
    auto& item = root.Add<CShopMenuScrewBoxBig>();
    const auto card = item.BuildCard(theme::Mist, 300);
    // SetAppearance asks this button for its CPriceButton part, so it has to be built as a price
    // button.
    item.buyButton = BuildPriceButton(card, "Buy", Bind(&item, &CShopMenuScrewBoxBig::Buy));
    item.BuildLock(card, CConfigStaticStoreSortiment::SCREWS_UNLOCK_LEVEL, ECustomPlayerData::ScrewBoxUnlockSeen);
    return item;
}

CShopMenuVehicleBox& CShopMenuVehicleBox::Build(GameObject& root, const SSetup& setup) {
    auto& item = root.Add<CShopMenuVehicleBox>();
    // Stored as well as used here, because visibility, price and purchase read the setup later on.
    item.box = setup;
    const auto card = item.BuildCard(setup.backdrop, 390);
    item.pityGatchaDisplay = card.Part<CPityGatchaDisplay>("Pity");
    item.buyButton = BuildPriceButton(card, "Buy", Bind(&item, &CShopMenuVehicleBox::Buy));
    item.BuildLock(card, setup.unlockLevel, setup.unlockSeenFlag);
    return item;
}

} // namespace tramvik
