#pragma once

#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CMenuSettingsServiceLoginButton;
class CPlayerDataProfileManager;
class CSettingsElementBase;
class Label;

/// What the player can set about the game, its notifications and the account.
class CSettingsMenu final : public CTabMenuBase, public IUnderlayMenu {
public:
    static CSettingsMenu& Build(GameObject& root);

    void Construct(CPlayerDataProfileManager& profile);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;

    void SetElementsActive(bool state);
    void ApplyAll();
    void CopyID();

    /// The last one saves them all when the menu closes, so it must be one that never skips its `Apply`.
    std::vector<Ref<CSettingsElementBase>> elements;
    Ref<Label> playerId;
    Ref<CMenuSettingsServiceLoginButton> serviceButton;
    Ref<CPlayerDataProfileManager> playerDataProfileManager;
};

} // namespace tramvik
