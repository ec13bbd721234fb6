#pragma once

#include "config/rewards/CurrencyReward.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/RewardId.h"

#include <optional>

namespace tramvik {

class CCurrenciesSidebar;
class CPlayerDataCurrencyManager;
class CPlayerDataProgressManager;
class CanvasGroup;
class GameObject;
class Image;
class Label;

/// One reward of a leaderboard's band: a currency, a crate, a frame or a logo.
class CLeaderboardRewardVisual final : public UiComponent {
public:
    static constexpr ERewardId NoReward{};

    static CLeaderboardRewardVisual& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress, CPlayerDataCurrencyManager& currencies,
                   CCurrenciesSidebar& sidebar);
    /// `NoReward` empties the slot. The reward that it shows already is counted once more.
    void Set(ERewardId reward);
    /// Shows the player the gain, and adds currencies, ahead of the server's answer.
    void ApplyReward();
    ERewardId RewardId() const { return rewardId; }
    bool IsEmpty() const { return rewardId == NoReward; }
    void ShowDivider(bool state);

private:
    void SetAppearanceCurrency(const SCurrencyReward& reward);
    void SetAppearanceFrame(ECompanyIconFrame frame);
    void SetAppearanceAvatar(ECompanyIcon icon);
    void SetAppearanceBox(ERewardId crate);
    void Show(const SpritePtr& picture, const SpritePtr& frame, const std::string& amountLabel);

    Ref<CanvasGroup> canvasGroup;
    Ref<GameObject> divider;
    Ref<Label> amountText;
    Ref<Image> icon;
    Ref<Image> frameIcon;

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<CCurrenciesSidebar> currenciesSidebar;

    ERewardId rewardId = NoReward;
    int amount = 1;
    std::optional<SCurrencyReward> currencyReward;
    ECompanyIconFrame frameReward = ECompanyIconFrame::None;
    ECompanyIcon avatarReward = ECompanyIcon::None;
};

} // namespace tramvik
