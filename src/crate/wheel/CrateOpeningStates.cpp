/*
 * Runs the phases of an opening, one object per phase, each driven by its own clock. The wheel
 * makes the object, calls Start once and then Tick each frame; a phase ends when it, or an outside
 * caller, asks the wheel to change state. A single opening goes from waiting through spinning to a
 * shard or a transition, and from there to the showcase, while a multi-spin leaves straight from
 * waiting. Several phases choose their path by the wheel's last state, so the order in which the
 * wheel records states matters.
 */
#include "crate/wheel/CrateOpeningStates.h"

#include "art/sounds/AudioSound.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuWheelBase.h"
#include "crate/menus/MenuWheelVehicleGlass.h"
#include "crate/menus/MenuWheels.h"
#include "crate/podium/CrateOpeningAnimatorManager.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/showcase/CrateOpeningShowcaseManager.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningItemHolder.h"
#include "crate/wheel/CrateOpeningMovement.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/audio/AudioSourceHandler.h"
#include "engine/math/Math.h"
#include "platform/scene/Time.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {
namespace {

using State = ECrateOpeningState;

// Does nothing per frame: there is no Update, so this phase lasts until something outside it
// changes the wheel's state.
class CCrateOpeningStatePlayerMovement final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    void Start() override { wheel.OpenWheelMenu(); }
};

/// The wheel gathers speed while the request is under way.
class CCrateOpeningStateWaitingForServer final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    static constexpr float ShortestMultiSpin = 2;
    static constexpr float LidOpeningTime = 0.4f;

    // Turns the wheel for as long as the reward takes to come. The speed climbs during the first
    // second, as both the curve and the factor `t` follow the clamped time, and then stays at the
    // curve's end value.
    void Update() override {
        const float t = CMath::Clamp01(stateTime);
        wheel.UpdateRotation(manager.CurveStartAnimation.Evaluate(t) * t * manager.CurveSpeed());
        if (!manager.IsMultiSpin()) {
            if (stateTime > 1 && manager.IsRewardReady()) {
                // This ends the state from inside its own Update, which works because the wheel
                // holds a reference to the state while it ticks.
                wheel.StartSpin();
            }
        } else if (stateTime > ShortestMultiSpin - LidOpeningTime && manager.MultiSpinReward) {
            OpenTenCrates();
        }
    }

    // Called every frame once the rewards are in. The first call notes the time and starts the
    // explosion; later calls do nothing until the lid time has gone by.
    void OpenTenCrates() {
        if (!openedAt) {
            openedAt = stateTime;
            wheel.AnimatorManager->ExplodeCrate();
            PlaySound(EAudioSound::ChestCracking);
        } else if (stateTime > *openedAt + LidOpeningTime) {
            PlaySound(EAudioSound::ChestExplosion);
            manager.MenuManager->OpenMultiSpin();
            // The animator is told of a transition directly, because the wheel itself goes to
            // MultiSpin and does not pass through Transition.
            wheel.AnimatorManager->ChangeState(State::Transition);
            SendHoldersAway();
            wheel.ChangeState(State::MultiSpin);
        }
    }

    // Empty until the crate starts to break, so it is both the start time and the mark that the
    // breaking has begun.
    std::optional<float> openedAt;
};

