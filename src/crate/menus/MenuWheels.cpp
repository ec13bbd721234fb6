#include "crate/menus/MenuWheels.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "crate/GameModeDataCrateOpening.h"
#include "crate/menus/CrateRewardCard.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/menus/MenuWheelBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "game/assets/ids/MenuDescriptionId.h"
#include "game/audio/AudioController.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/dropdowns/DropdownMenus.h"
#include "ui/managers/MenuManagerCrateOpening.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {
namespace {

constexpr int ShardsPerVehicle = CConfigStaticVehicle::ShardsRequiredToObtainVehicle;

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
    const SParts parts = menu.BuildParts(340);
    const auto shards = kit::Card(parts.right, "Shards").Column(theme::GapSmall).Pad(theme::Gap).Width(340);
    menu.shards = shards;
    menu.shardBar = kit::ProgressBar(shards, "Collected");
    menu.labelShard = shards.Label("Missing", theme::Caption.Wrapped());

    const auto bonus = kit::Amount(kit::Chip(parts.left, "WeekendBonus", theme::Sand), "Screws",
                                   Pictures::Of(ECurrency::LegendaryScrew));
    menu.miniEvent = bonus.Object().Parent();
    menu.miniEventText = bonus.Object().FindInChildren<Label>();
    menu.dropdownMenu = kit::Node(*parts.left.Parent())
                            .Box("RegionChoice")
                            .Hug()
                            .At(anchor::TopLeft, {32, -32})
                            .Part<CDropdownMenuRegion>("Regions");
    return menu;
}

CMenuBase& CMenuWheelVehicle::Init(CMenuManagerBase& menuManager) {
    dropdownMenu->Init();
    dropdownMenu->OnElementSelected += Bind(crateOpeningManager.Get(), &CCrateOpeningManager::ChangeWheelRegion);
    return CMenuWheelBase::Init(menuManager);
}

void CMenuWheelVehicle::InitData(const Data& data) {
    CMenuWheelBase::InitData(data);
    if (data->VariableRegion && facade->Progress->HighestUnlockedRegion() != ERegion::Region1) {
        dropdownMenu->Enable(data->Region);
    }
    const auto bonus = facade->WeekendMiniEvents->GetEventBonus<float>(EWeekendEventBonus::MoreScrewsFromVehicles);
    miniEvent->SetActive(bonus.has_value());
    miniEventText->SetText(Format("+{0}%", CMath::RoundToInt(bonus.value_or(0) * 100)));
}

void CMenuWheelVehicle::UpdateVehicle(EVehicleId vehicle) {
    cards->Clear();
    CCrateRewardCard& card = cards->Add();
    card.SetVehicle(vehicle);
    const bool isOwned = facade->Vehicles->ContainsVehicle(vehicle);
    card.SetSticker(isOwned ? Tr("CrateOpening.Owned") : "");
    if (!isProcessing || MenuState() != EMenuState::Opened) {
        buttonInfo->Object().SetActive(CConfigStatic::Vehicles().RequireVehicle(vehicle).IsBoosted);
    }

    const int held = facade->Vehicles->GetVehicleShards(vehicle);
    shards->SetActive(crateOpeningManager->UsesShards() && !isOwned);
    shardBar->SetValue(static_cast<float>(held) / ShardsPerVehicle);
    labelShard->SetText(Tr("CrateOpening.ShardInfo", ShardsPerVehicle - held));
}

void CMenuWheelVehicle::BreakGlass(ECrateOpeningGlassState state) {
    const int held = ToUnderlying(state);
    PlaySound(held < ShardsPerVehicle ? EAudioSound::ShardHit : EAudioSound::ShardExplode);
    labelShard->SetText(Tr("CrateOpening.ShardInfo", ShardsPerVehicle - held));
    tweens::Value(*shardBar, shardBar->Value(), static_cast<float>(held) / ShardsPerVehicle, 0.6f,
                  Bind(this, [this](float share) { shardBar->SetValue(share); }));
    tweens::PunchScale(shards->GetTransform(), Vec3(0.15f), 0.6f, 4);
}

void CMenuWheelVehicle::OnInfoButtonClick() {
    menuManagerCrateOpening->OpenDescription(EMenuDescriptionId::BoostedRarity);
}

void CMenuWheelVehicle::MenuCloseEnd() {
    dropdownMenu->Release();
    CMenuWheelBase::MenuCloseEnd();
}

CMenuWheelScrew& CMenuWheelScrew::Build(GameObject& root) {
    auto& menu = root.Add<CMenuWheelScrew>();
    menu.BuildParts(340);
    return menu;
}

void CMenuWheelScrew::UpdateScrew(int count, ERarity rarity) {
    cards->Clear();
    cards->Add().SetScrew(rarity, count);
}

CMenuWheelSpecialItem& CMenuWheelSpecialItem::Build(GameObject& root) {
    auto& menu = root.Add<CMenuWheelSpecialItem>();
    menu.BuildParts(230);
    return menu;
}

void CMenuWheelSpecialItem::InitData(const Data& data) {
    CMenuWheelBase::InitData(data);
    buttonInfo->Object().SetActive(true);
}

void CMenuWheelSpecialItem::UpdateSpecialItem(const CSpecialItem& item) {
    cards->SetSpecialItem(item);
}

void CMenuWheelSpecialItem::OnInfoButtonClick() {
    if (!isProcessing) {
        menuManagerCrateOpening->OpenDescription(EMenuDescriptionId::CityBuilding);
    }
}

} // namespace tramvik
