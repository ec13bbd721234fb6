#include "menus/shop/currencies/CurrenciesShopSegment.h"

#include "menus/shop/currencies/OfferwallShopItem.h"
#include "menus/shop/tiles/ShopTile.h"

namespace tramvik {

CCurrenciesShopSegment& CCurrenciesShopSegment::Build(GameObject& root) {
    constexpr Vec2 Whole{320, shop::TileHeight};
    constexpr Vec2 Half{Whole.x, shop::HalfTileHeight};
    constexpr int MoreCashPacks = 4;
    constexpr int CoinPacks = 3;

    auto& segment = root.Add<CCurrenciesShopSegment>();
    const auto row = shop::TileRow(root);
    const auto addPacks = [&](int count) {
        for (int i = 0; i < count; ++i) {
            segment.items.push_back(row.Part<CCurrencyShopItem>("Pack", Whole));
        }
    };
    const auto column = row.Column("SmallPacks", shop::TileGap);
    segment.micropack = column.Part<CCurrencyShopItem>("Pack", Half);
    segment.tinyPackSmall = column.Part<CCurrencyShopItem>("Pack", Half);
    segment.tinyPackBig = row.Part<CCurrencyShopItem>("Pack", Whole);
    addPacks(MoreCashPacks);
    segment.offerwallItem = row.Part<COfferwallShopItem>("Offerwall");
    addPacks(CoinPacks);
    segment.fullContentSize = Whole.x + (MoreCashPacks + CoinPacks) * (shop::TileGap + Whole.x);
    return segment;
}

} // namespace tramvik
