#pragma once

#include "core/requests/ServerHits.h"

namespace tramvik {

/// Sends requests and knows whether the server has yet to answer any. Until then its other answers, which may be older,
/// lack what they have changed.
class CUnansweredRequests final : public Trackable {
public:
    bool Any() const { return count > 0; }

    /// By `onAnswer`, this one has been answered.
    template <class TRequest> void Send(TRequest request, Action<typename TRequest::Response&> onAnswer) {
        ++count;
        const auto answered = [this, onAnswer](typename TRequest::Response& response) {
            --count;
            onAnswer(response);
        };
        CServerHitsExtensions::SendHit(std::move(request), Bind(this, answered));
    }

private:
    int count = 0;
};

} // namespace tramvik
