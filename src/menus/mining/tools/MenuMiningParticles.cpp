#include "menus/mining/tools/MenuMiningParticles.h"

#include "art/kit/Machinery.h"
#include "art/kit/Node.h"
#include "art/models/Palette.h"
#include "core/assets/Looks.h"
#include "menus/liveevent/minigame/MiniGameBombAnimation.h"
#include "menus/mining/board/MiningBoard.h"
#include "menus/mining/board/MiningCellCard.h"
#include "playerdata/mining/MiniGameMiningBiomeFacade.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

namespace {

using Emitters = std::vector<ParticleSettings>;

struct SRubble {
    EMiningCellType type;
    Color chunks;
    Color dust;
};

constexpr SRubble Rubbles[] = {
    {EMiningCellType::Clay, palette::Wood, palette::Sand},
    {EMiningCellType::GoldenVein, palette::Yellow, palette::Lamp},
    {EMiningCellType::Rock, palette::Grey, palette::Concrete},
    {EMiningCellType::DurableRock, palette::Slate, palette::Grey},
    {EMiningCellType::RandomReward, palette::Gold, palette::Cream},
    {EMiningCellType::ExplosionGas, palette::Lime, palette::Green},
};

ParticleSettings Chunks(Color color, int count) {
    ParticleSettings chunks = machinery::Chips(color);
    chunks.bursts = {{0, count}};
    chunks.speed = {200.f, 520.f};
    chunks.size = {12.f, 30.f};
    chunks.stretch = 0.75f;
    return chunks;
}

/// As fast as the cells below it break.
Emitters Drilling() {
    constexpr float CellsPerSecond = 10;
    constexpr float Seconds = 0.75f;
    ParticleSettings drill{.duration = 0.1f,
                           .rateOverTime = 0,
                           .bursts = {{0, 1}},
                           .shape = {.angle = 0},
                           .life = Seconds,
                           .speed = -CellsPerSecond * miningBoard::BlockSize,
                           .size = 130.f,
                           .colorOverLife = Gradient::Fade(0.05f, 0.85f),
                           .sprite = SpriteOf(ECurrency::MiniGameMiningDrill)};
    return {drill, CMiniGameBursts::SoftSparks(palette::Orange)};
}

Vec3 MiddleOf(const CMiningCellCard& card) {
    return CRectTransformExtensions::WorldSpaceCenterPosition(card.GetRectTransform());
}

} // namespace

CMenuMiningParticles& CMenuMiningParticles::Build(GameObject& root) {
    constexpr int AtOnce = 3;
    auto& particles = root.Add<CMenuMiningParticles>();
    const kit::Node board(root);
    const auto makeBursts = [&](const char* name, const Emitters& emitters, float seconds) {
        return Ref<CMiniGameBursts>(board.Part<CMiniGameBursts>(name, emitters, seconds, AtOnce));
    };
    for (const SRubble& rubble : Rubbles) {
        particles.breaks[rubble.type] =
            makeBursts("Breaks", {CMiniGameBursts::Dust(rubble.dust), Chunks(rubble.chunks, 18)}, 0.8f);
    }
    particles.hits = makeBursts("Hits", {Chunks(palette::Concrete, 7)}, 0.8f);
    particles.drills = makeBursts("Drills", Drilling(), 0.9f);
    for (int i = 0; i < AtOnce; ++i) {
        particles.explosions.push_back(board.Part<CMiniGameBombAnimation>("Explosion").Size(0, 0).At(anchor::Center));
    }
    return particles;
}

void CMenuMiningParticles::PlayCellBreakParticle(const CMiningCellCard& card, bool canMoveParticle) {
    CMiniGameUiParticle& particle = breaks.at(card.Data().Type())->Play(MiddleOf(card));
    if (canMoveParticle) {
        particle.MoveUp();
    }
}

void CMenuMiningParticles::PlayHit(const CMiningCellCard& card) {
    hits->Play(MiddleOf(card));
}

void CMenuMiningParticles::PlayExplosion(const CMiningCellCard& card) {
    explosions[nextExplosion]->Animate(MiddleOf(card));
    nextExplosion = (nextExplosion + 1) % explosions.size();
}

void CMenuMiningParticles::PlayDrill(const CMiningCellCard& highest) {
    drills->Play(MiddleOf(highest));
}

void CMenuMiningParticles::Stop() {
    hits->Stop();
    drills->Stop();
    for (const auto& [type, bursts] : breaks) {
        bursts->Stop();
    }
}

} // namespace tramvik
