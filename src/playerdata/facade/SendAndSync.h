#pragma once

#include "core/requests/ServerHits.h"
#include "playerdata/facade/ModifiedDataHandler.h"

namespace tramvik {

/// Sends a request whose answer needs no more than its partial update applied.
template <class Request> void SendAndSync(CModifiedDataHandler& handler, Request request) {
    const auto sync = [&handler](typename Request::Response& response) {
        if constexpr (requires { response.ModifiedData; }) {
            handler.SyncData(response.ModifiedData);
        } else {
            handler.SyncData(response.ModifiedDataDto);
        }
    };
    CServerHitsExtensions::SendHit(std::move(request), Bind(&handler, sync));
}

} // namespace tramvik
