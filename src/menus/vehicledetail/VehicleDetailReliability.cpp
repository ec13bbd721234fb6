/*
 * Shows how reliable the inspected vehicle is, how much a ride costs it, and a button that leads
 * to its repair. Set draws the bar, either at once or as a refill, then goes through
 * OnOtherMenuClosed to bring the lock, the damage text and the button up to date; that second step
 * can also run alone when prices or levels may have changed. A vehicle the player does not own has
 * no decorator and counts as whole. Construct and Init must both have run before an animated Set,
 * which uses the speed-up controller and the spanner animation.
 */
#include "menus/vehicledetail/VehicleDetailReliability.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicledetail/VehicleDetailMenuAnimation.h"
#include "menus/vehicledetail/VehicleDetailUnlockGraphics.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/particles/Gradient.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

/// Green while the vehicle is sound, turning through amber to red as it wears out.
Color ColorOfReliability(float share) {
    // The stops are shares, not percentages: 0.35 gives the Spend colour, and 0.475 lies halfway
    // between Spend and Confirm. The gradient is static, so it is built once, on first use.
    static const Gradient colors{{0.1f, theme::Danger}, {0.35f, theme::Spend}, {0.6f, theme::Confirm}};
    return colors.Evaluate(share);
}

} // namespace

CVehicleDetailReliability& CVehicleDetailReliability::Build(GameObject& root) {
    auto& section = root.Add<CVehicleDetailReliability>();
    // The row is as tall as the notice of the lock, which docks at the foot of the same box, so a
    // locked section shows the notice in place of the gauge and button.
    const auto row = section.BuildCard("VehicleMenu.Reliability", ECustomPlayerData::VehicleRepairHintSeen)
                         .Row("Row", theme::GapLarge)
                         .Height(CVehicleDetailUnlockGraphics::NoticeHeight);

    const auto gauge = row.Column("Gauge", theme::GapSmall).Grow().Align(anchor::Center);
    const auto bar = kit::ProgressBar(gauge, "Bar");
    section.progressBar = bar;
    section.progressBarGradient = bar["Fill"];
    section.reliabilityValueText = bar["Text"];
    section.damagePerRideText = gauge.Label("Damage", theme::Caption.Left());

    const auto button = kit::SmallButton(row, "Repair", kit::Role::Confirm, "VehicleMenu.Repair").Width(180);
    button.Get<Button>().OnClick.AddListener(Bind(&section, &CVehicleDetailReliability::OpenRepairDialog));
    section.repairButton = button;
    section.repairButtonTweener = button.Add<CTweener>(tweenAssets::Pulse(), false);
    section.marker = CUiMarkerWrapper(button);
    return section;
}

void CVehicleDetailReliability::Construct(CInputController& input) {
    speedUpAnimationController.emplace(input);
}

void CVehicleDetailReliability::Init(CVehicleDetailMenu& menu, CVehicleDetailMenuAnimation& repairAnimation) {
    InitSection(menu, EMenuDescriptionId::VehicleRepair);
    menuAnimation = repairAnimation;
}

void CVehicleDetailReliability::Set(bool animate) {
    // Finishes a refill that is still running, so that its completion releases the speed-up
    // controller before a new one can start, and it cannot draw over the value set below.
    progressBarSequence.Complete();
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    if (animate) {
        // The refill takes no value from the vehicle: it runs from 0 to 100% in any case, so it
        // suits a vehicle that has just been repaired.
        AnimateRefill();
    } else if (!vehicle) {
        ShowReliability(1);
    } else {
        // A broken vehicle is drawn as 0%, whatever reliability is still stored for it.
        ShowReliability(vehicle->IsBroken() ? 0 : static_cast<float>(vehicle->Data->Reliability.LocalValue));
    }
    OnOtherMenuClosed();
    infoButton->SetActive(true);
}

void CVehicleDetailReliability::OnOtherMenuClosed() {
    constexpr int unlockLevel = CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel;
    // The lock is settled first because SetButton reads it to choose the role of the button.
    if (vehicleDetailMenu->PlayerDataFacade->Progress->HasReached(unlockLevel)) {
        unlockGraphics->Unlock(false);
    } else {
        unlockGraphics->Lock(Tr("Generic.UnlockAt", unlockLevel));
    }
    SetDamagePerRide();
    SetButton();
}

void CVehicleDetailReliability::OnDeactivate() {
    repairButtonTweener->Stop();
    infoButton->SetActive(false);
    // Completing, not just stopping, leaves the bar full and lets the refill's completion end the
    // spanner animation too.
    progressBarSequence.Complete();
    marker.Recycle();
}

