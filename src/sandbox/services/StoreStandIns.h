#pragma once

#include "sandbox/services/StandIn.h"
#include "services/outside/StoreServices.h"

#include <vector>

namespace tramvik::sandbox {

/// Takes no money, says so, and reports the payment. A product costs a cent less than the dollars in which its id ends.
class CStoreStandIn final : public CStandIn, public IStoreService {
public:
    bool IsInitialized() const override { return isReady; }
    std::optional<SStoreProduct> FindProduct(const std::string& storeId) const override;
    void Purchase(const std::string& storeId, const std::string& payload,
                  Action<EPaymentResult, const SPayment&> onDone) override;
    std::vector<SPayment> OpenPayments() const override;
    void Finish(const std::string& transactionId) override;
    void Refund(const std::string& transactionId) override;

    bool isReady = true;
    int refunds = 0;
};

/// Has no newer version, unless told otherwise.
class CAppUpdateStandIn final : public CStandIn, public IAppUpdateService {
public:
    void GetAppUpdateInfo(Action<const SAppUpdateAnswer&> onDone) override;
    void StartUpdate(EAppUpdateType type, Action<EAppUpdateStatus> onDone) override;
    void CompleteUpdate() override { isInstallRequested = true; }

    SAppUpdateInfo info{.Availability = EUpdateAvailability::UpdateNotAvailable, .IsFlexibleAllowed = true};
    EAppUpdateStatus outcome = EAppUpdateStatus::Downloaded;

    std::vector<EAppUpdateType> started;
    bool isInstallRequested = false;
};

/// Counts the rating prompts; like a real store, it is free to show nothing.
class CReviewStandIn final : public CStandIn, public IReviewService {
public:
    void RequestReviewFlow(Action<EReviewErrorCode, const std::string&> onTicket) override;
    void LaunchReviewFlow(const std::string& ticket, Action<EReviewErrorCode> onDone) override;

    int launches = 0;
};

} // namespace tramvik::sandbox
