/*
 * Tests three parts of the HUD in a running game: damage flash with arrows, crosshair and floating
 * texts. The small classes at the top supply what the bases need, each with a static Build that
 * assembles its objects in code for a template or the driver. A test finds the controller in the
 * scene, calls it as a game would, lets time pass through the driver and then measures alpha,
 * angles and positions. Some tests also take a picture.
 */
#include "engine/hud/CrosshairControllerBase.h"
#include "engine/hud/FloatingTextControllerBase.h"
#include "engine/hud/PainHudBase.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/render/Camera.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "support/platform/Driver.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

Image& Bar(GameObject& parent, std::string name, Vec2 offset, Vec2 size) {
    return RectTransform::Create(std::move(name), parent).Place(anchor::Center, offset, size).Object().Add<Image>();
}

// Finds the camera object by name before making one, so repeated calls within a scene give the
// same view.
Transform& Viewer() {
    if (GameObject* made = GameObject::FindByName("Viewer")) {
        return made->GetTransform();
    }
    GameObject& viewer = GameObject::Create("Viewer");
    viewer.Add<Camera>();
    return viewer.GetTransform();
}

class CPainHud final : public CPainHudBase {
public:
    static void Build(GameObject& root) {
        auto& hud = root.Add<CPainHud>();
        RectOf(root).Stretch();
        hud.painImage = RectTransform::Create("Tint", root).Stretch().Object().Add<Image>();
        hud.arrowHolder = RectTransform::Create("Arrows", root).Place(anchor::Center, {}, {600, 600});
        hud.arrowTemplate = Template<Image>("Arrow", [](GameObject& arrow) {
                                // The pivot lies two heights, or 240 units, below the arrow's
                                // lower edge. Turning the arrow about it moves the arrow round a
                                // circle at the centre of the holder.
                                RectOf(arrow).Place(anchor::Center, {}, {40, 120}).SetPivot({0.5f, -2});
                                arrow.Add<Image>();
                            }).Place(hud.arrowHolder->Object());
    }

private:
    Transform& GetActiveCameraTransform() override { return Viewer(); }
};

class CRifleCrosshair final : public CCrosshairBase {
public:
    static constexpr int TypeId = 7;

    static void Build(GameObject& root) {
        auto& crosshair = root.Add<CRifleCrosshair>();
        for (int side = 0; side < 4; ++side) {
            Image& bar = Bar(root, "Part", {}, {60, 12});
            // The four bars are turned by 0, 90, 180 and 270 degrees. The first is not turned,
            // which is why the crosshair test can measure its way along x.
            bar.GetRectTransform().SetLocalEulerAngles({0, 0, 90.0f * static_cast<float>(side)});
            auto& part = bar.Object().Add<CCrosshairPart>();
            part.graphics = {bar};
            part.canvasGroup = bar.Object().Add<CanvasGroup>();
            crosshair.parts.push_back(part);
        }
        crosshair.SetMinSpread(1);
    }

    int GetCrosshairId() const override { return TypeId; }
};

class CDamageText final : public CFloatingTextPartBase {
public:
    static constexpr int TypeId = 3;

    static void Build(GameObject& root) {
        RectOf(root).Place(anchor::Center, {}, {300, 100});
        auto& part = root.Add<CDamageText>();
        part.text = root.Add<Label>(TextStyle{.size = 60});
        // The curve runs over the share of the lifetime from 0 to 1, not over seconds; the
        // lifetime is 4 seconds.
        part.alphaAnimCurve = Curve::Linear({{0, 1}, {1, 0}});
        part.animSetup.acceleration = {-1, -1};
        part.animSetup.animLenght = {4, 4};
        part.animSetup.initialVelocityMod = {2, 2};
    }

    int Id() const override { return TypeId; }
};

} // namespace

TEST(EngineHud, ADamagedPlayerSeesAFlashAndArrowsTowardTheSources) {
    Driver game(&CPainHud::Build);
    auto& hud = *GameObject::FindAnywhere<CPainHud>();
    Transform& right = GameObject::Create("Right").GetTransform();
    right.SetPosition({10, 0, 0});
    Transform& behind = GameObject::Create("Behind").GetTransform();
    behind.SetPosition({0, 0, -10});

    hud.HudDamageApply(&right, 3, true);
    // A second hit from the same source must not add another arrow, so two arrows are expected for
    // three hits.
    hud.HudDamageApply(&right, 3, true);
    hud.HudDamageApply(&behind, 0.1f, false);
    game.Wait(0.2f);
    EXPECT_GT(hud.painImage->Alpha(), 0.8f);
    const std::vector<Image*> arrows = hud.arrowHolder->Object().FindAllInChildren<Image>();
    ASSERT_EQ(arrows.size(), 2u);
    std::vector<float> angles;
    for (const Image* arrow : arrows) {
        angles.push_back(arrow->GetTransform().LocalEulerAngles().z);
    }
    // Angles count anticlockwise from straight ahead, so a source on the right is at 270 and one
    // behind at 180.
    EXPECT_THAT(angles, testing::UnorderedElementsAre(testing::FloatNear(270, 1), testing::FloatNear(180, 1)));
    game.Shot("engine-pain");

    right.Object().Destroy();
    // The arrow goes with its source, and the time passed here lets the HUD notice that the object
    // is gone.
    game.Wait(0.1f);
    EXPECT_EQ(hud.arrowHolder->Object().FindAllInChildren<Image>().size(), 1u);
    hud.HudDamageStop();
    EXPECT_EQ(hud.painImage->Alpha(), 0);
    EXPECT_TRUE(hud.arrowHolder->Object().FindAllInChildren<Image>().empty());

    hud.SetLowHealthPulseLoop(true);
    game.Wait(2);
    EXPECT_GT(hud.painImage->Alpha(), 0.1f);
}

