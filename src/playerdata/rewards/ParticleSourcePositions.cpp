/*
 * Maps each kind of reward particle to the place on screen where it starts. A caller fills the map
 * with one default or kind by kind, may lay another map over it, and then looks a source up by
 * kind or by currency. A currency is first turned into its kind through a fixed table.
 */
#include "playerdata/rewards/ParticleSourcePositions.h"

#include "platform/canvas/RectTransform.h"

namespace tramvik {

// The table is built on the first call and shared by later ones. A new currency needs a row here,
// or it gets None and shows no particles of its own.
EParticleModule CParticleSourcePositions::FindParticles(ECurrency currency) {
    static const OrderedMap<ECurrency, EParticleModule> kinds = {
        {ECurrency::HardCurrency, EParticleModule::HardCurrency},
        {ECurrency::SoftCurrency, EParticleModule::SoftCurrency},
        {ECurrency::CommonScrew, EParticleModule::CommonScrew},
        {ECurrency::UncommonScrew, EParticleModule::UncommonScrew},
        {ECurrency::RareScrew, EParticleModule::RareScrew},
        {ECurrency::EpicScrew, EParticleModule::EpicScrew},
        {ECurrency::LegendaryScrew, EParticleModule::LegendaryScrew},
        {ECurrency::SoftKey, EParticleModule::SilverKeys},
        {ECurrency::HardKey, EParticleModule::GoldKeys},
        {ECurrency::TransportToken, EParticleModule::TransportTokens},
        {ECurrency::LeagueCoin, EParticleModule::LeagueCoins},
        {ECurrency::EventToken, EParticleModule::EventTokens},
        {ECurrency::SkipItToken, EParticleModule::SkipIts},
        {ECurrency::MiniGameSafesHammer, EParticleModule::MiniGameHammers},
        {ECurrency::MiniGameSafesLightning, EParticleModule::MiniGameLightning},
        {ECurrency::MiniGameSafesBomb, EParticleModule::MiniGameBomb},
        {ECurrency::MiniGameSafesDrill, EParticleModule::MiniGameDrill},
        {ECurrency::StandaloneMiniGameToken, EParticleModule::StandaloneMiniGameToken},
    };
    return kinds.GetOr(currency, EParticleModule::None);
}

CParticleSourcePositions::CParticleSourcePositions(RectTransform* defaultSource) {
    for (const EParticleModule kind : EnumValues<EParticleModule>()) {
        Add(kind, defaultSource);
    }
}

// A later source for the same kind replaces the earlier one, so specific places can be added after
// a default.
void CParticleSourcePositions::Add(EParticleModule kind, RectTransform* source) {
    sources.Set(kind, source);
}

// Kinds that the other map lacks keep their present source.
void CParticleSourcePositions::Merge(const Map& other) {
    for (const auto& [kind, source] : other) {
        sources.Set(kind, source);
    }
}

} // namespace tramvik
