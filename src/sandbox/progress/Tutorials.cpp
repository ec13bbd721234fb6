/*
 * Moves the player's tutorial states, which live together in TutorialStates. Requests report the
 * side tutorials and share one template; the cargo terminal adds a level check and a parked
 * vehicle before using it. FollowTutorial moves the main tutorial as other handlers see its steps
 * happen, and SkipTutorials sets whole groups to Done. Neither a request nor FollowTutorial takes
 * a state back.
 */
#include "sandbox/progress/Tutorials.h"

#include "config/game/ConfigStaticGame.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "protocol/profile/TutorialHits.h"
#include "sandbox/logistics/CargoTerminal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

// Each state has its own enum type, so the fold assigns to each the Done of that type.
template <class... States> void Finish(States&... states) {
    ((states = States::Done), ...);
}

// Member picks the field, so one body serves every request whose type offers a State and a
// Response.
template <class Request, auto Member>
void SetTutorialState(CTurn& turn, const Request& request, typename Request::Response& response) {
    // Has to come before the store: an undefined high value would win against every later state in
    // the max below.
    Require(IsDefined(request.State), "no tutorial state {0}", request.State);
    auto& state = turn.state.Progress.TutorialStates.*Member;
    // A late or repeated request does no harm: with state 3 stored and 2 requested, 3 stays, and
    // the response reports 3.
    state = std::max(state, request.State);
    if constexpr (requires { response.State; }) {
        response.State = state;
    }
}

void SetCargoTerminalTutorial(CTurn& turn, const CHitSetCargoTerminalTutorialStateRequest& request,
                              CHitSetCargoTerminalTutorialStateResponse& response) {
    turn.RequireLevel(CConfigStaticCargoTerminal::UnlockLevel);
    // Reads the old state, so it must run before SetTutorialState. Only the step away from None
    // parks the vehicle; repeating the request finds another state and parks nothing.
    if (turn.state.Progress.TutorialStates.TutorialStateCargoTerminal == ETutorialStateCargoTerminal::None &&
        request.State != ETutorialStateCargoTerminal::None) {
        ParkTutorialVehicle(turn);
    }
    SetTutorialState<CHitSetCargoTerminalTutorialStateRequest, &CTutorialStatesDto::TutorialStateCargoTerminal>(
        turn, request, response);
    response.ModifiedData = turn.Changes();
}

void ServeTutorials(CRouter& router) {
    using States = CTutorialStatesDto;
    router.On(SetTutorialState<CHitSetTransportPassTutorialStateRequest, &States::TutorialStateTransportPass>);
    router.On(SetTutorialState<CHitSetLeagueTutorialStateRequest, &States::TutorialStateLeagues>);
    router.On(SetTutorialState<CHitSetLiveEventMiniGameSafesTutorialStateRequest, &States::TutorialStateSafes>);
    router.On(SetTutorialState<CHitSetLiveEventMiniGameMiningTutorialStateRequest, &States::TutorialStateMining>);
    router.On(
        SetTutorialState<CHitSetDeliveryNegotiationTutorialStateRequest, &States::TutorialStateDeliveryNegotiation>);
    router.On(SetCargoTerminalTutorial);
}

const FeatureRegistration tutorials({.name = "tutorials", .serve = ServeTutorials});

} // namespace

void FollowTutorial(CTurn& turn, ETutorialState from, ETutorialState reached) {
    ETutorialState& state = turn.state.Progress.TutorialStates.TutorialStateGlobal;
    // `from` itself counts and `reached` does not. A player who stands before `from` stays there,
    // so an action done too early skips no steps.
    if (from <= state && state < reached) {
        state = reached;
    }
}

void SkipTutorials(CTurn& turn, ESkipTutorial skipped) {
    CTutorialStatesDto& states = turn.state.Progress.TutorialStates;
    if (HasFlag(skipped, ESkipTutorial::WorldAndFactory)) {
        // Has to be read before Finish overwrites the state.
        const bool missesCrate = states.TutorialStateGlobal < ETutorialState::TrainClaimed;
        Finish(states.TutorialStateGlobal, states.TutorialStateStateVehicle, states.TutorialStateCityBuilding);
        if (missesCrate && !FindVehicle(turn, CConfigStaticGame::FirstCrateReward)) {
            AddVehicle(turn, CConfigStaticGame::FirstCrateReward, ERegion::Region1);
            // DrawVehicle takes a count of 0 in Region1 for the tutorial's crate. Counting it here
            // makes the next basic crate start at the first entry of the region's list.
            ++turn.player.rewards.vehicleCratesOpened[ERegion::Region1];
        }
    }
    if (HasFlag(skipped, ESkipTutorial::TransportPass)) {
        Finish(states.TutorialStateTransportPass);
    }
    if (HasFlag(skipped, ESkipTutorial::Leagues)) {
        Finish(states.TutorialStateLeagues);
    }
    if (HasFlag(skipped, ESkipTutorial::MiniGame)) {
        Finish(states.TutorialStateSafes, states.TutorialStateMining);
    }
    if (HasFlag(skipped, ESkipTutorial::CargoTerminal)) {
        Finish(states.TutorialStateCargoTerminal);
    }
    if (HasFlag(skipped, ESkipTutorial::StandaloneMiniGame)) {
        Finish(states.TutorialStateDeliveryNegotiation);
    }
}

} // namespace tramvik::sandbox
