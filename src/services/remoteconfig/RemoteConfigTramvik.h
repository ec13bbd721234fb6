#pragma once

#include "protocol/ids/RemoteConfigKey.h"
#include "services/remoteconfig/FirebaseRemoteConfigBase.h"

namespace tramvik {

struct CRemoteConfigDto;

/// The game's A/B switches and tuning numbers: `GetValue(ERemoteConfigKey::RateUsAB)->IntValue`.
class CRemoteConfigTramvik final : public CFirebaseRemoteConfigBase<ERemoteConfigKey> {
public:
    /// The defaults can be read at once, whatever becomes of the service.
    CRemoteConfigTramvik();

    Nullable<CRemoteConfigValue> GetValue(ERemoteConfigKey key) const override;
    Routine TryFetch() override;
    void Fetch(Action<ELastFetchStatus> onDone) override;
    void ActivateFetchedData() override;
    void CallOnFetchComplete() override;

    /// The values that the game server must know to charge what the client shows.
    CRemoteConfigDto GetRemoteConfigDto() const;

private:
    void InitDefaultKeys();
};

} // namespace tramvik
