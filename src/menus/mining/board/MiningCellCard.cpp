#include "menus/mining/board/MiningCellCard.h"

#include "art/kit/Kit.h"
#include "art/pictures/MiningPictures.h"
#include "engine/menus/StockMenuParts.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/board/MiningBoard.h"
#include "menus/mining/board/MiningCellVideoRewardCard.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/tween/Tweens.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"

namespace tramvik {

using namespace miningBoard;

CMiningCellCard& CMiningCellCard::Build(GameObject& root) {
    auto& card = root.Add<CMiningCellCard>();
    card.icon = root.Add<Image>();
    card.GetRectTransform().SetAnchors(anchor::TopLeft, anchor::TopLeft);
    card.GetRectTransform().SetSize(Vec2(BlockSize));
    root.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    root.Add<RapidTaps>("Dig");
    const auto face = kit::Node(root).Tappable();
    card.shadow = face.Box("Shadow").Fill().Paint(theme::Ink);
    return card;
}

void CMiningCellCard::PoolInit() {
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CMiningCellCard::OnClick));
    Object().SetActive(false);
}

void CMiningCellCard::Enable() {
    shadow->SetAlpha(0);
    Object().SetActive(true);
}

void CMiningCellCard::Disable(Action<> onComplete) {
    shadowFade.Kill();
    if (videoReward) {
        videoReward->Hide();
    }
    // A new row is hidden before it has shown anything.
    if (cell) {
        cell->OnDestroyed.RemoveListener(Bind(this, &CMiningCellCard::OnKill));
    }
    Object().SetActive(false);
    onComplete();
}

void CMiningCellCard::Repaint(const std::shared_ptr<Cell>& shown, int floor, CMiningGridViewer& viewer) {
    board = viewer;
    cell = shown;
    totalFloor = floor;
    const SInt2 place = cell->Position();
    Object().SetName(Format("Cell {0} {1}", place.x, floor));
    GetRectTransform().SetAnchoredPosition(
        {(static_cast<float>(place.x) + 0.5f) * BlockSize, -(static_cast<float>(place.y) + 0.5f) * BlockSize});
    cell->OnDestroyed.AddListener(Bind(this, &CMiningCellCard::OnKill));
    Refresh();
    RefreshShadow(false);
}

int CMiningCellCard::Column() const {
    return cell->Position().x;
}

float CMiningCellCard::Bottom() const {
    return -TopMargin - static_cast<float>(totalFloor + 1) * BlockSize;
}

void CMiningCellCard::Refresh() {
    SetIcon();
    if (cell->IsOpen()) {
        shadowFade.Kill();
        shadow->SetAlpha(0);
    }
    if (cell->CanShowVideoReward()) {
        if (!videoReward) {
            videoReward = kit::Node(Object()).Part<CMiningCellVideoRewardCard>("Video").Size(92, 92).At(anchor::Center);
        }
        videoReward->Show(cell, *board);
    } else if (videoReward) {
        videoReward->Hide();
    }
}

void CMiningCellCard::SetIcon() {
    icon->SetAlpha(cell->IsOpen() ? 0 : 1);
    if (!cell->IsOpen()) {
        icon->SetSprite(MiningPictures::OfCell(cell->Type(), cell->Durability()));
    }
}

void CMiningCellCard::RefreshShadow(bool useSmoothFade) {
    constexpr float Shade = 0.6f;
    constexpr float FadeSeconds = 0.5f;
    if (cell->IsOpen()) {
        return;
    }
    const float alpha = board->Manager().IsExistPath(*cell) ? 0 : Shade;
    shadowFade.Kill();
    if (useSmoothFade) {
        shadowFade = tweens::Fade(*shadow, alpha, FadeSeconds);
    } else {
        shadow->SetAlpha(alpha);
    }
}

void CMiningCellCard::OnClick() {
    // A window that is closing takes taps until it has gone.
    if (!board->Tab().IsOpen()) {
        return;
    }
    if (board->IsAutoMiningProcess()) {
        CMenuLiveEventMiniGameMining::ShowTooltip("LiveEvent.MiniGame.AutoMining.BlockManually");
        return;
    }
    TryBreak();
}

void CMiningCellCard::TryBreak() {
    board->TryClaimSlotItem(*this);
}

void CMiningCellCard::OnKill() {
    if (cell->Type() == EMiningCellType::ExplosionGas) {
        board->RequestExplodeNeighbours(*this);
    }
}

} // namespace tramvik
