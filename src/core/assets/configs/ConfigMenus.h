/*
 * Holds the artwork and layout of special offers, story tasks, message types, community banners
 * and feature descriptions. Links are kept unloaded: the icon getters load on demand, while links
 * without a getter are read straight from their fields. A description is a list of items, each
 * with a main picture and an optional animated one that may carry its own text.
 */
#pragma once

#include "core/assets/configs/ImageData.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "engine/config/Config.h"
#include "platform/base/Color.h"
#include "platform/base/Format.h"
#include "platform/base/Vector.h"
#include "protocol/ids/CommunityMessageType.h"
#include "protocol/ids/MessageType.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

/// The artwork of the shop's card for a premium vehicle.
struct CConfigSpecialOffer final : CConfig<EProductId>, IIHaveBundleLinks {
    std::vector<SBundleLink> GetBundleLinks() const override;

    // The configuration is keyed by product, so the vehicle has to be named separately.
    EVehicleId vehicleId = EVehicleId::None;
    std::vector<SBundleLink> logo;
    SBundleLink background;
    SBundleLink foreground;
    std::vector<SBundleLink> vehicle;
    /// Templates for a canvas.
    SBundleLink fgParticles;
    SBundleLink bgParticles;
};

/// The picture and the texts of a guiding task.
struct CConfigStoryProgressionTask final : CConfig<EStoryProgressionTaskId>, IIHaveBundleLinks {
    // `args` are for the text's placeholders. The span is only a view, so the values behind it
    // must live until the call returns.
    std::string GetTitleText(std::span<const FormatArg> args = {}) const;
    std::string GetContentText(std::span<const FormatArg> args = {}) const;
    std::vector<SBundleLink> GetBundleLinks() const override { return {backgroundImage}; }

    SBundleLink backgroundImage;
};

struct CConfigMessageType final : CConfig<EMessageType>, IIHaveBundleLinks {
    SpritePtr Icon() const { return LoadSprite(iconLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {iconLink}; }

    SBundleLink iconLink;
    Color backgroundColor;
};

struct CConfigCommunityBannerType final : CConfig<ECommunityMessageType>, IIHaveBundleLinks {
    SpritePtr Icon() const { return LoadSprite(iconLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {iconLink}; }

    SBundleLink iconLink;
    Color backgroundColor;
};

TRAMVIK_ENUM(EDescriptionLoopType, int, None = 0, ThreeColumn = 1)

struct CAnimatedGraphicText {
    /// Shown as it is, not translated.
    std::string Value;
    Vec2 AnchoredPosition{0};
    float FontSize = 0;
};

/// The small picture that hops beside a description's main one.
struct CAnimatedGraphic {
    SpritePtr GetSprite() const { return LoadSprite(Sprite); }

    SBundleLink Sprite;
    Vec2 AnchoredPosition{0};
    Vec3 Scale{1};
    // Empty when the animation carries no text of its own.
    std::optional<CAnimatedGraphicText> Text;
};

struct CDescriptionItem {
    // GetBundleLinks ignores this and follows the sequence of `items`.
    int Order = 0;
    SBundleLink Sprite;
    Vec2 AnchoredPosition{0};
    Vec2 SizeDelta{0};
    std::string LocalizationKey;
    bool ShowBackground = true;
    // Held by value, so it exists for each item; an unassigned Sprite inside it is what marks the
    // absence of an animation.
    CAnimatedGraphic AnimatedPart;
};

/// The page that explains a feature.
struct CConfigMenuDescription final : CConfig<EMenuDescriptionId>, IIHaveBundleLinks {
    std::vector<SBundleLink> GetBundleLinks() const override;

    // Starts as ThreeColumn, not as the enum's zero value None.
    EDescriptionLoopType type = EDescriptionLoopType::ThreeColumn;
    std::vector<CDescriptionItem> items;
};

} // namespace tramvik
