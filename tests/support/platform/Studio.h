#pragma once

#include "platform/render/Bitmap.h"
#include "platform/render/Camera.h"
#include "platform/render/Display.h"
#include "platform/render/Light.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

#include <gtest/gtest.h>

namespace tramvik {

/// An off-screen display and a camera, for tests that read pixels. The camera starts at (0, 0, -10) and looks along
/// z at a black background.
class Studio {
public:
    explicit Studio(Int2 size = {160, 120});

    static MaterialPtr Unlit(Color color);
    static MeshRenderer& Box(Vec3 center, Vec3 size = Vec3(1), MaterialPtr material = nullptr);
    static Light& Sun(Vec3 eulerAngles);
    static void Step(int frames = 1, float seconds = 1.f / 30);
    /// Saves the picture when TRAMVIK_PICTURES names a folder.
    static void Keep(const Bitmap& picture, const std::string& name);

    void Aim(Vec3 from, Vec3 at) const;
    /// Takes a picture and returns the pixel that shows a point of the world.
    Color ColorAt(Vec3 point) const;

    Camera& camera;
};

testing::AssertionResult IsNear(Color actual, Color expected, float tolerance = 0.02f);

} // namespace tramvik
