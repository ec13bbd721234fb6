#include "support/game/AssetsTest.h"
#include "engine/bundles/BundleRequest.h"
#include "platform/os/ThreadPool.h"

namespace tramvik {

AssetsTest::AssetsTest() {
    EXPECT_TRUE(LoadBundles({EBundleId::CoreSingleton}));
    resources = Spawn<CResources>();
    resources->Init();
}

bool AssetsTest::LoadBundles(const std::vector<EBundleId>& ids) {
    const auto request = CBundleManager::Instance().LoadBundles(CBundleManager::GetBundleIds(ids));
    const auto finish = [&] {
        while (request->IsProcessing()) {
            ThreadPool::WaitUntilIdle();
            StepFrames(1);
        }
    };
    finish();
    if (!request->Failed()) {
        request->UnpackBundlesNonBlocking();
        finish();
    }
    return !request->Failed();
}

} // namespace tramvik
