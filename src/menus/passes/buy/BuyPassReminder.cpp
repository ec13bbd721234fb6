#include "menus/passes/buy/BuyPassReminder.h"

#include "core/assets/ConfigDebug.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/LastShown.h"
#include "engine/settings/PlayerPrefsX.h"
#include "playerdata/passes/TransportPassRewardsAdapter.h"

namespace tramvik {

bool CBuyPassReminder::AreAllowed() {
    return !CConfigDebug::Instance().SkipPopUpBuyMenus;
}

bool CBuyPassReminder::IsDue(const ITransportPassRewardsAdapter& pass) const {
    constexpr std::int64_t Never = -1;
    const std::int64_t lastShown = CPlayerPrefsX::GetLong(key, Never);
    return !pass.IsPremiumEnabled() && (lastShown < 0 || SecondsSinceShown(lastShown) > interval);
}

void CBuyPassReminder::MarkShown() const {
    CPlayerPrefsX::SetLong(key, CBaseGameShortcut::EpochTime());
}

} // namespace tramvik
