/*
 * Stores the user id in the player prefs. Reader and writer share one key; with another key, ids
 * already stored would no longer be found.
 */
#include "core/root/UserId.h"

#include "engine/settings/PlayerPrefsX.h"

namespace tramvik {

namespace {

constexpr std::string_view LastKnownUserIdPrefsKey = "p_lnui";

} // namespace

std::string CUserId::LastKnownUserId() {
    return CPlayerPrefsX::GetString(LastKnownUserIdPrefsKey);
}

void CUserId::SetLastKnownUserId(const std::string& userId) {
    CPlayerPrefsX::SetString(LastKnownUserIdPrefsKey, userId);
}

} // namespace tramvik
