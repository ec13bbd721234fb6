/*
 * Tests switching a label's font and outline material by language, with the Thai font coming from
 * a bundle. The fixture packs that bundle into the local folder, registers it and maps Thai to its
 * font and material, but does not load it. A test calls LoadFonts when it wants the bundle
 * present, then SetFont, and reads the result from the label's style.
 */
#include "engine/bundles/BundleManagerBase.h"
#include "engine/bundles/BundleRequest.h"
#include "engine/fonts/FontMaterialSwapperBase.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/canvas/Canvas.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/ThreadPool.h"
#include "platform/text/Font.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

enum class ETestLanguage { English, Thai, German };

struct CFontBundle final : CAssetBundleBase {
    int Id() const override { return 1; }
    std::string BundleServerUrl() const override { return {}; }
    std::string GameVersion() const override { return {}; }
};

class FontMappingTest : public SceneTest {
protected:
    using enum ETestLanguage;

    FontMappingTest() {
        CAssetBundlePaths::SetStreamingAssetsFolder(Paths::Data());
        const PackedBundle packed = PackBundle(BundleContents::FromCatalog("fonts"));
        const auto bundle = std::make_shared<CFontBundle>();
        bundle->Filename = "fonts";
        bundle->Describe(packed);
        // The bundle's server address is empty, so the file is put at its local path.
        Files::Write(bundle->StreamingAssetsPath(), packed.bytes);
        bundles.bundles = {bundle};
        bundles.Init();
        mappings.Add(Thai, CFontForLanguage({1, "Thai"}, {{1, "ThaiOutline"}}));
        swapper.Init(mappings, bundles);
    }

    static void Provide(AssetCatalog& catalog) {
        catalog.Add("fonts", "Thai", [] { return FontAssetNamed("Noto Sans Thai"); });
        catalog.Add("fonts", "ThaiOutline", [] { return std::make_shared<SFontMaterial>(1.0f); });
    }

    void LoadFonts() {
        // Unpacking is requested straight away, without waiting for the load; the wait below
        // covers both.
        bundles.LoadBundles({1})->UnpackBundlesNonBlocking();
        ASSERT_TRUE(StepUntil([&] { return ThreadPool::WaitUntilIdle() && bundles.IsBundleLoaded(1); }));
    }

    AssetProvider provider{&Provide};
    CBundleManagerBase& bundles = Spawn<CBundleManagerBase>();
    CFontAssetMappingsTyped<ETestLanguage> mappings{English, Font::Default(), {{.OutlineWidth = 3}}};
    // The outline of 3 equals that of the default material, which is how the swapper can tell
    // which Thai material belongs to this label.
    Label& label = Canvas::Create("Canvas").Object().CreateChild("Title").Add<Label>(TextStyle{.outlineWidth = 3});
    CFontMaterialSwapperBase<ETestLanguage>& swapper = label.Object().Add<CFontMaterialSwapperBase<ETestLanguage>>();
};

TEST_F(FontMappingTest, SwitchesFontAndMaterialAndBackForALanguageWithoutAnEntry) {
    LoadFonts();
    swapper.SetFont(Thai);
    const Font& thai = *label.Style().font;
    EXPECT_EQ(thai.Family(), "Noto Sans Thai");
    EXPECT_EQ(label.Style().outlineWidth, 1);
    // The Thai font has no face for this character, so the default font supplies one of the same
    // weight.
    EXPECT_EQ(&thai.FaceFor(U'あ', FontWeight::Bold), &Font::Default().Face(FontWeight::Bold));
    // A material that is not among the defaults has no counterpart and comes back unchanged.
    EXPECT_EQ(mappings.GetFontMaterialForLanguage(Thai, {.OutlineWidth = 9}).OutlineWidth, 9);

    // German has no entry in the mappings, so both the default font and the default outline
    // return.
    swapper.SetFont(German);
    EXPECT_EQ(label.Style().font, &Font::Default());
    EXPECT_EQ(label.Style().outlineWidth, 3);
    EXPECT_EQ(mappings.GetBundleLinks(), (std::vector<SBundleLink>{{1, "Thai"}, {1, "ThaiOutline"}}));
}

TEST_F(FontMappingTest, DefaultFontStandsInUntilTheBundleIsThere) {
    const ExpectedErrors errors{"is not loaded: its bundle"};
    swapper.SetFont(Thai);
    EXPECT_EQ(label.Style().font, &Font::Default());

    LoadFonts();
    // The language is set a second time after loading; the swapper must look the font up again
    // although Thai was already chosen.
    swapper.SetFont(Thai);
    EXPECT_EQ(label.Style().font->Family(), "Noto Sans Thai");
}

} // namespace
} // namespace tramvik
