/*
 * Plays the store, the app update and the rating prompt. A purchase asks the player on a
 * placeholder screen, and a confirmed one is saved to a file before the game hears of it. It stays
 * open there, across runs too, until `Finish` or `Refund` removes it. Update and review calls
 * touch no file and just answer through `Later`.
 */
#include "sandbox/services/StoreStandIns.h"

#include "engine/localisation/Tr.h"
#include "platform/base/Guid.h"
#include "platform/base/Log.h"
#include "platform/base/Strings.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "sandbox/services/PlaceholderScreen.h"

namespace tramvik::sandbox {

namespace {

constexpr const char* ReviewTicket = "sandbox-review";

std::string OpenPaymentsPath() {
    return Paths::Data("sandbox-store.json");
}

/// None from a damaged file, which the next payment replaces.
std::vector<SPayment> LoadOpenPayments() {
    try {
        // A missing file counts as an empty list, so the first run gives no warning.
        return FromJson<std::vector<SPayment>>(Files::Read(OpenPaymentsPath()).value_or("[]"));
    } catch (const JsonError&) {
        Log::Warning(OpenPaymentsPath() + " is damaged");
        return {};
    }
}

void SaveOpenPayments(const std::vector<SPayment>& payments) {
    Files::Write(OpenPaymentsPath(), ToJson(payments));
}

} // namespace

std::optional<SStoreProduct> CStoreStandIn::FindProduct(const std::string& storeId) const {
    // Takes the digits at the end of the id: "coins_5" gives "5" and a price of 4.99. An id made
    // only of digits is used whole, because `npos + 1` wraps to 0. A tail that does not parse
    // counts as 0, which means no such product.
    const int dollars = ParseInt(storeId.substr(storeId.find_last_not_of("0123456789") + 1)).value_or(0);
    if (!isReady || dollars == 0) {
        return std::nullopt;
    }
    return SStoreProduct{storeId, static_cast<float>(dollars - 0.01), "USD"};
}

void CStoreStandIn::Purchase(const std::string& storeId, const std::string& payload,
                             Action<EPaymentResult, const SPayment&> onDone) {
    const std::optional<SStoreProduct> product = FindProduct(storeId);
    // Decided when the purchase is asked for, so setting `fails` while the question is open does
    // not change this one. A store that is not ready fails here too, since it finds no product.
    if (fails || !product) {
        Later([onDone] { onDone(EPaymentResult::Failed, {}); });
        return;
    }
    const SPlaceholderQuestion question{.name = "SandboxStore",
                                        .title = "Sandbox.Store.Title",
                                        .emoji = "🛍️",
                                        .content = "Sandbox.Store.Content",
                                        .detail = Tr("Sandbox.Store.Price", product->IsoCurrencyCode, product->Price),
                                        .confirm = "Sandbox.Store.Confirm"};
    // The payment gets its id before the question is shown and is captured whole, so the saved
    // record and the answer carry the same transaction.
    const auto answered = [this, onDone, payment = SPayment{NewGuid(), storeId, payload}](bool confirmed) {
        if (!confirmed) {
            Later([onDone] { onDone(EPaymentResult::Cancelled, {}); });
            return;
        }
        // Loaded only once confirmed, so payments added or finished while the question was open
        // are not overwritten.
        std::vector<SPayment> payments = LoadOpenPayments();
        payments.push_back(payment);
        // Saved before the answer is queued. If the answer is stalled or the game ends first,
        // `OpenPayments` still returns the payment.
        SaveOpenPayments(payments);
        Later([onDone, payment] { onDone(EPaymentResult::Paid, payment); });
    };
    CPlaceholderScreen::Ask(question, Bind(this, answered));
}

std::vector<SPayment> CStoreStandIn::OpenPayments() const {
    return isReady ? LoadOpenPayments() : std::vector<SPayment>();
}

void CStoreStandIn::Finish(const std::string& transactionId) {
    std::vector<SPayment> payments = LoadOpenPayments();
    // An unknown id removes nothing, so finishing the same payment twice does no harm.
    std::erase_if(payments, [&](const SPayment& payment) { return payment.TransactionId == transactionId; });
    SaveOpenPayments(payments);
}

void CStoreStandIn::Refund(const std::string& transactionId) {
    // Counts calls, whether or not the payment was still open.
    ++refunds;
    Finish(transactionId);
}

void CAppUpdateStandIn::GetAppUpdateInfo(Action<const SAppUpdateAnswer&> onDone) {
    Later([this, onDone] { onDone(fails ? SAppUpdateAnswer() : SAppUpdateAnswer{true, info}); });
}

void CAppUpdateStandIn::StartUpdate(EAppUpdateType type, Action<EAppUpdateStatus> onDone) {
    // Noted at once, so the request is on record even if its answer never comes; `outcome` is read
    // when the answer runs.
    started.push_back(type);
    Later([this, onDone] { onDone(outcome); });
}

void CReviewStandIn::RequestReviewFlow(Action<EReviewErrorCode, const std::string&> onTicket) {
    Later([this, onTicket] {
        if (fails) {
            onTicket(EReviewErrorCode::ErrorRequestingFlow, "");
        } else {
            onTicket(EReviewErrorCode::NoError, ReviewTicket);
        }
    });
}

void CReviewStandIn::LaunchReviewFlow(const std::string& ticket, Action<EReviewErrorCode> onDone) {
    // Settled at the call and not when the answer runs, so `launches` and the answer agree even if
    // `fails` changes in between. The ticket must be the one `RequestReviewFlow` gave out.
    const bool isLaunched = !fails && ticket == ReviewTicket;
    launches += isLaunched ? 1 : 0;
    Later([onDone, isLaunched] {
        onDone(isLaunched ? EReviewErrorCode::NoError : EReviewErrorCode::ErrorLaunchingFlow);
    });
}

} // namespace tramvik::sandbox
