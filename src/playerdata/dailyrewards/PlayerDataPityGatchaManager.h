#pragma once

#include <optional>

#include "engine/events/Event.h"
#include "playerdata/dailyrewards/PlayerDataPityGatcha.h"
#include "playerdata/model/PlayerDataManagerBase.h"

namespace tramvik {

/// Mirrors the server's count of the spins that are left before a crate is sure to give a legendary.
class CPlayerDataPityGatchaManager final : public CPlayerDataManagerBase<CPlayerDataPityGatcha>, public Disposable {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Dispose() override { OnChange.RemoveAllListeners(); }

    void Sync(const Nullable<CPityGachaDto>& newData) {
        data->Replace(newData);
        OnChange.Invoke();
    }

    int GetSpinsToLegendary(ERewardId id) const { return data->Records().GetOr(id, DefaultSpinsToLegendary); }

    /// Empty for a crate that the server has not reported.
    std::optional<int> TryGetRewardCount(ERewardId reward) const {
        const int* count = data->Records().Find(reward);
        return count ? std::optional(*count) : std::nullopt;
    }

    CEvent<> OnChange;

private:
    static constexpr int DefaultSpinsToLegendary = 10;
};

} // namespace tramvik
