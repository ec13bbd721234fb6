/*
 * Holds the table that ties each sidebar kind to its currency, its particles and the place it is
 * kept, and looks up rows in it. The sidebar item relies on it to choose pictures, the number and
 * sound of particles, and the balance to display. Kinds with ECurrency::None get their value and
 * sound from separate branches in the item, so a new row of that sort needs a branch in ShownValue
 * too. Without one, the default case would ask for the amount of None.
 */
#include "ui/hud/sidebar/SidebarCurrencyType.h"

#include "platform/base/Format.h"

namespace tramvik {

// The array is static, so the span and references into it stay valid after the call. Particle
// kinds are not unique: Frame and Avatar both use Frames, and Materials and MaterialsGrouped both
// use Materials, so a row cannot be found by its particles alone.
std::span<const SSidebarKind> SSidebarKind::All() {
    using enum ESidebarCurrencyType;
    using C = ECurrency;
    using P = EParticleModule;
    // clang-format off
    static constexpr SSidebarKind kinds[] = {
        // type                       currency                        particles                       home
        {SoftCurrency,                C::SoftCurrency,                P::SoftCurrency,                "🏦"},
        {HardCurrency,                C::HardCurrency,                P::HardCurrency,                "🏦"},
        {SoftKey,                     C::SoftKey,                     P::SilverKeys,                  "🛒"},
        {HardKey,                     C::HardKey,                     P::GoldKeys,                    "🛒"},
        {Screw1,                      C::CommonScrew,                 P::CommonScrew,                 "🚚"},
        {Screw2,                      C::UncommonScrew,               P::UncommonScrew,               "🚚"},
        {Screw3,                      C::RareScrew,                   P::RareScrew,                   "🚚"},
        {Screw4,                      C::EpicScrew,                   P::EpicScrew,                   "🚚"},
        {Screw5,                      C::LegendaryScrew,              P::LegendaryScrew,              "🚚"},
        {TransportToken,              C::TransportToken,              P::TransportTokens,             "🎟️"},
        {LeagueCoins,                 C::LeagueCoin,                  P::LeagueCoins,                 "🏆"},
        {EventToken,                  C::EventToken,                  P::EventTokens,                 nullptr},
        {SkipItToken,                 C::SkipItToken,                 P::SkipIts,                     "🎬"},
        {MiniGameHammer,              C::MiniGameSafesHammer,         P::MiniGameHammers,             nullptr},
        {Dispatcher,                  C::None,                        P::Dispatchers,                 "📋"},
        {LeaguePoints,                C::None,                        P::LeaguePoints,                "🏅"},
        {Frame,                       C::None,                        P::Frames,                      "🏢"},
        {Materials,                   C::None,                        P::Materials,                   "📦"},
        {Avatar,                      C::None,                        P::Frames,                      "🏢"},
        {MaterialsGrouped,            C::None,                        P::Materials,                   "🏭"},
        {WeekendCityBuildingPoint,    C::None,                        P::WeekendBuildingToken,        "🎉"},
        {WeekendLevelUpPoint,         C::None,                        P::WeekendLevelUp,              "🎉"},
        {MiniGameDrill,               C::MiniGameSafesDrill,          P::MiniGameDrill,               nullptr},
        {MiniGameBomb,                C::MiniGameSafesBomb,           P::MiniGameBomb,                nullptr},
        {MiniGameLightning,           C::MiniGameSafesLightning,      P::MiniGameLightning,           nullptr},
        {TradeCoin,                   C::TradeCoin,                   P::TradeCoins,                  "⚖️"},
        {MiniGameMiningDrill,         C::MiniGameMiningDrill,         P::MiniGameMiningDrill,         nullptr},
        {MiniGameMiningDynamite,      C::MiniGameMiningDynamite,      P::MiniGameMiningDynamite,      nullptr},
        {MiniGameMiningPickaxe,       C::MiniGameMiningPickaxe,       P::MiniGameMiningPickaxe,       nullptr},
        {DeliveryNegotiationPatience, C::DeliveryNegotiationPatience, P::DeliveryNegotiationPatience, "🤝"},
        {StandaloneMiniGameToken,     C::StandaloneMiniGameToken,     P::StandaloneMiniGameToken,     "🤝"},
    };
    // clang-format on
    return kinds;
}

const SSidebarKind& SSidebarKind::Of(ESidebarCurrencyType type) {
    const auto kinds = All();
    // Searches by type because the position of a row does not follow from the enum value. None and
    // GenericCurrency have no row, so MiniGameDrill, with value 24, sits at index 22. The scan
    // covers 31 short rows.
    const auto kind = std::ranges::find(kinds, type, &SSidebarKind::type);
    if (kind == kinds.end()) {
        // Also reached by an enum value that was added without a row, and then as soon as an item
        // is started with it.
        throw Exception(Format("The sidebar cannot show {0}", type));
    }
    // Points into the static table, so callers may keep the reference.
    return *kind;
}

} // namespace tramvik
