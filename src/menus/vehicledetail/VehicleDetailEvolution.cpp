#include "menus/vehicledetail/VehicleDetailEvolution.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehicledetail/VehicleDetailBurst.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicledetail/VehicleDetailUnlockGraphics.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr int LastStar = CVehicleDetailEvolutionStars::MaxStars;

} // namespace

void CVehicleDetailEvolutionRowTemplate::Set(std::string actual, std::string bonus, float slide) {
    constexpr float FadeTime = 0.5f;
    fadeOutSequence.Complete();
    const Action<> write = Bind(this, [this, actual, bonus] {
        actualValue->SetText(actual);
        bonusValue->SetText(bonus);
        bonusValue->GetRectTransform().SetAnchoredPosition({0, 0});
        bonusValue->Object().Parent()->SetActive(!bonus.empty());
    });
    if (slide == 0) {
        write();
        return;
    }
    fadeOutSequence = tweens::Sequence(*this)
                          .Append(tweens::AnchoredMoveX(bonusValue->GetRectTransform(), slide, FadeTime))
                          .Join(tweens::Fade(*bonusValue, 0, FadeTime))
                          .AppendCallback(write)
                          .Append(tweens::Fade(*bonusValue, 1, FadeTime))
                          .OnComplete(write);
}

void CVehicleDetailEvolution::Init(CVehicleDetailMenu& menu) {
    InitSection(menu, EMenuDescriptionId::Evolution);
}

int CVehicleDetailEvolution::NextStar() const {
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    return vehicle ? std::min(vehicle->StarsCount() + 1, LastStar) : 0;
}

void CVehicleDetailEvolution::Set(bool animate) {
    currentStarToEvolve = NextStar();
    SetLock(animate);
    Repaint(0);
}

void CVehicleDetailEvolution::Browse(int step) {
    constexpr float BonusSlide = 50;
    currentStarToEvolve = std::clamp(currentStarToEvolve + step, NextStar(), LastStar);
    Repaint(static_cast<float>(step) * BonusSlide);
}

void CVehicleDetailEvolution::SetLock(bool animate) {
    constexpr int unlockLevel = CConfigStaticVehicleEvolution::MinEvolutionLevel;
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    if (vehicle && vehicle->EvolveUnlocked) {
        unlockGraphics->Unlock(animate);
    } else if (vehicleDetailMenu->PlayerDataFacade->Progress->LastSeenLevel() < unlockLevel) {
        unlockGraphics->Lock(Tr("Generic.UnlockAt", unlockLevel));
    } else {
        unlockGraphics->Lock(Tr(vehicle ? "VehicleDetail.Evolution.Locked" : "VehicleDetail.Evolution.NotOwned"));
    }
}

void CVehicleDetailEvolution::Repaint(float bonusSlide) {
    const bool isOpen = !unlockGraphics->IsLocked();
    stars->SetVehicleDetailStars(currentStarToEvolve - 1, vehicleDetailMenu->InspectedVehicleDecorator());
    SetRows(bonusSlide);
    leftArrowButton->SetActive(isOpen && NextStar() < currentStarToEvolve);
    rightArrowButton->SetActive(isOpen && currentStarToEvolve < LastStar);
    infoButton->SetActive(isOpen);

    const EButtonState state = ButtonState();
    evolveButton->Object().SetActive(state != EButtonState::Hidden);
    evolveButton->Object().Get<Button>().SetInteractable(state != EButtonState::Deactivated);
    evolveButton->SetRole(state == EButtonState::ReadyToEvolve ? kit::Role::Confirm : kit::Role::Navigate);
    CTweenerExtensions::TweenOrStopCarefully(*buttonTweener, state == EButtonState::ReadyToEvolve);
}

void CVehicleDetailEvolution::SetRows(float bonusSlide) {
    const CConfigStaticVehicleEvolution& evolution = CConfigStatic::VehicleEvolution();
    const CConfigStaticVehicleItem& row =
        CConfigStatic::Vehicles().RequireVehicle(vehicleDetailMenu->InspectedVehicle());
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    const ERegion region = vehicle ? vehicle->VehicleRegion() : row.Region;

    // The range is empty once every star has been earned.
    const int fromStar = vehicle ? vehicle->StarsCount() + 1 : 1;
    const int toStar = vehicle ? currentStarToEvolve : 1;

    const int capacity = vehicle && vehicle->EvolveUnlocked ? vehicle->GetCurrentCapacity()
                                                            : CConfigStatic::Vehicles().GetMaxCapacity(row);
    const int addedCapacity = fromStar > toStar ? 0 : evolution.GetCapacityBonusRange(fromStar, toStar);
    capacityRow->Set(Format("{0}", capacity), addedCapacity > 0 ? Format("+{0}", addedCapacity) : "", bonusSlide);

    const double damage = vehicle ? vehicle->GetDurabilityDecreaseAmount(region, false, EContractType::None)
                                  : CConfigStatic::VehicleReliability().GetReliabilityDecreaseAmountPerTrip(
                                        region, false, EContractType::None);
    const double spared = fromStar > toStar ? 0 : evolution.GetReliabilityPerTripBonusRange(fromStar, toStar, region);
    damagePerRideRow->Set(Format("{0:0.##}%", damage * 100), spared > 0 ? Format("-{0:0.##}%", spared * 100) : "",
                          bonusSlide);
}

CVehicleDetailEvolution::EButtonState CVehicleDetailEvolution::ButtonState() const {
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    if (!vehicle || !vehicle->CanBeEvolved || vehicle->HasMaxCapacityEvolved()) {
        return EButtonState::Hidden;
    }
    if (!vehicle->EvolveUnlocked || currentStarToEvolve != vehicle->StarsCount() + 1) {
        return EButtonState::Deactivated;
    }
    if (vehicle->IsBroken()) {
        return EButtonState::PendingRepair;
    }
    return vehicleDetailMenu->PlayerDataFacade->Vehicles->HaveResourcesToEvolve(*vehicle, currentStarToEvolve)
               ? EButtonState::ReadyToEvolve
               : EButtonState::NotReady;
}

void CVehicleDetailEvolution::OpenEvolveMenu() {
    if (ButtonState() == EButtonState::PendingRepair) {
        CUiSimpleTooltip::Shared().ShowLocalized("VehicleDetail.RepairVehicle");
    } else {
        vehicleDetailMenu->MenuManagerGlobal->OpenEvolutionMenu(vehicleDetailMenu->InspectedVehicle());
    }
}

void CVehicleDetailEvolution::AnimateOnEvolve() {
    particlePlayer->Play(stars->StarAt(vehicleDetailMenu->InspectedVehicleDecorator()->StarsCount() - 1));
}

void CVehicleDetailEvolution::PulseButton() {
    CTweenUtilities::CPulseData pulse{.Transform = evolveButton->GetTransform(),
                                      .PunchScale = {0.03f, 0.03f, 0},
                                      .PunchDuration = 0.4f,
                                      .PunchRepetitions = 2};
    CTweenUtilities::DoPulse(pulse);
}

void CVehicleDetailEvolution::OnDeactivate() {
    buttonTweener->Stop();
    stars->StopPulses();
    particlePlayer->Stop();
    infoButton->SetActive(false);
    unlockGraphics->OnDeactivate();
}

} // namespace tramvik
