#include "menus/negotiation/deal/DeliveryGameplayViewer.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "menus/negotiation/deal/StandaloneDeliveryMiniGameContent.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "ui/widgets/effects/ScrollRectWithNotify.h"

namespace tramvik {

namespace {

constexpr float RowStep = CDeliveryMaterialScrollPanel::Height + 6;
constexpr float TopMargin = 12;

/// Works and trees beyond the yard, pale enough to stay behind the trains.
void BuildSkyline(const kit::Node& yard) {
    yard.Box("Sky").Fill().Paint(
        {.top = theme::Lighter(palette::Sky, 0.55f), .bottom = theme::Lighter(palette::Sky, 0.8f)});
    constexpr std::tuple<const char*, float, float> Buildings[] = {
        {"🏭", 230, -470}, {"🌳", 110, -320}, {"🏬", 190, -180}, {"🌳", 130, -30},
        {"🏭", 200, 120},  {"🌲", 120, 270},  {"🏢", 220, 400},  {"🌳", 120, 530},
    };
    for (const auto& [picture, size, x] : Buildings) {
        yard.Icon("Building", size, picture).At(anchor::Bottom, {x, 30}).Tint(theme::White.WithAlpha(0.3f));
    }
    yard.Box("Ground").Dock(anchor::Bottom, 44).Paint({.top = palette::Pavement, .bottom = palette::Concrete});
}

} // namespace

CDeliveryGameplayViewer& CDeliveryGameplayViewer::Build(GameObject& root) {
    auto& viewer = root.Add<CDeliveryGameplayViewer>();
    const auto yard = kit::Node(root).Clip(theme::CardCorner);
    BuildSkyline(yard);
    const auto rows = kit::ScrollArea(yard, "Rows");
    rows.view.Fill().Add<CScrollRectWithNotify>().OnInitializeDrag +=
        Bind(&viewer, [&viewer] { viewer.scrollTween.Kill(); });
    viewer.scrollRect = rows.view;
    viewer.canvasGroup = rows.content.Add<CanvasGroup>();
    return viewer;
}

void CDeliveryGameplayViewer::Init(CStandaloneDeliveryMiniGameContent& screen,
                                   CPlayerDataStandaloneDeliveryNegotiationMiniGame& game) {
    constexpr int PreloadedRows = 4;
    contentManager = screen;
    miniGameData = game;
    panelsPool = std::make_unique<CSimplePool<CDeliveryMaterialScrollPanel>>(
        Template<CDeliveryMaterialScrollPanel>("Row", &CDeliveryMaterialScrollPanel::Build), PreloadedRows,
        scrollRect->Content()->Object());
    if (!game.IsWaitingForTier()) {
        ShowRecordedRows();
    }
}

void CDeliveryGameplayViewer::ShowRecordedRows() {
    shownTier = miniGameData->ActiveTier();
    const auto& attempts = miniGameData->AttemptTiersManager;
    for (int number = 1; number <= attempts.Count(); ++number) {
        AddRow(attempts.Get(number).Materials);
    }
    if (!targetPanel) {
        AddRow(EmptyRow());
    } else if (targetPanel->IsAssignedAllSlots()) {
        AddRow(targetPanel->FoundMaterials());
    }
    ScrollToTarget(false);
}

std::vector<EMaterialId> CDeliveryGameplayViewer::EmptyRow() const {
    return std::vector(miniGameData->GetAllMaterials(shownTier).size(), EMaterialId::None);
}

void CDeliveryGameplayViewer::AddRow(const std::vector<EMaterialId>& held) {
    const auto rowsAbove = static_cast<float>(panelsPool->UsedItems().size());
    targetPanel = panelsPool->Get().item;
    scrollRect->Content()->SetHeight(TopMargin + (rowsAbove + 1) * RowStep);
    targetPanel->Repaint(*this, held, -TopMargin - rowsAbove * RowStep);
}

EMaterialId CDeliveryGameplayViewer::WantedIn(int slotIndex) const {
    return miniGameData->GetAllMaterials(shownTier).at(slotIndex)->MaterialId;
}

bool CDeliveryGameplayViewer::IsSlotSuccessfullyAssignedBefore(int slotIndex) const {
    return std::ranges::any_of(panelsPool->UsedItems(), [slotIndex](const CDeliveryMaterialScrollPanel* row) {
        return row->IsAssignedAllSlots() && row->HasSlotSuccessfullyAssigned(slotIndex);
    });
}

void CDeliveryGameplayViewer::ShowNextPanelItems(bool useAnimation) {
    AddRow(targetPanel->FoundMaterials());
    if (useAnimation) {
        targetPanel->StartPresentSlotsAnimation(0.09f, 0.4f);
    }
    ScrollToTarget(useAnimation);
}

void CDeliveryGameplayViewer::SwitchToNextTier(bool useAnimation) {
    if (!useAnimation) {
        return ShowFirstRow();
    }
    for (CDeliveryMaterialScrollPanel* row : panelsPool->UsedItems()) {
        row->StartHideAnimation();
    }
    const auto present = [this] {
        ShowFirstRow();
        targetPanel->StartPresentSlotsAnimation(0.085f, 0.65f);
    };
    switchTween = tweens::Fade(*canvasGroup, 0, 0.4f).OnComplete(Bind(this, present));
}

void CDeliveryGameplayViewer::ShowFirstRow() {
    panelsPool->ReturnAllRunningInstances();
    shownTier = miniGameData->ActiveTier();
    AddRow(EmptyRow());
    canvasGroup->SetAlpha(1);
    ScrollToTarget(false);
}

void CDeliveryGameplayViewer::FinishAnimations() {
    switchTween.Complete();
    if (targetPanel) {
        targetPanel->FinishAnimations();
    }
}

void CDeliveryGameplayViewer::ScrollToTarget(bool useAnimation) {
    // The row that is being filled is the last.
    constexpr float Bottom = 0;
    scrollTween.Kill();
    scrollRect->StopMovement();
    if (useAnimation) {
        scrollTween = tweens::ScrollY(*scrollRect, Bottom, 0.4f).SetEase(Ease::InOutSine);
    } else {
        scrollRect->SetNormalizedPosition(AxisY, Bottom);
    }
}

void CDeliveryGameplayViewer::RefreshViewFocus() {
    const float hidden = scrollRect->Content()->Height() - scrollRect->Viewport().Height();
    if (hidden > 0 && scrollRect->NormalizedPosition().y * hidden > TopMargin) {
        ScrollToTarget(true);
    }
}

} // namespace tramvik
