#pragma once

#include "core/assets/ids/LiveEventGraphicsPlacement.h"
#include "engine/bundles/BundleLink.h"
#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/LiveEventOrderIndex.h"

#include <vector>

namespace tramvik {

class CPlayerDataLiveEventsManager;
class Graphic;
class Image;

/// A part of the interface that wears the colours of the running live event.
class ILiveEventGraphicsSwapper {
public:
    virtual ~ILiveEventGraphicsSwapper() = default;
    /// Dresses it for the event that is on now.
    virtual void Set() = 0;
};

/// What such parts share. Each stands on the graphic that it dresses, and does so when it first starts.
class CLiveEventGraphicsSwapperBase : public UiComponent,
                                      public ILiveEventGraphicsSwapper,
                                      public InjectedBase<CLiveEventGraphicsSwapperBase> {
public:
    void Construct(CPlayerDataLiveEventsManager& liveEvents);
    void Set() override;

    /// Shows no event before its unlock time.
    bool obeyUnlockTime = true;

protected:
    virtual void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) = 0;
    void ShowFirst(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex);
    Graphic& OwnGraphic() const;
    Image& OwnImage() const;
    /// In the colour that the image had at first; without a sprite it turns transparent.
    void SetSprite(const SpritePtr& sprite, bool setNativeSize);

private:
    void Start() override;
    void RememberColor();

    Ref<CPlayerDataLiveEventsManager> liveEventsManager;
    Color defaultColor;
    bool inited = false;
};

/// The event's banner, from its announcement on.
class CLiveEventBanner final : public CLiveEventGraphicsSwapperBase {
public:
    explicit CLiveEventBanner(bool isBig) : big(isBig) { obeyUnlockTime = false; }

    using CLiveEventGraphicsSwapperBase::Set;
    void Set(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) { ShowFirst(liveEvent, orderIndex); }

    bool big;

private:
    void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) override;
};

/// The event's colour, made lighter by a share; transparent without an event.
class CLiveEventColorSwapper final : public CLiveEventGraphicsSwapperBase {
public:
    explicit CLiveEventColorSwapper(float lighterBy = 0) : lighter(lighterBy) {}

    float lighter;

private:
    void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) override;
};

/// The picture that a frame of the event has in the tray.
class CLiveEventFrameTrayIcon final : public CLiveEventGraphicsSwapperBase {
public:
    CLiveEventFrameTrayIcon() { obeyUnlockTime = false; }

private:
    void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) override;
};

/// The event's emblem.
class CLiveEventMainIcon final : public CLiveEventGraphicsSwapperBase {
public:
    using CLiveEventGraphicsSwapperBase::Set;
    void Set(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) { ShowFirst(liveEvent, orderIndex); }

    bool setNativeSize = false;

private:
    void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) override;
};

/// The event's picture for one place of its screens.
class CLiveEventSprite final : public CLiveEventGraphicsSwapperBase {
public:
    explicit CLiveEventSprite(ELiveEventGraphicsPlacement place) : placement(place) {}

    using CLiveEventGraphicsSwapperBase::Set;
    void Set(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) { ShowFirst(liveEvent, orderIndex); }
    void SetSprite(const SpritePtr& sprite);

    ELiveEventGraphicsPlacement placement;
    bool setNativeSize = false;
    /// An event without such a picture is reported.
    bool mandatory = false;

private:
    void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) override;
};

/// Dresses the event's tokens while they fly. It stands on their `CUiSheetParticleModule`.
class CLiveEventTokenParticles final : public CLiveEventGraphicsSwapperBase {
public:
    CLiveEventTokenParticles() { obeyUnlockTime = false; }

private:
    void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) override;
};

struct CEventGraphics {
    ELiveEvent eventId = ELiveEvent::None;
    SBundleLink sprite;
};

/// A picture for each event from its own list, shown once the picture's bundle is loaded.
class CLiveEventSpriteSwapper final : public CLiveEventGraphicsSwapperBase, public IIHaveBundleLinks {
public:
    using CLiveEventGraphicsSwapperBase::Set;
    void Set(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) { ShowFirst(liveEvent, orderIndex); }
    bool IsEventActive(const CEventGraphics& entry, ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) const;
    std::vector<SBundleLink> GetBundleLinks() const override;

    std::vector<CEventGraphics> events;
    bool setNativeSize = false;
    bool mandatory = false;

private:
    void Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) override;
};

} // namespace tramvik
