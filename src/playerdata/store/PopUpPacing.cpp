#include "playerdata/store/PopUpPacing.h"

#include "core/root/BaseGameShortcut.h"
#include "engine/settings/PlayerPrefsX.h"
#include "playerdata/store/DataDynamicOffer.h"

namespace tramvik {

namespace {

constexpr std::string_view LastOfAnyKey = "SpecialPackDynamicLastPopUp";

std::string LastKey(const CDataDynamicOfferSet& offerSet) {
    return "SpecialPackDynamicLastPopUp:" + offerSet.First().OfferGuid;
}

} // namespace

std::int64_t CPopUpPacing::NextTime(const CDataDynamicOfferSet& offerSet) {
    constexpr std::int64_t PauseSeconds = 3600;
    const std::int64_t ownTime = CPlayerPrefsX::GetLong(LastKey(offerSet)) + offerSet.First().PopUpInterval;
    const std::int64_t last = CPlayerPrefsX::GetLong(LastOfAnyKey);
    // The clock may have been set back since.
    const bool waits = offerSet.AnswerTime <= last && last <= CBaseGameShortcut::EpochTime();
    return waits ? std::max(ownTime, last + PauseSeconds) : ownTime;
}

void CPopUpPacing::OnPopUp(const CDataDynamicOfferSet& offerSet) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    CPlayerPrefsX::SetLong(LastKey(offerSet), now);
    CPlayerPrefsX::SetLong(LastOfAnyKey, now);
}

} // namespace tramvik
