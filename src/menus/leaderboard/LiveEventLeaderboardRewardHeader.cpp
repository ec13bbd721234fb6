#include "menus/leaderboard/LiveEventLeaderboardRewardHeader.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/leaderboard/LeaderboardRewardsItem.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/RichText.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/UiTintSwapper.h"

namespace tramvik {

CLiveEventLeaderboardRewardHeader& CLiveEventLeaderboardRewardHeader::Build(GameObject& root) {
    auto& header = root.Add<CLiveEventLeaderboardRewardHeader>();
    const auto box = kit::Node(root).Width(220).Column(theme::GapSmall).Align(anchor::Center);
    const auto ranks =
        box.Row("Ranks", theme::GapSmall).Height(56).Align(anchor::Center).Paint(theme::White, theme::Round);
    header.tint = ranks.Add<CUiTintSwapper>(std::vector{theme::Spend, theme::SoftInk});
    header.medal =
        ranks.Icon("Medal", theme::IconSmall).Add<CMultiImage>(std::vector{IconSprite("🏆"), IconSprite("🏅")});
    header.tierNumber = ranks.Label("Text", theme::OnColor(theme::Strong));
    const auto you = kit::Badge(box, "You", theme::Confirm, "LiveEvent.LeaderboardRewardsMenu.You");
    header.youCG = you.Add<CanvasGroup>();
    return header;
}

void CLiveEventLeaderboardRewardHeader::BuildClaimButton(kit::Node row) {
    const auto button = kit::SmallButton(row, "Claim", kit::Role::Confirm).Width(210).Hidden();
    claimButton = button;
    claimButtonTweener = button.Add<CTweener>(tweenAssets::Pulse(), false);
}

void CLiveEventLeaderboardRewardHeader::Init(ILeaderboardDataProvider& provider, const Action<>& onClaim) {
    dataProvider = provider;
    claimButton->Get<Button>().OnClick.AddListener(onClaim);
}

void CLiveEventLeaderboardRewardHeader::Set(const CLiveEventLeaderboardRewardItemData& band) {
    youCG->Object().SetActive(band.ThisIsMe && !dataProvider->GetLeaderboardPlayers().empty());
    const int look = band.LowestTier == 0 ? 0 : 1;
    medal->SetImage(look);
    tint->SetTint(look);
    const int first = band.LowestTier + 1;
    const int last = band.HighestTier + 1;
    tierNumber->SetText(first == 1      ? RichText::Capitals(Tr("LiveEvent.LeaderboardRewardsMenu.Top", "1"))
                        : band.IsLast   ? Format("{0}+", first)
                        : first == last ? Format("{0}", first)
                                        : Format("{0}-{1}", first, last));
    SetClaimButton(band.ThisIsMe);
}

void CLiveEventLeaderboardRewardHeader::SetClaimButton(bool isCurrent) {
    const bool isClaimable =
        isCurrent && dataProvider->LeaderboardEnded() && !dataProvider->GetLeaderboardPlayers().empty();
    const bool isClaimed = dataProvider->IsLeaderboardRewardClaimed();
    claimButton->SetActive(isClaimable);
    auto& face = claimButton->Get<kit::ButtonFace>();
    face.SetRole(isClaimed ? kit::Role::Unavailable : kit::Role::Confirm);
    face.SetCaption(Tr(isClaimed ? "Generic.Claimed" : "Generic.Claim"));
    if (!isClaimable || isClaimed) {
        claimButtonTweener->Stop();
    } else if (!claimButtonTweener->IsTweening()) {
        claimButtonTweener->Tween();
    }
}

} // namespace tramvik
