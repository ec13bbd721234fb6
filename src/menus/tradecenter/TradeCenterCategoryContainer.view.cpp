/*
 * Builds the fixed parts of a category block, namely the divider, the title and a grid for cards,
 * and gives the shop and trade blocks their card widths and colours. Both Build methods go through
 * BuildBlock, which leaves contentTransform at the grid. The cards come later, from the pool that
 * Init creates under that node.
 */
#include "menus/tradecenter/TradeCenterCategoryContainer.h"

#include "art/kit/Kit.h"
#include "menus/tradecenter/TradeCenterCategoryPool.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "protocol/ids/TradeCenterBuyCategory.h"
#include "protocol/ids/TradeCenterTradeCategory.h"

namespace tramvik {

namespace {

// Stores the enum's number, which is what GetCategoryColor compares with. The given colour serves
// for the lines, and a lighter one for the background.
template <class Category> STradeCenterCategoryColor CategoryColors(Category category, Color color) {
    return {ToUnderlying(category), theme::Lighter(color, 0.35f), color};
}

} // namespace

void CTradeCenterCategoryContainerBase::BuildBlock(float cardWidth) {
    using Item = CTradeCenterCategoryPoolData;
    constexpr float TitleHeight = 56;
    constexpr float CardHeight = 288;
    // Half the spacing on each side puts 20 + 20 = 40 between the cards of neighbouring blocks.
    // Together the margins equal the one CategorySpacing that GetWidthContent adds per block, so
    // the two must change together.
    constexpr float Margin = Item::CategorySpacing / 2;
    const auto block = kit::Node(Object()).Dock(anchor::Left, cardWidth);
    dividerLine = block.Box("Divider").Dock(anchor::Left, 2, {.top = theme::Gap}).Paint(theme::Track);
    titleText =
        block.Label("Title", theme::Heading.Left()).Dock(anchor::Top, TitleHeight, {.left = Margin, .right = Margin});

    const auto cards = block.Box("Cards").Fill({.left = Margin, .right = Margin, .top = TitleHeight});
    auto& grid = cards.Grid({cardWidth, CardHeight}, Item::CardSpacing).Align(anchor::TopLeft).Get<GridLayout>();
    // Two rows, filled downwards, give columns of two cards. GetCountColumns divides by two on the
    // same assumption, so another row count here would make the computed widths wrong.
    grid.SetConstraint(GridConstraint::FixedRowCount, 2);
    grid.SetStartAxis(AxisY);
    contentTransform = cards;
}

CTradeCenterCategoryContainerShop& CTradeCenterCategoryContainerShop::Build(GameObject& root) {
    using enum ETradeCenterBuyCategory;
    auto& block = root.Add<CTradeCenterCategoryContainerShop>();
    block.BuildBlock(CTradeCenterCategoryPoolData::ShopCardWidth);
    block.categoryColors = {CategoryColors(Screws, theme::Sky), CategoryColors(Boxes, theme::Lilac),
                            CategoryColors(Event, theme::Rose), CategoryColors(DailyOffer, theme::Sand)};
    return block;
}

CTradeCenterCategoryContainerTrade& CTradeCenterCategoryContainerTrade::Build(GameObject& root) {
    using enum ETradeCenterTradeCategory;
    auto& block = root.Add<CTradeCenterCategoryContainerTrade>();
    block.BuildBlock(CTradeCenterCategoryPoolData::TradeCardWidth);
    block.categoryColors = {CategoryColors(Screws, theme::Sky), CategoryColors(Currencies, theme::Sand),
                            CategoryColors(Materials, theme::Mint)};
    return block;
}

} // namespace tramvik
