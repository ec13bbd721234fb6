#include "menus/dailyrewards/DailyRewardsHighlights.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "core/assets/Resources.h"
#include "engine/localisation/Tr.h"
#include "menus/dailyrewards/DailyRewardsMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

namespace {

constexpr float Pitch = CDailyRewardsMenuHighlightReward::Height + 10;
/// The last one has no divider under it.
constexpr float LastHeight = 251;

SpritePtr BackgroundOf(const CDailyLoginReward& reward, int place) {
    if (reward.IsEndless) {
        static const SpritePtr endlessRewardBackgrounds[] = {
            MakeSprite({.top = theme::Sky, .bottom = theme::Navigate}),
            MakeSprite({.top = theme::Lilac, .bottom = theme::Special}),
            MakeSprite({.top = theme::Sand, .bottom = theme::Spend}),
        };
        return endlessRewardBackgrounds[place % CountOf(endlessRewardBackgrounds)];
    }
    const CConfigDailyReward* look = CResources::Instance().DailyRewards.GetConfig(reward.RewardId);
    return look ? look->RewardBackgroundImage() : nullptr;
}

} // namespace

void CUiDailyRewardHighlightData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (view) {
        dynamic_cast<CDailyRewardsMenuHighlightReward&>(*view).Repaint(*this);
    }
}

CDailyRewardsMenuHighlightReward& CDailyRewardsMenuHighlightReward::Build(GameObject& root) {
    auto& highlight = root.Add<CDailyRewardsMenuHighlightReward>();
    const kit::Node view = kit::Node(root).Size(Width, Height);
    const auto card = view.Box("Card").Dock(anchor::Top, LastHeight).Paint(theme::Sky, theme::CardCorner);
    card.Clip(theme::CardCorner);
    const auto background = card.Icon("Background", 0).Fill();
    background.Get<Image>().SetPreserveAspect(false);
    highlight.backgroundImage = background;
    highlight.rewardImage = card.Icon("Icon", 176).At(anchor::Center, {0, -14});
    const auto day = kit::Badge(card, "Day", theme::White).At(anchor::Top, {0, -12});
    highlight.dayTextBg = day;
    day["Text"].Get<Label>().SetColor(theme::Ink);
    highlight.dayText = CUiText(day["Text"]);
    const auto claimed = card.Box("Claimed").Fill().Paint(theme::Veil);
    claimed.Icon("Tick", theme::IconLarge, "✅").At(anchor::Center);
    highlight.claimedGraphics = claimed.Add<CanvasGroup>();
    highlight.eye = card.Icon("Eye", theme::IconMedium, "👁️").At(anchor::BottomRight, {-12, 8});
    OnTap(card.Solid().Tappable(), Bind(&highlight, &CDailyRewardsMenuHighlightReward::OnButtonClick));
    highlight.divider = view.Box("Divider").Dock(anchor::Bottom, 5).Paint(theme::Track, theme::Round);
    return highlight;
}

void CDailyRewardsMenuHighlightReward::Repaint(CUiDailyRewardHighlightData& shown) {
    menu = shown.ParentMenu;
    preview = shown.IsClaimed ? ERewardId::None : shown.Reward.RewardId;
    dayText.SetValue(Tr("WelcomeRewards.Day", shown.Reward.Day));
    dayText.SetColor(shown.IsNextForClaim ? theme::White : dayText.DefaultColor());
    dayTextBg->SetColor(shown.IsNextForClaim ? theme::Confirm : theme::White);
    rewardImage->SetSprite(SRewardLook(shown.Reward.RewardId, ERegion::None).picture);
    backgroundImage->SetSprite(shown.BackgroundImage);
    backgroundImage->Object().SetActive(shown.BackgroundImage != nullptr);
    eye->SetActive(!shown.IsClaimed);
    divider->SetActive(shown.HasDivider);

    tweens::Kill(*claimedGraphics);
    if (std::exchange(shown.AnimateClaim, false)) {
        claimedGraphics->SetAlpha(0);
        tweens::Fade(*claimedGraphics, 1, 0.5f);
    } else {
        claimedGraphics->SetAlpha(shown.IsClaimed ? 1 : 0);
    }
}

void CDailyRewardsMenuHighlightReward::OnButtonClick() {
    if (preview != ERewardId::None) {
        menu->OnCrateEyeButton(preview);
    }
}

CDailyRewardsHighlights& CDailyRewardsHighlights::Build(GameObject& root) {
    const auto list = kit::ScrollArea(root, "List");
    auto& highlights = list.view.Fill().Add<CDailyRewardsHighlights>();
    highlights.viewTemplate =
        Template<CDailyRewardsMenuHighlightReward>("Highlight", &CDailyRewardsMenuHighlightReward::Build);
    return highlights;
}

void CDailyRewardsHighlights::Construct(CPlayerDataDailyRewardsManager& dailyRewards) {
    dailyRewardsManager = dailyRewards;
}

void CDailyRewardsHighlights::Init(CDailyRewardsMenu& owner, Container& container) {
    constexpr int PreloadedViews = 4;
    menu = owner;
    CUiSimplePooledScrollRect::Init(container, PreloadedViews);
}

void CDailyRewardsHighlights::RepaintHighlights(bool animateClaim) {
    Items items;
    bool isPreviousClaimed = true;
    const int claimedDay = dailyRewardsManager->ClaimedDay();
    const auto rewards = CConfigStatic::DailyLoginRewards().GetHighlightRewards(dailyRewardsManager->GetActiveDay());
    for (const CDailyLoginReward& reward : rewards) {
        const int place = CountOf(items);
        const auto item = std::make_shared<CUiDailyRewardHighlightData>();
        item->Reward = reward;
        item->BackgroundImage = BackgroundOf(reward, place);
        item->IsClaimed = claimedDay >= reward.Day;
        item->IsNextForClaim = !item->IsClaimed && std::exchange(isPreviousClaimed, item->IsClaimed);
        item->HasDivider = place < CountOf(rewards) - 1;
        item->AnimateClaim = animateClaim && claimedDay == reward.Day;
        item->ParentMenu = menu;
        item->Margin = Vec2(CDailyRewardsMenuHighlightReward::Width, CDailyRewardsMenuHighlightReward::Height) / 2.f;
        item->Position = {0, -item->Margin.y - Pitch * static_cast<float>(place), 0};
        items.push_back(item);
    }
    GetScrollRect().Content()->SetHeight(Pitch * static_cast<float>(CountOf(items) - 1) + LastHeight);
    SetData(std::move(items));
    if (!animateClaim) {
        ScrollToFirstUnclaimedReward();
    }
}

void CDailyRewardsHighlights::ScrollToFirstUnclaimedReward() {
    const auto unclaimed = std::ranges::find(Data, false, [](const auto& item) { return item->IsClaimed; });
    const float above = Pitch * static_cast<float>(unclaimed - Data.begin());
    const float hidden = GetScrollRect().Content()->Size().y - GetScrollRect().Viewport().Size().y;
    GetScrollRect().SetNormalizedPosition(AxisY, 1 - std::min(above / hidden, 1.f));
}

} // namespace tramvik
