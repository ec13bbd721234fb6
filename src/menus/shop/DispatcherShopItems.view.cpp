/*
 * Lays out the cards of the dispatcher tiles and connects their buttons to the purchase methods.
 * Each Build adds its component to the given object, builds the card and keeps references to the
 * parts that SetAppearance() fills in later. Texts, prices and portraits are therefore still blank
 * when Build returns.
 */
#include "menus/shop/DispatcherShopItems.h"

#include "art/kit/Kit.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/prices/UiPriceDisplay.h"

namespace tramvik {

CDispatcherPermanentShopItem& CDispatcherPermanentShopItem::Build(GameObject& root) {
    auto& item = root.Add<CDispatcherPermanentShopItem>();
    item.buyButton =
        BuildPriceButton(item.BuildCard(theme::Sky), "Buy", Bind(&item, &CDispatcherPermanentShopItem::OnBuyButton));
    return item;
}

CDispatcherPermanentShopPack& CDispatcherPermanentShopPack::Build(GameObject& root) {
    auto& item = root.Add<CDispatcherPermanentShopPack>();
    const auto card = item.BuildCard(theme::Sky);
    // Only the empty row for the bonus is made here. Its icon and amount depend on the dispatcher
    // on sale and are set with each repaint.
    const auto bonus = kit::Inset(card, "Bonus").Row(theme::GapSmall).Pad(theme::GapSmall).Align(anchor::Center);
    item.currencyRewardIcon = bonus.Icon("Icon", theme::IconMedium);
    item.currencyRewardText = bonus.Label("Amount", theme::Heading);
    item.BuildBuyButton(card, kit::Role::Confirm, Bind(&item, &CDispatcherPermanentShopPack::OnBuyButton));
    return item;
}

CDispatcherForAdShopItem& CDispatcherForAdShopItem::Build(GameObject& root) {
    constexpr int UnlockLevel = 2;
    auto& item = root.Add<CDispatcherForAdShopItem>();
    const auto card = item.BuildCard(theme::Sky);
    item.BuildBuyButton(card, kit::Role::Special, Bind(&item, &CDispatcherForAdShopItem::OnBuyButton));
    // The lock covers the card until level 2, and the flag records that the unlocking has been
    // seen.
    item.BuildLock(card, UnlockLevel, ECustomPlayerData::DispatcherForAdUnlockSeen);
    return item;
}

CDispatcherTemporaryShopPack& CDispatcherTemporaryShopPack::Build(GameObject& root) {
    auto& item = root.Add<CDispatcherTemporaryShopPack>();
    const auto card = item.BuildCard(theme::Lilac, 440);
    for (const float x : {-135.0f, 0.0f, 135.0f}) {
        // The portraits are stored from left to right, and SetAppearance() fills them by index, so
        // this order is also the order of the pack's dispatchers.
        const Ref<Image> portrait = card["Art"].Icon("Portrait", 140).At(anchor::Center, {x, 0});
        item.visuals.push_back(portrait);
    }
    item.BuildBuyButton(card, kit::Role::Confirm, Bind(&item, [&item] {
                            item.BuyForRealMoney(ProductId, Bind(&item, &CDispatcherTemporaryShopPack::Grant));
                        }));
    return item;
}

CDispatcherTemporaryShopItem& CDispatcherTemporaryShopItem::Build(GameObject& root, EDispatcher dispatcher) {
    auto& item = root.Add<CDispatcherTemporaryShopItem>();
    // Dispatcher() returns this id, so until it is set the tile stands for None.
    item.id = dispatcher;
    const auto card = item.BuildCard(theme::Sky, 400);
    item.shortPrice = BuildPriceButton(card, "BuyShort", Bind(&item, [&item] { item.OnBuyButton(false); }));
    item.longPrice = BuildPriceButton(card, "BuyLong", Bind(&item, [&item] { item.OnBuyButton(true); }));
    // The base class knows a single buy button. This tile has two, so the short one takes that
    // place, and prices are painted through shortPrice and longPrice.
    item.buyButton = item.shortPrice->Object();
    return item;
}

} // namespace tramvik
