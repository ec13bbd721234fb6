/*
 * Builds flat scenes from nested canvas objects, named so that clips can find them. The builder
 * methods all end in Child, some by way of Shaped or Flat, and the prop they return can take
 * children in turn. Path later joins the names that Child gave out. A prop holds only a pointer,
 * so copies share one object and the const methods still change it.
 */
#include "art/kit/Prop.h"

#include "art/theme/Theme.h"
#include "platform/animation/Animator.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/UiMesh.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace tramvik::kit {

namespace {

Color LitSideOf(Color color) {
    return theme::Lighter(color, 0.14f);
}

Color ShadedSideOf(Color color) {
    return color.Shaded(0.88f);
}

/// A convex outline with a soft rim, since the canvas does not smooth the edges of triangles.
class PolygonGraphic final : public Graphic {
public:
    PolygonGraphic(std::vector<Vec2> outline, Color fill) : corners(std::move(outline)), paint(fill) {
        raycastTarget = false;
    }

private:
    void FillMesh(UiMesh& mesh) override {
        constexpr float RimWidth = 1.5f;
        // The outline must not be empty and its corners must differ in height, since the shading
        // below divides by the span from lowest to highest.
        const auto [lowest, highest] = std::ranges::minmax(corners, {}, [](Vec2 corner) { return corner.y; });
        const int count = static_cast<int>(corners.size());
        mesh.SetTexture(nullptr);
        for (int i = 0; i < count; ++i) {
            const Vec2 corner = corners[i];
            const Vec2 in = glm::normalize(corner - corners[(i + count - 1) % count]);
            const Vec2 out = glm::normalize(corners[(i + 1) % count] - corner);
            // In a convex outline this difference points outwards whichever way round the corners
            // run. At a right angle the rim corner lies 2.1 units out along the diagonal, so the
            // rim is about 1.5 wide at the sides. A corner in line with its neighbours would leave
            // a zero vector, which has no direction.
            const Vec2 rim = corner + glm::normalize(in - out) * RimWidth * 1.4f;
            const float height = (corner.y - lowest.y) / (highest.y - lowest.y);
            const Color shade = Color::Lerp(ShadedSideOf(paint), LitSideOf(paint), height) * GetColor();
            // Vertices go in as pairs, corner i at 2 * i and its clear twin at 2 * i + 1. The
            // triangles below count on that order.
            mesh.AddVertex({.position = Vec3(corner, 0), .color = shade});
            mesh.AddVertex({.position = Vec3(rim, 0), .color = shade.WithAlpha(0)});
        }
        for (int i = 0; i < count; ++i) {
            const int next = (i + 1) % count;
            // A fan from corner 0, which fills convex outlines only. The two sides that touch
            // corner 0 are skipped, as their triangles would be flat: four corners give (0, 2, 4)
            // and (0, 4, 6).
            if (i > 0 && next > 0) {
                mesh.AddTriangle(0, 2 * i, 2 * next);
            }
            mesh.AddTriangle(2 * i, 2 * i + 1, 2 * next + 1);
            mesh.AddTriangle(2 * i, 2 * next + 1, 2 * next);
        }
    }

    std::vector<Vec2> corners;
    Color paint;
};

} // namespace

// Walks up to the first ancestor with an animator and leaves out that ancestor's own name, giving
// for example "Mount0/Joint0/Block0". Such an ancestor must exist, since the loop has no other
// end.
std::string Prop::Path() const {
    std::string path = object->Name();
    for (const GameObject* above = object->Parent(); !above->Find<Animator>(); above = above->Parent()) {
        path = above->Name() + "/" + path;
    }
    return path;
}

// The mount holds the place and the joint inside it rests at zero, so a clip that moves the joint
// counts from there, wherever the mount was put.
Prop Prop::Joint(Vec2 at) const {
    return Child("Mount", at, {0, 0}).Child("Joint", {0, 0}, {0, 0});
}

