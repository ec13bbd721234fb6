/*
 * Tests the bundle manager from download to loaded asset, against a scripted web server and a
 * catalog of assets made in code. Publish packs a catalog entry, serves it and registers its
 * description with the manager. Fetch then requests bundles, waits for the downloads and unpacks
 * them, which are two separate steps of a request. Tests vary what the server or the local folder
 * holds and check errors, progress, caching and the number of requests.
 */
#include "engine/bundles/BundleManagerBase.h"
#include "engine/bundles/BundleRequest.h"
#include "engine/config/ConfigKalvex.h"
#include "engine/singletons/Singleton.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/ThreadPool.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"
#include "support/ScriptedWebServer.h"

#include <thread>

namespace tramvik {
namespace {

struct CTestBundle final : CAssetBundleBase {
    int Id() const override { return id; }
    std::string BundleServerUrl() const override { return server; }
    std::string GameVersion() const override { return "1.0"; }

    int id = 0;
    std::string server;
};

struct CBundledSingleton final : CSingleton<CBundledSingleton> {
    // The bundle number and item name match City and its Depot, so the singleton can be built once
    // City is loaded.
    static constexpr CSingletonAttribute Attribute{"Singletons/_Depot", true, 1, "Depot"};
};

/// City depends on Core, and Core on Fonts.
class BundleManagerTest : public SceneTest {
protected:
    enum Id { City = 1, Core, Fonts };

    BundleManagerTest() {
        CConfigKalvex::Instance().BundleOfflineMode = false;
        CAssetBundlePaths::SetStreamingAssetsFolder(Paths::Data());
        city.Dependencies = {&core};
        core.Dependencies = {&fonts};
        manager.Init();
    }

    static void Provide(AssetCatalog& catalog) {
        catalog.Add("city", Template<RoutineHost>("Depot", [](GameObject& root) { root.Add<RoutineHost>(); }));
        // Two assets share the name Sign and differ in type: the int comes first and the string is
        // a sub-asset.
        catalog.AddWithSubAssets(
            "core", "Sign", [] { return AssetList{std::make_shared<int>(7), std::make_shared<std::string>("Stop")}; });
    }

    static std::string BytesOf(const CTestBundle& bundle) {
        return PackBundle(BundleContents::FromCatalog(bundle.Filename)).bytes;
    }

    CTestBundle& Publish(Id id, std::string name, int sizeInKb) {
        const auto bundle = std::make_shared<CTestBundle>();
        bundle->id = id;
        bundle->server = server.Url("/Data");
        bundle->Filename = name;
        bundle->AndroidDeliveryType = EBundleType::Remote;
        bundle->Describe(PackBundle(BundleContents::FromCatalog(name)));
        // Assigned after Describe, so that this round number stands and the size sums can be
        // checked by hand.
        bundle->SizeInKb = sizeInKb;
        server.Serve("/Data/1.0/Android/" + name, BytesOf(*bundle));
        manager.bundles.push_back(bundle);
        return *bundle;
    }

    static void Settle(const CBundleRequest& request) {
        // The thread pool is drained before each look at the request. A failed ASSERT leaves just
        // this helper, and the calling test goes on.
        ASSERT_TRUE(StepUntil([&] { return ThreadPool::WaitUntilIdle() && !request.IsProcessing(); }));
    }

    std::shared_ptr<CBundleRequest> Fetch(const std::vector<int>& ids, bool simultaneous = true) {
        const auto request = manager.LoadBundles(ids, simultaneous);
        Settle(*request);
        // A failed request is not unpacked; it is returned as it is, so that the test can read its
        // error.
        if (!request->Failed()) {
            request->UnpackBundlesNonBlocking();
            Settle(*request);
        }
        return request;
    }

