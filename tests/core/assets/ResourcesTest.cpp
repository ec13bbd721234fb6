/*
 * Checks that the configured resources are complete and agree with each other: ids have rows and
 * names, menu texts quote the right levels, and catalogue assets can be made. The AssetsTest
 * fixture supplies the shared resources object, whose managers look rows up by id. Lookups differ
 * in how they treat a missing row or picture: some return null, some log an error and some throw,
 * and several tests pin which does what. The final test makes no comparison but draws configured
 * art for a screenshot.
 */
#include "art/kit/Kit.h"
#include "art/sounds/SoundCatalogue.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/game/ConfigStaticGame.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/Translation.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/audio/AudioClip.h"
#include "platform/canvas/Image.h"
#include "platform/render/Sprite.h"
#include "protocol/ids/CityBuildingId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "support/ExpectedErrors.h"
#include "support/game/AssetsTest.h"
#include "support/platform/Driver.h"

#include <gmock/gmock.h>

namespace tramvik {

namespace {

using Resources = AssetsTest;

// Takes the id enum from the type of the row's own Id field, so a manager is enough to call it.
// Each enumerator except None must have a row. Failures do not stop the loop, so one run reports
// all the gaps, with the row type and the id.
template <class TConfig> void ExpectRowForEveryId(const CResourceManagerBase<TConfig>& manager) {
    using Id = decltype(TConfig::Id);
    for (const Id id : EnumValues<Id>()) {
        EXPECT_TRUE(id == Id::None || manager.GetConfig(id, false)) << TypeName(typeid(TConfig)) << " " << EnumName(id);
    }
}

// Runs the same check for each enum in the pack. The value 0 is let through without a name, as it
// is the "none" or default entry. The message uses EnumName, which gives the enumerator, because
// the name under test may be the thing that is empty.
template <class... Ids> void ExpectEveryIdNamed() {
    const auto check = [](const auto& ids) {
        for (const auto id : ids) {
            EXPECT_TRUE(ToUnderlying(id) == 0 || !NameOf(id).empty()) << EnumName(id);
        }
    };
    (check(EnumValues<Ids>()), ...);
}

TEST_F(Resources, EveryIdHasItsRowAndItsName) {
    const CResources& all = *resources;
    // std::tie builds a tuple of references, so no manager is copied, and std::apply spreads it
    // over the template. Adding a manager to this list is all it takes to have its ids checked.
    std::apply([](const auto&... managers) { (ExpectRowForEveryId(managers), ...); },
               std::tie(all.AudioClips, all.SceneCameras, all.CityBuildings, all.Materials, all.NameTagBuildingStates,
                        all.Regions, all.Vehicles, all.WorldBuildings, all.Customers, all.Roads, all.Dispatchers,
                        all.Factories, all.Challenges, all.TrafficComponents, all.TrafficEnviro, all.Currencies,
                        all.StoryProgressionRequirements, all.MessageTypes, all.CommunityBannerTypes, all.Continents,
                        all.PlayerFrames, all.PlayerIcons, all.MenuDescriptions, all.WeekendEventBonuses,
                        all.LiveEvents, all.TrafficParticles, all.DailyRewards, all.Passes, all.StandaloneMiniGame));
    ExpectEveryIdNamed<EMaterialId, ECurrency, ECityBuildingId, ECustomer, EVehicleId, EFactoryBuildingId,
                       EWorldBuildingId, EDispatcher, ERegion, ELiveEvent>();
    // Crates are not in the list above, so an id without a crate row passes. Only rows that exist
    // are checked for a name.
    for (const CConfigCrate* crate : all.Crates.GetAllConfigs()) {
        EXPECT_NE(crate->Name(), "") << EnumName(crate->Id);
    }
    for (const CConfigMenuDescription* page : all.MenuDescriptions.GetAllConfigs()) {
        for (const CDescriptionItem& item : page->items) {
            EXPECT_TRUE(CTranslation::Instance().KeyExists(item.LocalizationKey)) << item.LocalizationKey;
        }
    }
    for (const CConfigCurrency* currency : all.Currencies.GetAllConfigs()) {
        for (const auto placement : EnumValues<ECurrencySpritePlacement>()) {
            EXPECT_TRUE(placement == ECurrencySpritePlacement::None || currency->GetSpriteForPlacement(placement));
        }
    }
}

TEST_F(Resources, ThePagesTellFromWhichLevelTheyHold) {
    // Each text is paired with the constant that really sets the level, so changing the constant
    // without rewording the text fails here.
    const std::pair<const char*, int> cases[] = {
        {"MenuDescription.WarehouseIncrease.1", CConfigStaticCityBuildings::BuildingsMenuUnlockLevel},
        {"MenuDescription.WarehouseIncrease.2", CConfigStaticGame::SpecialItemsUnlockLevel},
        {"MenuDescription.VehicleRepair.1", CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel},
        {"MenuDescription.Evolution.2", CConfigStaticVehicleEvolution::MinEvolutionLevel},
    };
    for (const auto& [caption, level] : cases) {
        // The comma belongs to the search: without it, "level 5" would also be found in "level
        // 50".
        EXPECT_THAT(Tr(caption), testing::HasSubstr(Format("level {0},", level)));
    }
}

TEST_F(Resources, EveryAssetCanBeMade) {
    for (const std::string& name : AssetCatalog::Current().NamesIn("CoreSingleton")) {
        // The art's own tests paint every building and vehicle, which takes long.
        const bool isCostly = name.starts_with("Building_") || name.starts_with("Vehicle_");
        // Of the costly assets only those with "_Classic" or "Titanic" in their names are made, as
        // samples. A name such as "Vehicle_X_Classic" is therefore built, while "Vehicle_X" is
        // skipped.
        if (name == "BaseGame" ||
            (isCostly && name.find("_Classic") == std::string::npos && name.find("Titanic") == std::string::npos)) {
            continue;
        }
        // The catalogue entry is a factory, so calling it is part of the test. If it yields an
        // empty list, at(0) throws instead of reading past the end.
        const Asset asset = (*AssetCatalog::Current().Find("CoreSingleton", name))().at(0);
        ASSERT_TRUE(asset) << name;
        // Assets of other kinds only have to exist. Templates are also instantiated, since
        // building the object can fail on its own, and destroyed at once so that objects do not
        // pile up over the loop.
        if (const AnyTemplate source = asset.As<GameObject>()) {
            source.InstantiateObject().DestroyNow();
        }
    }
}

TEST_F(Resources, PicturesComeInTheSizeAskedForAndAreKept) {
    EXPECT_FLOAT_EQ(SpriteOf(EMaterialId::Coal, EImageSize::Xs)->Size().y, 56);
    EXPECT_FLOAT_EQ(SpriteOf(EMaterialId::Coal, EImageSize::L_or_Xl)->Size().y, 200);
    // The comparison is between sprites returned by two calls, not their pixels, so it holds only
    // if the first result is kept and handed out again.
    EXPECT_EQ(SpriteOf(EMaterialId::Coal), SpriteOf(EMaterialId::Coal));
    // The overloads differ for a size of None: a material gives null, while a currency throws.
    EXPECT_EQ(SpriteOf(EMaterialId::Coal, EImageSize::None), nullptr);
    EXPECT_THROW(SpriteOf(ECurrency::SoftCurrency, EImageSize::None), Exception);
}

TEST_F(Resources, AMissingRowIsLoggedOnlyWhenAsked) {
    EXPECT_EQ(resources->Regions.GetConfig(ERegion::None, false), nullptr);
    EXPECT_EQ(resources->DailyRewards.GetConfig(ERewardId::ScrewBox), nullptr);
    EXPECT_THROW(resources->Regions[ERegion::None], Exception);

    // Expected errors start only here, so the lookups above are meant to stay quiet. Of the four
    // ways to ask, GetConfig returns null, the index operator throws, and SpriteOf logs and then
    // returns null.
    const ExpectedErrors expected({"Config with None is not present"});
    EXPECT_EQ(SpriteOf(ERegion::None), nullptr);
}

TEST_F(Resources, RowsAreDerivedFromTheTables) {
    EXPECT_EQ(resources->Materials[EMaterialId::TrainAxle3].evolutionGroup, EEvolutionGroup::TrainAxle);
    EXPECT_EQ(resources->Materials[EMaterialId::Coal].evolutionGroup, EEvolutionGroup::None);
    EXPECT_TRUE(resources->Continents[EContinent::Continent2_Europe].HaveRegion(ERegion::Region4));
    EXPECT_FALSE(resources->Continents[EContinent::Continent2_Europe].HaveRegion(ERegion::Region3));
    EXPECT_NE(resources->SpecialOffers[EProductId::SpecialOffer_Titanic].vehicleId, EVehicleId::None);
    EXPECT_TRUE(resources->TrafficEnviro.GetConfigs(ETrafficVehicleType::Helicopter).empty());

    // A loop that is cut short or padded would click.
    const auto& clip = resources->AudioClips[EAudioSound::Truck].clips.at(0);
    EXPECT_EQ(clip->Samples().size(), SoundCatalogue::Render(*SoundCatalogue::Find(EAudioSound::Truck)).size());
}

TEST_F(Resources, OnlyACrateThatHoldsNothingElseNamesARarity) {
    // ERarity::None is a regular answer, given for crates such as PremiumVehicleBox, so callers
    // cannot count on getting a rarity.
    for (const auto& [crate, rarity] : {std::pair{ERewardId::VehicleBox, ERarity::None},
                                        {ERewardId::PremiumVehicleBox, ERarity::None},
                                        {ERewardId::AdvancedScrewBox, ERarity::None},
                                        {ERewardId::EpicVehicleBox, ERarity::Epic},
                                        {ERewardId::LegendaryVehicleBox, ERarity::Legendary}}) {
        EXPECT_EQ(resources->Crates[crate].OnlyRarity(), rarity) << EnumName(crate);
    }
}

TEST_F(Resources, AnEventsPictureServesTheOrdersOfItsMask) {
    using Order = ELiveEventOrderIndex;
    CConfigLiveEvent event;
    // One picture is entered under a mask of two orders, so the lookup has to test for an
    // overlapping bit instead of equality.
    event.frameTrayIcon = {{Order::First | Order::Third, resources->LiveEvents[ELiveEvent::Easter].mainIcon}};

    EXPECT_TRUE(event.TryGetFrameTrayIcon(Order::Third));
    // Order None also finds the picture, although the mask does not name it. Second, a real order
    // outside the mask, throws.
    EXPECT_TRUE(event.TryGetFrameTrayIcon(Order::None));
    EXPECT_THROW(event.TryGetFrameTrayIcon(Order::Second), Exception);
    EXPECT_THROW(event.SmallEventBanner(Order::First), Exception);
    // The flag declares that the picture is left out on purpose: the same lookup for Second that
    // threw above now returns an empty result.
    event.noFrameTrayIcon = true;
    EXPECT_FALSE(event.TryGetFrameTrayIcon(Order::Second));
}

// Fails only if something throws or logs on the way, for instance an event without a banner, since
// SmallEventBanner throws when none is set. Otherwise its result is the picture, which is there to
// be looked at.
TEST_F(Resources, Gallery) {
    Driver game([](GameObject& screen) {
        const CResources& all = CResources::Instance();
        const auto page = kit::Node(screen).Box("Page").Fill().Paint(theme::Panel, 0).Column().Pad(theme::Gap);
        const auto banners = page.Box("Banners").Grid({252, 84}, theme::Gap, 7);
        for (const CConfigLiveEvent* event : all.LiveEvents.GetAllConfigs()) {
            // Only the banner for the first order is drawn, so pictures that serve later orders
            // alone do not appear.
            banners.Box("Banner").Add<Image>(event->SmallEventBanner(ELiveEventOrderIndex::First));
        }
        const auto icons = page.Box("Icons").Grid(Vec2(theme::IconLarge), theme::Gap, 18);
        for (const CConfigChallenge* challenge : all.Challenges.GetAllConfigs()) {
            icons.Icon("Challenge", theme::IconLarge, challenge->BgSprite());
        }
        for (const CConfigCurrency* currency : all.Currencies.GetAllConfigs()) {
            icons.Icon("Amount", theme::IconLarge, currency->GetSprite(EImageSize::S_or_M));
        }
        for (const SBundleLink& link : all.GetBundleLinks()) {
            icons.Icon("Icon", theme::IconLarge, LoadSprite(link));
        }
    });
    game.Shot("configured-art");
}

} // namespace

} // namespace tramvik
