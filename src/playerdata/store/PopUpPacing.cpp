#include "playerdata/store/PopUpPacing.h"

#include "core/root/BaseGameShortcut.h"
#include "engine/settings/PlayerPrefsX.h"

namespace tramvik {

namespace {

constexpr std::string_view LastOfAnyKey = "SpecialPackDynamicLastPopUp";

std::string LastKey(const CDataDynamicOfferSet& offerSet) {
    return "SpecialPackDynamicLastPopUp:" + offerSet.First().OfferGuid;
}

} // namespace

std::int64_t CPopUpPacing::NextTime(const CDataDynamicOfferSet& offerSet) {
    return CPlayerPrefsX::GetLong(LastKey(offerSet)) + offerSet.First().PopUpInterval;
}

void CPopUpPacing::OnPopUp(const CDataDynamicOfferSet& shown, const ItemList<CDataDynamicOfferSet>& all) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    CPlayerPrefsX::SetLong(LastKey(shown), now);
    CPlayerPrefsX::SetLong(LastOfAnyKey, now);
    PutOff(all);
}

void CPopUpPacing::PutOff(const ItemList<CDataDynamicOfferSet>& offers) {
    constexpr std::int64_t PauseSeconds = 3600;
    const std::int64_t pauseEnd = CPlayerPrefsX::GetLong(LastOfAnyKey) + PauseSeconds;
    const std::int64_t rest = pauseEnd - CBaseGameShortcut::EpochTime();
    // The clock may have been set back since.
    const bool isPause = rest > 0 && rest <= PauseSeconds;
    for (const auto& offerSet : offers) {
        if (isPause && offerSet->IsPlacedIn(EDynamicOfferPlacement::PopupOffer) && NextTime(*offerSet) < pauseEnd) {
            CPlayerPrefsX::SetLong(LastKey(*offerSet), pauseEnd - offerSet->First().PopUpInterval);
        }
    }
}

} // namespace tramvik
