#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/GradualTextEffect.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ImageFramesAnimator.h"
#include "engine/widgets/MeshModifiers.h"
#include "engine/widgets/MultiImageBase.h"
#include "engine/widgets/RectTransformUtils.h"
#include "engine/widgets/SwitchButton.h"
#include "engine/widgets/UiButtonInteractable.h"
#include "engine/widgets/UiCheckbox.h"
#include "engine/widgets/UiResizableTextBg.h"
#include "engine/widgets/UiText.h"
#include "platform/base/Exception.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "platform/text/Label.h"
#include "support/platform/UiTest.h"

namespace tramvik {

namespace {

class Widgets : public UiTest {
protected:
    static constexpr Color Teal{0, 0.5f, 0.5f};

    Label& NewLabel(std::string_view text = "") { return Node(screen, {0, 0, 400, 60}).Add<Label>(TextStyle(), text); }

    const std::vector<SpritePtr> sprites = {MakeSprite({}, {10, 20}), MakeSprite({}, {30, 40}), MakeSprite({})};
};

} // namespace

TEST_F(Widgets, AButtonGreysItsGraphicsButNotForALockThatItStartsUnder) {
    Image& face = Panel(screen, {0, 0, 50, 50}, Teal);
    Image& badge = Panel(face.Object(), {0, 0, 5, 5}, Teal);
    auto& button = face.Object().Add<CButton>();
    button.disabledMaterial = uiMaterials::Grey();
    button.ignoreObjOnDisable = {badge.Object()};
    button.Lock();
    Press({20, 20});
    EXPECT_EQ(face.GetColor(), Teal);
    EXPECT_TRUE(button.IsPointerDown());
    Release();
    EXPECT_FALSE(button.IsPointerDown());

    button.SetInteractable(false);
    EXPECT_EQ(face.GetColor(), button.colors.disabled);
    EXPECT_EQ(face.GetMaterial(), uiMaterials::Grey());
    EXPECT_EQ(badge.GetColor(), Teal);
    button.SetInteractable(true);
    EXPECT_EQ(face.GetColor(), Teal);
    EXPECT_EQ(face.GetMaterial(), nullptr);

    button.SetEnabled(false);
    EXPECT_FALSE(face.IsEnabled() || badge.IsEnabled());
    button.SetEnabled(true);
    EXPECT_TRUE(face.IsEnabled() && badge.IsEnabled());
}

TEST_F(Widgets, TintsAndDimmingReachEveryGraphicUnderAButton) {
    Image& face = Panel(screen, {0, 0, 50, 50});
    Image& icon = Panel(face.Object(), {0, 0, 5, 5}, Teal);
    auto& button = face.Object().Add<CMultiGraphicButton>();
    button.SetTargetGraphic(&face);
    auto& dimmer = face.Object().Add<CUiButtonInteractable>();
    Press({20, 20});
    StepSeconds(0.2f);
    EXPECT_EQ(icon.Tint(), button.colors.pressed);

    dimmer.SetInteractable(false);
    dimmer.SetInteractable(false);
    EXPECT_EQ(icon.GetColor(), Teal.Shaded(0.5f));
    EXPECT_FALSE(button.IsInteractable());
    dimmer.SetInteractable(true);
    EXPECT_EQ(icon.GetColor(), Teal);
}

TEST_F(Widgets, ASwitchWrapsAndACheckboxAlwaysReports) {
    GameObject& root = Node(screen, {0, 0, 100, 50});
    root.SetActive(false);
    auto& selector = root.Add<CSwitchButtonImage>();
    selector.previousButton = Panel(root, {0, 0, 20, 20}).Object().Add<Button>();
    selector.nextButton = Panel(root, {80, 0, 20, 20}).Object().Add<Button>();
    selector.currentImage = Panel(root, {40, 0, 20, 20});
    selector.sprites = sprites;
    root.SetActive(true);
    Tap(*selector.previousButton);
    EXPECT_EQ(selector.currentImage->GetSprite(), sprites[2]);
    Tap(*selector.nextButton);
    EXPECT_EQ(selector.currentImage->GetSprite(), sprites[0]);

    auto& checkbox = root.Add<CUiCheckbox>();
    checkbox.indicatorImage = selector.currentImage;
    checkbox.selectedIcon = sprites[1];
    std::vector<bool> reports;
    checkbox.OnCheckboxToggled.AddListener(Unowned([&](bool state) { reports.push_back(state); }));
    checkbox.button_CheckBoxToogle();
    checkbox.SetState(true);
    EXPECT_EQ(reports, (std::vector{true, true}));
    EXPECT_EQ(checkbox.indicatorImage->GetSprite(), sprites[1]);
}

TEST_F(Widgets, ATextWrapperWritesOnlyWhatDiffers) {
    Label& label = NewLabel("abc");
    CUiText text(label);
    EXPECT_FALSE(text.SetValue("abc"));
    EXPECT_TRUE(text.SetValue(5));
    EXPECT_FALSE(text.SetValue("5"));
    text.SetValue(SKalvexTimeSpan(5));
    EXPECT_EQ(label.Text(), "5");
    text.SetValue(SKalvexTimeSpan(65));
    text.SetActive(false);
    EXPECT_EQ(label.Text(), "");
    text.SetActive(true);
    EXPECT_EQ(label.Text(), "1m 5s");
    text.Clear();
    EXPECT_TRUE(text.SetValue(65));

    text.SetAlpha(-0.5f);
    text.SetColor(Teal);
    EXPECT_EQ(label.GetColor(), Teal.WithAlpha(0));
    text.ResetColor();
    EXPECT_EQ(label.GetColor(), text.DefaultColor());
}

TEST_F(Widgets, AMultiImageSwitchesSpriteTintAndSizeAndStaysHidden) {
    Image& image = Panel(screen, {0, 0, 5, 5});
    auto& multi = image.Object().Add<CMultiImageBase>();
    multi.sprites = sprites;
    multi.switchTints = multi.setNativeSize = true;
    multi.setNativeDimensions = EDimensions::Width;
    EXPECT_THROW(multi.Init(), Exception);

    multi.tints = {Color::Black, Teal, Color::White};
    multi.SetImage(1);
    multi.UiImage().SetAlpha(0.5f);
    EXPECT_EQ(image.GetColor(), Teal.WithAlpha(0.5f));
    EXPECT_EQ(image.GetRectTransform().Size(), Vec2(30, 5));
    multi.SetVisible(false);
    multi.SetImage(0);
    EXPECT_EQ(image.Alpha(), 0);
    multi.SetVisible(true);
    EXPECT_EQ(image.GetColor(), Color::Black);
}

TEST_F(Widgets, ThreeSlicesShrinkTheirCapsAndModifiersRewriteTheUvs) {
    GameObject& object = Node(screen, {0, 0, 40, 10});
    auto& image = object.Add<CImage>(Sprite::Create(Texture::Create(Bitmap(100, 10)), {0, 0, 100, 10}, {30, 2, 30, 2}));
    image.SetType(ImageType::Sliced);
    object.Add<CUiSecondUv>();
    EXPECT_EQ(image.GetMesh().Vertices()[34].uv2, Vec2(1, 1));

    image.SetSlicingType(ESlicingType::HorizontalSlice);
    ASSERT_EQ(image.GetMesh().Vertices().size(), 12u);
    EXPECT_EQ(image.GetMesh().Vertices()[2].position, Vec3(20, 10, 0));
    EXPECT_NEAR(image.GetMesh().Vertices()[2].uv.x, 0.3f, 1e-5f);

    image.SetType(ImageType::Simple);
    auto& sheet = object.Add<CSimpleSheetAnimation>();
    sheet.columns = 4;
    sheet.fps = 10;
    StepFrames(1, 0.15f);
    EXPECT_EQ(image.GetMesh().Vertices()[0].uv, Vec2(0.5f, 0));
    EXPECT_EQ(image.GetMesh().Vertices()[2].uv, Vec2(0.75f, 1));
}

TEST_F(Widgets, AFlipBookKeepsEachFramesTimeAndRestartsWhenEnabled) {
    Image& image = Panel(screen, {0, 0, 5, 5});
    auto& book = image.Object().Add<CImageFramesAnimator>();
    book.image = image;
    book.frames = sprites;
    book.frameInfo = {{2, 0.5f}};
    StepSeconds(0.65f);
    EXPECT_EQ(image.GetSprite(), sprites[2]);
    book.SetEnabled(false);
    book.SetEnabled(true);
    StepSeconds(0.15f);
    EXPECT_EQ(image.GetSprite(), sprites[1]);
}

TEST_F(Widgets, ATextBackgroundFollowsItsTextWhileItsMenuIsOpen) {
    Label& label = NewLabel("Hi");
    auto& background = Node(screen, {0, 0, 1, 1}).Add<CUiResizableTextBg>();
    background.targetText = label;
    background.padding = {20, 10};
    background.maxSize = Vec2(100, 100);
    background.InitMenuPart();
    background.OnMenuOpenStart();
    StepFrames();
    EXPECT_EQ(background.GetRectTransform().Size(), label.PreferredSize() + Vec2(20, 10));

    label.SetText("A much longer text");
    StepFrames();
    EXPECT_EQ(background.GetRectTransform().Width(), 120);
    background.OnMenuCloseEnd();
    label.SetText("Hi");
    StepFrames();
    EXPECT_EQ(background.GetRectTransform().Width(), 120);
}

TEST_F(Widgets, ContainmentIsJudgedToTwoDecimals) {
    const RectTransform& inner = RectOf(Node(screen, {1, 1, 10, 10}));
    EXPECT_TRUE(CRectTransformUtils::RectContainsAnother(RectOf(Node(screen, {1.004f, 0, 50, 50})), inner));
    EXPECT_FALSE(CRectTransformUtils::RectContainsAnother(RectOf(Node(screen, {1.02f, 0, 50, 50})), inner));
}

TEST_F(Widgets, AGradualTextComesTwoLettersAtATimeAndThenCallsBack) {
    Label& label = NewLabel();
    auto& effect = label.Object().Add<CGradualTextEffect>(label);
    bool done = false;
    effect.SetText("Shown", true);
    effect.DoPlayAnim();
    EXPECT_FALSE(effect.IsRunning());

    effect.SetText("<b>Hé</b>llo", false);
    std::vector<int> shown = {label.VisibleCharacters()};
    effect.DoPlayAnim(Unowned([&] { done = true; }));
    for (; effect.IsRunning(); StepFrames(1, 0.04f)) {
        EXPECT_FALSE(done);
        shown.push_back(label.VisibleCharacters());
    }
    EXPECT_EQ(shown, (std::vector{0, 2, 4, 5}));
    EXPECT_TRUE(done);

    effect.DoPlayAnim(Unowned([] { FAIL(); }));
    effect.ResetAnimation(true);
    StepSeconds(1);
    EXPECT_EQ(label.Text(), "");
}

} // namespace tramvik
