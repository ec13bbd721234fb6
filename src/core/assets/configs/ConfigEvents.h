/*
 * Describes the artwork of live events, weekend bonuses, challenges, daily rewards, passes and
 * standalone mini games, one configuration per id. Each struct stores bundle links rather than
 * pictures: a getter loads its picture when called, and GetBundleLinks reports the links without
 * loading them. Getters that go through LoadSprite give null for an unassigned link.
 */
#pragma once

#include "core/assets/configs/ImageData.h"
#include "core/assets/ids/DailyReward.h"
#include "core/assets/ids/LiveEventGraphicsPlacement.h"
#include "engine/config/Config.h"
#include "platform/base/Color.h"
#include "protocol/ids/ChallengeId.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/LiveEventOrderIndex.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/StandAloneMiniGame.h"
#include "protocol/ids/WeekendEventBonus.h"

namespace tramvik {

// Only named as a return type here, so a forward declaration is enough; whoever calls
// GetVehiclesSetup needs the full definition.
class AnyTemplate;
// The fixed underlying type makes the enum complete without its values, so it can serve as a
// configuration's id. It must match the type in the full definition.
enum class EPassType : int;

/// A live event's pictures and models. Some differ between the event's occurrences, its "orders".
struct CConfigLiveEvent final : CConfig<ELiveEvent>, IIHaveBundleLinks {
    // One picture for one or several occurrences. Left at `All`, it serves whichever order is
    // asked for, so a narrower entry must stand before it to be found.
    struct CGraphicsWithOrder {
        ELiveEventOrderIndex eventOrder = ELiveEventOrderIndex::All;
        SBundleLink sprite;
    };
    // One picture that may serve several placements. An empty list matches none, so such an entry
    // is reported as a bundle link but never chosen.
    struct CGraphicsWithPlacement {
        std::vector<ELiveEventGraphicsPlacement> placements;
        SBundleLink sprite;
    };
    // Chosen by the same first-match rule as the banners, but the link leads to a GameObject
    // template instead of a sprite.
    struct CLiveEventVehiclesSetupOrder {
        ELiveEventOrderIndex EventOrder = ELiveEventOrderIndex::All;
        SBundleLink VehiclesSetup;
    };

    std::string Name() const;
    SpritePtr NameTagIcon() const { return LoadSprite(nameTagIcon); }
    SpritePtr MainIcon() const { return LoadSprite(mainIcon); }
    // These four throw when no entry serves that order.
    SpritePtr SmallEventBanner(ELiveEventOrderIndex orderIndex) const;
    SpritePtr BigEventBanner(ELiveEventOrderIndex orderIndex) const;
    AnyTemplate GetVehiclesSetup(ELiveEventOrderIndex orderIndex) const;
    /// Gives null instead when `noFrameTrayIcon` is set.
    SpritePtr TryGetFrameTrayIcon(ELiveEventOrderIndex orderIndex) const;
    /// Null when there is none.
    SpritePtr GetGraphicsForPlacement(ELiveEventGraphicsPlacement placement) const;
    std::vector<SBundleLink> GetBundleLinks() const override;

    // Optional: GetBundleLinks leaves it out when unassigned, whereas nameTagIcon and mainIcon are
    // reported regardless.
    SBundleLink eventBuilding;
    SBundleLink nameTagIcon;
    SBundleLink mainIcon;
    std::vector<CGraphicsWithOrder> smallBanner;
    std::vector<CGraphicsWithOrder> bigBanner;
    bool noFrameTrayIcon = false;
    std::vector<CGraphicsWithOrder> frameTrayIcon;
    std::vector<CGraphicsWithPlacement> otherGraphics;
    std::vector<CLiveEventVehiclesSetupOrder> vehicleSetups;
    /// What its banners and backgrounds are painted in.
    Color themeColor;
};

struct CConfigWeekendMiniEventBonus final : CConfig<EWeekendEventBonus>, IIHaveBundleLinks {
    SpritePtr Icon() const { return LoadSprite(icon); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {icon}; }

    Color backgroundColor;
    SBundleLink icon;
};

/// The picture of a challenge, and the colour behind it.
struct CConfigChallenge final : CConfig<EChallengeId>, IIHaveBundleLinks {
    SpritePtr BgSprite() const { return LoadSprite(bgSpriteLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {bgSpriteLink}; }

    SBundleLink bgSpriteLink;
    Color bgImageColor;
};

struct CConfigDailyReward final : CConfig<EDailyReward>, IIHaveBundleLinks {
    /// Kept only until the game mode changes.
    SpritePtr RewardBackgroundImage() const;
    std::vector<SBundleLink> GetBundleLinks() const override { return {rewardBackgroundImage}; }

    // Starts as the enum's zero value, since the braces value-initialise it.
    ERewardId rewardId{};
    SBundleLink rewardBackgroundImage;
};

struct CConfigPass final : CConfig<EPassType>, IIHaveBundleLinks {
    SpritePtr GetBackgroundImage() const { return LoadSprite(passBackgroundImage); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {passBackgroundImage}; }

    SBundleLink passBackgroundImage;
};

// Each picture has its own getter and its own place in GetBundleLinks, so a new link field needs
// both.
struct CConfigStandaloneMiniGame final : CConfig<EStandAloneMiniGame>, IIHaveBundleLinks {
    SpritePtr BigPremiumPassBanner() const { return LoadSprite(bigPremiumPassBanner); }
    SpritePtr SmallPremiumPassBanner() const { return LoadSprite(smallPremiumPassBanner); }
    SpritePtr BigMainIcon() const { return LoadSprite(bigMainIcon); }
    SpritePtr SmallMainIcon() const { return LoadSprite(smallMainIcon); }
    SpritePtr MainMenuTrayIcon() const { return LoadSprite(mainMenuTrayIcon); }
    SpritePtr TitleBg() const { return LoadSprite(titleBg); }
    std::vector<SBundleLink> GetBundleLinks() const override;

    SBundleLink bigPremiumPassBanner;
    SBundleLink smallPremiumPassBanner;
    SBundleLink bigMainIcon;
    SBundleLink smallMainIcon;
    SBundleLink mainMenuTrayIcon;
    SBundleLink titleBg;
};

} // namespace tramvik
