#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CAccountMigration;
class CPlayerDataProfileManager;
class CRewardTile;

/// Invites the player to sign in, for a reward.
class CSaveProgressMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CSaveProgressMenu& Build(GameObject& root);

    void Construct(CPlayerDataProfileManager& profile, CAccountMigration& migration);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    void MenuOpenEnd() override;
    void DoLogin();

    Ref<CRewardTile> menuReward;
    Ref<CPlayerDataProfileManager> profileManager;
    Ref<CAccountMigration> accountMigration;
};

} // namespace tramvik
