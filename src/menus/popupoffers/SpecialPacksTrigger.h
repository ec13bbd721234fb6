#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CInAppPricer;
class CMenuManagerGlobal;
class CMenuStartupQueue;
class CPlayerDataProgressManager;
class CPlayerDataStoreManager;

/// Lets an offer that is due pop up after the first load, and when the server brings new ones.
class CSpecialPacksTrigger final : public Component, public Initializable, public Disposable {
public:
    void Construct(CMenuManagerGlobal& menus, CMenuStartupQueue& queue, CPlayerDataStoreManager& store,
                   CPlayerDataProgressManager& progress, CInAppPricer& pricer);
    void Initialize() override;
    void Dispose() override;

private:
    void OnLoadingDone();
    void OnPopUpOffersChanged(int newOffers);
    void TryEnqueuePack();
    /// Empty when none is due.
    std::string GetDynamicPackToShow() const;
    bool IsDynamicAvailable(const std::string& guid) const;

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CPlayerDataStoreManager> storeManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CInAppPricer> inAppPricer;
};

} // namespace tramvik
