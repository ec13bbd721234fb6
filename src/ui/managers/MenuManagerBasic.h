#pragma once

#include "engine/menus/MenuManagerBase.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

/// The game root's menus, which can be shown before any game mode exists.
class CMenuManagerBasic final : public CMenuManagerBase {
public:
    using EBasicMenuId = tramvik::EBasicMenuId;

    static CMenuManagerBasic& Build(GameObject& root);

    void OpenNewUpdateMenu(std::int64_t serverStartTime, std::int64_t serverCurrentTime);

private:
    void DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail, bool closeCurrent,
                    std::optional<int> strategy) override;
};

} // namespace tramvik
