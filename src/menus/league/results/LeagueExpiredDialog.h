#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataLeagueManager;
class CUiCountdown;

/// The standings are frozen, and being counted until the season ends. Then it fetches the results. Leaving it leaves
/// the league's menu too.
class CLeagueExpiredDialog final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CLeagueExpiredDialog& Build(GameObject& root);

    void Construct(CPlayerDataLeagueManager& league, CMenuManagerGlobal& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void OnButton();
    void OnResponse();

    Ref<CUiCountdown> countdown;
    bool requestInProgress = false;
    Ref<CPlayerDataLeagueManager> leagueManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
