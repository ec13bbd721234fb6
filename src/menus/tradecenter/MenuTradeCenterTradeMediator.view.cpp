/*
 * Lays a trade out as a row of price, arrow and reward, and hands the nodes to the mediator, which
 * fills them in when it is repainted.
 */
#include "menus/tradecenter/MenuTradeCenterTradeMediator.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

namespace tramvik {

CMenuTradeCenterTradeMediator& CMenuTradeCenterTradeMediator::Build(GameObject& root) {
    constexpr float IconSize = 124;
    // This comes to 124 * 0.8 = 99.2, the size given to the reward icon and to both material
    // icons. The price icon alone is made at the full 124, because SetPriceCurrencyIcon scales it
    // later; building it at 99.2 would shrink it twice.
    constexpr float GoodsSize = IconSize * DefaultCurrencyIconScale;
    constexpr Vec2 GoodsOffset{0, DefaultCurrencyIconPosY};
    constexpr Vec2 AmountOffset{0, -38};
    constexpr auto Bare = CUiMaterialWrapper::EBackground::None;
    auto& goods = root.Add<CMenuTradeCenterTradeMediator>();
    const auto row = kit::Node(root).Fill().Row(0).Pad(theme::GapSmall, 0);

    const auto price = row.Box("Price").Grow(1.5f);
    goods.priceIconImage = price.Icon("Icon", IconSize).At(anchor::Center, GoodsOffset);
    goods.materialPriceIconWrapper =
        price.Part<CUiMaterialWrapper>("Material", GoodsSize, Bare).At(anchor::Center, GoodsOffset);
    goods.currencyAmountText = CUiText(price.Label("Amount", theme::Heading).At(anchor::Center, AmountOffset));
    goods.currencyHaveText = price.Label("Held", theme::Caption).Dock(anchor::Bottom, 44);
    // Repaint switches these off together for a free or video offer. The amount and held labels
    // are children of the price box, so they vanish with it.
    goods.paidGraphics = {price, row.Icon("Arrow", theme::IconSmall, Symbol::Right).Tint(theme::SoftInk)};

    const auto reward = row.Box("Reward").Grow();
    goods.rewardIconImage = reward.Icon("Icon", GoodsSize).At(anchor::Center, GoodsOffset);
    goods.materialRewardIconWrapper =
        reward.Part<CUiMaterialWrapper>("Material", GoodsSize, Bare).At(anchor::Center, GoodsOffset);
    goods.rewardText = reward.Label("Amount", theme::Heading).At(anchor::Center, AmountOffset);
    return goods;
}

} // namespace tramvik
