#pragma once

#include "platform/json/Nullable.h"
#include "protocol/hits/HitBase.h"
#include "protocol/ids/ErrorState.h"

namespace tramvik {

struct CModifiedDataDto;
struct CPityGachaDto;
struct CPlayerQueuedRewardsDto;

/// Any response, and by itself a bare verdict.
struct CHitResponseBase : CHitBase {
    CHitResponseBase();
    explicit CHitResponseBase(EErrorState error) : CHitResponseBase() { Error = error; }

    EErrorState Error = EErrorState::None;

    TRAMVIK_MEMBERS_AFTER(CHitBase, Error)
};

/// The answer to a purchase or a claim, which may add to the reward queue.
struct CHitPurchaseResponseBase : CHitResponseBase {
    Nullable<CPlayerQueuedRewardsDto> QueuedRewards;
    Nullable<CModifiedDataDto> ModifiedData;
    Nullable<CPityGachaDto> PityGachaInfo;

    TRAMVIK_MEMBERS_AFTER(CHitResponseBase, QueuedRewards, ModifiedData, PityGachaInfo)

protected:
    CHitPurchaseResponseBase();
};

/// The base of a concrete response: ties it to its type on the wire, and starts it as a success.
template <EHit Type, class Base = CHitResponseBase> struct CHitResponse : Base {
    static constexpr EHit HitType = Type;

    CHitResponse() {
        this->Hit = Type;
        this->Error = EErrorState::Ok;
    }
};

} // namespace tramvik
