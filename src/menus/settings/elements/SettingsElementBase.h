#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CSettingsData;

/// One setting of the settings menu. It holds the value that is being edited, and writes it into the settings data.
class CSettingsElementBase : public UiComponent {
public:
    /// Once, when the menu is created.
    virtual void Init() {}
    /// Whoever overrides it ends with this one, which saves all settings if asked to.
    virtual void Apply(bool save);
    /// Shows what is stored. Called whenever the menu opens.
    virtual void Refresh() {}

protected:
    static CSettingsData& SettingsData();
    void OnEdited();

    /// Every change is applied and saved at once.
    bool applyImmediately = true;
    /// Since it was last applied.
    bool modified = false;
};

} // namespace tramvik
