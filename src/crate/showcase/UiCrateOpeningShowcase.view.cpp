#include "crate/showcase/UiCrateOpeningShowcase.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "ui/menubase/CanvasOrder.h"

namespace tramvik {

CUiCrateOpeningShowcase& CUiCrateOpeningShowcase::Build(GameObject& root) {
    auto& screen = root.Add<CUiCrateOpeningShowcase>();
    Canvas& canvas = Canvas::Create("ShowcaseScreen", &root);
    canvas.SetSortingOrder(canvasOrder::Cinematic);
    const kit::Node page(canvas.Object());

    const auto captions = page.Box("Vehicle").Fill().Solid().Hidden();
    const auto title = captions.Column("Title", 0).At(anchor::BottomLeft, {80, 70});
    screen.newVehicleLabel = title.Label("New", theme::OnScene(theme::Title).Left(), "CrateOpening.NewVehicle");
    screen.vehicleName = title.Label("Name", theme::OnScene(theme::Display).Left());
    screen.buttonSkip = kit::Button(captions, "SkipShowcase", kit::Role::Navigate, "CrateOpening.Skip")
                            .Width(240)
                            .At(anchor::BottomRight, {-60, 60});
    screen.vehicleCanvas = captions;

    const auto black = page.Box("Black").Fill().Paint(Color::Black, 0).Solid().Hidden();
    screen.blackScreenCanvas = black.Add<CanvasGroup>();
    screen.blackScreenCanvas->SetAlpha(0);
    return screen;
}

} // namespace tramvik
