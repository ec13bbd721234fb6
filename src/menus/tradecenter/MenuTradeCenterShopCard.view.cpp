/*
 * Builds the node tree of a shop card and fills in the references that the card's other methods
 * work on. The picture and words go into the frame's art part, the button with its price, ad and
 * confirmation layers into the foot. Alternatives such as the three kinds of goods are all built
 * once, and each repaint switches between them.
 */
#include "menus/tradecenter/MenuTradeCenterShopCard.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/tradecenter/MenuTradeOfferOverlay.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/CurrencyIcon.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CMenuTradeCenterShopCard& CMenuTradeCenterShopCard::Build(GameObject& root) {
    constexpr float GoodsSize = 132;
    auto& card = root.Add<CMenuTradeCenterShopCard>();
    const auto [art, foot] = card.BuildFrame();

    const auto offer = art.Row("Offer", theme::GapSmall).Fill().Pad(theme::Gap);
    // Wider than high by one gap, which is the room the crate picture takes; the two icons are
    // GoodsSize square.
    const auto goods = offer.Box("Goods").Size(GoodsSize + theme::Gap, GoodsSize);
    card.currencyIcon = goods.Icon("Currency", GoodsSize).Add<CCurrencyIcon>();
    card.materialWrapper = goods.Part<CUiMaterialWrapper>("Material", GoodsSize, CUiMaterialWrapper::EBackground::None);
    card.crateVisual = goods.Part<CCrateRewardVisual>("Crate", GoodsSize + theme::Gap).At(anchor::Center);
    const auto words = offer.Column("Words", 4).Grow().Align(anchor::Center);
    card.amount = words.Label("Amount", theme::Title);
    card.title = words.Label("Title", theme::Strong.Wrapped());
    card.remainingCount = words.Label("Remaining", theme::Caption);
    card.bestDealGraphics =
        kit::Badge(art, "BestDeal", theme::Danger, "TradeCenterMenu.BestDeal").At(anchor::TopLeft, {-8, 8});

    const auto buy = foot.Box("Buy").Height(theme::SmallButtonHeight).Grow().Tappable();
    card.buyButton = buy;
    card.buyButton->OnClick.AddListener(Bind(&card, &CMenuTradeCenterShopCard::OnBuyClick));
    const auto price =
        buy.Part<CPriceButton>("Cost", kit::Role::Confirm, kit::Words(), theme::SmallButtonHeight).Fill();
    // Lets taps on the price fall through to buyButton, whose listener is the one that handles
    // them.
    price.Add<CanvasGroup>().SetBlocksRaycasts(false);
    card.price = price;
    const auto ad = buy.Part<CAdButton>("Ad", theme::SmallButtonHeight).Fill();
    card.adButton = ad;
    // SetButtons switches this group's raycasts per offer, which decides whether the ad button or
    // buyButton gets the tap.
    card.adButtonGroup = ad.Add<CanvasGroup>();
    card.adButtonTweener = ad.Add<CTweener>(tweenAssets::Pulse(), false);
    card.confirmOverlay = buy.Part<CUiConfirmOverlay>("Confirm");

    card.AddSoldOutCover();
    const kit::Node holder(card.holderTransform->Object());
    // Put inside the holder, so that it shrinks and grows with the card when offers are swapped.
    card.overlay = holder.Part<CMenuTradeOfferOverlay>("Cover", holder["Card"].Add<CanvasGroup>());
    return card;
}

} // namespace tramvik