    // The order of these members matters: Publish packs from the catalog, serves through the
    // server and registers with the manager, so all three must exist before the first bundle.
    AssetProvider provider{&Provide};
    ScriptedWebServer server;
    CBundleManagerBase& manager = Spawn<CBundleManagerBase>();
    CTestBundle& city = Publish(City, "city", 10'000);
    CTestBundle& core = Publish(Core, "core", 30'000);
    CTestBundle& fonts = Publish(Fonts, "fonts", 1'250);
};

TEST_F(BundleManagerTest, LoadsDirectDependenciesAndLaterReadsThemFromTheCache) {
    // Core brings in Fonts, and Core itself is counted once although City needs it too: 10000 +
    // 30000 + 1250 = 41250.
    EXPECT_EQ(manager.GetBundleSize({City, Core}), 41'250);
    // The size is given to one decimal place, so 1250 KB reads as 1.2.
    EXPECT_FLOAT_EQ(manager.GetBundleSizeExceptLoadedInMb({Fonts}), 1.2f);

    const auto first = Fetch({City}, false);
    EXPECT_EQ(first->LoadProgress(), 1);
    // City brings in Core, but not the Fonts that Core depends on. Asking for the loaded Core
    // again does not fetch Fonts either.
    EXPECT_EQ(manager.GetLoadedBundleIds(), (std::vector<int>{City, Core}));
    EXPECT_TRUE(manager.LoadBundles({City, Core})->BundlesToLoad.empty());

    manager.Unload(City);
    const auto second = manager.LoadBundles({City});
    // The file is still cached after the unload, so the download counts as done at once while
    // loading starts from zero.
    EXPECT_EQ(second->DownloadProgress(), 1);
    EXPECT_EQ(second->LoadProgress(), 0);
    Settle(*second);
    manager.StartRoutine(second->UnpackBundles());
    EXPECT_TRUE(manager.IsBundleLoaded(City));
    // One request for City and one for Core; the second load of City did not reach the server.
    EXPECT_EQ(server.RequestCount(), 2);
}

TEST_F(BundleManagerTest, ProgressIsWeightedBySize) {
    server.Serve("/Data/1.0/Android/core", "0123456789", ScriptedWebServer::Ending::Stall);
    const auto request = manager.LoadBundles({City});

    EXPECT_TRUE(StepUntil(
        [&] {
            // A short real pause between the steps gives the download time to advance.
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            // City is 10000 of 40000 KB and complete, Core is 30000 and stalls halfway: 0.25 +
            // 0.75 * 0.5 = 0.625.
            return request->DownloadProgress() == 0.625f;
        },
        60));
    EXPECT_TRUE(request->IsProcessing());
}

TEST_F(BundleManagerTest, CorruptBundleFailsAndASecondAttemptSucceeds) {
    const ExpectedErrors errors{"/Data/1.0/Android/fonts e:'CRC mismatch'"};
    // City's bytes are a well-formed bundle but do not match the checksum described for Fonts.
    server.Serve("/Data/1.0/Android/fonts", BytesOf(city));
    EXPECT_EQ(Fetch({Fonts})->Error(), EBundleLoadResult::InvalidBundle);
    // The bad download must not stay in the cache, or the second attempt would read it again.
    EXPECT_FALSE(manager.IsBundleCached(Fonts));

    server.Serve("/Data/1.0/Android/fonts", BytesOf(fonts));
    EXPECT_FALSE(Fetch({Fonts})->Failed());
    EXPECT_TRUE(manager.IsBundleCached(Fonts) && manager.IsBundleLoaded(Fonts));
}

TEST_F(BundleManagerTest, AssetDeliveryFailsItsRequestAndTheOtherDownloadsAreAborted) {
    const ExpectedErrors errors{"Asset delivery is not available", "e:'True | False | Request aborted'"};
    // Core would stall for ever, so the request can only end if City's failure aborts this
    // download.
    server.Serve("/Data/1.0/Android/core", BytesOf(core), ScriptedWebServer::Ending::Stall);
    city.AndroidDeliveryType = EBundleType::PlayDelivery;

    EXPECT_TRUE(Fetch({City})->Failed());
    StepFrames();

    server.Serve("/Data/1.0/Android/core", BytesOf(core));
    // City is still marked for PlayDelivery. With that switched off it has to come from the server
    // like the others.
    CConfigKalvex::Instance().AllowBundlePAD = false;
    EXPECT_FALSE(Fetch({City})->Failed());
}

TEST_F(BundleManagerTest, OfflineModeReadsLocalCopies) {
    CConfigKalvex::Instance().BundleOfflineMode = true;
    // Nothing is downloaded in this mode, so the size still to fetch is 0 although City is not
    // loaded.
    EXPECT_EQ(manager.GetBundleSizeExceptLoadedInMb({City}), 0);
    EXPECT_EQ(Fetch({Fonts})->Error(), EBundleLoadResult::FileDontExist);

    Files::Write(fonts.StreamingAssetsPath(), "rot");
    EXPECT_EQ(Fetch({Fonts})->Error(), EBundleLoadResult::InvalidBundle);

    Files::Write(fonts.StreamingAssetsPath(), BytesOf(fonts));
    Fetch({Fonts});
    EXPECT_TRUE(manager.IsBundleLoaded(Fonts));
    EXPECT_EQ(server.RequestCount(), 0);
}

TEST_F(BundleManagerTest, ItemsComeFromBundlesAndStayInTheirCache) {
    using enum EBundleCacheType;
    const ExpectedErrors errors{"in bundle 2", "its bundle 2 is not there", "There is no bundle 17"};
    const SBundleLink sign(Core, "Sign");
    Fetch({City});

    EXPECT_EQ(manager.Instantiate<RoutineHost>({City, "Depot"}, &manager.Object(), None)->Object().Parent(),
              &manager.Object());
    // Without the last argument the sub-assets are not searched, and the main asset under this
    // name is an int.
    EXPECT_FALSE(manager.LoadItem<std::string>(sign, Persistent));
    EXPECT_EQ(*manager.LoadItem<std::string>(sign, Persistent, true), "Stop");
    EXPECT_EQ(*manager.LoadItem<int>(sign, TemporaryCache), 7);

    manager.Unload(Core);
    manager.Unload(17);
    manager.ClearCache(Persistent);
    // The int survives the unloading of Core because it sits in the temporary cache. The string
    // was in the persistent cache, which has just been cleared, so it would need the bundle again.
    EXPECT_TRUE(manager.LoadItem<int>(sign, TemporaryCache));
    EXPECT_FALSE(manager.LoadItem<std::string>(sign, Persistent, true));
}

TEST_F(BundleManagerTest, SingletonIsBuiltFromItsBundle) {
    Fetch({City});
    CBundledSingleton::CreateInstance(&manager);
    EXPECT_TRUE(CBundledSingleton::Instance().Object().Find<RoutineHost>());
}

TEST_F(BundleManagerTest, AsynchronousLoadAnswersLaterUnlessCached) {
    const ExpectedErrors errors{"Depot is not loaded: its bundle 1 is not there"};
    std::vector<bool> answers;
    const auto load = [&] {
        manager.LoadItemAsync<GameObject>(
            {City, "Depot"}, Unowned([&](const AnyTemplate& depot) { answers.push_back(static_cast<bool>(depot)); }),
            EBundleCacheType::TemporaryCache);
    };

    load();
    Fetch({City});
    load();
    // The first request was answered false while its bundle was absent. The second has found the
    // bundle but answers in a later frame.
    EXPECT_EQ(answers, std::vector{false});
    StepFrames();
    // The item is cached by now, so the answer arrives within the call and no frame is stepped
    // before the check.
    load();
    EXPECT_EQ(answers, (std::vector{false, true, true}));
}

} // namespace
} // namespace tramvik
