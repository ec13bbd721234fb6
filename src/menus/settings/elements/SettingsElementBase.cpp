/*
 * Marks a setting as edited and, with applyImmediately, sends it through the virtual Apply at
 * once.
 */
#include "menus/settings/elements/SettingsElementBase.h"

#include "core/root/BaseGame.h"
#include "core/settings/SettingsData.h"

namespace tramvik {

CSettingsData& CSettingsElementBase::SettingsData() {
    return *CBaseGame::Instance().Settings;
}

void CSettingsElementBase::Apply(bool save) {
    modified = false;
    if (save) {
        SettingsData().Save();
    }
}

void CSettingsElementBase::OnEdited() {
    // Comes before Apply, since several overrides return early while it is false.
    modified = true;
    if (applyImmediately) {
        Apply(true);
    }
}

} // namespace tramvik
