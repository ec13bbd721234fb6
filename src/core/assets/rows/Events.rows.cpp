/*
 * Turns small tables of looks into the rows of live events, weekend bonuses, daily rewards and
 * passes, and adds those of one mini-game. `WriteLiveEvents` derives the icons, banners,
 * backdrops, hall and parade of an event from a single table entry. The banner, hall and parade
 * are only registered there, as lambdas that call the builders above once the asset is loaded.
 * Those lambdas refer back to the table entry, which works because the tables are constants that
 * live as long as the program.
 */
#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingModels.h"
#include "art/models/Palette.h"
#include "art/pictures/Pictures.h"
#include "art/pictures/Posters.h"
#include "art/theme/Theme.h"
#include "city/structures/LiveEventBuildingMediator.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/rows/ConfigAuthor.h"
#include "platform/base/Lists.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

namespace {

// The emoji becomes the icons and the small banner, and the colour tints the backdrops, the big
// banner and the hall. The emblem is used by the hall alone, and reaches the big banner because
// the hall is painted there.
struct SLiveEventLook {
    ELiveEvent id;
    std::string_view emoji;
    Color color;
    Emblem emblem;
};

// The banner sizes serve the live events and the mini-game's premium pass alike.
constexpr Int2 SmallBannerSize{480, 160};
constexpr Int2 BigBannerSize{640, 300};
constexpr Vec2 EventHallFootprint{6, 5};

// clang-format off
constexpr SLiveEventLook LiveEventLooks[] = {
    {ELiveEvent::Halloween,           "🎃", palette::Purple,     Emblem::Pumpkin},
    {ELiveEvent::Christmas,           "🎄", palette::Red,        Emblem::Gift},
    {ELiveEvent::Winter,              "⛄", palette::Blue,       Emblem::Star},
    {ELiveEvent::StPatricksDay,       "🍀", palette::Needle,     Emblem::Clover},
    {ELiveEvent::Easter,              "🐣", palette::Pink,       Emblem::Gift},
    {ELiveEvent::Junkyard,            "🛞", palette::Terracotta, Emblem::Crane},
    {ELiveEvent::GoldRush,            "💰", palette::Brown,      Emblem::Star},
    {ELiveEvent::GemsOfHistory,       "🏺", palette::Maroon,     Emblem::Clock},
    {ELiveEvent::VisionaryInventions, "💡", palette::Navy,       Emblem::Rocket},
    {ELiveEvent::RescueSquad,         "🚒", palette::Orange,     Emblem::Cross},
    {ELiveEvent::MightyMachines,      "🚜", palette::Olive,      Emblem::Crane},
    {ELiveEvent::BigRigs,             "🚛", palette::Blue,       Emblem::Car},
    {ELiveEvent::NewYearsEve,         "🎆", palette::Navy,       Emblem::Rocket},
    {ELiveEvent::FreedomFight,        "🎖️", palette::Olive,      Emblem::Flag},
    {ELiveEvent::CivilServices,       "🚓", palette::Blue,       Emblem::Mast},
    {ELiveEvent::OilTramvik,          "🛢️", palette::Orange,     Emblem::Barrel},
    {ELiveEvent::WorldWar2,           "🪖", palette::Slate,      Emblem::Cannon},
    {ELiveEvent::SummerParadise,      "🏖️", palette::Teal,       Emblem::Palm},
    {ELiveEvent::PublicTransport,     "🚌", palette::Green,      Emblem::Clock},
    {ELiveEvent::PrisonTramvik,       "🚔", palette::Slate,      Emblem::Radar},
    {ELiveEvent::CityCleaners,        "🧹", palette::Green,      Emblem::Barrel},
    {ELiveEvent::AmbulanceRush,       "🚑", palette::Red,        Emblem::Cross},
    {ELiveEvent::ExtremeCargo,        "🏋️", palette::Terracotta, Emblem::Crate},
    {ELiveEvent::LumberjackTramvik,   "🪓", palette::Needle,     Emblem::Flag},
    {ELiveEvent::ExpressDelivery,     "📦", palette::Teal,       Emblem::Crate},
    {ELiveEvent::PowerGrid,           "⚡", palette::Navy,       Emblem::Mast},
    {ELiveEvent::ConstructionHeroes,  "👷", palette::Orange,     Emblem::Crane},
    {ELiveEvent::AutomotiveEmpire,    "🏎️", palette::Slate,      Emblem::Car},
};

// The colour goes into the row as it is and no backdrop is made from it. A bonus that is not
// listed here gets no row from `WriteLiveEvents`.
constexpr std::tuple<EWeekendEventBonus, std::string_view, Color> WeekendBonusLooks[] = {
    {EWeekendEventBonus::MoreScrewsFromVehicles,             "🔩", theme::Sky},
    {EWeekendEventBonus::ReducedHyperloop,                   "🚄", theme::Lilac},
    {EWeekendEventBonus::FreeDispatcher,                     "🧑‍✈️", theme::Mint},
    {EWeekendEventBonus::FasterDiscard,                      "🗑️", theme::Rose},
    {EWeekendEventBonus::MoreXp,                             "⭐", theme::Sky},
    {EWeekendEventBonus::TokenFrenzy,                        "🎟️", theme::Sand},
    {EWeekendEventBonus::FasterBuildingUpgrade,              "🔨", theme::Sand},
    {EWeekendEventBonus::FasterProductionInFactories,        "🏭", theme::Sky},
    {EWeekendEventBonus::FastTrack,                          "🚚", theme::Mint},
    {EWeekendEventBonus::HigherBuildingsInConstructionLimit, "🏗️", theme::Sand},
    {EWeekendEventBonus::FasterProductionInMail,             "📮", theme::Rose},
    {EWeekendEventBonus::FasterMailDelivery,                 "📨", theme::Lilac},
    {EWeekendEventBonus::BonusMailRewards,                   "📬", theme::Mint},
};

// Entries of one colour share a backdrop: `Vigor` and `WhiteHouse` are both `Sky`, so both rows
// link to the same picture.
constexpr std::tuple<EDailyReward, ERewardId, Color> DailyRewardLooks[] = {
    {EDailyReward::Vigor,                    ERewardId::DailyLoginVigor,                    theme::Sky},
    {EDailyReward::Horizon,                  ERewardId::DailyLoginHorizon,                  theme::Mint},
    {EDailyReward::EdgeValley,               ERewardId::DailyLoginEdgeValley,               theme::Lilac},
    {EDailyReward::AppreciationFreighter150, ERewardId::DailyLoginAppreciationFreighter150, theme::Rose},
    {EDailyReward::WhiteHouse,               ERewardId::DailyLoginWhiteHouse,               theme::Sky},
    {EDailyReward::LoyaltyExpress365,        ERewardId::DailyLoginLoyaltyExpress365,        theme::Sand},
};

// The teal of `StandaloneMiniGame` gives the same backdrop as the mini-game's `titleBg`, as both
// use the default size and no emoji.
constexpr std::pair<EPassType, Color> PassColors[] = {
    {EPassType::Transport,          theme::Navigate},
    {EPassType::LiveEvent,          theme::Special},
    {EPassType::League,             theme::Spend},
    {EPassType::StandaloneMiniGame, palette::Teal},
};
// clang-format on

BuildingLook HallOf(const SLiveEventLook& look) {
    // Used for the model in the city and for the banner, so that both show the same hall.
    return {buildings::FestivalHall, palette::White, look.color, look.emblem};
}

void BuildEventHall(GameObject& root, const SLiveEventLook& look) {
    CLiveEventBuilding::Build(root, BuildingModels::Generate(HallOf(look), EventHallFootprint, 3));
}

// Asks for the event's vehicles when the banner is painted, not when the row is written, so the
// vehicle configuration must be available at load time.
SpritePtr PaintEventBanner(const SLiveEventLook& look) {
    return PaintBanner(BuildEventScene(HallOf(look), CConfigStatic::Vehicles().GetVehicles(look.id)), look.color,
                       BigBannerSize);
}

/// The event's first few vehicles, side by side.
void BuildEventParade(GameObject& root, ELiveEvent liveEvent) {
    constexpr int MostShown = 3;
    constexpr float Spacing = 1.6f;
    constexpr float Length = 2;
    const auto vehicles = CConfigStatic::Vehicles().GetVehicles(liveEvent);
    // An event with fewer than three vehicles gets a shorter parade, and one without vehicles an
    // empty root.
    const int count = std::min(MostShown, CountOf(vehicles));
    for (int place = 0; place < count; ++place) {
        Transform& shown = AddModel(root, vehicles[place], Length).GetTransform();
        // Centres the row on the root. Three vehicles stand at -1.6, 0 and 1.6, two at -0.8 and
        // 0.8, and a single one at 0. The cast comes before the division by 2, as integers would
        // lose the half steps of an even count.
        shown.SetLocalPosition({Spacing * static_cast<float>(2 * place - count + 1) / 2, 0, 0});
        // Half a turn about the vertical axis, so that the vehicles face the other way than the
        // model does by default.
        shown.SetLocalEulerAngles({0, 180, 0});
    }
}

} // namespace

