/*
 * Sends an analytics event as a menu stays open past each of its tracked times, then switches its
 * own updates off until the menu opens again.
 */
#include "core/activity/DetectConversionInMenu.h"

#include "platform/scene/Time.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CDetectConversionInMenu::OnMenuOpenStart() {
    openTime = Time::Now();
    currentTimeIndex = 0;
    SetEnabled(true);
}

void CDetectConversionInMenu::Update() {
    if (currentTimeIndex >= timesToTrack.size()) {
        SetEnabled(false);
    } else if (Time::Now() > openTime + static_cast<float>(timesToTrack[currentTimeIndex])) {
        // Sends at most one event per update and waits for the times in list order, so they should
        // ascend. After a long frame, overdue times follow on the next updates.
        SendEvent(timesToTrack[currentTimeIndex++]);
    }
}

void CDetectConversionInMenu::SendEvent(int seconds) {
    CAnalytics::ConversionViewOffer(seconds, tabName);
}

} // namespace tramvik
