#include "ui/tags/UiNameTagManagerWorld.h"

#include "ui/tags/UiNameTagGarbage.h"
#include "world/tags/UiNameTagPlaces.h"
#include "world/tags/UiNameTagStoryContract.h"

namespace tramvik {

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
