/*
 * Keeps a pooled box on each cell that is not yet revealed. Repaint rebuilds them all from the
 * locator, after which DamageBox changes or removes them one at a time. Boxes are looked up by
 * cell among those the pool has in use, so a broken one is no longer found. The show animation
 * fades the single boxes, the hide animation the canvas group over them all, and Init must have
 * stored the tap action before Repaint hands it out.
 */
#include "menus/safes/grid/MenuSafeGridBoxes.h"

#include "config/minigames/safes/SafeGridGeometry.h"
#include "core/audio/AudioController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/tween/Tweens.h"
#include "playerdata/safes/MenuSafeGridPositionLocator.h"

namespace tramvik {

CMenuSafeGridBoxes& CMenuSafeGridBoxes::Build(GameObject& root) {
    auto& boxes = root.Add<CMenuSafeGridBoxes>();
    boxes.canvasGroup = root.Add<CanvasGroup>();
    boxes.pool = std::make_unique<CSimplePool<CMenuSafeGridBox>>(
        Template<CMenuSafeGridBox>("Box", &CMenuSafeGridBox::Build), 0, root);
    return boxes;
}

void CMenuSafeGridBoxes::Init(const CMenuSafeGridBox::RevealAction& onTap) {
    revealBoxAction = onTap;
}

void CMenuSafeGridBoxes::Repaint(const CMenuSafeGridPositionLocator& locator) {
    // Running tweens are ended before anything is reset: a hide that ended later would leave the
    // group at alpha 0, and a show would still be working on boxes that have gone back to the
    // pool.
    CleanupTweens();
    canvasGroup->SetAlpha(1);
    pool->ReturnAllRunningInstances();
    const auto [width, height] = CSafeGridExtensions::ToInt2(locator.GridSize());
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            if (!locator.IsPositionRevealed({x, y})) {
                pool->Get().item.Set(revealBoxAction, {x, y}, locator.GetBoxData({x, y}));
            }
        }
    }
}

void CMenuSafeGridBoxes::AnimateShowBoxes() {
    constexpr float Step = 0.05f;
    pops.Hold(PlaySound(EAudioSound::Safes_Pops, true));
    std::vector<CMenuSafeGridBox*> boxes = pool->UsedItems();
    // The largest y is the lowest row and comes first; the stable sort keeps the pool's order
    // within a row.
    std::ranges::stable_sort(boxes, std::greater(), [](const auto* box) { return box->GridPosition.y; });
    showSequence = tweens::Sequence(*this);
    float time = 0;
    // Box n starts at n times 0.05 s and fades for 0.2 s, so with 20 boxes the last one starts at
    // 0.95 s and is done at 1.15 s. They are locked meanwhile, until OnShown frees them.
    for (CMenuSafeGridBox* box : boxes) {
        box->BoxImage().SetAlpha(0);
        box->SetInteractable(false);
        showSequence.Insert(time, tweens::Fade(box->BoxImage(), 1, 0.2f));
        time += Step;
    }
    showSequence.OnComplete(Bind(this, &CMenuSafeGridBoxes::OnShown));
}

void CMenuSafeGridBoxes::OnShown() {
    for (CMenuSafeGridBox* box : pool->UsedItems()) {
        box->SetInteractable(true);
    }
    pops.FadeOutAndStop(0.5f);
}

void CMenuSafeGridBoxes::AnimateHideBoxes() {
    hideTween = tweens::Fade(*canvasGroup, 0, 0.3f);
}

std::optional<Vec3> CMenuSafeGridBoxes::DamageBox(SInt2 cell, SMiniGameSafeBox newState) {
    CMenuSafeGridBox* box = FindBox(cell);
    if (!box) {
        return std::nullopt;
    }
    if (safes::IsDestroyed(newState)) {
        pool->Return(*box);
    } else {
        box->SetGraphicState(newState);
    }
    // Read after a broken box has gone back, which relies on Disable leaving its transform alone.
    return box->GetTransform().Position();
}

RectTransform* CMenuSafeGridBoxes::GetBoxRectTransform(SInt2 cell) const {
    const CMenuSafeGridBox* box = FindBox(cell);
    return box ? &box->GetRectTransform() : nullptr;
}

void CMenuSafeGridBoxes::SetBoxInteractable(SInt2 cell, bool interactable) {
    if (CMenuSafeGridBox* box = FindBox(cell)) {
        box->SetInteractable(interactable);
    }
}

// Searches just the boxes in use, since one in the pool still carries its old cell.
CMenuSafeGridBox* CMenuSafeGridBoxes::FindBox(SInt2 cell) const {
    const std::vector<CMenuSafeGridBox*> boxes = pool->UsedItems();
    const auto box = std::ranges::find(boxes, cell, &CMenuSafeGridBox::GridPosition);
    return box == boxes.end() ? nullptr : *box;
}

void CMenuSafeGridBoxes::CleanupTweens() {
    showSequence.Complete();
    hideTween.Complete();
}

} // namespace tramvik
