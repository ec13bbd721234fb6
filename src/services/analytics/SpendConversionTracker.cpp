/*
 * Compares total spending with three thresholds and reports each milestone reached, using a stored
 * flag per milestone to prevent repeats.
 */
#include "services/analytics/SpendConversionTracker.h"

#include "engine/settings/PlayerPrefsX.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

void SendMilestoneOnce(std::string_view key, EConversionTracker milestone) {
    if (!CPlayerPrefsX::GetBool(key)) {
        // Marked before sending, so a later call cannot report it again.
        CPlayerPrefsX::SetBool(key, true);
        CAnalytics::ConversionTracker(milestone);
    }
}

} // namespace

// The checks are independent: a first total of 12 reports both the 5 and the 10 milestone, and
// exactly 25 reports all three.
void CSpendConversionTracker::ProcessNewSpendInfo(double totalSpent) {
    if (totalSpent >= 5) {
        Spend5Usd();
    }
    if (totalSpent >= 10) {
        Spend10Usd();
    }
    if (totalSpent >= 25) {
        Spend25Usd();
    }
}

void CSpendConversionTracker::Spend5Usd() {
    SendMilestoneOnce("Spend5Usd", EConversionTracker::Spend5USD);
}

void CSpendConversionTracker::Spend10Usd() {
    SendMilestoneOnce("Spend10Usd", EConversionTracker::Spend10USD);
}

void CSpendConversionTracker::Spend25Usd() {
    SendMilestoneOnce("Spend25Usd", EConversionTracker::Spend25USD);
}

} // namespace tramvik
