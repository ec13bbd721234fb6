#include "crate/menus/MenuWheels.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "crate/menus/CrateRewardCard.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/menus/MenuWheelVehicleGlass.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/Template.h"
#include "protocol/ids/Currency.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"

namespace tramvik {
namespace {

constexpr float WheelCardWidth = 360;

const CMenuRegistration vehicleWheelMenu(CMenuWheelVehicle::Id,
                                         Template<CMenuWheelVehicle>("VehicleWheel", &CMenuWheelVehicle::Build));
const CMenuRegistration screwWheelMenu(CMenuWheelScrew::Id,
                                       Template<CMenuWheelScrew>("ScrewWheel", &CMenuWheelScrew::Build));
const CMenuRegistration specialItemWheelMenu(CMenuWheelSpecialItem::Id,
                                             Template<CMenuWheelSpecialItem>("SpecialItemWheel",
                                                                             &CMenuWheelSpecialItem::Build));

} // namespace

CMenuWheelVehicle& CMenuWheelVehicle::Build(GameObject& root) {
    auto& menu = root.Add<CMenuWheelVehicle>();
    const SParts parts = menu.BuildParts(ECustomPlayerData::BoostedRarityHintSeen);
    menu.card = kit::Node(parts.item).Part<CCrateRewardCard>("Reward", WheelCardWidth);
    menu.glass = CMenuWheelVehicleGlass::Build(menu.card->Cover(), CCrateRewardCard::PictureSize(WheelCardWidth));

    const auto shards = kit::Card(parts.item, "Shards").Column(theme::GapSmall).Pad(theme::Gap).Width(WheelCardWidth);
    const auto bar = kit::ProgressBar(shards, "Collected");
    menu.shards = shards;
    menu.shardBar = bar;
    menu.shardCount = bar["Text"];
    menu.labelShard = shards.Label("Missing", theme::Caption.Wrapped());
    menu.shardNews = kit::Node(root).Label("ShardNews", theme::OnScene(theme::Display)).At(anchor::Top, {0, -50});

    const auto bonus = kit::Amount(kit::Chip(parts.left, "WeekendBonus", theme::Sand), "Screws",
                                   Pictures::Of(ECurrency::LegendaryScrew));
    menu.miniEvent = bonus.Object().Parent();
    menu.miniEventText = bonus["Text"];
    // Its table opens upwards. On a narrow screen the confirm bubble must lie over it.
    const auto regionChoice = kit::Node(parts.controls).Box("RegionChoice").Hug().At(anchor::BottomLeft, {32, 140});
    regionChoice.Object().SetAsFirstSibling();
    menu.dropdownMenu = regionChoice.Part<CDropdownMenuRegion>("Regions");
    return menu;
}

CMenuWheelScrew& CMenuWheelScrew::Build(GameObject& root) {
    auto& menu = root.Add<CMenuWheelScrew>();
    const SParts parts = menu.BuildParts(ECustomPlayerData::RarityHintSeen);
    menu.card = kit::Node(parts.item).Part<CCrateRewardCard>("Reward", WheelCardWidth);
    return menu;
}

CMenuWheelSpecialItem& CMenuWheelSpecialItem::Build(GameObject& root) {
    auto& menu = root.Add<CMenuWheelSpecialItem>();
    menu.cards = menu.BuildParts(ECustomPlayerData::CityBuildingHintSeen).item.Add<CCrateRewardCards>(240);
    return menu;
}

} // namespace tramvik
