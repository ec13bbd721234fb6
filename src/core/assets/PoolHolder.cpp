/*
 * Fills groups of object pools with templates loaded from bundles. A group is first added with its
 * id and links; InitPool or InitPoolAsync then loads the templates and hands them to the group's
 * controller. Reset and Reinit pass on to the controllers of all groups.
 */
#include "core/assets/PoolHolder.h"

#include "core/assets/BundleLinkExtensions.h"
#include "engine/config/ConfigKalvex.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"

namespace tramvik {

std::vector<Template<CPoolIdBase>> CPoolHolderBase::GetPoolIdsFromBundle(const std::vector<SBundleLink>& links) {
    std::vector<Template<CPoolIdBase>> templates;
    for (const SBundleLink& link : links) {
        // A link that yields no template is skipped, so the result can be shorter than the links.
        if (auto loaded =
                CBundleLinkExtensions::LoadItemFromBundleManager<CPoolIdBase>(link, EBundleCacheType::TemporaryCache)) {
            templates.push_back(std::move(loaded));
        }
    }
    return templates;
}

void CPoolHolderBase::InitPool(const std::vector<EBundleId>& bundleIds) {
    for (CPoolWrapper& group : pools) {
        InitGroup(group, bundleIds);
    }
}

// The ids are taken by value because the routine outlives the call. No group may be added while it
// runs, since growing the deque invalidates the loop's iterator.
Routine CPoolHolderBase::InitPoolAsync(std::vector<EBundleId> bundleIds, Action<> onComplete) {
    for (CPoolWrapper& group : pools) {
        co_await WaitFrame();
        InitGroup(group, bundleIds);
    }
    onComplete();
}

void CPoolHolderBase::InitGroup(CPoolWrapper& group, const std::vector<EBundleId>& bundleIds) {
    // A copy, because the filter below must not shorten the group's own links, which
    // GetBundleLinks and later calls still use.
    std::vector<SBundleLink> links = group.BundleLinks;
    if (CConfigKalvex::Instance().UseBundles) {
        std::erase_if(links, [&](const SBundleLink& link) { return !Contains(bundleIds, EBundleId(link.BundleId)); });
    }
    group.Controller.Init(GetPoolIdsFromBundle(links), true);
}

void CPoolHolderBase::Reset() {
    for (CPoolWrapper& group : pools) {
        group.Controller.Reset();
    }
}

void CPoolHolderBase::Reinit() {
    for (CPoolWrapper& group : pools) {
        group.Controller.ReInit();
    }
}

std::vector<SBundleLink> CPoolHolderBase::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const CPoolWrapper& group : pools) {
        links.insert(links.end(), group.BundleLinks.begin(), group.BundleLinks.end());
    }
    return links;
}

CPoolHolderBase::CPoolWrapper& CPoolHolderBase::AddGroup(int id, std::vector<SBundleLink> links) {
    // A deque keeps references to its elements valid when it grows at the end, so groups and
    // controllers handed out earlier stay usable.
    CPoolWrapper& group = pools.emplace_back();
    group.Id = id;
    group.BundleLinks = std::move(links);
    return group;
}

CPoolControllerBase* CPoolHolderBase::FindController(int id) {
    const auto found = std::ranges::find(pools, id, &CPoolWrapper::Id);
    return found == pools.end() ? nullptr : &found->Controller;
}

CPoolControllerBase& CPoolHolderCity::Require(EPoolWrapperIdCity id) {
    CPoolControllerBase* controller = GetPoolController(id);
    if (!controller) {
        throw Exception(Format("The city has no pools for {0}", id));
    }
    return *controller;
}

} // namespace tramvik
