#include "menus/negotiation/deal/DeliverySelectedMaterialsPanel.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "menus/negotiation/deal/DeliveryMaterialScrollPanel.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialCard.h"
#include "menus/negotiation/deal/StandaloneDeliveryMiniGameContent.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

using Goods = CDeliverySelectedMaterialCard;

CDeliverySelectedMaterialsPanel& CDeliverySelectedMaterialsPanel::Build(GameObject& root) {
    auto& panel = root.Add<CDeliverySelectedMaterialsPanel>();
    const auto shelf = kit::Node(root);
    const auto board = shelf.Box("Board").Dock(anchor::Bottom, 44);
    board.Paint({.corners = theme::InsetCorner,
                 .top = palette::Wood,
                 .bottom = palette::Wood.Shaded(0.82f),
                 .lipHeight = 12,
                 .lipColor = palette::Brown});
    const auto goods = shelf.Row("Goods", 0).Align(anchor::Center).Hug().At(anchor::Bottom, {0, 18});
    panel.content = goods;
    panel.canvasGroup = goods.Add<CanvasGroup>();
    for (int place = 0; place < CDeliveryMaterialScrollPanel::MaxSlots; ++place) {
        panel.cards.emplace_back(goods.Part<Goods>(Format("Goods{0}", place + 1)));
        panel.cards.back()->Init(panel);
    }
    panel.GetRectTransform().OnResized.AddListener(Bind(&panel, &CDeliverySelectedMaterialsPanel::FitWidth));
    return panel;
}

void CDeliverySelectedMaterialsPanel::Init(CStandaloneDeliveryMiniGameContent& screen) {
    parentManager = screen;
}

void CDeliverySelectedMaterialsPanel::SetActive(bool state) {
    StopRoutine(pulseRoutine);
    if (state) {
        pulseRoutine = StartRoutine(PulseInTurn());
        return;
    }
    for (Goods* card : GetActiveMaterials()) {
        card->StopAnimationProgress();
    }
}

void CDeliverySelectedMaterialsPanel::Repaint(const std::vector<SPanelMaterialData>& materials) {
    countMaterials = CountOf(materials);
    for (int place = 0; place < CountOf(cards); ++place) {
        cards[place]->Object().SetActive(place < countMaterials);
        if (place < countMaterials) {
            cards[place]->Repaint(materials[place].Material, materials[place].IsUsed);
        }
    }
    FitWidth();
}

void CDeliverySelectedMaterialsPanel::FitWidth() {
    constexpr float Margin = 30;
    const float width = static_cast<float>(countMaterials) * Goods::Size.x + Margin;
    content->SetLocalScale(std::min(GetRectTransform().Width() / width, 1.f));
}

void CDeliverySelectedMaterialsPanel::FadeIn(float delay, Action<> onComplete) {
    canvasGroup->SetShown(false);
    const auto show = [this, done = std::move(onComplete)] {
        canvasGroup->SetShown(true);
        done();
    };
    fadeTween = tweens::Fade(*canvasGroup, 1, 0.2f).SetDelay(delay).OnComplete(Bind(this, show));
}

bool CDeliverySelectedMaterialsPanel::TrySelectMaterial(Goods& card) {
    return parentManager->TryAssignMaterialOnNextFreeSlot(card);
}

Goods* CDeliverySelectedMaterialsPanel::GetSlot(EMaterialId material) const {
    const std::vector<Goods*> active = GetActiveMaterials();
    const auto found = std::ranges::find(active, material, &Goods::MaterialId);
    return found == active.end() ? nullptr : *found;
}

std::vector<Goods*> CDeliverySelectedMaterialsPanel::GetActiveMaterials() const {
    std::vector<Goods*> active;
    for (int place = 0; place < countMaterials; ++place) {
        active.push_back(cards[place].Get());
    }
    return active;
}

Routine CDeliverySelectedMaterialsPanel::PulseInTurn() {
    constexpr float StartOffset = 2;
    constexpr float ItemDuration = 0.25f;
    constexpr float DelayBetweenItems = 0.15f;
    constexpr float PauseInterval = 4;
    co_await WaitSeconds(StartOffset);
    while (true) {
        for (int place = 0; place < countMaterials; ++place) {
            if (!cards[place]->IsUsed()) {
                cards[place]->StartAnimation(ItemDuration);
                co_await WaitSeconds(DelayBetweenItems);
            }
        }
        co_await WaitSeconds(PauseInterval);
    }
}

} // namespace tramvik