Prop Prop::Block(Vec2 middle, Vec2 size, Color color, float corner) const {
    return Shaped("Block", middle, size, {.corners = corner, .top = LitSideOf(color), .bottom = ShadedSideOf(color)});
}

Prop Prop::Flat(Vec2 middle, Vec2 size, Color color, float corner) const {
    return Shaped("Flat", middle, size, {.corners = corner, .top = color, .bottom = color});
}

Prop Prop::Pane(Vec2 middle, Vec2 size, Color color, float corner) const {
    const Prop pane = Flat(middle, size, color, corner);
    // The radius is held to half the shorter side: a pane of 100 by 12 with the usual corner of 8
    // gets 6.
    pane.Object().Add<RectMask>(std::min(corner, std::min(size.x, size.y) / 2));
    return pane;
}

Prop Prop::Disc(Vec2 middle, float diameter, Color color) const {
    return Flat(middle, Vec2(diameter), color, Corners::Round);
}

Prop Prop::Ring(Vec2 middle, float diameter, float width, Color color) const {
    const Color hole = color.WithAlpha(0);
    return Shaped("Ring", middle, Vec2(diameter),
                  {.corners = Corners::Round, .top = hole, .bottom = hole, .borderWidth = width, .borderColor = color});
}

// The round ends reach half the thickness past both points. From (0, 0) to (30, 40) with thickness
// 10, the box is 60 by 10 around (15, 20), turned by about 53 degrees. Equal points give a disc.
Prop Prop::Rod(Vec2 from, Vec2 to, float thickness, Color color) const {
    const Vec2 way = to - from;
    return Flat((from + to) / 2.f, {glm::length(way) + thickness, thickness}, color, Corners::Round)
        .Turned(glm::degrees(std::atan2(way.y, way.x)));
}

Prop Prop::Polygon(std::vector<Vec2> corners, Color color) const {
    // Has no size and sits on the parent's middle, so the corners are read in the parent's own
    // coordinates.
    const Prop polygon = Child("Polygon", {0, 0}, {0, 0});
    polygon.Object().Add<PolygonGraphic>(std::move(corners), color);
    return polygon;
}

Prop Prop::Glow(Vec2 middle, Vec2 size, Color color) const {
    const float softness = std::min(size.x, size.y) / 2;
    return Shaped("Glow", middle, size,
                  {.corners = Corners::Round, .top = color, .bottom = color, .softness = softness});
}

Prop Prop::Icon(Vec2 middle, float size, const Picture& picture) const {
    const Prop icon = Child("Icon", middle, Vec2(size));
    auto& image = icon.Object().Add<Image>(picture.sprite);
    image.SetPreserveAspect(true);
    image.raycastTarget = false;
    return icon;
}

Prop Prop::Emitter(Vec2 at, const ParticleSettings& settings) const {
    const Prop effect = Child("Particles", at, {0, 0});
    effect.Object().Add<CanvasParticles>();
    effect.Object().Add<ParticleSystem>(settings).playOnEnable = false;
    return effect;
}

Prop Prop::Turned(float degrees) const {
    // Sets the angle rather than adding to it, so calling this on a Rod replaces the slant that
    // the rod was given.
    object->GetTransform().SetLocalEulerAngles({0, 0, degrees});
    return *this;
}

Prop Prop::Unseen() const {
    object->GetOrAdd<CanvasGroup>().SetAlpha(0);
    return *this;
}

// The number counts all children, whatever their kind, so a Disc after one Block is "Flat1". Names
// stay unique as long as children are only added.
Prop Prop::Child(std::string_view kind, Vec2 middle, Vec2 size) const {
    // Numbered, because clips find their objects by name.
    RectTransform& rect = RectTransform::Create(Format("{0}{1}", kind, object->ChildCount()), *object);
    return Prop(rect.Place(anchor::Center, middle, size).Object());
}

Prop Prop::Shaped(std::string_view kind, Vec2 middle, Vec2 size, const Shape& shape) const {
    const Prop child = Child(kind, middle, size);
    child.Object().Add<Image>(shape).raycastTarget = false;
    return child;
}

} // namespace tramvik::kit
