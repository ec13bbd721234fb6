/*
 * Draws twelve soft wedges of light as one mesh, sized by the width of the graphic's rectangle and
 * coloured by its tint, and wraps the graphic in a square node.
 */
#include "art/kit/Rays.h"

#include "platform/canvas/Graphic.h"

#include <cmath>
#include <numbers>

namespace tramvik::kit {

namespace {

/// Wedges that fade outwards. Their sides are soft, since the canvas does not smooth the edges of triangles.
class RaysGraphic final : public Graphic {
public:
    explicit RaysGraphic(Color light) {
        raycastTarget = false;
        SetColor(light);
    }

private:
    void FillMesh(UiMesh& mesh) override {
        constexpr int Count = 12;
        // This is 7.5 degrees, so a ray is 15 degrees wide. Rays start 30 degrees apart, which
        // leaves gaps as wide as the rays and closes the circle after twelve.
        constexpr float HalfWidth = std::numbers::pi_v<float> / Count / 2;
        constexpr float Softness = HalfWidth / 6;
        const float radius = GetRectTransform().Width() / 2;
        const Color light = GetColor();
        // Angles run clockwise from straight up. The share is a part of the radius, and the
        // strength scales the alpha of the tint.
        const auto add = [&](float angle, float share, float strength) {
            const Vec2 place = radius * share * Vec2(std::sin(angle), std::cos(angle));
            return mesh.AddVertex({.position = Vec3(place, 0), .color = light.WithAlpha(light.a * strength)});
        };
        mesh.SetTexture(nullptr);
        for (int ray = 0; ray < Count; ++ray) {
            const float middle = 4 * HalfWidth * static_cast<float>(ray);
            const int source = add(middle, 0, 1);
            std::array<int, 4> inner{};
            std::array<int, 4> outer{};
            int corner = 0;
            // Four directions across the ray. The outer two stay clear at every distance from the
            // middle but the source, which makes the sides soft.
            for (const float side : {-HalfWidth - Softness, -HalfWidth, HalfWidth, HalfWidth + Softness}) {
                const bool isEdge = corner == 0 || corner == 3;
                inner[corner] = add(middle + side, 0.4f, isEdge ? 0 : 0.6f);
                outer[corner] = add(middle + side, 1, 0);
                ++corner;
            }
            // Each of the three strips is a triangle out to 0.4 of the radius and a quad from
            // there to the clear outer end.
            for (int i = 0; i < 3; ++i) {
                mesh.AddTriangle(source, inner[i], inner[i + 1]);
                mesh.AddTriangle(inner[i], outer[i], outer[i + 1]);
                mesh.AddTriangle(inner[i], outer[i + 1], inner[i + 1]);
            }
        }
    }
};

} // namespace

Node Rays(Node parent, float size, Color color) {
    const Node burst = parent.Box("Rays").Size(size, size).At(anchor::Center);
    burst.Add<RaysGraphic>(color);
    return burst;
}

} // namespace tramvik::kit
