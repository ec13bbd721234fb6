/*
 * Shows the reward of the current tier and flies it to the rewards button once the tier is full.
 * The progress bar pauses and raises OnTierChanged, the icon's copy flies off, and OnRewardArrived
 * paints the next tier and lets the bar resume. Past the last tier a trophy takes the reward's
 * place. ShowAtOnce skips all this and shows the present state.
 */
#include "menus/mining/progress/MiningNextRewardView.h"

#include "art/kit/Kit.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "engine/localisation/Tr.h"
#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/progress/MiningRewardProgressBar.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

CMiningNextRewardView& CMiningNextRewardView::Build(GameObject& root) {
    constexpr float IconSize = 120;
    auto& view = root.Add<CMiningNextRewardView>();
    const kit::Node face = kit::Node(root).Column(0).Align(anchor::Center);
    const auto next = face.Column("Next", theme::GapSmall).Align(anchor::Top).Solid().Tappable();
    view.rewardRoot = next;
    view.tierNumber = next.Label("Tier", theme::Strong);
    const auto tile = next.Part<CRewardTile>(
        "Reward", CRewardTile::SStyle{.iconSize = IconSize, .amountPlace = CRewardTile::EAmountPlace::OnBadge});
    view.reward = tile;
    view.previewIcon = tile.Icon("Eye", theme::IconSmall, "🔍").At(anchor::TopRight);
    const auto done = face.Column("Done", theme::Gap).Align(anchor::Center);
    view.allRewardsClaimed = done;
    done.Icon("Trophy", IconSize, "🏆");
    done.Label("Text", theme::Strong.Wrapped(), "LiveEvent.MiniGame.Mining.Complete");
    // A separate icon outside the reward's column, so it can travel and scale without disturbing
    // the tile.
    view.flyingRewardIcon = face.Icon("Flying", IconSize).At(anchor::Center).Hidden();
    return view;
}

void CMiningNextRewardView::Init(CMenuLiveEventMiniGameMining& owner) {
    // The tab has to be set first, as both the bar and ShowAtOnce are reached through it.
    tab = owner;
    rewardRoot->Get<Button>().OnClick.AddListener(Bind(this, &CMiningNextRewardView::TryPreviewReward));
    tab->RewardProgressBar().OnTierChanged.AddListener(Bind(this, &CMiningNextRewardView::OnRewardTierChanged));
    ShowAtOnce();
}

void CMiningNextRewardView::ShowAtOnce() {
    // Killed and not completed: the arrival step would repaint for a tier that may be out of date
    // and resume the bar.
    flight.Kill();
    flyingRewardIcon->Object().SetActive(false);
    const auto& mining = tab->Manager();
    // A full track is written as the tier after the last. With 10 as the last tier, Repaint gets
    // 11 and shows the trophy.
    Repaint(mining.IsTrackFull() ? mining.GetServerConfig().LastTier() + 1 : mining.CurrentTier());
}

void CMiningNextRewardView::Repaint(int tier) {
    const auto& mining = tab->Manager();
    const bool isComplete = tier > mining.GetServerConfig().LastTier();
    rewardRoot->SetActive(!isComplete);
    allRewardsClaimed->SetActive(isComplete);
    // Returns before asking for a reward, since there is no tier past the last to look up. The old
    // tierRewardId stays, but its button is inactive with rewardRoot.
    if (isComplete) {
        return;
    }
    tierRewardId = mining.GetRewardIdForTier(tier);
    tierNumber->SetText(Tr("LiveEvent.MiniGame.Mining.Tier", tier));
    reward->Show({tierRewardId, tab->PlayerDataFacade->Progress->HighestUnlockedRegion()});
    // Undoes the hiding done by OnRewardTierChanged for the flight.
    reward->Icon().SetAlpha(1);
    previewIcon->SetActive(CanPreviewReward(tierRewardId));
}

void CMiningNextRewardView::OnRewardTierChanged(int nextTier) {
    Image& icon = reward->Icon();
    Transform& flying = flyingRewardIcon->GetTransform();
    // The tile still shows the tier just earned, so its sprite and position are copied before
    // anything is repainted.
    flyingRewardIcon->SetSprite(icon.GetSprite());
    flyingRewardIcon->Object().SetActive(true);
    flying.SetPosition(icon.GetTransform().Position());
    flying.SetLocalScale(1);
    // Made transparent so that the reward is not seen twice, while the tile keeps its place.
    icon.SetAlpha(0);

    const Vec3 target = tab->RewardsButtonRectTransform().Position();
    // The steps overlap: growing from 0 to 0.7 seconds, moving from 0.55 to 1.35 and shrinking
    // from 0.85 to 1.35, so the icon lands as it reaches its final size.
    flight = tweens::Sequence(*this)
                 .Insert(0, tweens::Scale(flying, 2.1f, 0.7f).SetEase(Ease::OutBounce))
                 .Insert(0.55f, tweens::Move(flying, target, 0.8f).SetEase(Ease::Linear))
                 .Insert(0.85f, tweens::Scale(flying, 0.85f, 0.5f).SetEase(Ease::InOutSine));
    const auto onArrived = [this, nextTier] { OnRewardArrived(nextTier); };
    flight.OnComplete(Bind(this, onArrived));
}

void CMiningNextRewardView::OnRewardArrived(int nextTier) {
    flyingRewardIcon->Object().SetActive(false);
    tab->RewardsButton().Refresh();
    Repaint(nextTier);
    // Comes last, when the new tier is on show. Without it the bar would stay paused and ignore
    // arriving gold.
    tab->RewardProgressBar().Resume();
}

void CMiningNextRewardView::TryPreviewReward() {
    // Checked again because the whole tile takes taps, even when the magnifier is hidden.
    if (CanPreviewReward(tierRewardId)) {
        PreviewReward(*tab->GameModeManager, tab->PlayerDataFacade->Progress->HighestUnlockedRegion(), tierRewardId,
                      EPreviewSource::MiniGame);
    }
}

} // namespace tramvik
