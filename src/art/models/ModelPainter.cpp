#include "art/models/ModelPainter.h"

#include "platform/base/Numeric.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <limits>

namespace tramvik {
namespace {

struct PaintedTriangle {
    Vec3 a;
    Vec3 b;
    Vec3 c;
    Color32 color;
};

/// Draws larger than the picture, and averages down. It works in bands, since the samples of a whole large picture
/// take longer to get from the system than to paint.
class Rasteriser {
public:
    static constexpr int Oversampling = 2;

    Rasteriser(int pictureWidth, int pictureHeight)
        : width(pictureWidth * Oversampling), height(pictureHeight * Oversampling), bands(height / BandRows + 1) {}

    Vec2 Size() const { return Vec2(width, height); }

    /// Only a clockwise triangle is drawn.
    void Add(const PaintedTriangle& triangle) {
        const auto& [a, b, c, color] = triangle;
        if (glm::cross(b - a, c - a).z > -1e-4f) {
            return;
        }
        const int lastRow = std::min(height - 1, ToInt(std::max({a.y, b.y, c.y})));
        const int firstRow = std::max(0, ToInt(std::min({a.y, b.y, c.y})));
        for (int band = firstRow / BandRows; band <= lastRow / BandRows; ++band) {
            bands[band].push_back(triangle);
        }
    }

    Bitmap Paint() {
        Bitmap picture(width / Oversampling, height / Oversampling);
        for (int bottom = 0; bottom < height; bottom += BandRows) {
            colors.assign(width * BandRows, Color32(0, 0, 0, 0));
            depths.assign(width * BandRows, std::numeric_limits<float>::max());
            for (const PaintedTriangle& triangle : bands[bottom / BandRows]) {
                Fill(triangle, bottom);
            }
            Resolve(picture, bottom);
        }
        return picture;
    }

private:
    static constexpr int BandRows = 32 * Oversampling;

    void Fill(const PaintedTriangle& triangle, int bottom) {
        const auto [a, b, c, color] = triangle;
        const Vec3 normal = glm::cross(b - a, c - a);
        const Vec2 slope = -Vec2(normal) / normal.z;
        const int lastRow = std::min(bottom + BandRows - 1, ToInt(std::max({a.y, b.y, c.y})));
        for (int row = std::max(bottom, ToInt(std::min({a.y, b.y, c.y}))); row <= lastRow; ++row) {
            const float y = static_cast<float>(row) + 0.5f;
            Vec2 span(static_cast<float>(width), 0);
            Cross(a, b, y, span);
            Cross(b, c, y, span);
            Cross(c, a, y, span);
            const int end = std::min(width, ToInt(span.y + 0.5f));
            for (int column = std::max(0, ToInt(span.x + 0.5f)); column < end; ++column) {
                const float depth = a.z + slope.x * (static_cast<float>(column) + 0.5f - a.x) + slope.y * (y - a.y);
                if (const int at = (row - bottom) * width + column; depth < depths[at]) {
                    depths[at] = depth;
                    colors[at] = color;
                }
            }
        }
    }

    void Resolve(Bitmap& picture, int bottom) const {
        auto* pixel = reinterpret_cast<Color32*>(picture.Row(bottom / Oversampling).data());
        for (int y = 0; y < std::min(BandRows, height - bottom); y += Oversampling) {
            for (int x = 0; x < width; x += Oversampling) {
                const Color32* first = &colors[y * width + x];
                *pixel++ = Average({first[0], first[1], first[width], first[width + 1]});
            }
        }
    }

    /// Samples are opaque or all zero, so the clear ones add no colour.
    static Color32 Average(std::array<Color32, 4> samples) {
        if (std::ranges::count(samples, samples[0]) == std::ssize(samples)) {
            return samples[0];
        }
        Color sum = Color::Clear;
        for (const Color32 sample : samples) {
            sum = sum + sample.ToColor();
        }
        return sum.Shaded(1 / sum.a).WithAlpha(sum.a / samples.size());
    }

    /// Widens `span` (least x, greatest x) to where the edge crosses the line at `y`.
    static void Cross(Vec3 from, Vec3 to, float y, Vec2& span) {
        if (from.y > to.y) {
            std::swap(from, to);
        }
        if (from.y <= y && y < to.y) {
            const float x = from.x + (y - from.y) / (to.y - from.y) * (to.x - from.x);
            span = {std::min(span.x, x), std::max(span.y, x)};
        }
    }

    int width;
    int height;
    std::vector<std::vector<PaintedTriangle>> bands;
    /// Of the band that is being painted.
    std::vector<Color32> colors;
    std::vector<float> depths;
};

/// A warm sun over the viewer's left shoulder and a cool sky; `normal` is in the viewer's frame.
Color StudioLight(Vec3 normal) {
    constexpr Color sky{0.68f, 0.71f, 0.78f};
    constexpr Color sun{0.44f, 0.4f, 0.31f};
    const float facing = std::max(0.0f, glm::dot(normal, glm::normalize(Vec3(-0.5f, 0.55f, -0.67f))));
    return (sky + sun * facing).WithAlpha(1);
}

} // namespace

Bitmap PaintModel(const Mesh& mesh, int width, int height, ModelView view) {
    const glm::mat3 toView(
        glm::rotate(glm::rotate(Mat4(1), -view.pitch * DegToRad, {1, 0, 0}), -view.yaw * DegToRad, {0, 1, 0}));
    std::vector<Vec3> points;
    Vec3 min(std::numeric_limits<float>::max());
    Vec3 max = -min;
    for (const Vertex& vertex : mesh.Vertices()) {
        points.push_back(toView * vertex.position);
        min = glm::min(min, points.back());
        max = glm::max(max, points.back());
    }

    Rasteriser canvas(width, height);
    constexpr float fill = 0.96f;
    const Vec2 fit = fill * canvas.Size() / glm::max(Vec2(max - min), 1e-3f);
    for (Vec3& point : points) {
        point = (point - (min + max) / 2.0f) * std::min(fit.x, fit.y) + Vec3(canvas.Size() / 2.0f, 0);
    }

    const std::span<const std::uint32_t> indices = mesh.Indices();
    const std::span<const Vertex> vertices = mesh.Vertices();
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        const Vertex& first = vertices[indices[i]];
        const Color color = first.color.ToColor().WithAlpha(1) *
                            (first.glow > 0 ? Color::White : StudioLight(toView * Vec3(first.normal)));
        canvas.Add({points[indices[i]], points[indices[i + 1]], points[indices[i + 2]], color});
    }
    return canvas.Paint();
}

} // namespace tramvik
