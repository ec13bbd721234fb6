#pragma once

#include "platform/animation/Curve.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

class CSheetCell;
class Image;

/// One flying icon: it pops out of a point, lingers, and flies to a target.
class CUiSheetParticle : public UiComponent {
public:
    struct SMinMax {
        /// A new draw each time.
        float Value() const;

        float Min = 0;
        float Max = 0;
    };

    /// A wobble whose strength follows one of the curves over a phase.
    struct SPerlin {
        std::vector<Curve> curves;
        float magnitude = 0;
        float speed = 0;
    };

    /// How particles move; each draws its own values and one curve of each kind. As it comes, a burst of coins.
    struct SSettings {
        SMinMax initialRotationMinMax{-35, 35};
        SMinMax popTargetRotationMinMax{-12, 12};
        SMinMax popDurationMinMax{0.25f, 0.38f};
        std::vector<Curve> popAlphaCurves{Curve{{0, 0}, {0.3f, 1}}};
        std::vector<Curve> popScaleCurves{Curve{{0, 0.3f}, {0.6f, 1}}, Curve{{0, 0.5f}, {0.8f, 1}}};
        std::vector<Curve> popMoveSpeedCurves{Curve{{0, 0, 2.6f, 2.6f}, {1, 1, 0, 0}}};
        /// In canvas units.
        SMinMax stayDistanceMinMax{50, 150};
        SMinMax stayTimeMinMax{0.08f, 0.22f};
        SMinMax moveDurationMinMax{0.45f, 0.62f};
        std::vector<Curve> moveSpeedCurves{Curve{{0, 0, 0, 0}, {1, 1, 2.4f, 2.4f}}, Curve{{0, 0, 0, 0}, {1, 1, 3, 3}}};
        std::vector<Curve> moveScaleCurves{Curve{{0, 1}, {0.6f, 1}, {1, 0.6f}}};

        bool usePerlin = true;
        SPerlin popPerlin{{Curve{{0, 0}, {1, 1}}}, 14, 2};
        SPerlin stayPerlin{{Curve::Constant(1)}, 14, 2};
        SPerlin movePerlin{{Curve{{0, 1}, {1, 0}}}, 14, 2};

        /// Turns the picture's right side into the direction of flight.
        bool useLookat = false;
        float lerpSpeed = 0.01f;

        /// When false, the sprite is a sheet whose columns are the frames.
        bool useAtlas = true;
        bool updateUvs = true;
        int columns = 1;
        int rows = 1;
        /// Counted from 1, at the bottom.
        int rowToDisplay = 1;
        float fps = 30;
    };

    /// A particle with an image of this size.
    static CUiSheetParticle& Build(GameObject& root, const SpritePtr& sprite, Vec2 size);
    /// Takes the first image below it.
    void Init();

    /// Starts a flight. `scale` is the world size of a canvas unit.
    void Refresh(double time, Vec3 from, Transform* to, float scale);
    /// False once the flight is over; the object is then inactive.
    bool UpdateParticle(double currentTime, float deltaTime);
    void SetForceBlendOutTime(float duration, double time);
    void SetSprite(const SpritePtr& sprite, bool setNativeSize);
    /// Multiplies the durations of the flights that follow.
    void SetMoveSpeedMod(float mod) { moveSpeedMod = mod; }

    /// Not to be replaced during a flight.
    std::shared_ptr<const SSettings> settings = DefaultSettings();

private:
    static std::shared_ptr<const SSettings> DefaultSettings();

    void DrawCurvesAndRotations();
    void UpdateTargetPosition();
    void UpdateUvs(double time);
    void LookAhead(float deltaTime);
    void Pop(float elapsed, double now);
    void Move(float elapsed, double now);
    void SetAlpha(float alpha, double now);
    void Wobble(const SPerlin& perlin, float strength, float elapsed);

    Ref<Image> image;
    Ref<CSheetCell> cell;
    Ref<Transform> targetObject;
    Vec3 start{0};
    Vec3 stayPos{0};
    Vec3 lastKnownTargetPos{0};
    Vec2 currentMoveDir{0};
    Vec2 targetMoveDir{0, 1};
    double startTime = 0;
    float popDuration = 0;
    float stayDuration = 0;
    float moveDuration = 0;
    float initialRotation = 0;
    float popTargetRotation = 0;
    const Curve* popCurve = nullptr;
    const Curve* popAlphaCurve = nullptr;
    const Curve* popScaleCurve = nullptr;
    const Curve* moveCurve = nullptr;
    const Curve* moveScaleCurve = nullptr;
    const Curve* popPerlinCurve = nullptr;
    const Curve* stayPerlinCurve = nullptr;
    const Curve* movePerlinCurve = nullptr;
    float randomPerlinStart = 0;
    Vec2 perlinStartValue{0};
    int randomOffset = 0;
    float currentAlpha = 1;
    /// Negative for none.
    float forcedBlendOutTimeDuration = -1;
    double forcedBlendOutStartTime = 0;
    float moveSpeedMod = 1;
};

} // namespace tramvik
