/*
 * Fills in what requests share when they are made, and names their sender. The token is left to
 * `LoadToken`, so a request that has waited goes out with the current one.
 */
#include "protocol/hits/HitRequest.h"

#include "platform/base/Format.h"
#include "protocol/hits/BaseRequestData.h"
#include "protocol/ids/Hit.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

CHitRequestBase::CHitRequestBase() {
    if (CBlankRequestScope::IsActive()) {
        // Leaves the members at their defaults and calls no provider.
        return;
    }
    GameVersion = CBaseRequestData::Version();
    if (const auto platform = CBaseRequestData::PlatformProvider()) {
        Platform = platform->GetPlatform();
    }
    ClientTime = CBaseRequestData::TimeProvider()->GetTime();
    ClientLocalTime = CServerData::UnixTimestamp();
    if (const auto errors = CBaseRequestData::ErrorProvider()) {
        Errors = errors->GetErrors();
    }
}

std::string CHitRequestBase::OwnerId(std::string_view sender) const {
    return Format("{0} - {1}", Hit, sender);
}

std::string CHitRequestTokenBased::GetHitOwnerId() const {
    // Uses the token held now, so the name can change after `LoadToken`.
    return OwnerId(CommunicationToken);
}

void CHitRequestTokenBased::LoadToken() {
    CommunicationToken = CBaseRequestData::Token();
}

CHitPurchaseRequestBase::CHitPurchaseRequestBase() {
    // A placeholder: `CHitRequest` sets the concrete type afterwards, as base constructors run
    // first.
    Hit = EHit::PurchaseRequestBase;
}

} // namespace tramvik
