/*
 * Scales a bitmap up by a whole factor while keeping its outlines hard. The pixels are
 * premultiplied, enlarged with a Gaussian blur that hides the source's pixel steps, sharpened in
 * repeated passes that draw colours towards the edges from both sides, and at last divided by
 * alpha again. In between they are floats, so the passes add no 8-bit rounding. Blur and
 * sharpening both only average pixels, so no colour overshoots its neighbours.
 */
#include "art/kit/Enlarge.h"

#include "platform/base/FunctionRef.h"
#include "platform/base/Vector.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

/// Reads beyond its border give the nearest pixel.
template <class T> class PixelPlane {
public:
    PixelPlane(int width, int height) : width(width), height(height), values(static_cast<size_t>(width) * height) {}

    int Width() const { return width; }
    int Height() const { return height; }
    T& operator()(int x, int y) { return values[IndexOf(x, y)]; }
    const T& operator()(int x, int y) const { return values[IndexOf(x, y)]; }

    // Writes in place, row by row, so `valueAt` must not read neighbours from the plane that is
    // being filled: it would meet a mix of old and new values.
    void Fill(FunctionRef<T(int x, int y)> valueAt) {
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) {
                (*this)(x, y) = valueAt(x, y);
            }
        }
    }

private:
    size_t IndexOf(int x, int y) const {
        return static_cast<size_t>(std::clamp(y, 0, height - 1)) * width + std::clamp(x, 0, width - 1);
    }

    int width;
    int height;
    std::vector<T> values;
};

/// With premultiplied alpha.
using Picture4 = PixelPlane<Vec4>;

Picture4 Premultiplied(const Bitmap& source) {
    Picture4 picture(source.Width(), source.Height());
    picture.Fill([&](int x, int y) {
        const Color color = source.Pixel(x, y).ToColor();
        return Vec4(color.r, color.g, color.b, 1) * color.a;
    });
    return picture;
}

/// Soft enough to show nothing of the source's pixels.
Picture4 EnlargeSoftly(const Picture4& source, int scale) {
    constexpr int Reach = 2;
    constexpr float Spread = 0.6f;
    Picture4 large(source.Width() * scale, source.Height() * scale);
    large.Fill([&](int x, int y) {
        // Whole numbers in `at` are the centres of source pixels. At scale 3, x = 4 gives 4.5 / 3
        // - 0.5 = 1, the centre of source pixel 1, and x = 3 gives about 0.67.
        const Vec2 at = (Vec2(x, y) + 0.5f) / static_cast<float>(scale) - 0.5f;
        const Int2 middle(glm::round(at));
        Vec4 sum(0);
        float weights = 0;
        for (int row = middle.y - Reach; row <= middle.y + Reach; ++row) {
            for (int column = middle.x - Reach; column <= middle.x + Reach; ++column) {
                const Vec2 offset = Vec2(column, row) - at;
                const float weight = std::exp(-glm::dot(offset, offset) / (2 * Spread * Spread));
                sum += weight * source(column, row);
                weights += weight;
            }
        }
        // The sum of the weights varies with where `at` lies between pixels; dividing by it keeps
        // a flat colour flat.
        return sum / weights;
    });
    return large;
}

/// What an edge is found by: light against dark, or the subject against the clear ground. Smoothed, so that an edge
/// runs evenly.
PixelPlane<float> EdgeTones(const Picture4& picture) {
    constexpr int Smoothings = 2;
    PixelPlane<float> tones(picture.Width(), picture.Height());
    // On premultiplied colours, clear ground gives 0, opaque black 0.6 and opaque white 1.5, so
    // even a black outline stands out from the ground.
    tones.Fill([&](int x, int y) { return glm::dot(picture(x, y), Vec4(0.3f, 0.4f, 0.2f, 0.6f)); });
    PixelPlane<float> rows = tones;
    for (int pass = 0; pass < Smoothings; ++pass) {
        rows.Fill([&](int x, int y) { return (tones(x - 1, y) + 2 * tones(x, y) + tones(x + 1, y)) / 4; });
        tones.Fill([&](int x, int y) { return (rows(x, y - 1) + 2 * rows(x, y) + rows(x, y + 1)) / 4; });
    }
    return tones;
}

Vec4 SampleBetween(const Picture4& picture, Vec2 at) {
    const Int2 cell(glm::floor(at));
    const Vec2 share = glm::fract(at);
    return glm::mix(glm::mix(picture(cell.x, cell.y), picture(cell.x + 1, cell.y), share.x),
                    glm::mix(picture(cell.x, cell.y + 1), picture(cell.x + 1, cell.y + 1), share.x), share.y);
}

/// Each pixel near an edge takes on a little of the side that it is nearer to.
Picture4 Sharpened(const Picture4& picture) {
    constexpr float FaintestEdge = 0.004f;
    constexpr float StepLength = 0.5f;
    constexpr float Eagerness = 8;
    const PixelPlane<float> tone = EdgeTones(picture);
    Picture4 result(picture.Width(), picture.Height());
    result.Fill([&](int x, int y) {
        const Vec2 slope(tone(x + 1, y) - tone(x - 1, y), tone(x, y + 1) - tone(x, y - 1));
        const float steepness = glm::length(slope);
        // Also keeps the divisions by `steepness` below away from zero.
        if (steepness < FaintestEdge) {
            return picture(x, y);
        }
        const Vec2 across = slope / steepness;
        const float middle = 2 * tone(x, y);
        const float curveX = tone(x + 1, y) + tone(x - 1, y) - middle;
        const float curveY = tone(x, y + 1) + tone(x, y - 1) - middle;
        const float twist = (tone(x + 1, y + 1) + tone(x - 1, y - 1) - tone(x + 1, y - 1) - tone(x - 1, y + 1)) / 4;
        // The second derivative of the tone along the slope: negative on the lighter side of an
        // edge, positive on the darker one.
        const float curve =
            across.x * across.x * curveX + 2 * across.x * across.y * twist + across.y * across.y * curveY;
        // A positive pull samples up the slope, a negative one down. For tones 0.5, 0.9 and 1 in a
        // row, the middle pixel has a slope of 0.5 and a curve of -0.3; 0.3 / 0.5 * 8 = 4.8 is cut
        // to 1, so it samples half a pixel towards the 1.
        const float pull = std::clamp(-curve / steepness * Eagerness, -1.0f, 1.0f);
        return SampleBetween(picture, Vec2(x, y) + across * pull * StepLength);
    });
    return result;
}

} // namespace

Bitmap EnlargeSharply(const Bitmap& source, int scale) {
    constexpr int Passes = 8;
    Picture4 picture = EnlargeSoftly(Premultiplied(source), scale);
    for (int pass = 0; pass < Passes; ++pass) {
        picture = Sharpened(picture);
    }
    Bitmap large(picture.Width(), picture.Height());
    for (int y = 0; y < large.Height(); ++y) {
        for (int x = 0; x < large.Width(); ++x) {
            // A clear pixel has no colour to divide back out.
            if (const Vec4 color = picture(x, y); color.a > 0) {
                large.SetPixel(x, y, Color{color.r / color.a, color.g / color.a, color.b / color.a, color.a});
            }
        }
    }
    return large;
}

} // namespace tramvik
