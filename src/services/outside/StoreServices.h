#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Enum.h"
#include "platform/json/Members.h"

#include <optional>
#include <string>

namespace tramvik {

/// A product as the store sells it here.
struct SStoreProduct {
    std::string StoreId;
    float Price = 0;
    std::string IsoCurrencyCode;
};

TRAMVIK_ENUM(EPaymentResult, int, Paid = 0, Cancelled = 1, Failed = 2)

/// Money that the store has taken.
struct SPayment {
    std::string TransactionId;
    std::string StoreId;
    /// The game's own note of what it was for.
    std::string Payload;

    TRAMVIK_MEMBERS(TransactionId, StoreId, Payload)
};

/// Sells products for real money. It keeps every payment, across runs, until the game finishes or refunds it.
class IStoreService {
public:
    virtual ~IStoreService() = default;

    virtual bool IsInitialized() const = 0;
    /// Nothing for a product that the store does not know.
    virtual std::optional<SStoreProduct> FindProduct(const std::string& storeId) const = 0;
    /// Answers once. The payment is empty unless the result is `Paid`.
    virtual void Purchase(const std::string& storeId, const std::string& payload,
                          Action<EPaymentResult, const SPayment&> onDone) = 0;
    virtual std::vector<SPayment> OpenPayments() const = 0;
    /// The goods have been handed over.
    virtual void Finish(const std::string& transactionId) = 0;
    /// They never will be, so the player gets the money back.
    virtual void Refund(const std::string& transactionId) = 0;
};

TRAMVIK_ENUM(EUpdateAvailability, int,
    Unknown = 0,
    UpdateNotAvailable = 1,
    UpdateAvailable = 2,
    DeveloperTriggeredUpdateInProgress = 3)

TRAMVIK_ENUM(EAppUpdateStatus, int,
    Unknown = 0,
    Pending = 1,
    Downloading = 2,
    Downloaded = 3,
    Installing = 4,
    Installed = 5,
    Failed = 6,
    Canceled = 7)

/// An immediate update blocks the game; a flexible one downloads behind it.
TRAMVIK_ENUM(EAppUpdateType, int, Flexible = 0, Immediate = 1)

/// Whether the store has a newer version.
struct SAppUpdateInfo {
    EUpdateAvailability Availability = EUpdateAvailability::Unknown;
    bool IsFlexibleAllowed = false;
};

/// The store's answer to a request for update information.
struct SAppUpdateAnswer {
    bool IsSuccessful = false;
    std::optional<SAppUpdateInfo> Info;
};

/// Updates the app from inside it.
class IAppUpdateService {
public:
    virtual ~IAppUpdateService() = default;

    virtual void GetAppUpdateInfo(Action<const SAppUpdateAnswer&> onDone) = 0;
    /// Answers with the final status.
    virtual void StartUpdate(EAppUpdateType type, Action<EAppUpdateStatus> onDone) = 0;
    /// Installs what was downloaded, which restarts the app.
    virtual void CompleteUpdate() = 0;
};

TRAMVIK_ENUM(EReviewErrorCode, int, NoError = 0, ErrorRequestingFlow = 1, ErrorLaunchingFlow = 2)

/// The store's own rating prompt: request a ticket, then launch with it.
class IReviewService {
public:
    virtual ~IReviewService() = default;

    virtual void RequestReviewFlow(Action<EReviewErrorCode, const std::string&> onTicket) = 0;
    virtual void LaunchReviewFlow(const std::string& ticket, Action<EReviewErrorCode> onDone) = 0;
};

} // namespace tramvik
