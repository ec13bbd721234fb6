#pragma once

#include <memory>

#include "platform/base/Trackable.h"
#include "platform/di/Lifecycles.h"

namespace tramvik {

/// The base of a manager: the only writer of one part of `CPlayerData`, for one connection.
template <class TData> class CPlayerDataManagerBase : public Trackable, public Initializable {
public:
    explicit CPlayerDataManagerBase(std::shared_ptr<TData> part) : data(std::move(part)) {}

    void Initialize() override {}

protected:
    const std::shared_ptr<TData> data;
};

} // namespace tramvik
