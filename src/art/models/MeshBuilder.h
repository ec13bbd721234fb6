#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/render/Mesh.h"

#include <initializer_list>
#include <span>
#include <vector>

namespace tramvik {

/// How a face is coloured. A plain `Color` will do.
struct Paint {
    constexpr Paint(Color color) : color(color) {}
    /// Takes the material's traffic colour on top of its own.
    static constexpr Paint Body(Color color) { return {color, true, false}; }
    static constexpr Paint Glow(Color color) { return {color, false, true}; }

    Color color;
    bool isBody = false;
    bool glows = false;

private:
    constexpr Paint(Color color, bool isBody, bool glows) : color(color), isBody(isBody), glows(glows) {}
};

/// Puts a flat-shaded mesh together from simple solids. A solid's `base` is the middle of its underside.
class MeshBuilder {
public:
    /// While it lives, everything is drawn in another frame: `const auto wing = mesh.At({2, 0, 0}, 90);`
    class [[nodiscard]] Frame {
    public:
        Frame(MeshBuilder& builder, const Mat4& local);
        ~Frame() { builder.pose = outer; }
        Frame(const Frame&) = delete;
        Frame& operator=(const Frame&) = delete;

    private:
        MeshBuilder& builder;
        Mat4 outer;
    };

    /// One cross-section of a `Tube`.
    struct Section {
        float z;
        float y;
        float halfWidth;
        float halfHeight;
    };

    /// What stands on the ground is never seen from below, and can do without its undersides.
    enum class Undersides { Keep, Drop };

    explicit MeshBuilder(Undersides undersides = Undersides::Keep) : undersides(undersides) {}

    /// Angles are in degrees.
    Frame At(Vec3 position, float yaw = 0, float scale = 1);
    Frame Turned(Vec3 position, Vec3 axis, float angle);
    Frame Stretched(Vec3 position, Vec3 scale);
    /// Draws twice, the second time mirrored in x.
    void Mirrored(FunctionRef<void()> draw);
    /// Draws `count` times, turned evenly about the y axis.
    void Around(int count, FunctionRef<void()> draw);
    /// Draws at `count` places from `first` to `last`; a single one is half way.
    void Row(int count, Vec3 first, Vec3 last, FunctionRef<void()> draw);

    void Box(Vec3 base, Vec3 size, Paint paint);
    /// A box whose top has another size, and may be shifted in x and z.
    void Taper(Vec3 base, Vec3 size, Vec2 topSize, Paint paint, Vec2 topShift = {});
    void Pyramid(Vec3 base, Vec3 size, Paint paint) { Taper(base, size, {}, paint); }
    /// Its ridge runs along x.
    void Gable(Vec3 base, Vec3 size, Paint paint) { Taper(base, size, {size.x, 0}, paint); }
    /// An outline of (radius, height) points, turned about the vertical.
    void Lathe(Vec3 base, std::initializer_list<Vec2> outline, Paint paint, int sides = 10);
    void Cylinder(Vec3 base, float radius, float height, Paint paint, int sides = 10);
    void Cone(Vec3 base, float radius, float height, Paint paint, int sides = 8);
    void Dome(Vec3 base, float radius, float height, Paint paint, int sides = 10);
    void Ball(Vec3 centre, float radius, Paint paint, int sides = 8);
    void Rod(Vec3 from, Vec3 to, float radius, Paint paint, int sides = 4);
    /// A convex plan of (x, z) points, raised from `y`.
    void Slab(std::initializer_list<Vec2> plan, float y, float height, Paint paint);
    /// A convex side view of (z, y) points, made `width` thick about `x`.
    void Profile(std::initializer_list<Vec2> side, float width, Paint paint, float x = 0);
    /// Rounded cross-sections along z: a fuselage, a boiler.
    void Tube(std::initializer_list<Section> sections, Paint paint, int sides = 8);
    /// The solid through convex rings of `ringSize` points each, wound either way.
    void Loft(std::span<const Vec3> points, int ringSize, Paint paint);

    /// One upright face that looks along -z: a window, a door, a sign.
    void Panel(Vec3 base, Vec2 size, Paint paint);
    /// One level face that looks up: a lawn, a road marking.
    void Patch(Vec3 centre, Vec2 size, Paint paint);
    /// One face, seen from where its corners run clockwise: for terrain and water.
    void Face(std::initializer_list<Vec3> corners, Paint paint);
    void Append(const Mesh& mesh);

    MeshPtr Build() const;
    const Mat4& Pose() const { return pose; }

private:
    Vec3 Placed(Vec3 point) const;
    bool IsMirrored() const;
    void AddFace(std::span<const Vec3> corners, bool reversed, Paint paint);

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    Mat4 pose{1};
    Undersides undersides;
};

} // namespace tramvik
