#pragma once

#include "platform/json/Nullable.h"
#include "protocol/hits/HitBase.h"
#include "protocol/ids/Platform.h"
#include "protocol/ids/Region.h"

namespace tramvik {

struct CErrorMessages;

/// Any request. Its members are taken from `CBaseRequestData` when it is made, and kept while it waits.
struct CHitRequestBase : CHitBase {
    /// Names the request and its sender. It may hold a token: never log it.
    virtual std::string GetHitOwnerId() const = 0;

    std::string GameVersion;
    EPlatform Platform{};
    std::int64_t ClientTime = 0;      ///< By the game's synchronised clock.
    std::int64_t ClientLocalTime = 0; ///< By the device's clock.
    Nullable<CErrorMessages> Errors;
    /// False when the client cannot predict what the request changes. Not sent.
    bool DoCheckDataConsistencyBeforeResponseArrived = true;

    TRAMVIK_MEMBERS_AFTER(CHitBase, GameVersion, Platform, ClientTime, ClientLocalTime, Errors)

protected:
    CHitRequestBase();

    std::string OwnerId(std::string_view sender) const;
};

/// A request that the communication token authenticates.
struct CHitRequestTokenBased : CHitRequestBase {
    std::string GetHitOwnerId() const override;
    /// Takes the current token. The transport calls it right before sending.
    void LoadToken();

    std::string CommunicationToken;

    TRAMVIK_MEMBERS_AFTER(CHitRequestBase, CommunicationToken)

protected:
    CHitRequestTokenBased() = default;
};

/// A request whose prices or rewards depend on a region.
struct CHitPurchaseRequestBase : CHitRequestTokenBased {
    ERegion OverrideRegion{}; ///< `None` for the current one.

    TRAMVIK_MEMBERS_AFTER(CHitRequestTokenBased, OverrideRegion)

protected:
    CHitPurchaseRequestBase();
};

enum class EConsistencyCheck { On, Off };

/// The base of a concrete request: ties it to its type on the wire and to the class of its answer.
template <EHit Type, class Answer, EConsistencyCheck Check = EConsistencyCheck::On, class Base = CHitRequestTokenBased>
struct CHitRequest : Base {
    using Response = Answer;
    static constexpr EHit HitType = Type;

    CHitRequest() {
        this->Hit = Type;
        this->DoCheckDataConsistencyBeforeResponseArrived = Check == EConsistencyCheck::On;
    }
};

} // namespace tramvik
