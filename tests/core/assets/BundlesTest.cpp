/*
 * Exercises the way from an asset bundle to an object or picture on screen: bundles are loaded or
 * downloaded with their dependencies, instances are shared through pools, and offer pictures are
 * fetched and kept on disk. Downloads go to a ScriptedWebServer whose request count shows what was
 * reused. Much of the work is asynchronous, so the tests step frames until a result appears before
 * they check it.
 */
#include "core/assets/AssetBundle.h"
#include "core/assets/AssetsPool.h"
#include "core/assets/AsyncAsset.h"
#include "core/assets/PersistentSpriteCache.h"
#include "core/assets/PoolHolder.h"
#include "core/assets/SpriteDownloader.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/base/Lists.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/ThreadPool.h"
#include "platform/render/Bitmap.h"
#include "platform/render/Sprite.h"
#include "support/ExpectedErrors.h"
#include "support/ScriptedWebServer.h"
#include "support/game/AssetsTest.h"

namespace tramvik {

namespace {

using GameBundles = AssetsTest;

// Registered at static initialisation, before any test runs. It gives Offer_Aurora a road template
// carrying the id of ERoadType::Turn, which the pool group test later asks for by that id.
const AssetProvider pooledTestRoad([](AssetCatalog& catalog) {
    const Template<CPoolIdRoad> road("PooledTestRoad", [](GameObject& root) { root.Add<CPoolIdRoad>(); });
    catalog.Add("Offer_Aurora", road.WithFacts({.id = ToUnderlying(ERoadType::Turn)}));
});

TEST_F(GameBundles, EveryBundleLoadsWithoutAHost) {
    std::vector<EBundleId> all = EnumValues<EBundleId>();
    // None is an enumerator but names no bundle, so it is taken out before the list is loaded.
    std::erase(all, EBundleId::None);
    EXPECT_TRUE(LoadBundles(all));
    EXPECT_TRUE(CBundleManager::Instance().FilterBundlesToLoad(CBundleManager::GetBundleIds(all)).empty());
}

TEST_F(GameBundles, ARegionIsDownloadedWithWhatItDependsOn) {
    ScriptedWebServer host;
    CBundleDescriptions::UseContentHost(host.Url());
    for (const std::string name : {"Scene_WorldRegion2", "WorldRegion2Core", "WorldRegion2Enviroment"}) {
        const std::string path = "/1.0.0/Android/" + name;
        host.Serve(path, CBundleDescriptions::ContentOf(path).value());
    }
    const auto ids = CBundleManager::GetBundleIds({EBundleId::Scene_City, EBundleId::WorldRegion2Core});
    // Only the second id comes back: Scene_City needs no download, while WorldRegion2Core does.
    EXPECT_EQ(CBundleManager::Instance().FilterBundlesToDownload(ids), std::vector{ids[1]});

    EXPECT_TRUE(LoadBundles({EBundleId::Scene_WorldRegion2}));

    EXPECT_TRUE(CBundleManager::Instance().IsBundleLoaded(EBundleId::WorldRegion2Enviroment));
    // Only the scene was asked for, yet there are three requests, matching the three bundles
    // served. Fetching a shared dependency twice would raise the count.
    EXPECT_EQ(host.RequestCount(), 3);
    EXPECT_FALSE(CBundleDescriptions::ContentOf("1.0.0/Android/Nothing"));
}

TEST_F(GameBundles, LaterRegionsNeedTheExtendedFonts) {
    const auto fontsNeededBy = [](const std::vector<ERegion>& regions) {
        // Counting instead of searching also catches duplicates: with three regions given, the
        // fonts must still be listed once.
        return std::ranges::count(CBundleManager::GetAssociatedBundleIds(regions, {}),
                                  ToUnderlying(EBundleId::ExtendedFonts));
    };
    EXPECT_EQ(fontsNeededBy({ERegion::Region1}), 0);
    EXPECT_EQ(fontsNeededBy({ERegion::Region1, ERegion::Region2, ERegion::Region3}), 1);
}

TEST_F(GameBundles, AsyncAssetsShareAPoolThatForgetsWhatIsLongUnused) {
    CAssetsPool pool;
    const SBundleLink link = resources->Factories[EFactoryBuildingId::SmeltFactory].inGameBuilding;
    auto& first = Spawn<CAsyncAsset>(link);
    auto& second = Spawn<CAsyncAsset>(link);
    first.Init(pool);
    second.Init(pool);

    first.DoLoad();
    // Loading finishes some frames later. The assertion has to stop the test on failure, because
    // the next line takes the first child.
    ASSERT_TRUE(StepUntil([&] { return first.Object().ChildCount() == 1; }));
    GameObject* instance = &first.Object().Child(0);
    first.ReturnObject();
    second.DoLoad();
    // Both assets have the same link and pool, so the second takes over the very instance the
    // first returned, with no frame in between.
    EXPECT_EQ(instance->Parent(), &second.Object());

    const auto isKeptFor = [&](int seconds) {
        pool.Return(second.AssetPath(), *instance);
        // Four steps of a quarter second make one second, so 299 seconds take 1196 steps. A
        // quarter is exact in binary, so the steps add no rounding error near the limit, which
        // lies between 299 and 301 seconds.
        StepFrames(seconds * 4, 0.25f);
        pool.TryClearOldAssets();
        return pool.Get(second.AssetPath()) == instance;
    };
    EXPECT_TRUE(isKeptFor(299));
    // This has to be the last use of the helper: the pool no longer gives the instance back, and
    // another call would return that same object again.
    EXPECT_FALSE(isKeptFor(301));
}

TEST_F(GameBundles, APoolGroupHasOnlyTheTemplatesOfTheBundlesGiven) {
    ASSERT_TRUE(LoadBundles({EBundleId::Offer_Aurora}));
    CPoolHolderCity holder;
    holder.AddGroup(EPoolWrapperIdCity::Roads, {{EBundleId::Offer_Aurora, "PooledTestRoad"}}).Controller.poolHolder =
        GameObject::Create("Roads");

    holder.InitPool({EBundleId::Offer_Aurora});
    EXPECT_EQ(holder.CityRoads().Get<CPoolIdRoad>(ToUnderlying(ERoadType::Turn))->PoolId(), ERoadType::Turn);
    EXPECT_EQ(holder.GetPoolController(EPoolWrapperIdCity::Others), nullptr);

    // Initialising again with no bundles replaces the earlier contents, so the road found above is
    // gone.
    holder.InitPool({});
    const ExpectedErrors noSuchPool({""});
    EXPECT_EQ(holder.CityRoads().Get<CPoolIdRoad>(ToUnderlying(ERoadType::Turn)), nullptr);
}

// Serves small generated PNG files from a local server and drives downloads to their end. Each
// download uses a new downloader on the cache passed in, so a test can imitate a restart by making
// a second cache over the same folder.
class OfferPictures : public SceneTest {
protected:
    static std::string Png(int width) {
        const auto bytes = Bitmap(width, 2, Color32(255, 0, 0)).EncodePng();
        return {bytes.begin(), bytes.end()};
    }

