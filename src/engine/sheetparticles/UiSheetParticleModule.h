#pragma once

#include "engine/events/Event.h"
#include "engine/sheetparticles/UiSheetParticle.h"
#include "platform/scene/Template.h"

namespace tramvik {

/// One arrival.
struct SParticleModuleData {
    std::string Guid;
    /// How many particles of that emission have arrived so far.
    int Step = 0;
};

/// Sends bursts of icons flying across the interface, and reports each arrival so that a counter can tick up.
class CUiSheetParticleModule : public UiComponent {
public:
    explicit CUiSheetParticleModule(Template<CUiSheetParticle> particle = {}) : particleTemplate(std::move(particle)) {}

    /// Sends `count` particles, spread over `overTime` seconds (0 for all at once), from a world point to `end`.
    /// Returns the emission's id. No callback comes before this returns, and `onComplete` comes exactly once.
    std::string Emit(int count, float overTime, Vec3 start, Transform* end,
                     const Action<const SParticleModuleData&>& onEmitCompleted = {},
                     const Action<const std::string&>& onComplete = {});
    /// Stops emitting and fades what is flying out; the emissions complete with that.
    void SetForcedBlendOut(float duration);
    /// True from a forced blend-out to the next `Emit`.
    bool BlendOutForced() const { return blendOutForced; }

    void SetSprite(const SpritePtr& sprite, bool includeRunning, bool setNativeSize);
    void SetMoveSpeedMod(float mod);

    Template<CUiSheetParticle> particleTemplate;
    bool useTimescale = false;

    CEvent<const SParticleModuleData&> OnParticleFinished;

protected:
    /// Builds a new particle, for a module that dresses them further.
    virtual CUiSheetParticle& CreateParticle();
    /// The free ones, and the flying ones if asked.
    std::vector<CUiSheetParticle*> Particles(bool includeRunning) const;

    void OnDestroy() override { OnParticleFinished.RemoveAllListeners(); }

private:
    struct CActiveModule {
        std::string Guid;
        Action<const SParticleModuleData&> OnEmitComplete;
        Action<const std::string&> OnAllEmitsCompleted;
        int TargetEmitCount = 0;
        int CurrentSpawnedCount = 0;
        int CurrentFinishedCount = 0;
        double startTime = 0;
        float overTime = 0;
        Vec3 start{0};
        Ref<Transform> end;
    };

    struct SRunningParticle {
        Ref<CUiSheetParticle> particle;
        std::shared_ptr<CActiveModule> module;
    };

    void LateUpdate() override;

    double Now() const;
    void Spawn(const std::shared_ptr<CActiveModule>& emission);
    CUiSheetParticle& TakeParticle();
    void Dress(CUiSheetParticle& particle) const;
    void UpdateParticles();
    void CompleteEmissions();

    std::vector<std::shared_ptr<CActiveModule>> emissions;
    std::vector<SRunningParticle> runningParticles;
    std::vector<Ref<CUiSheetParticle>> freeParticles;
    std::optional<SpritePtr> currentSprite;
    bool useNativeSize = false;
    float moveSpeedMod = 1;
    bool blendOutForced = false;
};

} // namespace tramvik
