#pragma once

#include "tutorial/features/TutorialPhaseMiniGame.h"

namespace tramvik {

class CMenuLiveEventMiniGameMining;

/// Digs down to the first golden vein.
class CTutorialPhaseMining final : public CTutorialPhaseMiniGame {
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

    CMenuLiveEventMiniGameMining& Game() const;
};

} // namespace tramvik
