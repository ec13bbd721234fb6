#pragma once

#include "platform/base/Enum.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"

namespace tramvik {

class CSmartArrowBase;
class CSmartArrowWorldContracts;
class CTutorialSmartArrowWorld;

/// The most important first.
TRAMVIK_ENUM(ESmartArrowType, int, None = 0, Tutorial = 1, StoryContracts = 2)

struct SArrowRequestShow {
    /// Clear of the name tag that stands on the target.
    static constexpr Vec2 DefaultOffset{0, 250};

    ESmartArrowType Type{};
    Vec3 Point{0};
    float Delay = 0;
    Vec2 ScreenSpaceOffset = DefaultOffset;
};

/// Shows one of the world map's two arrows at a time.
class CSmartArrowFacadeWorld final : public Trackable {
public:
    void Construct(CTutorialSmartArrowWorld& tutorialArrow, CSmartArrowWorldContracts& contractsArrow);

    /// Ignored while a more important arrow is active.
    void ShowAt(const SArrowRequestShow& request);
    void Hide(ESmartArrowType type);

private:
    CSmartArrowBase* FindArrow(ESmartArrowType type) const;

    Ref<CTutorialSmartArrowWorld> tutorial;
    Ref<CSmartArrowWorldContracts> storyContracts;
    ESmartArrowType activeArrow = ESmartArrowType::None;
};

} // namespace tramvik
