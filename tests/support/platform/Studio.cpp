/*
 * Builds small 3D scenes and reads colours back from an off-screen picture. The constructor
 * readies a camera and display, the helpers add objects, `Step` runs frames, and `ColorAt`
 * captures the picture for `IsNear` to compare.
 */
#include "support/platform/Studio.h"

#include "platform/os/Paths.h"
#include "platform/scene/FrameLoop.h"

#include <cstdlib>

namespace tramvik {

Studio::Studio(Int2 size) : camera(GameObject::Create("Camera").Add<Camera>()) {
    Display::Open({.mode = DisplayMode::Offscreen, .size = size, .drawEveryFrame = false});
    camera.backgroundColor = Color::Black;
    // Looks at the origin from ten units back along z, until `Aim` is called again.
    Aim({0, 0, -10}, Vec3(0));
}

// Creates a new material on each call, so recolouring one leaves the others alone.
MaterialPtr Studio::Unlit(Color color) {
    MaterialPtr material = Material::Create("Unlit");
    material->SetColor("_Color", color);
    return material;
}

MeshRenderer& Studio::Box(Vec3 center, Vec3 size, MaterialPtr material) {
    GameObject& box = GameObject::Create("Box");
    box.GetTransform().SetPosition(center);
    box.GetTransform().SetLocalScale(size);
    return box.Add<MeshRenderer>(Mesh::Cube(), std::move(material));
}

Light& Studio::Sun(Vec3 eulerAngles) {
    GameObject& sun = GameObject::Create("Sun");
    sun.GetTransform().SetEulerAngles(eulerAngles);
    return sun.Add<Light>();
}

// `seconds` is the length of one frame, not the total: 3 frames of 0.1 move the clock by 0.3.
void Studio::Step(int frames, float seconds) {
    for (int frame = 0; frame < frames; ++frame) {
        FrameLoop::Step(seconds);
    }
}

void Studio::Keep(const Bitmap& picture, const std::string& name) {
    // Without this variable nothing is written, so tests can call it freely.
    if (const char* folder = std::getenv("TRAMVIK_PICTURES")) {
        picture.SavePng(Paths::Join(folder, name + ".png"));
    }
}

void Studio::Aim(Vec3 from, Vec3 at) const {
    camera.GetTransform().SetPosition(from);
    camera.GetTransform().LookAt(at);
}

// The point must be in the camera's view to have a pixel. Each call captures a whole picture.
Color Studio::ColorAt(Vec3 point) const {
    const Bitmap picture = Display::Capture();
    const Int2 pixel(camera.WorldToScreenPoint(point));
    return picture.Pixel(pixel.x, pixel.y).ToColor();
}

testing::AssertionResult IsNear(Color actual, Color expected, float tolerance) {
    const Color difference = actual - expected;
    for (const float channel : {difference.r, difference.g, difference.b, difference.a}) {
        // Alpha counts like the colours, and a difference equal to the tolerance passes.
        if (std::abs(channel) > tolerance) {
            return testing::AssertionFailure() << actual.ToString() << " is not near " << expected.ToString();
        }
    }
    return testing::AssertionSuccess();
}

} // namespace tramvik
