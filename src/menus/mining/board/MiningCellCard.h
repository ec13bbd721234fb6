#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CMiniGameMiningCellFacade;
class CMiningCellVideoRewardCard;
class CMiningGridViewer;
class Image;

/// One cell of the mining board: solid, or open with the back wall showing.
class CMiningCellCard final : public UiComponent, public ISimplePoolable, public ISimplePoolInitable {
public:
    using Cell = CMiniGameMiningCellFacade;

    static CMiningCellCard& Build(GameObject& root);

    void PoolInit() override;
    void Enable() override;
    void Disable(Action<> onComplete) override;
    /// `floor` counts from the top of the shaft.
    void Repaint(const std::shared_ptr<Cell>& shown, int floor, CMiningGridViewer& viewer);

    /// After a hit.
    void Refresh();
    /// Shades a cell that no way leads to.
    void RefreshShadow(bool useSmoothFade);
    /// As a tap does.
    void TryBreak();

    Cell& Data() const { return *cell; }
    const std::shared_ptr<Cell>& SharedData() const { return cell; }
    int Column() const;
    int TotalFloor() const { return totalFloor; }
    /// Of its lower edge, in the scrolled content.
    float Bottom() const;

private:
    void SetIcon();
    void OnClick();
    void OnKill();

    Ref<Image> icon;
    Ref<Image> shadow;
    Ref<CMiningCellVideoRewardCard> videoReward;
    Tween shadowFade;

    Ref<CMiningGridViewer> board;
    std::shared_ptr<Cell> cell;
    int totalFloor = 0;
};

} // namespace tramvik