void CConfigAuthor::WriteLiveEvents() {
    using Place = ELiveEventGraphicsPlacement;
    // `look` has to stay a reference to the table entry. The lambdas below capture it by reference
    // and run long after the loop has ended, so a copy made for each round would be gone by then.
    for (const SLiveEventLook& look : LiveEventLooks) {
        // The stem of the names that belong to this event alone, as in `Event_Halloween_Banner`.
        // The icons and backdrops are named after their content instead and may be shared with
        // other rows.
        const std::string name = "Event_" + EnumName(look.id);
        auto& event = Add<CConfigLiveEvent>(look.id);
        event.themeColor = look.color;
        event.nameTagIcon = Icon(look.emoji, EImageSize::Xs);
        event.mainIcon = Icon(look.emoji, EImageSize::L_or_Xl);
        // Merely a backdrop with the emoji on it, while the big banner below paints a whole scene.
        event.smallBanner = {{.sprite = Backdrop(look.color, SmallBannerSize, look.emoji)}};
        event.bigBanner = {{.sprite = Link(name + "_Banner", [&look] { return PaintEventBanner(look); })}};
        event.frameTrayIcon = {{.sprite = Icon(look.emoji)}};

        // These names do not contain the event, so all events link to the same three pictures.
        // They are also the names that `WriteCurrencies` gives to this currency, and since it runs
        // first, its makers are the ones kept. Both paint the same picture, so the order does no
        // harm.
        const auto token = Images("Currency_EventToken", [] { return Pictures::Of(ECurrency::EventToken); });
        // Together the groups name each place except `None` exactly once, so a new place has to be
        // added to one of them. Positions 1 and 2 of `token` are `S_or_M` and `L_or_Xl`, in the
        // order that `Images` returns; the `Xs` token is not used here.
        event.otherGraphics = {
            {{Place::MainMenuButton, Place::Title}, Icon(look.emoji)},
            {{Place::TokenM}, token.at(1).spriteInBundle},
            {{Place::TokenL}, token.at(2).spriteInBundle},
            {{Place::ChallengesBg, Place::SideBarBg, Place::SpecialRewardBg, Place::ExtraRewardsSliderBg},
             Backdrop(look.color)},
            {{Place::RewardsBg, Place::RewardsGrid, Place::RewardsGlow, Place::ExtraRewardsBg},
             Backdrop(theme::Lighter(look.color, 0.6f))}};

        event.eventBuilding = Model(name + "_Hall", [&look](GameObject& root) { BuildEventHall(root, look); });
        // The lambda needs no vehicle list of its own: `BuildEventParade` looks the vehicles up by
        // the event's id while the model is being built.
        event.vehicleSetups = {
            {.VehiclesSetup = Model(name + "_Parade", [&look](GameObject& root) { BuildEventParade(root, look.id); })}};
    }
    for (const auto& [id, emoji, color] : WeekendBonusLooks) {
        auto& bonus = Add<CConfigWeekendMiniEventBonus>(id);
        bonus.icon = Icon(emoji);
        bonus.backgroundColor = color;
    }
}

