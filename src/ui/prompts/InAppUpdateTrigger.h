#pragma once

#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"

namespace tramvik {

class CMenuStartupQueue;
class CPlayerDataProgressManager;

/// Offers to install an update once it has been downloaded, to players who are past the tutorial.
class CInAppUpdateTrigger final : public Trackable, public Initializable, public Disposable {
public:
    void Construct(CMenuStartupQueue& queue, CPlayerDataProgressManager& progress);
    void Initialize() override;
    void Dispose() override;

private:
    void OnUpdateReady();
    bool CanOfferInstall() const;
    void OfferInstall();

    Ref<CMenuStartupQueue> menuStartupQueue;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
};

} // namespace tramvik
