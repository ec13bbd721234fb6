//INC CCrateRewardCard CCrateRewardCards CMenuManagerCrateOpening CCrateOpeningManager CGameModeDataCrateOpening

namespace tramvik {
namespace {

constexpr int ShardsPerVehicle = CConfigStaticVehicle::ShardsRequiredToObtainVehicle;

const CMenuRegistration vehicleWheelMenu(CMenuWheelVehicle::Id, Template<CMenuWheelVehicle>("VehicleWheel", &CMenuWheelVehicle::Build));
const CMenuRegistration screwWheelMenu(CMenuWheelScrew::Id, Template<CMenuWheelScrew>("ScrewWheel", &CMenuWheelScrew::Build));
const CMenuRegistration specialItemWheelMenu(CMenuWheelSpecialItem::Id, Template<CMenuWheelSpecialItem>("SpecialItemWheel", &CMenuWheelSpecialItem::Build));

} // namespace

CMenuWheelVehicle& CMenuWheelVehicle::Build(GameObject& root) {
    auto& menu = root.Add<CMenuWheelVehicle>();
    const SParts parts = menu.BuildParts(340);
    const auto shards = kit::Card(parts.right, "Shards").Column(theme::GapSmall).Pad(theme::Gap).Width(340);
    menu.shards = shards;
    menu.shardBar = kit::ProgressBar(shards, "Collected");
    menu.labelShard = shards.Label("Missing", theme::Caption.Wrapped());

    const auto bonus = kit::Amount(kit::Chip(parts.left, "WeekendBonus", theme::Sand), "Screws", Pictures::Of(ECurrency::LegendaryScrew));
    menu.miniEvent = bonus.Get<GameObject>().Parent();
    menu.miniEventText = bonus.Get<GameObject>().FindInChildren<Label>();
    menu.dropdownMenu = kit::Node(root).Box("RegionChoice").Hug().At(anchor::TopLeft, {32, -32}).Part<CDropdownMenuRegion>("Regions");
    return menu;
}

void CMenuWheelVehicle::InitData(const Data& data) {
    CMenuWheelBase::InitData(data);
    DROPDOWN_WHEEL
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
    tweens::Value(*shardBar, shardBar->Value(), static_cast<float>(held) / ShardsPerVehicle, 0.6f, Bind(this, [this](float share) { shardBar->SetValue(share); }));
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
