#include "menus/mining/tools/MenuMiningParticles.h"

#include "art/kit/Machinery.h"
#include "art/kit/Node.h"
#include "art/models/Palette.h"
#include "core/assets/Looks.h"
#include "menus/mining/board/MiningBoard.h"
#include "menus/mining/board/MiningCellCard.h"
#include "menus/safes/grid/MiniGameBombAnimation.h"
#include "platform/scene/Time.h"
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

ParticleSettings Dust(Color color) {
    ParticleSettings dust = machinery::Smoke(color);
    dust.duration = 0.1f;
    dust.rateOverTime = 0;
    dust.bursts = {{0, 5}};
    dust.life = {0.4f, 0.6f};
    dust.size = {70.f, 120.f};
    return dust;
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
    ParticleSettings sparks = machinery::Sparks(palette::Orange);
    sparks.speed = {260.f, 620.f};
    sparks.size = {16.f, 30.f};
    sparks.sprite = nullptr;
    return {drill, sparks};
}

} // namespace

CMenuMiningParticles& CMenuMiningParticles::Build(GameObject& root) {
    constexpr int PoolSize = 3;
    auto& particles = root.Add<CMenuMiningParticles>();
    const auto makePool = [&](const char* name, const Emitters& emitters, float seconds) {
        return std::make_unique<Pool>(
            Template<CMiniGameUiParticle>(name, &CMiniGameUiParticle::Build, emitters, seconds), PoolSize, root);
    };
    for (const SRubble& rubble : Rubbles) {
        particles.breaks[rubble.type] = makePool("Break", {Dust(rubble.dust), Chunks(rubble.chunks, 18)}, 0.8f);
    }
    particles.hits = makePool("Hit", {Chunks(palette::Concrete, 7)}, 0.8f);
    particles.drills = makePool("Drilling", Drilling(), 0.9f);
    for (int i = 0; i < PoolSize; ++i) {
        particles.explosions.push_back(
            kit::Node(root).Part<CMiniGameBombAnimation>("Explosion").Size(0, 0).At(anchor::Center));
    }
    return particles;
}

void CMenuMiningParticles::PlayCellBreakParticle(const CMiningCellCard& card, bool canMoveParticle) {
    CMiniGameUiParticle& particle = Play(*breaks.at(card.Data().Type()), card);
    if (canMoveParticle) {
        particle.MoveUp();
    }
}

void CMenuMiningParticles::PlayHit(const CMiningCellCard& card) {
    Play(*hits, card);
}

void CMenuMiningParticles::PlayExplosion(const CMiningCellCard& card) {
    explosions[nextExplosion]->Animate(CRectTransformExtensions::WorldSpaceCenterPosition(card.GetRectTransform()));
    nextExplosion = (nextExplosion + 1) % explosions.size();
}

void CMenuMiningParticles::PlayDrill(const CMiningCellCard& highest) {
    Play(*drills, highest);
}

CMiniGameUiParticle& CMenuMiningParticles::Play(Pool& pool, const CMiningCellCard& card) {
    CMiniGameUiParticle& particle = pool.Get().item;
    particle.SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(card.GetRectTransform()));
    if (!cleanup) {
        cleanup = StartRoutine(Cleanup());
    }
    return particle;
}

Routine CMenuMiningParticles::Cleanup() {
    bool isAnyPlaying = true;
    const auto returnEnded = [&](Pool& pool) {
        for (CMiniGameUiParticle* particle : pool.UsedItems()) {
            if (particle->EndTime < Time::Now()) {
                pool.Return(*particle);
            }
        }
        isAnyPlaying = isAnyPlaying || !pool.AllInstancesInactive();
    };
    while (isAnyPlaying) {
        co_await WaitSeconds(0.25f);
        isAnyPlaying = false;
        ForEachPool(returnEnded);
    }
}

void CMenuMiningParticles::ForEachPool(FunctionRef<void(Pool&)> action) {
    action(*hits);
    action(*drills);
    for (const auto& [type, pool] : breaks) {
        action(*pool);
    }
}

void CMenuMiningParticles::Stop() {
    ForEachPool([](Pool& pool) { pool.ReturnAllRunningInstances(); });
    StopRoutine(cleanup);
}

} // namespace tramvik
