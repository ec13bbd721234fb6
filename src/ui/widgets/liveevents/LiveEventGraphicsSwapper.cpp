/*
 * Dresses a graphic for the live event that is running, and mostly hides it when there is none.
 * Start, or a caller of ShowFirst, first stores the graphic's own colour and then calls Show,
 * which the classes below override to pick a picture or colour from the event's configuration or
 * from their own entries. The shared SetSprite hides an image by making it transparent and needs
 * the stored colour to bring it back, while some classes switch the Image off instead. Without a
 * live events manager, Start only stores the colour.
 */
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigEvents.h"
#include "engine/logging/Debug.h"
#include "engine/sheetparticles/UiSheetParticleModule.h"
#include "platform/canvas/Image.h"
#include "platform/render/Sprite.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"

namespace tramvik {

void CLiveEventGraphicsSwapperBase::Construct(CPlayerDataLiveEventsManager& liveEvents) {
    liveEventsManager = liveEvents;
}

void CLiveEventGraphicsSwapperBase::Start() {
    RememberColor();
    if (liveEventsManager) {
        Set();
    }
}

void CLiveEventGraphicsSwapperBase::RememberColor() {
    const auto* graphic = Object().Find<Graphic>();
    // The flag is set only once a graphic has been found, and the colour is read just once: a
    // later read could pick up the transparent colour that SetSprite leaves behind.
    if (graphic && !std::exchange(inited, true)) {
        defaultColor = graphic->GetColor();
    }
}

void CLiveEventGraphicsSwapperBase::Set() {
    // With obeyUnlockTime set, an event that still waits for its unlock is shown as no event at
    // all.
    const bool isHidden = obeyUnlockTime && liveEventsManager->IsPendingUnlock();
    ShowFirst(isHidden ? ELiveEvent::None : liveEventsManager->ActiveLiveEvent(), liveEventsManager->EventOrderIndex());
}

void CLiveEventGraphicsSwapperBase::ShowFirst(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    RememberColor();
    Show(liveEvent, orderIndex);
}

Graphic& CLiveEventGraphicsSwapperBase::OwnGraphic() const {
    return Object().Get<Graphic>();
}

Image& CLiveEventGraphicsSwapperBase::OwnImage() const {
    return Object().Get<Image>();
}

void CLiveEventGraphicsSwapperBase::SetSprite(const SpritePtr& sprite, bool setNativeSize) {
    Image& image = OwnImage();
    // Without a sprite the Image keeps its last picture, only fully transparent; the next sprite
    // brings back the stored colour.
    image.SetColor(sprite ? defaultColor : Color::Clear);
    if (sprite) {
        image.SetSprite(sprite);
        if (setNativeSize) {
            image.SetNativeSize();
        }
    }
}

void CLiveEventBanner::Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    if (liveEvent == ELiveEvent::None) {
        return SetSprite(nullptr, true);
    }
    const CConfigLiveEvent& look = CResources::Instance().LiveEvents[liveEvent];
    SetSprite(big ? look.BigEventBanner(orderIndex) : look.SmallEventBanner(orderIndex), true);
}

void CLiveEventColorSwapper::Show(ELiveEvent liveEvent, ELiveEventOrderIndex) {
    OwnGraphic().SetColor(liveEvent == ELiveEvent::None
                              ? Color::Clear
                              : theme::Lighter(CResources::Instance().LiveEvents[liveEvent].themeColor, lighter));
}

void CLiveEventFrameTrayIcon::Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    const SpritePtr icon = liveEvent == ELiveEvent::None
                               ? nullptr
                               : CResources::Instance().LiveEvents[liveEvent].TryGetFrameTrayIcon(orderIndex);
    // The icon is null both with no event and for an event that has none. SetSprite is skipped
    // then, so the colour stays as it was.
    OwnImage().SetEnabled(icon != nullptr);
    if (icon) {
        SetSprite(icon, true);
    }
}

void CLiveEventMainIcon::Show(ELiveEvent liveEvent, ELiveEventOrderIndex) {
    SetSprite(liveEvent == ELiveEvent::None ? nullptr : CResources::Instance().LiveEvents[liveEvent].MainIcon(),
              setNativeSize);
}

// Leaves the colour alone, unlike the shared version, and switches the Image on again, since Show
// may have switched it off earlier.
void CLiveEventSprite::SetSprite(const SpritePtr& sprite) {
    Image& image = OwnImage();
    image.SetEnabled(true);
    image.SetSprite(sprite);
    if (setNativeSize) {
        image.SetNativeSize();
    }
}

void CLiveEventSprite::Show(ELiveEvent liveEvent, ELiveEventOrderIndex) {
    const SpritePtr sprite = liveEvent == ELiveEvent::None
                                 ? nullptr
                                 : CResources::Instance().LiveEvents[liveEvent].GetGraphicsForPlacement(placement);
    if (sprite) {
        return SetSprite(sprite);
    }
    OwnImage().SetEnabled(false);
    if (mandatory && liveEvent != ELiveEvent::None) {
        CDebug::LogError(Format("The event {0} has no picture for {1}, so none is shown", liveEvent, placement));
    }
}

void CLiveEventTokenParticles::Show(ELiveEvent liveEvent, ELiveEventOrderIndex) {
    // With no event the particles keep the sprite they had.
    if (liveEvent != ELiveEvent::None) {
        const CConfigLiveEvent& look = CResources::Instance().LiveEvents[liveEvent];
        Object().Get<CUiSheetParticleModule>().SetSprite(
            look.GetGraphicsForPlacement(ELiveEventGraphicsPlacement::TokenL), true, false);
    }
}

void CLiveEventSpriteSwapper::Show(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    // The first match in list order wins. If two entries name the same event and only the second
    // has its bundle loaded, the second is shown. An entry for None can supply a picture for when
    // no event runs.
    const auto entry = std::ranges::find_if(
        events, [&](const CEventGraphics& candidate) { return IsEventActive(candidate, liveEvent, orderIndex); });
    if (entry != events.end()) {
        return SetSprite(CBundleLinkExtensions::LoadItemFromBundleManager<Sprite>(entry->sprite), setNativeSize);
    }
    SetSprite(nullptr, false);
    if (mandatory && liveEvent != ELiveEvent::None) {
        CDebug::LogError(Format("The event {0} has no picture here, so none is shown", liveEvent));
    }
}

bool CLiveEventSpriteSwapper::IsEventActive(const CEventGraphics& entry, ELiveEvent liveEvent,
                                            ELiveEventOrderIndex) const {
    return entry.eventId == liveEvent && CBundleLinkExtensions::IsBundleLoaded(entry.sprite);
}

std::vector<SBundleLink> CLiveEventSpriteSwapper::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const CEventGraphics& entry : events) {
        // A copy, so the entry itself keeps its bundle. The link of an entry for an event takes
        // the bundle from that event's configuration row; one for None stays with the bundle it
        // names.
        SBundleLink link = entry.sprite;
        if (entry.eventId != ELiveEvent::None) {
            link.BundleId = ToUnderlying(
                RequireRow(CConfigStatic::LiveEvents().GetEventConfig(entry.eventId), entry.eventId).Bundle);
        }
        links.push_back(link);
    }
    return links;
}

} // namespace tramvik