    void Download(CPersistentSpriteCache& cache, const std::string& path, int askers = 1) {
        auto& downloader = Spawn<CSpriteDownloader>();
        downloader.Init(cache);
        const std::string url = host.Url(path);
        for (int asker = 0; asker < askers; ++asker) {
            downloader.LoadTexture(url, "offer");
        }
        // A download ends either with a sprite or with the address marked bad, and the loop needs
        // one of the two to finish. Waiting for the pool lets background work complete before
        // frames are stepped.
        while (!cache.IsUrlBad(url) && !cache.GetSprite(CPersistentSpriteCache::SpriteNameOf(url))) {
            ThreadPool::WaitUntilIdle();
            StepFrames();
        }
    }

    ScriptedWebServer host;
};

TEST_F(OfferPictures, APictureIsDownloadedOnceAndKeptWhileAnOfferUsesIt) {
    host.Serve("/offers/sale.v2.png", Png(8));
    CPersistentSpriteCache firstRun;
    Download(firstRun, "/offers/sale.v2.png", 2);
    // A new cache has nothing in memory, so the single request counted below shows that it found
    // the file the first one stored. The name "sale.v2" shows that only the last extension is cut
    // off.
    CPersistentSpriteCache secondRun;
    Download(secondRun, "/offers/sale.v2.png");

    EXPECT_EQ(host.RequestCount(), 1);
    EXPECT_EQ(secondRun.GetSprite("sale.v2")->Size(), Vec2(8, 2));

    secondRun.ClearAllExpectFiles({"sale.v2"});
    // Asking yet another new cache proves that the file is still on disk, not just the sprite in
    // memory.
    EXPECT_TRUE(CPersistentSpriteCache().GetSprite("sale.v2"));
    secondRun.ClearAllExpectFiles({});
    EXPECT_FALSE(secondRun.GetSprite("sale.v2"));
    EXPECT_TRUE(Files::List(Paths::Data("ImageCache")).empty());
}

TEST_F(OfferPictures, WhatIsMissingOversizedOrNoPictureIsALoggedFailure) {
    host.Serve("/text.png", "<html>");
    // A valid PNG that is one pixel too wide, so it is refused for its size and not for its
    // contents.
    host.Serve("/huge.png", Png(CPersistentSpriteCache::MaxPictureSide + 1));
    CPersistentSpriteCache cache;
    for (const std::string path : {"/missing.png", "/text.png", "/huge.png"}) {
        const ExpectedErrors expected({"The picture of offer offer was not downloaded"});
        Download(cache, path);
        EXPECT_TRUE(cache.IsUrlBad(host.Url(path))) << path;
    }
    // Nine requests for three addresses, three each on average: a failed download is tried again
    // before its address counts as bad.
    EXPECT_EQ(host.RequestCount(), 9);
    EXPECT_TRUE(Files::List(Paths::Data("ImageCache")).empty());
}

TEST_F(OfferPictures, NoAddressLeadsOutOfTheFolder) {
    // The addresses cover parent steps with either kind of slash, a last part made only of dots,
    // and an empty last part.
    for (const char* address : {"http://h/../../setting_Audio", "http://h/..\\..\\x.png", "http://h/..", "http://h/"}) {
        EXPECT_TRUE(Paths::IsPlainName(CPersistentSpriteCache::SpriteNameOf(address) + ".png")) << address;
    }
    EXPECT_THROW(CPersistentSpriteCache().DeleteFile("../x"), Exception);
}

TEST_F(OfferPictures, ADamagedFileIsSkipped) {
    // The files are written before the cache exists, so it meets both in its folder. The damaged
    // one must not keep its neighbour from loading.
    Files::Write(Paths::Data("ImageCache/bad.png"), "nothing");
    Files::Write(Paths::Data("ImageCache/good.png"), Png(4));
    const ExpectedErrors expected({"bad is not a picture"});
    EXPECT_TRUE(CPersistentSpriteCache().GetSprite("good"));
}

} // namespace

} // namespace tramvik