void CConfigAuthor::WriteRewardTracks() {
    for (const auto& [id, reward, color] : DailyRewardLooks) {
        auto& daily = Add<CConfigDailyReward>(id);
        daily.rewardId = reward;
        daily.rewardBackgroundImage = Backdrop(color);
    }
    // Each pass type appears once in the table; one that is missing there would be left without a
    // row by this method.
    for (const auto& [id, color] : PassColors) {
        Add<CConfigPass>(id).passBackgroundImage = Backdrop(color);
    }

    // The icons and banners keep a view of this text beyond the end of the method. That works
    // because the view points to a literal and not to a local string.
    constexpr std::string_view Handshake = "🤝";
    auto& negotiation = Add<CConfigStandaloneMiniGame>(EStandAloneMiniGame::DeliveryNegotiation);
    negotiation.bigPremiumPassBanner = Backdrop(palette::Teal, BigBannerSize, Handshake);
    negotiation.smallPremiumPassBanner = Backdrop(palette::Teal, SmallBannerSize, Handshake);
    negotiation.bigMainIcon = Icon(Handshake, EImageSize::L_or_Xl);
    negotiation.smallMainIcon = Icon(Handshake, EImageSize::Xs);
    negotiation.mainMenuTrayIcon = Icon(Handshake);
    negotiation.titleBg = Backdrop(palette::Teal);
}

} // namespace tramvik
