#include "menus/leaderboard/LeaderboardRewardVisual.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Looks.h"
#include "core/assets/configs/ConfigPeople.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

constexpr float IconSize = 96;

/// How large a currency is drawn beside the crates and frames.
float ScaleOf(ECurrency currency) {
    switch (currency) {
    case ECurrency::MiniGameSafesLightning:
    case ECurrency::MiniGameMiningPickaxe:
        return 1;
    case ECurrency::MiniGameSafesBomb:
        return 1.25f;
    case ECurrency::MiniGameSafesDrill:
    case ECurrency::MiniGameMiningDynamite:
    case ECurrency::MiniGameMiningDrill:
        return 0.9f;
    default:
        return 0.6f;
    }
}

} // namespace

CLeaderboardRewardVisual& CLeaderboardRewardVisual::Build(GameObject& root) {
    auto& visual = root.Add<CLeaderboardRewardVisual>();
    const auto slot = kit::Node(root).Size(170, 116);
    visual.canvasGroup = slot.Add<CanvasGroup>();
    const auto picture = slot.Box("Picture").Size(IconSize, IconSize).At(anchor::Top);
    visual.icon = picture.Icon("Icon", IconSize).At(anchor::Center);
    visual.frameIcon = picture.Icon("Frame", IconSize).At(anchor::Center);
    visual.amountText = slot.Label("Amount", theme::OnScene(theme::Strong)).Dock(anchor::Bottom, 36);
    visual.divider = slot.Box("Divider").Size(2, 88).At(anchor::Right, {theme::GapSmall, 0}).Paint(theme::Track);
    return visual;
}

void CLeaderboardRewardVisual::Construct(CPlayerDataProgressManager& progress, CPlayerDataCurrencyManager& currencies,
                                         CCurrenciesSidebar& sidebar) {
    progressManager = progress;
    currencyManager = currencies;
    currenciesSidebar = sidebar;
}

void CLeaderboardRewardVisual::ShowDivider(bool state) {
    divider->SetActive(state);
}

void CLeaderboardRewardVisual::Set(ERewardId reward) {
    canvasGroup->SetShown(reward != NoReward);
    if (reward == NoReward) {
        rewardId = NoReward;
        amount = 1;
        return;
    }
    if (reward == rewardId) {
        ++amount;
    }
    currencyReward.reset();
    frameReward = ECompanyIconFrame::None;
    avatarReward = ECompanyIcon::None;
    rewardId = reward;

    const CRewardDataBase& row = CConfigStatic::Rewards()[reward];
    const auto* bundle = row.As<CRewardConstant>();
    if (!bundle) {
        SetAppearanceBox(reward);
    } else if (bundle->HasCurrencyReward()) {
        SetAppearanceCurrency(bundle->reward.front());
    } else if (bundle->HasBuildingReward() || bundle->HasVehicleReward()) {
        Show(nullptr, nullptr, "");
        throw Exception(
            Format("{0} as leaderboard reward not implemented", bundle->HasBuildingReward() ? "Building" : "Vehicle"));
    } else if (bundle->HaveFrameReward()) {
        SetAppearanceFrame(bundle->frames.front().frameId);
    } else if (!bundle->icons.empty()) {
        SetAppearanceAvatar(bundle->icons.front().iconId);
    }
}

void CLeaderboardRewardVisual::Show(const SpritePtr& picture, const SpritePtr& frame, const std::string& amountLabel) {
    icon->Object().SetActive(picture != nullptr);
    icon->SetSprite(picture);
    icon->GetTransform().SetLocalScale(1);
    frameIcon->Object().SetActive(frame != nullptr);
    frameIcon->SetSprite(frame);
    amountText->SetText(amountLabel);
}

void CLeaderboardRewardVisual::SetAppearanceCurrency(const SCurrencyReward& reward) {
    currencyReward = reward;
    const int value = reward.GetCurrency(progressManager->HighestUnlockedRegion(), false).Value();
    Show(SpriteOf(reward.currency, EImageSize::L_or_Xl), nullptr, "x" + CValueFormatter::ToStringIntFormat(value));
    icon->GetTransform().SetLocalScale(ScaleOf(reward.currency) / 0.9f);
}

void CLeaderboardRewardVisual::SetAppearanceFrame(ECompanyIconFrame frame) {
    frameReward = frame;
    Show(nullptr, CResources::Instance().PlayerFrames[frame].Frame(), "x1");
}

void CLeaderboardRewardVisual::SetAppearanceAvatar(ECompanyIcon logo) {
    avatarReward = logo;
    Show(CResources::Instance().PlayerIcons[logo].Icon(),
         CResources::Instance().PlayerFrames[ECompanyIconFrame::Base_Frame1].Frame(), "x1");
    icon->GetTransform().SetLocalScale(2.f / 3);
}

void CLeaderboardRewardVisual::SetAppearanceBox(ERewardId crate) {
    Show(SpriteOf(crate), nullptr, Format("x{0}", amount));
}

void CLeaderboardRewardVisual::ApplyReward() {
    if (currencyReward) {
        const SCurrency gain = currencyReward->GetModifiedCurrency(progressManager->HighestUnlockedRegion(), false);
        if (gain.Value >= 1) {
            currencyManager->AddCurrencyAmount(gain, &icon->GetRectTransform());
        }
    } else if (frameReward != ECompanyIconFrame::None) {
        currenciesSidebar->RunFrame(frameReward, &frameIcon->GetRectTransform());
    } else if (avatarReward != ECompanyIcon::None) {
        currenciesSidebar->RunAvatar(avatarReward, &frameIcon->GetRectTransform());
    }
}

} // namespace tramvik
