/*
 * Builds the look of the order: the slots, the row of bays behind them and the heading. A slot is
 * created by the pool and later moved onto a bay, while the bays belong to the list. Build stores
 * references to the parts that repaints change, and leaves both marks hidden and the bar empty, so
 * a new slot shows no progress until it is given a requirement.
 */
#include "menus/hyperloop/HyperloopMenuRequirements.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/widgets/items/UiPlusIcon.h"

namespace tramvik {

namespace {

// Shared by the slot and its bay, so that a slot centred on a bay covers it exactly.
constexpr Vec2 OrderSlotSize{232, 300};

CanvasParticles& AddLoadedSparkles(kit::Node slot) {
    // A box without size marks the middle of the slot, from which the sparkles fly out.
    const auto burst = slot.Box("Sparkles").Size(0, 0).At(anchor::Center);
    auto& particles = burst.Add<CanvasParticles>();
    // With no steady rate, no loop and no start on enabling, nothing appears until Play, which
    // then gives a single burst of 12.
    burst.Object().CreateChild("Emitter").Add<ParticleSystem>(
        ParticleSettings{.duration = 0.1f,
                         .loop = false,
                         .playOnEnable = false,
                         .rateOverTime = 0,
                         .bursts = {{.count = 12}},
                         .shape = {.kind = EmitterShape::Kind::Circle, .radius = 60},
                         .life = {0.5f, 0.9f},
                         .speed = {220.f, 380.f},
                         .size = {24.f, 48.f},
                         .drag = 2.5f,
                         .colorOverLife = Gradient::Fade(0.05f, 0.6f),
                         .sprite = IconSprite("✨")});
    return particles;
}

} // namespace

CHyperloopMenuRequirementsTemplate& CHyperloopMenuRequirementsTemplate::Build(GameObject& root) {
    constexpr float MaterialIconSize = 180;
    constexpr float MarkSize = 64;
    constexpr Vec2 MarkOffset{10, 10};
    auto& slot = root.Add<CHyperloopMenuRequirementsTemplate>();
    const auto bay = kit::Node(root).Size(OrderSlotSize).At(anchor::Center);
    bay.Paint({.corners = theme::WindowCorner,
               .bottom = theme::White.Shaded(0.95f),
               .borderWidth = 5,
               .borderColor = theme::White.Shaded(0.86f)});
    // The slot's own panel is what SetFinished tints to tell a loaded material from a missing one.
    slot.materialBgImage = bay;
    slot.button = bay.Tappable();
    slot.button->OnClick.AddListener(Bind(&slot, &CHyperloopMenuRequirementsTemplate::OnClick));

    const auto load = bay.Column("Load", theme::Gap).Fill().Pad(theme::Gap).Align(anchor::Center);
    slot.materialImage = load.Icon("Icon", MaterialIconSize);
    slot.questionMarkSprite = IconSprite({.emoji = "❓", .tint = theme::Navigate});
    const auto bar = kit::ProgressBar(load, "Amount", theme::Confirm, 44);
    // The fill is tweened directly.
    bar.Object().RemoveNow(bar.Get<Slider>());
    slot.materialValueGraphics = bar;
    slot.materialAmountImage = bar["Fill"];
    // Starts empty, so the first repaint with any stock moves the bar, while one without stock
    // finds it already in place.
    slot.materialAmountImage->SetFillAmount(0);
    slot.materialValue = bar["Text"];

    // Shares its size and corner with the plus below, as the two take each other's place.
    const auto done = bay.Box("Done").Size(MarkSize, MarkSize).At(anchor::TopRight, MarkOffset).Hidden();
    done.Paint({.corners = theme::Round,
                .top = theme::White,
                .bottom = theme::White,
                .borderWidth = 4,
                .borderColor = theme::Confirm});
    done.Icon("Sign", MarkSize / 2, Symbol::Check).Tint(theme::Confirm);
    slot.progressDoneGraphics = done;
    const auto missing = bay.Box("Missing").Size(MarkSize, MarkSize).At(anchor::TopRight, MarkOffset).Hidden();
    slot.inProgressGraphics = missing;
    slot.inProgressPlusIcon = missing.Part<CUiPlusIcon>("Plus", MarkSize);
    for (const auto& mark : {slot.progressDoneGraphics, slot.inProgressGraphics}) {
        // Marks grow and shrink by scaling, which works around the pivot; from the corner they
        // would slide as they scale.
        mark->SetPivot(anchor::Center);
        // Makes up for the moved pivot: the corner stood at 10, so the middle of a mark of 64
        // stands at 10 - 32 = -22 on both axes, and the mark does not shift.
        mark->SetAnchoredPosition(MarkOffset - MarkSize / 2);
    }
    slot.finishedProgressParticles = AddLoadedSparkles(bay);
    return slot;
}

CHyperloopMenuRequirements& CHyperloopMenuRequirements::Build(GameObject& root) {
    auto& order = root.Add<CHyperloopMenuRequirements>();
    order.bays = kit::Node(root).Row("Bays", 20).Fill().Align(anchor::Center);
    // Provides the usual three bays up front; MakeRoomFor adds more when an order needs them.
    while (CountOf(order.positions) < MaxTemplates) {
        order.AddBay();
    }
    return order;
}

void CHyperloopMenuRequirements::AddBay() {
    // The name is formatted before the bay is added, so the first one is Bay1. New bays join the
    // end of the row, which keeps the list in the order of the row.
    positions.push_back(kit::Node(*bays)
                            .Box(Format("Bay{0}", positions.size() + 1))
                            .Size(OrderSlotSize)
                            .Paint(theme::Track.WithAlpha(0.5f), theme::WindowCorner));
}

CHyperloopMenuRequirementsTitle& CHyperloopMenuRequirementsTitle::Build(GameObject& root) {
    auto& title = root.Add<CHyperloopMenuRequirementsTitle>();
    // Half of the extra width goes on either side, 20 and 20, which keeps AdditionalWidth true for
    // whoever relies on it.
    const auto plate = kit::Node(root).Row().Pad(AdditionalWidth / 2, 6).Paint(theme::HeaderBottom, theme::InsetCorner);
    title.text = plate.Label("Text", theme::ButtonText);
    return title;
}

} // namespace tramvik
