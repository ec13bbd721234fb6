#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/ChallengeDifficulty.h"

namespace tramvik {

class Image;
class Label;

/// Says how hard a challenge is, in words and in colour.
class CUiDifficultyLabel final : public UiComponent {
public:
    static CUiDifficultyLabel& Build(GameObject& root);

    void Repaint(EChallengeDifficulty difficulty);

private:
    Ref<Image> labelBg;
    Ref<Label> text;
};

} // namespace tramvik
