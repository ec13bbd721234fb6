/*
 * Sets up the two managers of floating tags, one for the city and one for the world map. Each
 * Build puts its root on the NameTag layer, adds the manager as a component and fills its table,
 * where a row joins a tag type to the template of its view and the number of tags to build ahead.
 * The rows carry pointers to the Build functions, so a new kind of tag needs a static Build and a
 * row in each manager that shows it.
 */
#include "ui/tags/citytags/UiNameTagBuildingApproval.h"
#include "ui/tags/citytags/UiNameTagBuildingState.h"
#include "ui/tags/citytags/UiNameTagCityHall.h"
#include "ui/tags/citytags/UiNameTagCityPromotion.h"
#include "ui/tags/citytags/UiNameTagFactory.h"
#include "ui/tags/citytags/UiNameTagHyperloop.h"
#include "ui/tags/citytags/UiNameTagLiveEvent.h"
#include "ui/tags/citytags/UiNameTagMarked.h"
#include "ui/tags/citytags/UiNameTagSpecialBuildings.h"
#include "ui/tags/nametags/UiNameTagGarbage.h"
#include "ui/tags/nametags/UiNameTagManagerCity.h"
#include "ui/tags/nametags/UiNameTagManagerWorld.h"
#include "ui/tags/worldtags/UiNameTagPlaces.h"
#include "ui/tags/worldtags/UiNameTagStoryContract.h"

namespace tramvik {

namespace {

// The return type drops the concrete class, which lets rows for different tags share one table. T
// needs a static Build that fits the template, and Template<T> has to convert to the template of
// the base.
template <class T> Template<CUiNameTagBase> TagView(const char* name) {
    return Template<T>(name, &T::Build);
}

} // namespace

// The last column adds up to 16 tags, half of them for BuildingState. A row with 0 still registers
// its type, only with nothing built ahead.
CUiNameTagManagerCity& CUiNameTagManagerCity::Build(GameObject& root) {
    using enum ENameTagType;
    root.SetLayer(Layer::NameTag);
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

// Region and Garbage are in the city's table too, with the same views. The counts are kept apart:
// Region has 2 ahead here and 0 there. This table's column adds up to 18.
CUiNameTagManagerWorld& CUiNameTagManagerWorld::Build(GameObject& root) {
    using enum ENameTagType;
    root.SetLayer(Layer::NameTag);
    auto& manager = root.Add<CUiNameTagManagerWorld>();
    // clang-format off
    manager.nameTags = {
        // type            view                                                      built ahead
        {Region,           TagView<CUiNameTagRegion>("RegionTag"),                   2},
        {PlayerCity,       TagView<CUiNameTagPlayerCity>("PlayerCityTag"),           1},
        {BuildingMaterial, TagView<CUiNameTagWorldBuilding>("WorldBuildingTag"),     4},
        {Garbage,          TagView<CUiNameTagGarbage>("WasteTag"),                   2},
        {Contract,         TagView<CUiNameTagContract>("ContractTag"),               4},
        {StoryContract,    TagView<CUiNameTagStoryContract>("StoryContractTag"),     4},
        {Vehicle,          TagView<CUiNameTagVehicle>("VehicleTag"),                 1},
    };
    // clang-format on
    return manager;
}

} // namespace tramvik