// Takes a share from 0 to 1 and keeps bar, colour and text in step. 0.8765 is written as 87.65%,
// and 0.5 as 50%, since trailing zeros are dropped.
void CVehicleDetailReliability::ShowReliability(float share) {
    progressBar->SetValue(share);
    progressBarGradient->SetColor(ColorOfReliability(share));
    reliabilityValueText->SetText(Format("{0:0.##}%", share * 100));
}

void CVehicleDetailReliability::AnimateRefill() {
    constexpr float RefillTime = 3;
    speedUpAnimationController->OnAnimationStart(Bind(this, &CVehicleDetailReliability::TrySpeedUp));
    // The counter runs in whole percents, so 37 becomes a share of 0.37.
    const auto showPercent =
        Bind(this, [this](std::int64_t percent) { ShowReliability(static_cast<float>(percent) / 100); });
    progressBarSequence = tweens::Counter(*this, 0, 100, RefillTime, showPercent).OnComplete(Bind(this, [this] {
        speedUpAnimationController->OnAnimationEnd();
        // The bar decides when the repair effect is over: a spanner that is still at work is
        // brought to its end here.
        menuAnimation->ForceStopAnimation();
    }));
}

// Handed to the speed-up controller as its callback. Below the required level it does nothing.
// Otherwise bar and spanner get the same factor, so they stay together, and a refill hurried from
// the start takes 1 s instead of 3.
void CVehicleDetailReliability::TrySpeedUp() {
    constexpr float HurriedSpeed = 3;
    if (vehicleDetailMenu->PlayerDataFacade->Progress->HasReached(RequirePlayerLevelForSpeedAnimation)) {
        progressBarSequence.SetTimeScale(HurriedSpeed);
        menuAnimation->SpeedUp(HurriedSpeed);
    }
}

void CVehicleDetailReliability::SetDamagePerRide() {
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    const ERegion listedRegion = CConfigStatic::Vehicles().RequireVehicle(vehicleDetailMenu->InspectedVehicle()).Region;
    // An owned vehicle reckons its own loss for the region it is in; for another the config gives
    // the loss in its listed region. Both are shares per trip, so 0.0125 is shown as 1.25%.
    const double damage =
        vehicle ? vehicle->GetDurabilityDecreaseAmount(vehicle->VehicleRegion(), false, EContractType::None)
                : CConfigStatic::VehicleReliability().GetReliabilityDecreaseAmountPerTrip(listedRegion, false,
                                                                                          EContractType::None);
    damagePerRideText->SetText(Format("{0}: {1:0.###}%", Tr("VehicleMenu.Reliability.DamagePerRide"), damage * 100));
}

bool CVehicleDetailReliability::IsBroken() const {
    const CPlayerDataVehicleDecorator* vehicle = vehicleDetailMenu->InspectedVehicleDecorator();
    return vehicle && vehicle->IsBroken();
}

void CVehicleDetailReliability::SetButton() {
    const bool needsRepair = !unlockGraphics->IsLocked() && IsBroken();
    // Whether the repair can be paid is asked just for a broken vehicle in an unlocked section, as
    // the first operand cuts the test short.
    const bool isPayable = needsRepair && vehicleDetailMenu->PlayerDataFacade->Vehicles->CanBeRepaired(
                                              vehicleDetailMenu->InspectedVehicle());
    // Confirm, with a pulse, means that the repair can be done now. Navigate means that the
    // vehicle is broken but cannot be repaired yet; the dialog still opens then. Unavailable
    // covers the rest.
    repairButton->SetRole(isPayable ? kit::Role::Confirm : needsRepair ? kit::Role::Navigate : kit::Role::Unavailable);
    CTweenerExtensions::TweenOrStopCarefully(*repairButtonTweener, isPayable);
    // The marker gets a function, not a number, so it can ask again for the state of whichever
    // vehicle is inspected at that time.
    marker.Set(*vehicleDetailMenu->MainMenu->MarkerManager, Bind(this, [this] { return IsBroken() ? 1 : 0; }),
               EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CVehicleDetailReliability::OpenRepairDialog() {
    // Tests the vehicle afresh instead of trusting the look of the button. A vehicle that is not
    // broken gets a tooltip and the decline sound.
    if (IsBroken()) {
        vehicleDetailMenu->MenuManagerGlobal->OpenVehicleRepairMenu(vehicleDetailMenu->InspectedVehicle());
        CAudioController::Instance().PlayClipOnButtonClick();
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("VehicleDetail.VehicleNotBroken");
        PlaySound(EAudioSound::ButtonDecline);
    }
}

} // namespace tramvik
