#pragma once

#include "protocol/hits/HitRequest.h"

#include <vector>

namespace tramvik {

/// A request that waits a little, so that later ones of its class can travel with it.
class IMultiHit {
public:
    /// Seconds to wait, counted from the first request of a batch.
    virtual int MultiHitDelay() const = 0;
    /// Folds in a later request; this one keeps its own times and error report. Throws for another class.
    virtual void MergeHits(const CHitRequestBase& later) = 0;

protected:
    ~IMultiHit() = default;
};

/// The base of a concrete mergeable request.
template <EHit Type, class Answer, int DelayInSeconds, EConsistencyCheck Check = EConsistencyCheck::On>
struct CMultiHitRequest : CHitRequest<Type, Answer, Check>, IMultiHit {
    int MultiHitDelay() const final { return DelayInSeconds; }

    template <class Visitor> void VisitMembers(Visitor& visitor) {
        CHitRequestTokenBased::VisitMembers(visitor);
        int delay = DelayInSeconds;
        visitor("MultiHitDelay", delay);
    }

protected:
    template <class Request, class Item> void Append(std::vector<Item> Request::* list, const CHitRequestBase& later) {
        for (Item& item : std::vector<Item>(dynamic_cast<const Request&>(later).*list)) {
            (static_cast<Request&>(*this).*list).push_back(std::move(item));
        }
    }
};

} // namespace tramvik
