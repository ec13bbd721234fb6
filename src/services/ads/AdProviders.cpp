/*
 * Treats several ad providers as one. Set-up, pausing and disposal go to all of them, while a play
 * goes to a single provider.
 */
#include "services/ads/AdProviders.h"

#include "services/ads/PlayAdCommand.h"

#include <algorithm>

namespace tramvik {

void CAdProviders::Init(const SAdCallbacks& callbacks, const std::string& userId, bool usePersonalizedAds) {
    for (const auto& provider : providers) {
        provider->Init(callbacks, userId, usePersonalizedAds);
    }
}

bool CAdProviders::IsAdReady(EAdUnit unit) const {
    return std::ranges::any_of(providers, [unit](const auto& provider) { return provider->IsAdReady(unit); });
}

// Asks each provider again, as readiness may have changed since IsAdReady. If the first has no ad
// but the second does, the second shows it and the third is not asked.
bool CAdProviders::TryShow(const CPlayAdCommand& command) {
    for (const auto& provider : providers) {
        if (provider->IsAdReady(command.Unit)) {
            provider->Show(command.Unit, command.CustomData);
            return true;
        }
    }
    return false;
}

void CAdProviders::SetPaused(bool paused) {
    for (const auto& provider : providers) {
        provider->SetPaused(paused);
    }
}

void CAdProviders::Dispose() {
    for (const auto& provider : providers) {
        provider->Dispose();
    }
}

} // namespace tramvik