/// The wheel runs out onto the reward.
class CCrateOpeningStateSpinning final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    // The speed is looked up by the share of the way covered, not by time. The required rotation
    // is set by the wheel as it enters this state, before the first Update. `progress` is read
    // before the wheel turns, so each threshold below acts on the position of the previous frame.
    void Update() override {
        const float progress = wheel.CurrentRotation() / wheel.RequiredRotation();
        wheel.UpdateRotation(manager.CurveEndAnimation.Evaluate(progress) * manager.CurveSpeed());
        // The exchange lets this through once, when less than one full turn is left. It stands
        // last in the condition so that the flag is not set too early.
        if (wheel.RequiredRotation() - wheel.CurrentRotation() < 360 && !std::exchange(isTense, true)) {
            Keep(chestTension, EAudioSound::ChestTension);
        }
        if (progress > 0.8f && std::exchange(speedUpAvailable, false)) {
            for (CMenuWheelBase* menu : manager.MenuManager->Object().FindAllInChildren<CMenuWheelBase>()) {
                menu->SetSpeedUpState(false);
            }
        }
        // On a way of 1500 degrees, the crate breaks with 3 degrees left to go.
        if (progress > 0.998f && !std::exchange(crateExplosion, true)) {
            wheel.AnimatorManager->ExplodeCrate();
            Keep(chestCracking, wheel.CrateOpeningData->RewardId == ERewardId::AdvancedScrewBox
                                    ? EAudioSound::ChestIronCreak
                                    : EAudioSound::ChestCracking);
        }
        // Compared with a value just under 1, so that float rounding in the summed rotation cannot
        // keep the state from ending. On a way of 1500 degrees that is 0.15 degrees short.
        if (progress > 0.9999f) {
            PlaySound(EAudioSound::ChestExplosion);
            wheel.ChangeState(NextState());
        }
    }

    // The wheel calls this on every way out of the state, so the long sounds also fade when the
    // visit is broken off in the middle of a spin.
    void Release() override {
        for (const Ref<IAudioSourceHandler>& sound : {chestCracking, chestTension}) {
            if (sound) {
                sound->FadeOut(0.2f, 0, Bind(sound.Get(), &IAudioSourceHandler::StopPlaying));
            }
        }
    }

    /// Sources are pooled, so a handle must go when its sound ends.
    void Keep(Ref<IAudioSourceHandler>& handle, EAudioSound sound) {
        handle = PlaySound(sound);
        // The lambda holds `handle` by reference, so pass a member of this state and not a local
        // variable.
        handle->OnStoppedPlaying += Bind(this, [&handle] { handle.Reset(); });
    }

    State NextState() const {
        const auto vehicle = static_cast<EVehicleId>(manager.GetRewardId());
        const CPlayerDataVehiclesManager& vehicles = *manager.PlayerDataFacade->Vehicles;
        // The order of the tests matters: the reward id is a vehicle id only on a vehicle wheel,
        // so ownership is looked up last.
        if (wheel.Type() != ECrateOpeningType::Vehicle || !manager.UsesShards() || vehicles.ContainsVehicle(vehicle)) {
            return State::Transition;
        }
        // Counted without the shard just drawn. If 4 were required, a player with 2 has 2 missing
        // and gets Shard, while one with 3 has 1 missing and gets ShardFinal, which leads on to
        // the vehicle.
        const int missing = CConfigStaticVehicle::ShardsRequiredToObtainVehicle - vehicles.GetVehicleShards(vehicle);
        return missing > 1 ? State::Shard : missing == 1 ? State::ShardFinal : State::Transition;
    }

    Ref<IAudioSourceHandler> chestCracking;
    Ref<IAudioSourceHandler> chestTension;
    bool isTense = false;
    bool crateExplosion = false;
    bool speedUpAvailable = true;
};

/// The stands leave the stage, and a new vehicle gets its film.
class CCrateOpeningStateTransition final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    static constexpr float TransitionDuration = 0.666f;

    void Start() override {
        SendHoldersAway();
        // After a spin or a last shard the film waits for the stands to leave. From elsewhere, as
        // when StartSpin skips the spin, it is tried at once.
        if (wheel.LastState() != State::Spinning && wheel.LastState() != State::ShardFinal) {
            TryPlayCinematic();
        }
    }

    void Update() override {
        // While the film runs, `isProcessing` blocks this, and the callback given to the showcase
        // manager ends the state instead. Without a film, the showcase follows after 0.666 s.
        if (!isProcessing && Passes(TransitionDuration) && !TryPlayCinematic()) {
            wheel.ChangeState(State::Showcase);
        }
    }

    // Gives true if the film was started. It needs a vehicle wheel, no dynamic offer, a visit that
    // is not only a showcase, and a vehicle the player does not own yet.
    bool TryPlayCinematic() {
        const auto vehicle = static_cast<EVehicleId>(manager.GetRewardId());
        const CGameModeDataCrateOpening& data = *wheel.CrateOpeningData;
        isProcessing = wheel.Type() == ECrateOpeningType::Vehicle && data.DynamicOfferGuid.empty() &&
                       !data.ShowcaseOnly && !manager.PlayerDataFacade->Vehicles->ContainsVehicle(vehicle);
        if (isProcessing) {
            manager.MenuManager->CloseAllMenus();
            manager.ShowcaseManager->InitData(vehicle, Bind(this, [this] {
                                                  wheel.Movement->AddShowcaseRotation();
                                                  wheel.AnimatorManager->ThrowConfetti();
                                                  // Must stay last: it makes the wheel drop its
                                                  // reference to this state, so no member may be
                                                  // touched after it.
                                                  wheel.ChangeState(State::Showcase);
                                              }));
        }
        return isProcessing;
    }

    bool isProcessing = false;
};

class CCrateOpeningStateShowcase final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    void Start() override { wheel.OpenShowcaseMenu(); }
};

