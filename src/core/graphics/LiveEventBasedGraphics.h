#pragma once

#include "engine/bundles/BundleLink.h"
#include "platform/scene/Component.h"
#include "protocol/ids/LiveEvent.h"

namespace tramvik {

class CPlayerDataLiveEventsManager;
class Renderer;

/// A part of a scene that dresses up for live events. It keeps an event's look until the next one starts.
class CLiveEventBasedGraphicsBase : public Component, public InjectedBase<CLiveEventBasedGraphicsBase> {
public:
    void Construct(CPlayerDataLiveEventsManager& liveEvents);
    virtual void SimulateEvent(ELiveEvent /*liveEvent*/) {}

protected:
    virtual void SetEvent(ELiveEvent liveEvent) = 0;
    /// The link to an asset of an event's bundle; not assigned without a name or for an unknown event.
    static SBundleLink LinkOf(ELiveEvent liveEvent, const std::string& assetName);
    static bool CanLoad(const SBundleLink& link);

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnLiveEventChanged();

    Ref<CPlayerDataLiveEventsManager> liveEventsManager;
    ELiveEvent currentLiveEvent = ELiveEvent::None;
};

/// Gives a renderer a material from the event's bundle.
class CLiveEventBasedGraphicsChangeMaterial final : public CLiveEventBasedGraphicsBase, public IIHaveBundleLinks {
public:
    struct SEntry {
        ELiveEvent eventId = ELiveEvent::None;
        Ref<Renderer> targetRenderer;
        std::string materialName;
    };

    std::vector<SBundleLink> GetBundleLinks() const override;

    std::vector<SEntry> liveEventMaterial;

private:
    void SetEvent(ELiveEvent liveEvent) override;
};

/// Shows an object only during one event or, without `activityState`, hides it only then.
class CLiveEventBasedGraphicsSetActive final : public CLiveEventBasedGraphicsBase {
public:
    void SimulateEvent(ELiveEvent liveEvent) override { SetEvent(liveEvent); }

    ELiveEvent eventId = ELiveEvent::None;
    Ref<GameObject> sceneObject;
    bool activityState = true;

private:
    void SetEvent(ELiveEvent liveEvent) override;
};

/// Builds a template from the event's bundle under itself.
class CLiveEventBasedGraphicsSpawnObject final : public CLiveEventBasedGraphicsBase, public IIHaveBundleLinks {
public:
    struct SEntry {
        ELiveEvent eventId = ELiveEvent::None;
        std::string templateName;
    };

    std::vector<SBundleLink> GetBundleLinks() const override;

    std::vector<SEntry> liveEventObjects;

private:
    void SetEvent(ELiveEvent liveEvent) override;
};

} // namespace tramvik
