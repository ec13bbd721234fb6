#pragma once

#include "platform/base/Callback.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"

#include <memory>
#include <typeinfo>
#include <vector>

namespace tramvik {

/// A request with its callbacks, from the moment it is built until they have run.
struct CQueuedRequest {
    template <class TRequest> static CQueuedRequest Of(std::shared_ptr<TRequest> request, bool lockScreen) {
        using Response = typename TRequest::Response;
        return {.Data = std::move(request),
                .ResponseType = &typeid(Response),
                .IsResponse =
                    [](const CHitResponseBase& answer) { return dynamic_cast<const Response*>(&answer) != nullptr; },
                .LockScreen = lockScreen};
    }

    std::shared_ptr<CHitRequestBase> Data;
    const std::type_info* ResponseType = nullptr;
    bool (*IsResponse)(const CHitResponseBase&) = nullptr;
    /// Only given an answer that `IsResponse` accepts.
    Action<CHitResponseBase&> OnSuccess;
    /// With none, a failure opens the central error dialog.
    std::vector<Action<EErrorState>> OnFail;
    bool LockScreen = false;
};

} // namespace tramvik
