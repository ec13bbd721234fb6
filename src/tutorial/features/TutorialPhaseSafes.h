#pragma once

#include "tutorial/features/TutorialPhaseMiniGame.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;

/// Breaks the two boxes that hide the first key.
class CTutorialPhaseSafes final : public CTutorialPhaseMiniGame {
public:
    using CTutorialPhaseMiniGame::CTutorialPhaseMiniGame;

private:
    SLesson Lesson() const override;
    EStep Step() const override;
    void SetStep(EStep step) override;
    RectTransform& Tools() const override;
    RectTransform& Prize() const override;
    bool HasUsedTools() const override;
    Routine UseTools() override;

    CMenuLiveEventMiniGameSafes& Game() const;
};

} // namespace tramvik
