#include "menus/leaderboard/LeaderboardRewardsItem.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "engine/menus/MenuBase.h"
#include "menus/leaderboard/LeaderboardRewardVisual.h"
#include "menus/leaderboard/LiveEventLeaderboardRewardHeader.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/UiTintSwapper.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CLiveEventLeaderboardRewardItemData::CLiveEventLeaderboardRewardItemData() {
    constexpr float ViewMargin = 105;
    Margin = {ViewMargin, ViewMargin};
}

void CLiveEventLeaderboardRewardItemData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (auto* row = dynamic_cast<CLeaderboardRewardsItem*>(view)) {
        row->Set(*this);
    }
}

CLeaderboardRewardsItem& CLeaderboardRewardsItem::BuildRow(CLeaderboardRewardsItem& item) {
    const auto root = kit::Node(item.Object()).Dock(anchor::Top, Height);
    // Rows are placed by their middles.
    root.GetRectTransform().SetPivot(anchor::Center);
    const auto card = kit::Card(root).Fill().Pad(theme::GapLarge, theme::Gap).Row(theme::Gap).Align(anchor::Left);
    item.backgroundTint = card.Add<CUiTintSwapper>(std::vector{theme::Lighter(theme::Sand, 0.35f), theme::Card});
    item.header = card.Part<CLiveEventLeaderboardRewardHeader>("Header");
    for (int slot = 0; slot < RewardSlots; ++slot) {
        item.rewardVisuals.emplace_back(card.Part<CLeaderboardRewardVisual>(Format("Reward{0}", slot + 1)));
    }
    card.Spacer();
    item.header->BuildClaimButton(card);
    return item;
}

void CLeaderboardRewardsItem::UseProvider(ILeaderboardDataProvider& provider) {
    dataProvider = provider;
}

void CLeaderboardRewardsItem::Construct(CMenuManagerGlobal& menus) {
    menuManager = menus;
}

void CLeaderboardRewardsItem::Init() {
    header->Init(*dataProvider, Bind(this, &CLeaderboardRewardsItem::OnClaim));
}

void CLeaderboardRewardsItem::OnRecycle() {
    header->OnRecycle();
}

void CLeaderboardRewardsItem::SetLocalPosition(Vec3 position) {
    RectTransform& row = GetRectTransform();
    row.SetAnchoredPosition({row.AnchoredPosition().x, position.y});
}

void CLeaderboardRewardsItem::Set(const CLiveEventLeaderboardRewardItemData& data) {
    tierRange = {data.LowestTier, data.HighestTier};
    header->Set(data);
    backgroundTint->SetTint(data.ThisIsMe ? 0 : 1);
    SetRewards(data.Rewards);
}

void CLeaderboardRewardsItem::SetRewards(const std::vector<ERewardId>& rewards) {
    ClearVisuals();
    for (const ERewardId reward : rewards) {
        GetVisualForReward(reward).Set(reward);
    }
    for (size_t slot = 0; slot < rewardVisuals.size(); ++slot) {
        const bool isFollowed = slot + 1 < rewardVisuals.size() && !rewardVisuals[slot + 1]->IsEmpty();
        rewardVisuals[slot]->ShowDivider(isFollowed);
    }
}

void CLeaderboardRewardsItem::ClearVisuals() {
    for (const Ref<CLeaderboardRewardVisual>& visual : rewardVisuals) {
        visual->Set(CLeaderboardRewardVisual::NoReward);
    }
}

CLeaderboardRewardVisual& CLeaderboardRewardsItem::GetVisualForReward(ERewardId reward) const {
    for (const ERewardId wanted : {reward, CLeaderboardRewardVisual::NoReward}) {
        const auto visual =
            std::ranges::find_if(rewardVisuals, [wanted](const auto& slot) { return slot->RewardId() == wanted; });
        if (visual != rewardVisuals.end()) {
            return **visual;
        }
    }
    throw Exception(Format("Too many rewards for leaderboard tiers {0}-{1}", tierRange.first, tierRange.second));
}

void CLeaderboardRewardsItem::OnClaim() {
    if (dataProvider->IsLeaderboardRewardClaimed()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.Claimed");
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        return;
    }
    ILeaderboardDataProvider::RewardPlaces places;
    for (const Ref<CLeaderboardRewardVisual>& visual : rewardVisuals) {
        visual->ApplyReward();
        places.Set(visual->RewardId(), &visual->Place());
    }
    dataProvider->OnLeaderboardRewardClaimed(places);
    menuManager->CloseMenu(Object().FindInParents<CMenuBase>()->GetMenuId());
    CAudioController::Instance().PlayClipOnButtonClick();
}

} // namespace tramvik
