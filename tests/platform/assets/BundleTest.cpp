/*
 * Packs a small catalog bundle with a few loose files, then checks what can be loaded from it, how
 * damage is noticed and how downloads are cached. The fixture packs the bundle anew for each test
 * and takes the version's hash and checksum from the result, so a download counts as right only if
 * it delivers those very bytes. Download fetches from a scripted server and waits for the thread
 * pool, so its result can be read at once.
 */
#include "platform/assets/AssetCatalog.h"
#include "platform/assets/BundleLoad.h"
#include "platform/base/Strings.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/ThreadPool.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "support/SceneTest.h"
#include "support/ScriptedWebServer.h"

namespace tramvik {
namespace {

class BundleTest : public SceneTest {
protected:
    static void Provide(AssetCatalog& catalog) {
        catalog.Add("depot", Template<RoutineHost>("Shed", [](GameObject& root) { root.Add<RoutineHost>(); }));
        catalog.Add("depot", "Motto", [] { return std::make_shared<std::string>("On time"); });
        catalog.Add("harbour", "Crane", [] { return std::make_shared<int>(1); });
    }

    static PackedBundle PackDepot() {
        BundleContents contents = BundleContents::FromCatalog("depot");
        const auto png = Bitmap(3, 2).EncodePng();
        contents.files = {{"xx/timetable", "06:00"}, {"empty", ""}, {"sign.png", {png.begin(), png.end()}}};
        return PackBundle(contents);
    }

    std::unique_ptr<BundleLoad> Download(const std::string& path) {
        // The stalling path gets a far shorter limit than the 30 of the others, so the test need
        // not sit through a long wait.
        auto load = BundleLoad::FromWeb(server.Url(path), version, path == "/stall" ? 0.05f : 30);
        EXPECT_TRUE(ThreadPool::WaitUntilIdle());
        return load;
    }

