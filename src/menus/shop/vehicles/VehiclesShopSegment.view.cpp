#include "menus/shop/vehicles/VehiclesShopSegment.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "menus/shop/tiles/ShopTile.h"
#include "menus/shop/vehicles/ShopMenuScrewBoxes.h"
#include "menus/shop/vehicles/ShopMenuVehicleBox.h"

namespace tramvik {

CVehiclesShopSegment& CVehiclesShopSegment::Build(GameObject& root) {
    constexpr Vec2 Whole{350, shop::TileHeight};
    constexpr Vec2 Half{Whole.x, shop::HalfTileHeight};
    auto& segment = root.Add<CVehiclesShopSegment>();
    const auto row = shop::TileRow(root);
    const auto screws = row.Column("ScrewBoxes", shop::TileGap);
    segment.screwBoxFree = screws.Part<CShopMenuScrewBox>("ScrewBox", Half);
    segment.screwBoxBig = screws.Part<CShopMenuScrewBoxBig>("BigScrewBox", Half);

    using enum EProductId;
    using Seen = ECustomPlayerData;
    constexpr int Advanced = CConfigStaticStoreSortiment::ADVANCED_VEHICLE_BOX_UNLOCK_LEVEL;
    constexpr int Premium = CConfigStaticStoreSortiment::PREMIUM_VEHICLE_BOX_UNLOCK_LEVEL;
    const auto add = [&](std::string name, const CShopMenuVehicleBox::SSetup& setup) {
        return row.Part<CShopMenuVehicleBox>(std::move(name), Whole, setup);
    };
    // clang-format off
    //                                                     for cash                for keys                shown unlocked  seen flag                           colour           contents
    segment.vehicleBox         = add("VehicleBox",         {VehicleBoxHard,         VehicleBoxKeys,         0,    0,        Seen::None,                         theme::Navigate, {"🚚", "🚛"}});
    segment.advancedVehicleBox = add("AdvancedVehicleBox", {AdvancedVehicleBoxHard, AdvancedVehicleBoxKeys, 4,    Advanced, Seen::AdvancedVehicleBoxUnlockSeen, theme::Spend,    {"🚂", "🚢"}});
    segment.specialItemBox     = add("SpecialItemBox",     {SpecialItemBoxHard,     SpecialItemBoxKeys,     14,   18,       Seen::SpecialItemsBoxUnlockSeen,    theme::Confirm,  {"⚙️", "🔧"}});
    segment.premiumVehicleBox  = add("PremiumVehicleBox",  {PremiumVehicleBox,      None,                   4,    Premium,  Seen::None,                         theme::Special,  {"🚄", "✈️"}});
    // clang-format on
    return segment;
}

} // namespace tramvik
