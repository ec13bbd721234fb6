#pragma once

#include "platform/tween/Tween.h"
#include "playerdata/league/PlayerDataLeague.h"
#include "protocol/ids/Region.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CGameModeDataCrateOpening;
class CGameModeManager;
class CLeagueCardDropIn;
class CLeagueCover;
class CPlayerDataManagerFacade;
class CPriceButton;
class CRewardTile;
class CUiConfirmOverlay;
class Label;

/// An offer of the league's shop, bought with league coins. Some wait for a higher league.
class CLeagueShopItem final : public UiComponent, public IUiSimplePoolObject {
public:
    using Offer = std::shared_ptr<CPlayerDataLeague::CLeagueShopItemData>;

    static constexpr Vec2 Size{330, 300};

    static CLeagueShopItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CGameModeManager& modes);
    void Init() override;
    void OnCollect() override;
    void OnRecycle() override;

    void Set(const Offer& offer);
    bool IsLocked() const;
    /// Shows where to buy.
    void DoPulseAnim(float startDelay);
    CLeagueCardDropIn& DropIn() const { return *dropIn; }

private:
    void Repaint();
    void SetReward();
    void SetUnlockLeague();
    void OnButton();
    std::shared_ptr<CGameModeDataCrateOpening> GetCrateOpeningData();
    /// The offer is named, because a visit to the crate scene outlasts the view's showing of it.
    void Buy(const Offer& offer, ERegion region);

    Ref<CRewardTile> reward;
    Ref<Label> title;
    Ref<Label> remainingCount;
    Ref<CPriceButton> buyButton;
    Ref<GameObject> purchasedGraphics;
    Ref<CUiConfirmOverlay> confirmOverlay;
    Ref<GameObject> lockedOverlay;
    Ref<Label> lockedText;
    Ref<CLeagueCover> lockedCover;
    Ref<CLeagueCardDropIn> dropIn;
    Tween pulseSequence;
    Offer data;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CGameModeManager> gameModeManager;
};

/// An offer's place in the grid.
class CLeagueShopData final : public CUiSimplePooledScrollRectData {
public:
    static constexpr float Spacing = 20;

    CLeagueShopData(CLeagueShopItem::Offer offer, int index);

    void Set(IUiSimplePoolObject* view) override;
    CLeagueShopItem* View() const;

    CLeagueShopItem::Offer data;

private:
    std::string name;
};

} // namespace tramvik
