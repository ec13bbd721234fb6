#include "sandbox/services/StoreStandIns.h"

#include "engine/localisation/Tr.h"
#include "platform/base/Strings.h"
#include "sandbox/services/PlaceholderScreen.h"

namespace tramvik::sandbox {

namespace {

constexpr const char* ReviewTicket = "sandbox-review";

} // namespace

std::optional<SStoreProduct> CStoreStandIn::FindProduct(const std::string& storeId) const {
    const int dollars = ParseInt(storeId.substr(storeId.find_last_not_of("0123456789") + 1)).value_or(0);
    if (!isReady || dollars == 0) {
        return std::nullopt;
    }
    return SStoreProduct{storeId, static_cast<float>(dollars - 0.01), "USD"};
}

void CStoreStandIn::Purchase(const std::string& storeId, Action<EPaymentResult> onDone) {
    const std::optional<SStoreProduct> product = FindProduct(storeId);
    if (fails || !product) {
        Later([onDone] { onDone(EPaymentResult::Failed); });
        return;
    }
    const SPlaceholderQuestion payment{.name = "SandboxStore",
                                       .title = "Sandbox.Store.Title",
                                       .emoji = "🛍️",
                                       .content = "Sandbox.Store.Content",
                                       .detail = Tr("Sandbox.Store.Price", product->IsoCurrencyCode, product->Price),
                                       .confirm = "Sandbox.Store.Confirm"};
    CPlaceholderScreen::Ask(
        payment, Bind(this, [this, onDone](bool confirmed) {
            Later([onDone, confirmed] { onDone(confirmed ? EPaymentResult::Paid : EPaymentResult::Cancelled); });
        }));
}

void CAppUpdateStandIn::GetAppUpdateInfo(Action<const SAppUpdateAnswer&> onDone) {
    Later([this, onDone] { onDone(fails ? SAppUpdateAnswer() : SAppUpdateAnswer{true, info}); });
}

void CAppUpdateStandIn::StartUpdate(EAppUpdateType type, Action<EAppUpdateStatus> onDone) {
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
    const bool isLaunched = !fails && ticket == ReviewTicket;
    launches += isLaunched ? 1 : 0;
    Later([onDone, isLaunched] {
        onDone(isLaunched ? EReviewErrorCode::NoError : EReviewErrorCode::ErrorLaunchingFlow);
    });
}

} // namespace tramvik::sandbox
