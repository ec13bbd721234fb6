/*
 * Draws the stretches of road between cards with lines taken from a pool. A card calls RenderLine
 * when it is repainted and HideLine when it is recycled, and the map by tier keeps one line for a
 * tier at most. Init has to come first, as it sets up the pool and the source of the next card's
 * position.
 */
#include "menus/liveevent/track/MiniGameLineConnectRewardsManager.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "menus/liveevent/track/UiMenuSafesRewardsPool.h"

namespace tramvik {

CMiniGameLineConnectRewardItem& CMiniGameLineConnectRewardItem::Build(GameObject& root) {
    constexpr Vec2 Size{340, 68};
    constexpr int Dashes = 6;
    const auto road = kit::Node(root).Size(Size).At(anchor::Left).Paint(palette::Slate, theme::Round);
    for (int dash = 0; dash < Dashes; ++dash) {
        // Puts each dash in the middle of its sixth of the road, measured from the centre: dash 0
        // lies at 340 * 0.5 / 6 - 170, about -141.7, and dash 5 at 141.7.
        const float x = Size.x * (static_cast<float>(dash) + 0.5f) / Dashes - Size.x / 2;
        road.Box("Dash").Size(30, 6).At(anchor::Center, {x, 0}).Paint(theme::White, theme::Round);
    }
    return root.Add<CMiniGameLineConnectRewardItem>();
}

void CMiniGameLineConnectRewardItem::Disable(Action<> onComplete) {
    Object().SetActive(false);
    onComplete();
}

void CMiniGameLineConnectRewardItem::Place(Vec2 from, float degrees) {
    constexpr float LineOffset = 200;
    GetRectTransform().SetAnchoredPosition({from.x + LineOffset, from.y});
    GetTransform().SetLocalEulerAngles({0, 0, degrees});
}

void CMiniGameLineConnectRewardsManager::Init(CUiMenuSafesRewardsPool& rewards) {
    constexpr int PreloadedLines = 3;
    rewardsPool = rewards;
    linesPool = std::make_unique<CSimplePool<CMiniGameLineConnectRewardItem>>(
        Template<CMiniGameLineConnectRewardItem>("Road", &CMiniGameLineConnectRewardItem::Build), PreloadedLines,
        Object());
}

void CMiniGameLineConnectRewardsManager::RenderLine(const SMiniGameRewardConnectLineData& data) {
    // A new tier gets an empty entry here and then a line from the pool; a repaint of the same
    // card only moves the line it has.
    auto& line = activeLines[data.RewardTier];
    if (!line) {
        line = linesPool->Get().item;
    }
    line->Place(data.RewardPosition, AngleToNextReward(data));
}

void CMiniGameLineConnectRewardsManager::HideLine(int rewardTier) {
    // A tier without a line is passed over, as happens when the last card is recycled.
    if (const auto line = activeLines.find(rewardTier); line != activeLines.end()) {
        linesPool->Return(*line->second);
        activeLines.erase(line);
    }
}

float CMiniGameLineConnectRewardsManager::AngleToNextReward(const SMiniGameRewardConnectLineData& source) const {
    constexpr float Bend = 5;
    // Needs a tier after the source's, so the last card must not ask for a line. For cards at one
    // height the angle is 0, and the bend makes the road zigzag: 5 degrees at tier 1, -5 at tier
    // 2.
    const Vec2 way = rewardsPool->GetRewardPosition(source.RewardTier + 1) - source.RewardPosition;
    return glm::degrees(std::atan2(way.y, way.x)) + (source.RewardTier % 2 == 1 ? Bend : -Bend);
}

} // namespace tramvik