/// The stands come back for the next crate, or the visit ends.
class CCrateOpeningStateReset final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    static constexpr float StateDuration = 1;

    void Start() override {
        // The shard phase leaves the stands in place, so after it there is nothing to bring back.
        // They also stay away when the visit is about to end.
        if (!IsFinished() && wheel.LastState() != State::Shard) {
            BringHoldersBack();
        }
    }

    // After a shard the state ends in its first frame; otherwise it waits one second for the
    // stands. A finished visit then closes the screen, except after a shard, where the wheel stays
    // open as a showcase only.
    void Update() override {
        const bool followsShard = wheel.LastState() == State::Shard;
        if (!followsShard && stateTime <= StateDuration) {
            return;
        }
        if (IsFinished() && !followsShard) {
            wheel.ChangeState(State::None);
            manager.OnCancelButtonClick();
            return;
        }
        if (IsFinished()) {
            wheel.CrateOpeningData->SetShowcaseOnly(true);
        }
        wheel.ChangeState(State::PlayerMovement);
    }

    // An end that has been asked for is put off while a reward is still queued. This is worked out
    // afresh on each call, so the answer may change between Start and Update.
    bool IsFinished() const {
        return wheel.CrateOpeningData->ShouldEnd && !manager.QueuedReward &&
               !wheel.CrateOpeningData->PlayerDataQueuedDynamicReward;
    }
};

/// The wheel is refilled for another region while its stands are away.
class CCrateOpeningStateSwitch final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    static constexpr float HolderResetTime = 0.4f;
    static constexpr float SwitchTime = 0.7f;
    static constexpr float SwitchDuration = 1.5f;

    void Start() override {
        manager.MenuManager->Menu<CMenuWheelVehicle>().SetProcessingState(true);
        SendHoldersAway();
    }

    // These are separate tests and not a chain, so a long frame loses no step: one that runs from
    // 0.3 s to 1.6 s does all three, in order.
    void Update() override {
        if (Passes(HolderResetTime)) {
            BringHoldersBack();
        }
        if (Passes(SwitchTime)) {
            manager.OnGameModeEnabled(manager.CrateOpeningData());
            if (const CCrateOpeningItemBase* middle = wheel.MiddleItem()) {
                wheel.Podium->Show(middle->Id);
            }
        }
        if (Passes(SwitchDuration)) {
            // The menu is freed only after PlayerMovement has opened it. This object is still
            // alive here because the wheel's Update holds it.
            wheel.ChangeState(State::PlayerMovement);
            manager.MenuManager->Menu<CMenuWheelVehicle>().SetProcessingState(false);
        }
    }
};

/// A quarter of the glass breaks. The last shard leads on to the vehicle; any other is claimed by itself.
class CCrateOpeningStateShard final : public CCrateOpeningState {
    using CCrateOpeningState::CCrateOpeningState;

    static constexpr float GlassBreakTime = 0.5f;
    static constexpr float TransitionDuration = 2.5f;

    void Update() override {
        if (Passes(GlassBreakTime)) {
            manager.MenuManager->Menu<CMenuWheelVehicle>().Glass().PlayAnimation(
                manager.GetVehicleGlassState(static_cast<EVehicleId>(manager.GetRewardId())));
        }
        if (Passes(TransitionDuration)) {
            // Both shard states share this class, so the wheel's current state tells which of them
            // is running.
            if (wheel.StateType() == State::ShardFinal) {
                wheel.ChangeState(State::Transition);
            } else {
                manager.OnClaimButtonClick({}, {});
            }
        }
    }
};

} // namespace

std::shared_ptr<CCrateOpeningState> CCrateOpeningState::Create(ECrateOpeningState state,
                                                               CCrateOpeningWheelBase& wheel) {
    switch (state) {
    case State::PlayerMovement:
        return std::make_shared<CCrateOpeningStatePlayerMovement>(wheel);
    case State::WaitingForServer:
        return std::make_shared<CCrateOpeningStateWaitingForServer>(wheel);
    case State::Spinning:
        return std::make_shared<CCrateOpeningStateSpinning>(wheel);
    case State::Transition:
        return std::make_shared<CCrateOpeningStateTransition>(wheel);
    case State::Showcase:
        return std::make_shared<CCrateOpeningStateShowcase>(wheel);
    case State::Reset:
        return std::make_shared<CCrateOpeningStateReset>(wheel);
    case State::Switch:
        return std::make_shared<CCrateOpeningStateSwitch>(wheel);
    case State::Shard:
    case State::ShardFinal:
        return std::make_shared<CCrateOpeningStateShard>(wheel);
    case State::MultiSpin:
        // The plain base class has empty hooks, so a multi-spin waits until something outside ends
        // it.
        return std::make_shared<CCrateOpeningState>(wheel);
    case State::None:
        break;
    }
    return nullptr;
}

// Reads the wheel's manager, so the wheel's Init must have run before a state is made.
CCrateOpeningState::CCrateOpeningState(CCrateOpeningWheelBase& owner) : wheel(owner), manager(*owner.Manager) {}

void CCrateOpeningState::Tick() {
    previousTime = std::exchange(stateTime, stateTime + Time::Delta());
    Update();
}

void CCrateOpeningState::SendHoldersAway() const {
    wheel.UpdateItemHolders([](CCrateOpeningItemHolder& holder) { holder.Animate(); });
}

void CCrateOpeningState::BringHoldersBack() const {
    wheel.UpdateItemHolders([](CCrateOpeningItemHolder& holder) { holder.ResetAnimation(); });
}

} // namespace tramvik
