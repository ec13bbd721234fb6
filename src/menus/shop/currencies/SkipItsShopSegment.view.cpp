#include "menus/shop/currencies/SkipItsShopSegment.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "menus/shop/currencies/CurrencyShopItem.h"
#include "menus/shop/tiles/ShopTile.h"

namespace tramvik {

CSkipItsCurrencyDisplay& CSkipItsCurrencyDisplay::Build(GameObject& root) {
    auto& display = root.Add<CSkipItsCurrencyDisplay>();
    display.BuildPill(ECurrency::SkipItToken, EShopButton::None);
    return display;
}

CShopSkipItsStatus& CShopSkipItsStatus::Build(GameObject& root) {
    auto& status = root.Add<CShopSkipItsStatus>();
    const auto bar = kit::Card(kit::Node(root).Column(0)).Row(theme::GapLarge).Pad(theme::GapLarge, 0);
    bar.Grow().Align(anchor::Center);
    bar.Label("Description", theme::Strong, "ShopMenu.SkipIts.Description");
    status.currencyDisplay = bar.Part<CSkipItsCurrencyDisplay>("YourSkipIts");
    return status;
}

CSkipItsShopSegment& CSkipItsShopSegment::Build(GameObject& root) {
    constexpr float StatusHeight = 84;
    constexpr Vec2 PackSize{320, shop::TileHeight - StatusHeight - shop::TileGap};
    constexpr size_t PackCount = CConfigStaticStoreSortiment::skipItsProducts.size();
    constexpr float Width = PackCount * (PackSize.x + shop::TileGap) - shop::TileGap;

    auto& segment = root.Add<CSkipItsShopSegment>();
    segment.SetWidth(Width, false);
    const auto column = shop::TileRow(root).Column(shop::TileGap);
    segment.status = column.Part<CShopSkipItsStatus>("SkipItsStatus").Size(Width, StatusHeight);
    const auto row = column.Row("Packs", shop::TileGap);
    for (size_t i = 0; i < PackCount; ++i) {
        segment.packs.push_back(row.Part<CShopSkipItsItem>("Pack", PackSize));
    }
    return segment;
}

} // namespace tramvik
