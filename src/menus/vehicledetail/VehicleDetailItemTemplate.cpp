#include "menus/vehicledetail/VehicleDetailItemTemplate.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "engine/sheetparticles/UiSheetParticleModule.h"
#include "engine/tweens/Tweener.h"
#include "menus/vehiclecard/VehicleBackdrop.h"
#include "menus/vehiclecard/VehicleBrokenSticker.h"
#include "menus/vehiclecard/VehicleUpgradeArrow.h"
#include "menus/vehicledetail/VehicleDetailBurst.h"
#include "menus/vehicledetail/VehicleDetailEvolution.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicledetail/VehicleDetailMenuAnimation.h"
#include "menus/vehicledetail/VehicleDetailReliability.h"
#include "menus/vehicledetail/VehicleDetailUnlockGraphics.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/goto/GoToShop.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticleAmounts.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

namespace {

constexpr float QuickPunch = 0.2f;

struct SVehicleInformation {
    const char* emoji;
    const char* key;
};

/// What stands in place of the price; nothing while there is a level to buy.
std::optional<SVehicleInformation> InformationOf(const CPlayerDataVehicleDecorator* vehicle) {
    if (!vehicle) {
        return SVehicleInformation{"🔒", "VehicleMenu.VehicleNotOwned"};
    }
    if (!vehicle->HasMaxCapacityNonEvolved()) {
        return std::nullopt;
    }
    if (!vehicle->EvolveUnlocked) {
        return SVehicleInformation{"🏅", "VehicleMenu.VehicleFullyUpgraded"};
    }
    return vehicle->CanBeEvolved ? SVehicleInformation{"🌟", "VehicleMenu.ContinueEvolving"}
                                 : SVehicleInformation{"🏆", "VehicleDetail.FullyEvolved"};
}

} // namespace

void CVehicleDetailItemTemplate::Init(CVehicleDetailMenu& menu) {
    vehicleDetailMenu = menu;
    upgradeArrow->Init(*menu.PlayerDataFacade->Vehicles);
    vehicleDetailReliability->Init(menu, *repairAnim);
    vehicleDetailEvolution->Init(menu);
    ShowTemplate(false);
}

void CVehicleDetailItemTemplate::ShowTemplate(bool show) {
    Object().SetActive(show);
    Object().Get<CanvasGroup>().SetBlocksRaycasts(show);
}

void CVehicleDetailItemTemplate::SetData(bool animateNumbers, bool animateEvolve) {
    vehicleEvolved = false;
    ShowIdentity();
    ShowCapacity(animateNumbers);
    ShowUpgradeState(animateNumbers);
    vehicleDetailReliability->Set(false);
    vehicleDetailEvolution->Set(animateEvolve);
}

void CVehicleDetailItemTemplate::ShowIdentity() {
    const EVehicleId id = vehicleDetailMenu->InspectedVehicle();
    const CConfigStaticVehicleItem& row = CConfigStatic::Vehicles().RequireVehicle(id);
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();

    PaintVehicleBackdrop(*vehicleBackground, row, Corners(theme::InsetCorner));
    vehicleImage->SetSprite(Pictures::LargeOf(id));
    brokenSticker->SetActive(vehicle && vehicle->IsBroken());
    tabVehicleIcon->SetSprite(SpriteOf(row.Type));
    tabVehicleName->SetText(NameOf(id));
    rarityIcon->SetRarity(row.Rarity, EFlagType::Horizontal, row.IsBoosted);
    rarityText->SetText(RichText::Capitals(NameOf(row.Rarity)));
    regionNumberIcon->SetRegionNumber(ToUnderlying(vehicle ? vehicle->VehicleRegion() : row.Region));
}

int CVehicleDetailItemTemplate::GetIndicatorRange() const {
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    if (!vehicle || vehicle->GetCurrentCapacity() >= vehicle->GetMaxCapacity()) {
        return 0;
    }
    return vehicle->EvolveUnlocked ? CConfigStatic::VehicleEvolution().GetCapacityBonus(vehicle->StarsCount() + 1) : 1;
}

