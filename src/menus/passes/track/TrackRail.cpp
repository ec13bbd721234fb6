#include "menus/passes/track/TrackRail.h"

#include "art/theme/Theme.h"
#include "menus/passes/track/TrackMeasures.h"
#include "platform/canvas/Shape.h"

namespace tramvik {

void TrackRail::FillMesh(UiMesh& mesh) {
    constexpr float SleeperGap = 32;
    constexpr Vec2 SleeperSize{14, 52};
    constexpr float RailThickness = 7;
    constexpr float Gauge = 30;
    constexpr Color Ballast = theme::SoftInk;
    constexpr Color Wood = Color::Lerp(theme::Spend, theme::Ink, 0.55f);

    Rect area = GetRectTransform().LocalRect();
    const float middle = area.y + area.height / 2;
    area.y = middle - track::RailHeight / 2;
    area.height = track::RailHeight;
    mesh.SetTexture(nullptr, UiShading::Shape);
    mesh.AddQuad(RoundedBoxQuad(area, 0, Ballast, theme::Lighter(Ballast, 0.15f)));
    for (float x = area.x + SleeperGap / 2; x + SleeperSize.x < area.XMax(); x += SleeperGap) {
        mesh.AddQuad(RoundedBoxQuad({x, middle - SleeperSize.y / 2, SleeperSize.x, SleeperSize.y}, 3, Wood,
                                    theme::Lighter(Wood, 0.15f)));
    }
    for (const float side : {-0.5f, 0.5f}) {
        const Rect rail{area.x, middle + side * Gauge - RailThickness / 2, area.width, RailThickness};
        mesh.AddQuad(RoundedBoxQuad(rail, 0, theme::Disabled, theme::White));
    }
}

} // namespace tramvik
