#pragma once

#include "platform/canvas/UiComponent.h"

#include <string_view>

namespace tramvik {

class GameObject;
class Label;
class Slider;

/// Says how many league coins some league points are worth, with the pictures of both in the sentence.
class CLeagueRankingRewardHintBubble final : public UiComponent {
public:
    static CLeagueRankingRewardHintBubble& Build(GameObject& root);

    void Set(int leaguePoints, int leagueCoins);

private:
    void PutOnMark(RectTransform& icon, std::string_view mark) const;

    Ref<Label> text;
    Ref<RectTransform> leaguePointIcon;
    Ref<RectTransform> leagueCoinIcon;
};

/// The way to the next league reward, with a bubble that explains it. No screen shows it yet.
class CLeagueRewardsSlider final : public UiComponent {
public:
    static CLeagueRewardsSlider& Build(GameObject& root);

    void SetActive(bool state);

private:
    Ref<Slider> slider;
    Ref<CLeagueRankingRewardHintBubble> hintBubble;
};

} // namespace tramvik