void CVehicleDetailItemTemplate::ShowCapacity(bool animate) {
    const CConfigStaticVehicle& table = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem& row = table.RequireVehicle(vehicleDetailMenu->InspectedVehicle());
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    const int current = vehicle ? vehicle->GetCurrentCapacity() : table.GetInitialCapacity(row.Rarity);
    const int max = vehicle ? vehicle->GetMaxCapacity() : table.GetMaxCapacity(row);
    const int nextStep = GetIndicatorRange();

    capacityText->SetText(Format("{0} / {1}", current, max));
    capacitySlider->SetValue(static_cast<float>(current) / static_cast<float>(max));
    upgradeIndicatorSlider->SetValue(static_cast<float>(current + nextStep) / static_cast<float>(max));
    upgradeIndicator->SetActive(nextStep > 0);
    upgradeIndicatorValue->SetText(Format("+{0}", nextStep));
    if (animate) {
        CTweenExtensions::DoSmallPunchScaleXY(capacityText->GetTransform());
    }
}

void CVehicleDetailItemTemplate::ShowUpgradeState(bool animate) {
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    const std::optional<SVehicleInformation> information = InformationOf(vehicle);
    upgradeArea->SetActive(!information);
    informationTable->SetActive(information.has_value());
    if (information) {
        informationTableIcon->SetSprite(IconSprite(information->emoji));
        informationTableText->SetText(RichText::Capitals(Tr(information->key)));
        upgradeButtonTweener->Stop();
        return;
    }

    ShowPrice(animate);
    const bool isBlocked =
        vehicle->IsBroken() || std::ranges::any_of(price, [this](const SPriceView& part) { return IsShort(part); });
    upgradeButton->SetRole(isBlocked ? kit::Role::Unavailable : kit::Role::Confirm);
    upgradeArrow->Set(vehicle->Data->Id, true);
    upgradeArrow->TweenArrow(false);
    CTweenerExtensions::TweenOrStopCarefully(*upgradeButtonTweener, !isBlocked);
}

void CVehicleDetailItemTemplate::ShowPrice(bool animate) {
    const CConfigStaticVehicleUpgradeItem next =
        vehicleDetailMenu->PlayerDataFacade->Vehicles->GetNextUpgrade(*vehicleDetailMenu->InspectedVehicleDecorator());
    const std::array<SCurrency, PriceParts> amounts{SCurrency{ECurrency::SoftCurrency, next.SoftCurrency},
                                                    next.BasicScrews, next.SecondaryScrew};
    for (size_t index = 0; index < PriceParts; ++index) {
        SPriceView& part = price[index];
        const bool hasChanged = std::exchange(part.shown, amounts[index]) != amounts[index];
        part.frame->Object().SetActive(part.shown.Id != ECurrency::None);
        if (part.shown.Id == ECurrency::None) {
            continue;
        }
        part.icon->SetSprite(SpriteOf(part.shown.Id));
        part.amount->SetText(CValueFormatter::ToStringIntFormat(part.shown.Value));
        part.amount->SetColor(IsShort(part) ? CValueFormatter::InsufficientColor() : theme::Ink);
        if (animate && hasChanged) {
            CTweenExtensions::DoSmallPunchScaleXY(part.amount->GetTransform());
        }
    }
}

bool CVehicleDetailItemTemplate::IsShort(const SPriceView& part) const {
    return part.shown.Id != ECurrency::None && !vehicleDetailMenu->PlayerDataFacade->Currency->HaveCurrency(part.shown);
}

void CVehicleDetailItemTemplate::DryUpgrade() {
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    if (!vehicle) {
        return;
    }
    if (vehicle->IsBroken()) {
        CUiSimpleTooltip::Shared().ShowLocalized("VehicleDetail.RepairVehicle");
        PlaySound(EAudioSound::ButtonDecline);
        return;
    }
    ShowPrice(false);
    CPlayerDataVehiclesManager& vehicles = *vehicleDetailMenu->PlayerDataFacade->Vehicles;
    const CConfigStaticVehicleUpgradeItem next = vehicles.GetNextUpgrade(*vehicle);
    if (HandleMissingCurrency() || !vehicles.RequestVehicleUpgrade(vehicle->Data->Id, next)) {
        return;
    }

    EmitScrews(next.BasicScrews);
    EmitScrews(next.SecondaryScrew);
    upgradeVehicleParticles->Play(vehicleImage->GetRectTransform());
    CTweenExtensions::DoReverseSmallPunchScaleXY(UpgradeButtonTransform(), QuickPunch);
    SetData(true, true);
    CAudioController::Instance().PlayClipOnButtonClick();
    PlaySound(EAudioSound::VehicleUpgrade);
}

