#include "menus/safes/grid/MenuSafeGrid.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "config/minigames/safes/SafeGridGeometry.h"
#include "core/audio/AudioController.h"
#include "engine/timers/Routines.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/MenuSafeParticles.h"
#include "menus/safes/grid/MenuSafeGridBoxes.h"
#include "menus/safes/grid/MenuSafeGridItems.h"
#include "menus/safes/grid/SafeGridPlaces.h"
#include "menus/safes/tools/MenuSafeBoostersBehaviourController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

/// Around the cells.
constexpr float FrameWidth = 10;
constexpr int MostColumns = 14;
constexpr int Rows = 4;

} // namespace

CMenuSafeGrid& CMenuSafeGrid::Build(GameObject& root, CanvasGroup& gameCompleteText) {
    auto& grid = root.Add<CMenuSafeGrid>();
    grid.completeText = gameCompleteText;
    const kit::Node frame = kit::Node(root).Paint({.corners = theme::InsetCorner,
                                                   .top = palette::Charcoal,
                                                   .bottom = palette::Slate,
                                                   .borderWidth = FrameWidth - 2,
                                                   .borderColor = palette::Grey});
    const kit::Node board = frame.Box("Board").Fill(Padding::All(FrameWidth));
    grid.board = board;
    const Color line = theme::White.WithAlpha(0.12f);
    for (int x = 1; x < MostColumns; ++x) {
        const float place = static_cast<float>(x) * safeGrid::CellSize - 1;
        const auto column = board.Box("Line").Dock(anchor::Left, 2).Paint(line);
        column.GetRectTransform().SetAnchoredPosition({place, 0});
        grid.verticalLines.push_back(column);
    }
    for (int y = 1; y < Rows; ++y) {
        const auto row = board.Box("Line").Dock(anchor::Top, 2).Paint(line);
        row.GetRectTransform().SetAnchoredPosition({0, 1 - static_cast<float>(y) * safeGrid::CellSize});
    }
    const kit::Node content = board.Box("Content").Fill();
    grid.canvasGroup = content.Add<CanvasGroup>();
    grid.items = content.Part<CMenuSafeGridItems>("Items").Fill();
    grid.boxes = content.Part<CMenuSafeGridBoxes>("Boxes").Fill();
    grid.effects = board.Box("Effects").Fill();
    return grid;
}

void CMenuSafeGrid::Init(CMenuLiveEventMiniGameSafes& tab) {
    parent = tab;
    boxes->Init(Bind(this, &CMenuSafeGrid::UseBooster));
    items->Init(tab);
}

void CMenuSafeGrid::PrepareGrid() {
    SetBoardSize(parent->Locator().GridSize());
    items->Clear();
    boxes->Repaint(parent->Locator());
}

void CMenuSafeGrid::CutBoardTo(float width) {
    SGrid2 size = parent->Locator().GridSize();
    const float columns = std::max((width - 2 * FrameWidth) / safeGrid::CellSize, 1.f);
    size.width = std::min(size.width, static_cast<std::uint32_t>(columns));
    SetBoardSize(size);
}

void CMenuSafeGrid::SetBoardSize(SGrid2 size) {
    const SInt2 cells = CSafeGridExtensions::ToInt2(size);
    GetRectTransform().SetSize(Vec2(cells.x, cells.y) * safeGrid::CellSize + Vec2(2 * FrameWidth));
    for (std::size_t i = 0; i < verticalLines.size(); ++i) {
        verticalLines[i]->SetActive(i + 1 < size.width);
    }
}

void CMenuSafeGrid::Repaint(EFinale finale) {
    const bool isComplete = parent->IsMiniGameComplete();
    completeText->SetShown(isComplete);
    canvasGroup->SetShown(!isComplete);
    if (isComplete) {
        ShowFinale(finale);
        return;
    }
    items->Repaint();
    boxes->Repaint(parent->Locator());
    TrySetInteractable();
}

