/*
 * Declares the card that offers a currency for a video on one cell: Show prepares it, a tap plays
 * the ad, and the end of the ad claims the stored reward.
 */
#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CMiniGameMiningCellFacade;
class CMiningGridViewer;
class Image;
class Label;

/// What a broken cell gives for a video.
class CMiningCellVideoRewardCard final : public UiComponent {
public:
    using Cell = CMiniGameMiningCellFacade;

    static CMiningCellVideoRewardCard& Build(GameObject& root);

    void Show(const std::shared_ptr<Cell>& holder, CMiningGridViewer& viewer);
    void Hide();

private:
    void GetVideoReward();
    void OnAdFinished();

    Ref<Image> rewardIcon;
    Ref<Label> valueText;

    // Empty until the first Show, which takes that as its sign to wire the card.
    Ref<CMiningGridViewer> board;
    std::shared_ptr<Cell> cell;
    SCurrency reward;
};

} // namespace tramvik
