/*
 * Declares the dialog that closes a season for the player. Set prepares one showing, the menu
 * hooks run its sounds and effects, and OnClaim or OnStay ends it.
 */
#pragma once

#include "protocol/ids/League.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CCurrenciesSidebar;
class CLeagueCover;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class CRewardTile;
class CTweener;
class CanvasParticles;
class DeliberateTaps;
class GameObject;
class Image;
class Label;

/// Where a season has led the player, with its reward. Whoever falls may pay to stay.
class CLeagueChangedDialog final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CLeagueChangedDialog& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CCurrenciesSidebar& sidebar, CMenuManagerGlobal& menus);
    // Escape must not skip the choice: the dialog is left through a claim or a stay.
    bool CanBeClosedByEscape() const override { return false; }

    // Call before each opening; it also frees the buttons again.
    void Set(ELeague leagueBefore, ELeague leagueAfter);

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

    std::string ContentKey() const;
    void SetStayButton();
    void OnClaim();
    void OnStay();

    Ref<CLeagueCover> leagueCover;
    Ref<Image> arrow;
    Ref<GameObject> rays;
    Ref<CanvasParticles> confetti;
    Ref<Label> contentText;
    Ref<CRewardTile> coins;
    Ref<GameObject> stayOffer;
    // Kept as a member because it is switched on only when a claim would give up the old league.
    Ref<DeliberateTaps> claimTaps;
    Ref<Label> stayLabel;
    Ref<CLeagueCover> stayLeagueIcon;
    Ref<CPriceButton> stayButton;
    Ref<CTweener> stayLeagueTween;
    // Shared by claim and stay: true from the first accepted tap until the next Set.
    bool isProcessing = false;
    ELeague oldLeague = ELeague::None;
    ELeague newLeague = ELeague::None;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CCurrenciesSidebar> currenciesSidebar;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