void CMenuSafeGrid::ShowFinale(EFinale finale) {
    if (finale == EFinale::Animated) {
        completeText->SetAlpha(0);
        tweens::Fade(*completeText, 1, 0.5f).SetDelay(0.5f);
    }
}

void CMenuSafeGrid::UseBooster(SInt2 cell, RectTransform& box) {
    // A window that is closing takes taps until it has gone.
    if (parent->IsOpen()) {
        CMenuSafeBoostersBehaviourController(*parent).Process(cell, box);
    }
}

void CMenuSafeGrid::UpdateBoxStateOnReveal(SMiniGameSafeBox newBoxState, const CMiniGameSafeSectorHit& hit) {
    const auto place = boxes->DamageBox(hit.GridPosition, newBoxState);
    if (hit.ItemPart != EMiniGameSafeItemPart::None) {
        items->RevealNewItemPart(hit);
    }
    if (place) {
        parent->Particles().PlayBoxBreak(*place);
    }
    PlaySound(EAudioSound::Safes_CrateDestroy);
    if (hit.IsLastFoundKeyPart) {
        PlaySound(EAudioSound::Safes_PickUp);
    }
    TrySetInteractable();
}

void CMenuSafeGrid::BreakBox(const SSafeDiscovery& found) {
    UpdateBoxStateOnReveal({found.Cell.BoxState.Type, EMiniGameSafeBoxDurability::Destroyed}, found.Hit);
}

void CMenuSafeGrid::BreakBoxLater(const SSafeDiscovery& found, float delay) {
    boxes->SetBoxInteractable(found.Cell.Position, false);
    delayedCalls.push_back(
        CTimerExtensionsForComponent::Timer(*this, Bind(this, [this, found] { BreakBox(found); }), delay, false));
}

void CMenuSafeGrid::OnBoosterUsed(std::span<const SSafeDiscovery> hits) {
    for (const SSafeDiscovery& found : hits) {
        BreakBox(found);
    }
}

void CMenuSafeGrid::OnBoosterLightningUsed(std::span<const SSafeDiscovery> hits, float delayEachBoxRevealDuration) {
    // Before the first box breaks, since the safe may be open already.
    TrySetInteractable();
    float delay = 0;
    for (const SSafeDiscovery& found : hits) {
        BreakBoxLater(found, delay);
        delay += delayEachBoxRevealDuration;
    }
}

void CMenuSafeGrid::OnBoosterDrillUsed(std::span<const SSafeDiscovery> hits, float delayEachBoxRevealDuration) {
    TrySetInteractable();
    for (const SSafeDiscovery& found : hits) {
        BreakBoxLater(found, static_cast<float>(found.Cell.Position.y) * delayEachBoxRevealDuration);
    }
}

void CMenuSafeGrid::FadeOutSpecialItem(SInt2 cell) {
    items->FadeOutSpecialItem(cell);
}

void CMenuSafeGrid::AnimateCompletion() {
    boxes->AnimateHideBoxes();
    items->HideSpecialItems();
}

void CMenuSafeGrid::AnimateShowBoxes() {
    boxes->AnimateShowBoxes();
}

void CMenuSafeGrid::TrySetInteractable() {
    canvasGroup->SetInteractable(!parent->ActiveTier().IsCompleted);
}

bool CMenuSafeGrid::ContainsScreenPoint(Vec2 screenPoint) const {
    const auto* view = Object().FindInParents<ScrollRect>(Inactive::Include);
    return GetRectTransform().ContainsScreenPoint(screenPoint) &&
           (!view || view->GetRectTransform().ContainsScreenPoint(screenPoint));
}

void CMenuSafeGrid::OnMenuCloseStart() {
    for (RoutineHandle& call : delayedCalls) {
        StopRoutine(call);
    }
    delayedCalls.clear();
}

} // namespace tramvik
