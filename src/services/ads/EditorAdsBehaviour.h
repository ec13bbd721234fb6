#pragma once

#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"
#include "services/ads/AdProvider.h"

namespace tramvik {

/// A provider for development: a fake ad with a button for each result. It plays only if it is put into the chain.
class CEditorAdsBehaviour final : public Component, public IAdProvider {
public:
    /// Adds it, and its hidden screen, to a node of a canvas.
    static CEditorAdsBehaviour& Build(GameObject& root);

    void Init(const SAdCallbacks& callbacks, const std::string& userId, bool usePersonalizedAds) override;
    bool IsAdReady(EAdUnit) const override { return true; }
    void Show(EAdUnit unit, const CustomAdDataPtr& customAdData) override;
    void SetPaused(bool) override {}
    void Dispose() override { manager.OnAdFinished.Reset(); }

    /// The buttons report no result.
    bool testNoAdCallback = false;
    /// Every show fails at once.
    bool testAdsFail = false;
    /// Any positive value makes the screen come three seconds late.
    float testAdDelay = 0;

private:
    Routine OpenLater();
    void Open();
    void Finish(EAdPlayResult result);

    Ref<GameObject> fakeRewardedAdUi;
    SAdCallbacks manager;
};

} // namespace tramvik
