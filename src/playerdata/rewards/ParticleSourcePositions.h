#pragma once

#include "platform/base/Enum.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class RectTransform;

/// The kinds of particle that fly to the status bar.
// clang-format off
TRAMVIK_ENUM(EParticleModule, int,
    None = 0, Exp = 1, SoftCurrency = 2, HardCurrency = 3, SilverKeys = 4, GoldKeys = 5, Materials = 6,
    CommonScrew = 7, UncommonScrew = 8, RareScrew = 9, EpicScrew = 10, LegendaryScrew = 11,
    WarehouseUpgradeCoins = 12, TransportTokens = 13, HardCurrencySplash = 14, Dispatchers = 15, Buildings = 16,
    LeagueCoins = 17, LeaguePoints = 18, EventTokens = 19, Frames = 20, SpecialItems = 21, SkipIts = 22,
    WeekendBuildingToken = 23, WeekendLevelUp = 24, TradeCoins = 25, MiniGameHammers = 26, MiniGameBomb = 27,
    MiniGameLightning = 28, MiniGameDrill = 29, MiniGameMiningGold = 30, MiniGameMiningPickaxe = 31,
    MiniGameMiningDrill = 32, MiniGameMiningDynamite = 33, DeliveryNegotiationPatience = 34,
    StandaloneMiniGameToken = 35)
// clang-format on

/// Where each kind of particle of a reward starts.
class CParticleSourcePositions {
public:
    using Map = OrderedMap<EParticleModule, Ref<RectTransform>>;

    /// `None` for a currency that has no particles.
    static EParticleModule FindParticles(ECurrency currency);

    CParticleSourcePositions() = default;
    /// Every kind starts there.
    explicit CParticleSourcePositions(RectTransform* defaultSource);
    explicit CParticleSourcePositions(Map positions) : sources(std::move(positions)) {}

    void Add(EParticleModule kind, RectTransform* source);
    /// The other's entries win.
    void Merge(const Map& other);
    void Merge(const CParticleSourcePositions& other) { Merge(other.sources); }

    /// Null when there is none, or it has been destroyed.
    RectTransform* GetSourceForParticle(EParticleModule kind) const { return sources.GetOr(kind).Get(); }
    RectTransform* GetSourceForParticle(ECurrency currency) const {
        return GetSourceForParticle(FindParticles(currency));
    }

private:
    Map sources;
};

} // namespace tramvik
