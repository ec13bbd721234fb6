/*
 * Lays out the screen over a vehicle's film on a canvas of its own: a caption layer with two bars,
 * a title row and the skip button, and a separate black layer. Both layers begin hidden, and the
 * references stored here are what the rest of the class fills, moves and fades.
 */
#include "crate/showcase/UiCrateOpeningShowcase.h"

#include "art/kit/Kit.h"
#include "core/scenes/CanvasOrder.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"

namespace tramvik {

CUiCrateOpeningShowcase& CUiCrateOpeningShowcase::Build(GameObject& root) {
    auto& screen = root.Add<CUiCrateOpeningShowcase>();
    Canvas& canvas = Canvas::Create("ShowcaseScreen", &root);
    canvas.SetSortingOrder(canvasOrder::Cinematic);
    const kit::Node page(canvas.Object());

    const auto captions = page.Box("Vehicle").Fill().Solid().Hidden();
    constexpr float barHeight = 90;
    captions.Box("TopBar").Dock(anchor::Top, barHeight).Paint(Color::Black, 0);
    captions.Box("BottomBar").Dock(anchor::Bottom, barHeight).Paint(Color::Black, 0);
    // Rests at the same 80 that InitData slides the title to, and at 90 + 36 = 126 up, clear of
    // the bottom bar.
    const auto title = captions.Row("Title", theme::GapLarge).At(anchor::BottomLeft, {TitleMargin, barHeight + 36});
    screen.title = title;
    screen.rarityIcon = title.Part<CUiRarityIconWithBg>("Rarity", 128.0f);
    const auto lines = title.Column("Lines", 0);
    screen.newVehicleLabel = lines.Label("New", theme::OnScene(theme::Title).Left(), "CrateOpening.NewVehicle");
    screen.vehicleName = lines.Label("Name", theme::OnScene(theme::Display).Left());
    screen.buttonSkip = kit::SmallButton(captions, "SkipShowcase", kit::Role::Navigate, "CrateOpening.Skip")
                            .Width(220)
                            .At(anchor::BottomRight, {-40, 13});
    screen.vehicleCanvas = captions;

    // A sibling of the captions and not their child, so it can still cover a cut while they are
    // switched off.
    const auto black = page.Box("Black").Fill().Paint(Color::Black, 0).Solid().Hidden();
    screen.blackScreenCanvas = black.Add<CanvasGroup>();
    screen.blackScreenCanvas->SetAlpha(0);
    return screen;
}

} // namespace tramvik
