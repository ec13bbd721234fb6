/*
 * Checks that a rod of no length adds no geometry and that a painted cube is one even area from
 * top to bottom.
 */
#include "art/models/ModelPainter.h"
#include "art/models/MeshBuilder.h"
#include "platform/render/Mesh.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(MeshBuilder, ARodWithoutALengthLeavesNothing) {
    MeshBuilder mesh;
    mesh.Rod({1, 0, 0}, {1, 0, 0}, 0.1f, Color::White);
    EXPECT_TRUE(mesh.Build()->Vertices().empty());
}

TEST(ModelPainter, APictureOfAnyHeightHasNoSeams) {
    // Odd and even heights are both tried, as rounding to pixel rows differs between them.
    for (const int side : {31, 64, 101}) {
        const Bitmap picture = PaintModel(*Mesh::Cube(), side, side, {0, 0});
        const Color32 middle = picture.Pixel(side / 2, side / 2);
        EXPECT_EQ(middle.a, 255);
        // Skips the soft border: 1 row for 31, 2 for 64 and 3 for 101.
        const int margin = side / 50 + 1;
        for (int y = margin; y < side - margin; ++y) {
            ASSERT_EQ(picture.Pixel(side / 2, y), middle) << "row " << y << " of " << side;
        }
        EXPECT_LT(picture.Pixel(side / 2, 0).a, 255);
        EXPECT_LT(picture.Pixel(side / 2, side - 1).a, 255);
    }
}

} // namespace
} // namespace tramvik
