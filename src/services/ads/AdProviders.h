#pragma once

#include "services/ads/AdProvider.h"

#include <vector>

namespace tramvik {

struct CPlayAdCommand;

/// The providers, in order of priority.
class CAdProviders {
public:
    using List = std::vector<std::shared_ptr<IAdProvider>>;

    explicit CAdProviders(List providers = {}) : providers(std::move(providers)) {}

    void Init(const SAdCallbacks& callbacks, const std::string& userId, bool usePersonalizedAds);
    bool IsAdReady(EAdUnit unit) const;
    /// False when no provider has such an ad ready.
    bool TryShow(const CPlayAdCommand& command);
    void SetPaused(bool paused);
    void Dispose();

private:
    List providers;
};

} // namespace tramvik
