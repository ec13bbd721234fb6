#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/ids/ErrorState.h"

#include <atomic>
#include <functional>

namespace tramvik {

/// A request on its way, and who is told how it ends. The callbacks run on the transport's thread.
class COutgoingPacket {
public:
    using OnComplete = std::function<void(std::shared_ptr<CHitBase>)>;
    using OnError = std::function<void(EErrorState)>;

    COutgoingPacket(std::shared_ptr<CHitRequestBase> hit, OnComplete complete, OnError error)
        : Hit(std::move(hit)), onComplete(std::move(complete)), onError(std::move(error)) {}

    void RaiseOnComplete(std::shared_ptr<CHitBase> answer) const {
        if (onComplete && !cancelled) {
            onComplete(std::move(answer));
        }
    }

    void RaiseOnError(EErrorState error) const {
        if (onError && !cancelled) {
            onError(error);
        }
    }

    /// From any thread. It does not wait for a callback that has already begun.
    void Cancel() { cancelled = true; }

    const std::shared_ptr<CHitRequestBase> Hit;

private:
    const OnComplete onComplete;
    const OnError onError;
    std::atomic<bool> cancelled = false;
};

} // namespace tramvik