TEST(EngineHud, ACrosshairSpreadsUpToItsLimitAndHidesWhileAnybodyBlocksIt) {
    Driver game([](GameObject& root) {
        auto& hud = root.Add<CCrosshairControllerBase>();
        hud.crosshairs = {Template<CRifleCrosshair>("Rifle", &CRifleCrosshair::Build).Place(root)};
    });
    auto& hud = *GameObject::FindAnywhere<CCrosshairControllerBase>();
    EXPECT_EQ(hud.CurrentActive(), nullptr);

    GameObject& menu = GameObject::Create("Menu");
    hud.SetCanActivate(false, menu);
    hud.EnableCrosshair(CRifleCrosshair::TypeId);
    game.Wait(0.5f);
    // The crosshair is chosen even while the menu blocks it; it is just not shown.
    EXPECT_FALSE(hud.CurrentActive()->Object().IsActiveInHierarchy());
    // The same object that blocked has to give the release.
    hud.SetCanActivate(true, menu);
    hud.SetSpread(1000);
    hud.SetColor({1, 0.5f, 0});
    game.Wait(3);
    const CCrosshairPart& part = *hud.CurrentActive()->parts.front();
    // A spread of 1000 is held at the limit, which puts the part at 50 + 25 * 5 = 175. The 3
    // seconds before let it get there.
    EXPECT_NEAR(part.GetTransform().LocalPosition().x, 50 + 25 * 5, 0.5f);
    EXPECT_NEAR(part.graphics.front()->GetColor().g, 0.5f, 0.01f);
    game.Shot("engine-crosshair");

    // An unknown number leaves no crosshair active, not the previous one.
    hud.EnableCrosshair(99);
    EXPECT_EQ(hud.CurrentActive(), nullptr);
}

TEST(EngineHud, FloatingTextsRiseFromTheirPointFadeAndAreUsedAgain) {
    Driver game([](GameObject& root) {
        auto& texts = root.Add<CFloatingTextControllerBase>();
        RectOf(root).Stretch();
        texts.partTemplates = {Template<CDamageText>("Damage", &CDamageText::Build).Place(root)};
        texts.cam = Viewer().Object().Get<Camera>();
    });
    auto& texts = *GameObject::FindAnywhere<CFloatingTextControllerBase>();
    const auto shown = [&texts] { return texts.Object().FindAllInChildren<CDamageText>(); };

    // The point lies straight ahead of the camera and so starts at the middle of the screen.
    texts.AddText(CDamageText::TypeId, "-25", {0, 0, 10});
    ASSERT_EQ(shown().size(), 1u);
    EXPECT_NEAR(shown().front()->GetTransform().LocalPosition().y, 0, 1);
    game.Wait(0.5f);
    // Speed 2 and acceleration -1 give 2 * 0.5 - 0.5 * 0.25 = 0.875 after half a second, or 87.5
    // units at 100 per step.
    EXPECT_NEAR(shown().front()->GetTransform().LocalPosition().y, 100 * (2 * 0.5f - 0.125f), 8);
    // Half a second is 0.125 of the 4 second lifetime, which leaves an alpha of 0.875.
    EXPECT_NEAR(shown().front()->text->Alpha(), 0.875f, 0.02f);
    game.Shot("engine-floating-text");
    game.Wait(4);
    // After 4.5 seconds in all the text has outlived its 4 seconds.
    EXPECT_TRUE(shown().empty());

    for (int i = 0; i < 12; ++i) {
        // These points lie behind the camera, and the texts still count as shown.
        texts.AddText(CDamageText::TypeId, "Hit", {0, 0, -10});
    }
    EXPECT_EQ(shown().size(), 12u);
    texts.DiscardAll();
    // No time passes after DiscardAll, so the texts have to go within the call.
    EXPECT_TRUE(shown().empty());
}

} // namespace tramvik