    // Members are initialised in the order they are declared: the provider has to come before
    // PackDepot reads the catalog, and the version copies its hash and checksum out of the packed
    // bundle.
    AssetProvider provider{&Provide};
    PackedBundle packed = PackDepot();
    BundleVersion version{"depot", packed.hash, packed.crc};
    ScriptedWebServer server;
};

TEST_F(BundleTest, GivesItsTemplatesObjectsAndFiles) {
    Bundle bundle(UnpackBundle(packed.bytes, packed.crc));

    EXPECT_EQ(bundle.Load("Shed").at(0).As<RoutineHost>().Instantiate().Object().Name(), "Shed");
    EXPECT_EQ(bundle.Load("xx/timetable").at(0).As<DataFile>()->bytes, "06:00");
    // One image file answers with two assets under the same name, the sprite first and then the
    // texture it draws from.
    EXPECT_EQ(bundle.Load("sign.png").at(0).As<Sprite>()->texture, bundle.Load("sign.png").at(1).As<Texture>());
    EXPECT_FALSE(bundle.Load("Motto").at(0).Is<Sprite>());
    // Crane was added under "harbour", so the depot bundle lacks it, and an unknown name gives an
    // empty list, not an exception.
    EXPECT_TRUE(bundle.Load("Crane").empty());

    auto held = bundle.Load("Motto").at(0).As<std::string>();
    const std::weak_ptr<std::string> watched = held;
    // An asset still held outside has to survive the release, so the next load returns the same
    // object. Once held is reset, the second release lets it go and the weak pointer expires.
    bundle.ReleaseUnused();
    EXPECT_EQ(bundle.Load("Motto").at(0).As<std::string>(), held);
    held.reset();
    bundle.ReleaseUnused();
    EXPECT_TRUE(watched.expired());
}

TEST_F(BundleTest, AsynchronousLoadAnswersEvenAfterAnUnload) {
    auto bundle = std::make_shared<Bundle>(UnpackBundle(packed.bytes));
    std::vector<size_t> answers;
    const Action<const AssetList&> note = Unowned([&](const AssetList& assets) { answers.push_back(assets.size()); });

    bundle->LoadAsync("Motto", note);
    EXPECT_TRUE(answers.empty());
    StepFrames();
    bundle->LoadAsync("Motto", note);
    // The second load is still waiting when the bundle goes. Its callback must run all the same,
    // with an empty list, which makes the answers 1 and then 0.
    bundle.reset();
    StepFrames();
    EXPECT_EQ(answers, (std::vector<size_t>{1, 0}));
}

TEST_F(BundleTest, PackingIsRepeatableAndDamageIsFoundWithoutTheCrcToo) {
    EXPECT_EQ(PackDepot().bytes, packed.bytes);
    EXPECT_EQ(packed.hash.size(), 32u);

    // Cuts the bundle at every seventh length, from nothing up to just short of the whole. No
    // checksum is passed, so the format itself has to reveal the loss.
    for (size_t length = 0; length < packed.bytes.size(); length += 7) {
        EXPECT_THROW(UnpackBundle(packed.bytes.substr(0, length)), BundleError) << length;
    }
    std::string flipped = packed.bytes;
    // The name has 12 characters, so offset 13 is the second byte after it: the flipped bit leaves
    // the name intact.
    flipped[flipped.find("xx/timetable") + 13] ^= 1;
    EXPECT_THROW(UnpackBundle(flipped), BundleError);
    // Both names are equally long, so the lengths in the bundle still fit after the replacement.
    EXPECT_THROW(UnpackBundle(Replace(packed.bytes, "xx/timetable", "../timetable")), BundleError);
}

TEST_F(BundleTest, DownloadIsCachedAndADamagedCopyIsFetchedAgain) {
    server.Serve("/depot", packed.bytes);
    EXPECT_TRUE(Download("/depot")->TakeBundle());
    EXPECT_TRUE(Download("/depot")->TakeBundle());
    // One request for two downloads means that the second came from the cache.
    EXPECT_EQ(server.RequestCount(), 1);

    Files::Write(BundleCache::PathOf(version), "rot");
    EXPECT_TRUE(Download("/depot")->TakeBundle());
    EXPECT_EQ(Files::Read(BundleCache::PathOf(version)), packed.bytes);

    BundleCache::ClearOtherVersions(version);
    EXPECT_TRUE(BundleCache::Contains(version));
    // The same name with another hash counts as another version, so the cached one is now removed.
    BundleCache::ClearOtherVersions({"depot", "newer"});
    EXPECT_FALSE(BundleCache::Contains(version));
}

TEST_F(BundleTest, FailedDownloadsAreReportedAndNotCached) {
    server.Serve("/cut", packed.bytes, ScriptedWebServer::Ending::CutOff);
    server.Serve("/stall", packed.bytes, ScriptedWebServer::Ending::Stall);
    server.Serve("/other", PackBundle({"harbour"}).bytes);
    const std::pair<const char*, BundleLoadResult> cases[] = {{"/cut", BundleLoadResult::ConnectionError},
                                                              {"/stall", BundleLoadResult::ConnectionError},
                                                              {"/missing", BundleLoadResult::ProtocolError},
                                                              {"/other", BundleLoadResult::DataError}};

    for (const auto& [path, result] : cases) {
        const auto load = Download(path);
        EXPECT_EQ(load->Result(), result) << path;
        // Passes only if there is no bundle and the error text is not empty.
        EXPECT_FALSE(load->TakeBundle() || load->Error().empty()) << path;
    }
    server.Serve("/depot", packed.bytes);
    // The bytes served are good here, but a file name that leads out of the cache folder has to
    // fail the load. The empty listing then covers every failed case above as well.
    version.fileName = "../escape";
    EXPECT_EQ(Download("/depot")->Result(), BundleLoadResult::DataError);
    EXPECT_TRUE(Files::List(Paths::Cache()).empty());
}

} // namespace
} // namespace tramvik
