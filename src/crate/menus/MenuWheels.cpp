#include "crate/menus/MenuWheels.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "crate/menus/CrateRewardCard.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuWheelBase.h"
#include "crate/menus/MenuWheelVehicleGlass.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {
namespace {

constexpr int ShardsPerVehicle = CConfigStaticVehicle::ShardsRequiredToObtainVehicle;

} // namespace

CMenuBase& CMenuWheelVehicle::Init(CMenuManagerBase& menuManager) {
    dropdownMenu->Init();
    dropdownMenu->OnElementSelected += Bind(crateOpeningManager.Get(), &CCrateOpeningManager::ChangeWheelRegion);
    glass->OnPaneBroken += Bind(this, &CMenuWheelVehicle::OnPaneBroken);
    return CMenuWheelBase::Init(menuManager);
}

void CMenuWheelVehicle::InitData(const Data& data) {
    CMenuWheelBase::InitData(data);
    shardNews->SetText("");
    // A region may have been unlocked since the last visit.
    dropdownMenu->Init();
    if (data->VariableRegion && facade->Progress->HighestUnlockedRegion() != ERegion::Region1) {
        dropdownMenu->Enable(data->Region);
    }
    const auto bonus = facade->WeekendMiniEvents->GetEventBonus<float>(EWeekendEventBonus::MoreScrewsFromVehicles);
    miniEvent->SetActive(bonus.has_value());
    miniEventText->SetText(Format("+{0}%", CMath::RoundToInt(bonus.value_or(0) * 100)));
}

void CMenuWheelVehicle::UpdateVehicle(EVehicleId vehicle) {
    const bool isOwned = facade->Vehicles->ContainsVehicle(vehicle);
    card->SetVehicle(vehicle);
    card->SetRegion(crateOpeningManager->CrateOpeningData()->Region);
    card->SetSticker(isOwned ? Tr("CrateOpening.Owned") : "", theme::Confirm);
    if (!isProcessing || MenuState() != EMenuState::Opened) {
        buttonInfo->Object().SetActive(CConfigStatic::Vehicles().RequireVehicle(vehicle).IsBoosted);
    }

    const bool usesShards = crateOpeningManager->UsesShards();
    glass->InitData(crateOpeningManager->GetVehicleGlassState(vehicle), usesShards);
    shards->SetActive(usesShards && !isOwned);
    ShowShards(facade->Vehicles->GetVehicleShards(vehicle));
}

void CMenuWheelVehicle::ShowShards(int held) {
    const int missing = ShardsPerVehicle - held;
    shardBar->SetValue(static_cast<float>(held) / ShardsPerVehicle);
    shardCount->SetText(Format("{0}/{1}", held, ShardsPerVehicle));
    labelShard->SetText(missing > 0 ? Tr("CrateOpening.ShardInfo", missing) : "");
}

void CMenuWheelVehicle::OnPaneBroken(int held) {
    ShowShards(held);
    CTweenExtensions::DoSmallPunchScaleXY(shards->GetTransform());
    shardNews->SetText(Tr("CrateOpening.ShardFound", held, ShardsPerVehicle));
    shardNews->GetTransform().SetLocalScale(0);
    tweens::Scale(shardNews->GetTransform(), 1.0f, 0.4f).SetEase(Ease::OutBack);
}

bool CMenuWheelVehicle::PulsesHardCurrency() const {
    return facade->Progress->TutorialState() > ETutorialState::TrainClaimed;
}

void CMenuWheelVehicle::OnInfoButtonClick() {
    menuManagerCrateOpening->OpenDescription(EMenuDescriptionId::BoostedRarity);
}

void CMenuWheelVehicle::MenuCloseEnd() {
    dropdownMenu->Release();
    glass->Release();
    CMenuWheelBase::MenuCloseEnd();
}

void CMenuWheelScrew::UpdateScrew(int count, ERarity rarity) {
    card->SetScrew(rarity, count);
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
        menuManagerCrateOpening->OpenDescription(EMenuDescriptionId::WarehouseIncrease);
    }
}

} // namespace tramvik
