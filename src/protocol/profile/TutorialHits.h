/*
 * Pairs requests with answers for moving six tutorials to a new state. Each request holds one
 * State of its own tutorial's enum and names its answer type as a template argument, so the
 * request's type settles which answer belongs to it. All six turn the consistency check off. The
 * answers differ: the transport-pass and league ones carry a State, the cargo-terminal one carries
 * a nullable data update, and the other three add no fields.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/TutorialStateCargoTerminal.h"
#include "protocol/ids/TutorialStateDeliveryNegotiation.h"
#include "protocol/ids/TutorialStateLeagues.h"
#include "protocol/ids/TutorialStateMining.h"
#include "protocol/ids/TutorialStateSafes.h"
#include "protocol/ids/TutorialStateTransportPass.h"

namespace tramvik {

/// The answer to `CHitSetTransportPassTutorialStateRequest`.
struct CHitSetTransportPassTutorialStateResponse final : CHitResponse<EHit::SetTransportPassTutorialStateResponse> {
    // A separate value from the request's State, so a caller can compare the two. It holds the
    // enum's zero value until something fills it.
    ETutorialStateTransportPass State{};

    // CHitResponse needs no template arguments here, because a class inherits the name of its base
    // template. A field added to the struct must be added to this list too.
    TRAMVIK_MEMBERS_AFTER(CHitResponse, State)
};

/// Advances the transport-pass tutorial.
struct CHitSetTransportPassTutorialStateRequest final
    : CHitRequest<EHit::SetTransportPassTutorialStateRequest, CHitSetTransportPassTutorialStateResponse,
                  EConsistencyCheck::Off> {
    // Has to be declared, since the constructor below would otherwise leave the type without a
    // default one. State is then zero, whether or not the enum names that value.
    CHitSetTransportPassTutorialStateRequest() = default;
    // Explicit, so that a bare enum value is not silently turned into a request where one is
    // expected.
    explicit CHitSetTransportPassTutorialStateRequest(ETutorialStateTransportPass state) : State(state) {}

    ETutorialStateTransportPass State{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, State)
};

/// The answer to `CHitSetLeagueTutorialStateRequest`.
struct CHitSetLeagueTutorialStateResponse final : CHitResponse<EHit::SetLeagueTutorialStateResponse> {
    ETutorialStateLeagues State{};

    TRAMVIK_MEMBERS_AFTER(CHitResponse, State)
};

/// Advances the league tutorial.
struct CHitSetLeagueTutorialStateRequest final
    : CHitRequest<EHit::SetLeagueTutorialStateRequest, CHitSetLeagueTutorialStateResponse, EConsistencyCheck::Off> {
    CHitSetLeagueTutorialStateRequest() = default;
    explicit CHitSetLeagueTutorialStateRequest(ETutorialStateLeagues state) : State(state) {}

    // The state to set. The request has no field for the state being left, so it cannot express a
    // step from one to the other.
    ETutorialStateLeagues State{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, State)
};

/// The answer to `CHitSetLiveEventMiniGameSafesTutorialStateRequest`.
struct CHitSetLiveEventMiniGameSafesTutorialStateResponse final
    : CHitResponse<EHit::SetLiveEventMiniGameSafesTutorialStateResponse> {};

/// Advances the safes tutorial.
struct CHitSetLiveEventMiniGameSafesTutorialStateRequest final
    : CHitRequest<EHit::SetLiveEventMiniGameSafesTutorialStateRequest,
                  CHitSetLiveEventMiniGameSafesTutorialStateResponse, EConsistencyCheck::Off> {
    CHitSetLiveEventMiniGameSafesTutorialStateRequest() = default;
    explicit CHitSetLiveEventMiniGameSafesTutorialStateRequest(ETutorialStateSafes state) : State(state) {}

    // The answer adds no field that repeats this value, so a caller that needs it afterwards must
    // keep it or the request.
    ETutorialStateSafes State{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, State)
};

/// The answer to `CHitSetLiveEventMiniGameMiningTutorialStateRequest`.
struct CHitSetLiveEventMiniGameMiningTutorialStateResponse final
    : CHitResponse<EHit::SetLiveEventMiniGameMiningTutorialStateResponse> {};

/// Advances the mining tutorial.
struct CHitSetLiveEventMiniGameMiningTutorialStateRequest final
    : CHitRequest<EHit::SetLiveEventMiniGameMiningTutorialStateRequest,
                  CHitSetLiveEventMiniGameMiningTutorialStateResponse, EConsistencyCheck::Off> {
    CHitSetLiveEventMiniGameMiningTutorialStateRequest() = default;
    explicit CHitSetLiveEventMiniGameMiningTutorialStateRequest(ETutorialStateMining state) : State(state) {}

    ETutorialStateMining State{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, State)
};

/// The answer to `CHitSetCargoTerminalTutorialStateRequest`.
struct CHitSetCargoTerminalTutorialStateResponse final : CHitResponse<EHit::SetCargoTerminalTutorialStateResponse> {
    // Can be null, so test it before use. The answer has no State beside it; the state that was
    // asked for is found in the request.
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Advances the cargo-terminal tutorial.
struct CHitSetCargoTerminalTutorialStateRequest final
    : CHitRequest<EHit::SetCargoTerminalTutorialStateRequest, CHitSetCargoTerminalTutorialStateResponse,
                  EConsistencyCheck::Off> {
    CHitSetCargoTerminalTutorialStateRequest() = default;
    explicit CHitSetCargoTerminalTutorialStateRequest(ETutorialStateCargoTerminal state) : State(state) {}

    ETutorialStateCargoTerminal State{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, State)
};

/// The answer to `CHitSetDeliveryNegotiationTutorialStateRequest`.
struct CHitSetDeliveryNegotiationTutorialStateResponse final
    : CHitResponse<EHit::SetStandaloneMiniGameDeliveryNegotiationTutorialStateResponse> {};

/// Advances the delivery-negotiation tutorial.
struct CHitSetDeliveryNegotiationTutorialStateRequest final
    : CHitRequest<EHit::SetStandaloneMiniGameDeliveryNegotiationTutorialStateRequest,
                  CHitSetDeliveryNegotiationTutorialStateResponse, EConsistencyCheck::Off> {
    // The hit ids of this pair contain StandaloneMiniGame while the struct names do not, so search
    // for both spellings when tracing it.
    CHitSetDeliveryNegotiationTutorialStateRequest() = default;
    explicit CHitSetDeliveryNegotiationTutorialStateRequest(ETutorialStateDeliveryNegotiation state) : State(state) {}

    ETutorialStateDeliveryNegotiation State{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, State)
};

} // namespace tramvik