bool CVehicleDetailItemTemplate::HandleMissingCurrency() {
    if (IsShort(price.front())) {
        ExchangeCurrency();
        return true;
    }
    bool lacksScrews = false;
    for (const SPriceView& part : price) {
        if (IsShort(part)) {
            lacksScrews = true;
            CTweenExtensions::DoSmallPunchScaleXY(vehicleDetailMenu->GetScrewsTransform(part.shown.Id));
            CTweenExtensions::DoSmallPunchScaleXY(*part.frame);
        }
    }
    if (lacksScrews) {
        const auto screwBoxes = std::make_shared<CGoToShop>()->SetGoToSpecial(
            EShopMenuTab::Vehicles, CGoToShop::ESpecialFlag::ShowAvailableScrewBoxes);
        vehicleDetailMenu->MainMenu->TooltipWithGoTo->Show(screwBoxes, Tr("Generic.NotEnoughScrews.GoTo"));
        PlaySound(EAudioSound::ButtonDecline);
    }
    return lacksScrews;
}

void CVehicleDetailItemTemplate::ExchangeCurrency() {
    if (IsShort(price.front())) {
        CAudioController::Instance().PlayClipOnButtonClick();
        vehicleDetailMenu->MenuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::SoftCurrency,
                                                                       price.front().shown.Value);
    }
}

void CVehicleDetailItemTemplate::EmitScrews(SCurrency screws) {
    constexpr float EmissionTime = 2;
    if (screws.Id == ECurrency::None || screws.Value <= 0) {
        return;
    }
    const EParticleModule kind = CParticlesManager::CurrencyToParticles(screws.Id);
    const Vec3 start =
        CRectTransformExtensions::WorldSpaceCenterPosition(vehicleDetailMenu->GetScrewsTransform(screws.Id));
    emittingParticles.insert(vehicleDetailMenu->MainMenu->ParticlesManager->Item(kind)->Emit(
        CParticleAmounts::Convert(screws.Value, kind), EmissionTime, start, &vehicleImage->GetTransform(),
        Bind(this, &CVehicleDetailItemTemplate::PulseVehicleOnParticle),
        Bind(this, [this](const std::string& guid) { emittingParticles.erase(guid); })));
}

void CVehicleDetailItemTemplate::PulseVehicleOnParticle(const SParticleModuleData& particle) {
    if (!emittingParticles.contains(particle.Guid)) {
        return;
    }
    PlaySound(EAudioSound::VehicleScrew);
    if (!vehiclePulseTween.IsActive()) {
        vehiclePulseTween = CTweenExtensions::DoSmallPunchScaleXY(vehicleImage->GetTransform(), QuickPunch);
    }
}

void CVehicleDetailItemTemplate::OnDeactivate() {
    // While this page slides away, a tap on it would be for the next vehicle.
    Object().Get<CanvasGroup>().SetBlocksRaycasts(false);
    upgradeVehicleParticles->Stop();
    upgradeButtonTweener->Stop();
    vehicleDetailReliability->OnDeactivate();
    repairAnim->ForceStopAnimation();
    brokenSticker->SetActive(false);
    vehicleDetailEvolution->OnDeactivate();
}

void CVehicleDetailItemTemplate::OnCertainMenusClosed() {
    const bool hasEvolved = std::exchange(vehicleEvolved, false);
    ShowCapacity(hasEvolved);
    ShowUpgradeState(true);
    vehicleDetailReliability->OnOtherMenuClosed();
    vehicleDetailEvolution->Set(false);
    if (hasEvolved) {
        upgradeVehicleParticles->Play(vehicleImage->GetRectTransform());
        vehicleDetailEvolution->AnimateOnEvolve();
    }
}

void CVehicleDetailItemTemplate::OnVehicleRepair() {
    ShowUpgradeState(false);
    vehicleDetailReliability->Set(true);
    repairAnim->PlayRepairAnim(Bind(brokenSticker.Get(), &CVehicleBrokenSticker::AnimateOnRepairComplete));
    PlaySound(EAudioSound::Veh_Fix);
}

void CVehicleDetailItemTemplate::OnVehicleEvolve() {
    vehicleEvolved = true;
    CTweenExtensions::DoSmallPunchScaleXY(capacityText->GetTransform());
}

void CVehicleDetailItemTemplate::PulseEvolveButton() {
    vehicleDetailEvolution->PulseButton();
}

RectTransform& CVehicleDetailItemTemplate::UpgradeButtonTransform() const {
    return RectOf(upgradeButton->Object());
}

} // namespace tramvik
