#include "platform/text/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

constexpr float FarAway = 1e12f;

/// Squared distances to a set of seeds, by the lower envelope of parabolas (Felzenszwalb and Huttenlocher).
class SquaredDistances {
public:
    SquaredDistances(int columns, int rows, float initial)
        : width(columns), height(rows), cells(columns * rows, initial), line(std::max(columns, rows)),
          roots(line.size()), borders(line.size() + 1) {}

    float& At(int x, int y) { return cells[y * width + x]; }

    void Spread() {
        for (int x = 0; x < width; ++x) {
            SpreadAlong(&At(x, 0), width, height);
        }
        for (int y = 0; y < height; ++y) {
            SpreadAlong(&At(0, y), 1, width);
        }
    }

private:
    float Crossing(int a, int b) const {
        return (line[a] - line[b] + static_cast<float>(a * a - b * b)) / static_cast<float>(2 * (a - b));
    }

    void SpreadAlong(float* first, int stride, int count) {
        for (int i = 0; i < count; ++i) {
            line[i] = first[i * stride];
        }
        int last = 0;
        roots[0] = 0;
        borders[0] = -INFINITY;
        for (int i = 1; i < count; ++i) {
            while (Crossing(i, roots[last]) <= borders[last]) {
                --last;
            }
            borders[last + 1] = Crossing(i, roots[last]);
            roots[++last] = i;
        }
        borders[last + 1] = INFINITY;
        for (int i = 0, nearest = 0; i < count; ++i) {
            while (borders[nearest + 1] < static_cast<float>(i)) {
                ++nearest;
            }
            const int root = roots[nearest];
            first[i * stride] = line[root] + static_cast<float>((i - root) * (i - root));
        }
    }

    int width;
    int height;
    std::vector<float> cells;
    std::vector<float> line;
    std::vector<int> roots;
    std::vector<float> borders;
};

/// To the left and above. The origin must fall on a whole pixel of the field.
Int2 FieldPadding(const GlyphBitmap& coverage, int spread) {
    return 2 * spread + (Int2(coverage.left, coverage.top) & 1);
}

} // namespace

GlyphBitmap MeasureDistanceField(const GlyphBitmap& coverage, int spread) {
    const Int2 padding = FieldPadding(coverage, spread);
    return {.width = (padding.x + coverage.width + 1) / 2 + spread,
            .height = (padding.y + coverage.height + 1) / 2 + spread,
            .left = (coverage.left - padding.x) / 2,
            .top = (coverage.top + padding.y) / 2,
            .pixels = {}};
}

GlyphBitmap MakeDistanceField(const GlyphBitmap& coverage, int spread) {
    const Int2 padding = FieldPadding(coverage, spread);
    GlyphBitmap field = MeasureDistanceField(coverage, spread);
    SquaredDistances toInk(2 * field.width, 2 * field.height, FarAway);
    SquaredDistances toPaper(2 * field.width, 2 * field.height, 0);
    for (int y = 0; y < coverage.height; ++y) {
        for (int x = 0; x < coverage.width; ++x) {
            const std::uint8_t ink = coverage.pixels[y * coverage.width + x];
            if (ink == 0) {
                continue;
            }
            const float depth = static_cast<float>(ink) / 255 - 0.5f;
            toInk.At(x + padding.x, y + padding.y) = depth < 0 ? depth * depth : 0;
            toPaper.At(x + padding.x, y + padding.y) = ink == 255 ? FarAway : depth > 0 ? depth * depth : 0;
        }
    }
    toInk.Spread();
    toPaper.Spread();

    const auto depthAt = [&](int x, int y) { return std::sqrt(toPaper.At(x, y)) - std::sqrt(toInk.At(x, y)); };
    field.pixels.reserve(field.width * field.height);
    for (int y = 0; y < 2 * field.height; y += 2) {
        for (int x = 0; x < 2 * field.width; x += 2) {
            const float depth = (depthAt(x, y) + depthAt(x + 1, y) + depthAt(x, y + 1) + depthAt(x + 1, y + 1)) / 8;
            const float level = std::clamp(0.5f + depth / static_cast<float>(2 * spread), 0.0f, 1.0f);
            field.pixels.push_back(static_cast<std::uint8_t>(std::lround(level * 255)));
        }
    }
    return field;
}

} // namespace tramvik
