/*
 * Builds the city's tag manager and fills its table of tag views. Each row pairs a tag type with
 * the view class that draws it, the name given to TagView and the number of views built ahead.
 * Building states have the largest stock with eight, a few types have one or two, and the rest
 * have none.
 */
#include "ui/tags/UiNameTagManagerCity.h"

#include "city/tags/UiNameTagBuildingApproval.h"
#include "city/tags/UiNameTagBuildingState.h"
#include "city/tags/UiNameTagCityHall.h"
#include "city/tags/UiNameTagCityPromotion.h"
#include "city/tags/UiNameTagFactory.h"
#include "city/tags/UiNameTagHyperloop.h"
#include "city/tags/UiNameTagLiveEvent.h"
#include "city/tags/UiNameTagMarked.h"
#include "city/tags/UiNameTagSpecialBuildings.h"
#include "ui/tags/UiNameTagGarbage.h"
#include "world/tags/UiNameTagPlaces.h"

namespace tramvik {

// A new kind of city tag needs a row here. Keep the row's type equal to the one the view class
// returns from Type(), since the type is stated in both places.
CUiNameTagManagerCity& CUiNameTagManagerCity::Build(GameObject& root) {
    using enum ENameTagType;
    root.SetLayer(Layer::NameTag);
    // The table is assigned after Add returns, so code that runs inside Add can't count on these
    // rows.
    auto& manager = root.Add<CUiNameTagManagerCity>();
    // clang-format off
    manager.nameTags = {
        // type            view                                                         built ahead
        {BuildingState,    TagView<CUiNameTagBuildingState>("BuildingStateTag"),        8},
        {BuildingApproval, TagView<CUiNameTagBuildingApproval>("BuildingApprovalTag"),  1},
        {VehicleBuilding,  TagView<CUiNameTagVehicleBuilding>("VehicleBuildingTag"),    2},
        {Factory,          TagView<CUiNameTagFactory>("FactoryTag"),                    2},
        {CityHall,         TagView<CUiNameTagCityHall>("CityHallTag"),                  1},
        {Coin,             TagView<CUiNameTagCoin>("CoinTag"),                          0},
        {Headquarters,     TagView<CUiNameTagHeadquarters>("HeadquartersTag"),          0},
        {Workshop,         TagView<CUiNameTagWorkshop>("WorkshopTag"),                  0},
        {Hyperloop,        TagView<CUiNameTagHyperloop>("HyperloopTag"),                0},
        {LiveEvent,        TagView<CUiNameTagLiveEvent>("LiveEventTag"),                0},
        {DronePort,        TagView<CUiNameTagDronePort>("DronePortTag"),                0},
        {CityPromo,        TagView<CUiNameTagCityPromotion>("PromotionTag"),            0},
        {TradeCenter,      TagView<CUiNameTagTradeCenter>("TradeCenterTag"),            0},
        {CargoTerminal,    TagView<CUiNameTagCargoTerminal>("CargoTerminalTag"),        0},
        {Garbage,          TagView<CUiNameTagGarbage>("WasteTag"),                      2},
        {Region,           TagView<CUiNameTagRegion>("RegionTag"),                      0},
    };
    // clang-format on
    return manager;
}

} // namespace tramvik
