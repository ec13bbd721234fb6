#include "core/graphics/LiveEventBasedGraphics.h"

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/BundleManager.h"
#include "core/assets/configs/ImageData.h"
#include "platform/render/Material.h"
#include "platform/render/Renderer.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"

namespace tramvik {

void CLiveEventBasedGraphicsBase::Construct(CPlayerDataLiveEventsManager& liveEvents) {
    liveEventsManager = liveEvents;
    // One that was built after its scene is injected when it is awake already.
    if (IsActiveAndEnabled()) {
        OnEnable();
    }
}

void CLiveEventBasedGraphicsBase::OnEnable() {
    if (liveEventsManager) {
        liveEventsManager->OnChange += Bind(this, &CLiveEventBasedGraphicsBase::OnLiveEventChanged);
        OnLiveEventChanged();
    }
}

void CLiveEventBasedGraphicsBase::OnDisable() {
    if (liveEventsManager) {
        liveEventsManager->OnChange -= Bind(this, &CLiveEventBasedGraphicsBase::OnLiveEventChanged);
    }
}

void CLiveEventBasedGraphicsBase::OnLiveEventChanged() {
    if (liveEventsManager->ActiveLiveEvent() != currentLiveEvent && liveEventsManager->EventStartedAndIsUnlocked()) {
        currentLiveEvent = liveEventsManager->ActiveLiveEvent();
        SetEvent(currentLiveEvent);
    }
}

SBundleLink CLiveEventBasedGraphicsBase::LinkOf(ELiveEvent liveEvent, const std::string& assetName) {
    const CConfigStaticLiveEvent* event = CConfigStatic::LiveEvents().GetEventConfig(liveEvent);
    return event ? SBundleLink(event->Bundle, assetName) : SBundleLink();
}

bool CLiveEventBasedGraphicsBase::CanLoad(const SBundleLink& link) {
    return link.IsAssigned() && CBundleLinkExtensions::IsBundleLoaded(link);
}

void CLiveEventBasedGraphicsChangeMaterial::SetEvent(ELiveEvent liveEvent) {
    const auto entry = std::ranges::find(liveEventMaterial, liveEvent, &SEntry::eventId);
    if (entry == liveEventMaterial.end()) {
        return;
    }
    if (const SBundleLink link = LinkOf(liveEvent, entry->materialName); CanLoad(link)) {
        entry->targetRenderer->SetSharedMaterial(CBundleLinkExtensions::LoadItemFromBundleManager<Material>(link));
    }
}

std::vector<SBundleLink> CLiveEventBasedGraphicsChangeMaterial::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const SEntry& entry : liveEventMaterial) {
        AddAssignedLinks(links, {LinkOf(entry.eventId, entry.materialName)});
    }
    return links;
}

void CLiveEventBasedGraphicsSetActive::SetEvent(ELiveEvent liveEvent) {
    if (sceneObject) {
        sceneObject->SetActive((liveEvent == eventId) == activityState);
    }
}

void CLiveEventBasedGraphicsSpawnObject::SetEvent(ELiveEvent liveEvent) {
    const auto entry = std::ranges::find(liveEventObjects, liveEvent, &SEntry::eventId);
    if (entry == liveEventObjects.end()) {
        return;
    }
    if (const SBundleLink link = LinkOf(liveEvent, entry->templateName); CanLoad(link)) {
        CBundleManager::Instance().Instantiate<GameObject>(link, &Object(), EBundleCacheType::Persistent);
    }
}

std::vector<SBundleLink> CLiveEventBasedGraphicsSpawnObject::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const SEntry& entry : liveEventObjects) {
        AddAssignedLinks(links, {LinkOf(entry.eventId, entry.templateName)});
    }
    return links;
}

} // namespace tramvik
